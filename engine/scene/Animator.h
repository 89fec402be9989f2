#pragma once
#include "engine/base/Object.h"
#include <string>
#include <vector>

namespace engine {

class Node;
struct Sequence;

struct AnimatorDelegate {
  virtual ~AnimatorDelegate() = default;
  virtual void completedAnimationSequenceNamed(const char* name) = 0;
};

// Plays the sequences of one layout. The layout's root owns it: hold it as Weak, or beside the root.
class Animator : public Object {
public:
  explicit Animator(Node* root);
  ~Animator() override;

  // From the beginning, in place of the running one, which then never reports. False when there
  // is none of that name; its end is reported all the same, so that nobody waits for ever.
  bool runSequence(const char* name);
  const std::string& running() const;    // "" = none
  void stop();
  void setDelegate(AnimatorDelegate* delegate) { m_delegate = delegate; }  // one, held weakly
  Node* root() const { return m_root.get(); }  // null when it has died

  void add(Sequence);
  // Calls what has come due in this frame: first the cues of all sequences, then their ends.
  static void report();

private:
  class Clock;
  const Sequence* find(const std::string& name) const;
  void stopTracks();
  void runCues(Clock&);
  void finish(Clock&);

  Weak<Node> m_root;
  Weak<AnimatorDelegate> m_delegate;
  std::vector<Sequence> m_sequences;
  Ref<Clock> m_clock;
};

}
