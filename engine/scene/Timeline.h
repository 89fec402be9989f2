#pragma once
#include "engine/base/Callback.h"
#include "engine/scene/Action.h"
#include "engine/scene/Actions.h"
#include <optional>
#include <string>
#include <vector>

// What an Animator plays.

namespace engine {

class Node;

struct Keyframe {
  enum class Way : uint8_t { Linear, Hold, Eased };
  float time = 0;
  Way way = Way::Linear;                 // to the next key
  Ease ease = Ease::In;
  float value[4] = {};
  Ref<Object> object;                    // of keys that set no number
};

// The course of one value. It writes only while the value changes: what code sets later stays.
class Curve {
public:
  using Setter = void (*)(Node&, const Keyframe&);
  Curve(Setter set, std::vector<Keyframe> keys) : m_set(set), m_keys(std::move(keys)) {}  // sorted, at least one
  float length() const { return m_keys.back().time; }
  void begin(Node&);
  void moveTo(Node&, float time);

private:
  Setter m_set;
  std::vector<Keyframe> m_keys;
  size_t m_at = 0;
};

// All curves of one node in one sequence.
class Track : public IntervalAction {
public:
  Track(Node*, std::vector<Curve>);
  void play();                           // the first keys hold at once
  void stop();
  void step(float progress) override;

private:
  Weak<Node> m_node;
  std::vector<Curve> m_curves;
};

struct Cue { float time; NodeCallback call; int sound; };  // one of both

struct Sequence {
  std::string name, next;
  float length = 0;
  std::vector<Cue> cues;                 // sorted
  std::vector<Ref<Track>> tracks;
};

}
