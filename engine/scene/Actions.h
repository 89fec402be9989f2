#pragma once
#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"
#include <vector>

namespace engine {

class Action;

enum class Ease { In, Out, InOut, SineIn, SineOut, BackOut, Bounce, Elastic };
float eased(Ease, float progress, float rate = 2);

// Ready-made actions, all autoreleased; degrees, seconds, design units.
namespace act {
Action* moveTo(float seconds, Point);
Action* moveBy(float seconds, Point);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float x, float y);
Action* scaleBy(float seconds, float factor);
Action* rotateTo(float seconds, float degrees);
Action* rotateBy(float seconds, float degrees);
Action* fadeTo(float seconds, uint8_t opacity);
Action* fadeIn(float seconds);           // from 0
Action* fadeOut(float seconds);
Action* progressTo(float seconds, float percent);  // of a ProgressBar
Action* delay(float seconds);
Action* call(NodeCallback);

Action* sequence(const std::vector<Action*>&);
Action* together(const std::vector<Action*>&);
Action* repeat(Action*, int times);
Action* forever(Action*);
Action* ease(Ease, Action*, float rate = 2);  // the rate counts for In, Out and InOut
Action* reverse(Action*);                // of "by" and fades, and of what is made of them

// The member may take nothing or the node.
template<class T, class M> Action* call(T* target, M member) { return call(NodeCallback(target, member)); }
template<class T, class C> Action* call(T* target, void (C::*member)(Node*, void*), void* data) {
  if (!target) return call(NodeCallback());
  return call(NodeCallback::of(as<Object>(target), [=](Node* node) { (target->*member)(node, data); }));
}
}

}
