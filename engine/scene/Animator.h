#pragma once
#include "engine/base/Object.h"
#include <string>

namespace engine {

class Node;

struct AnimatorDelegate {
  virtual ~AnimatorDelegate() = default;
  virtual void completedAnimationSequenceNamed(const char* name) = 0;
};

// Plays the sequences of one layout. Its root owns it: hold it as Weak, or beside the root.
class Animator : public Object {
public:
  // From the beginning, in place of the running one, which then never reports. False when there
  // is none of that name; its end is reported all the same, so that nobody waits for ever.
  bool runSequence(const char* name);
  const std::string& running() const;    // "" = none
  void setDelegate(AnimatorDelegate*);   // one, held weakly
  Node* root() const;                    // null when it has died
  void stop() {}
};

}
