/*
 * Lets scripts build actions with the functions of "act", choose a curve from "Ease" and run the
 * result through an Animator. Object has to be bound before this group, since bindType copies the
 * base's depth and held flag.
 */
#include "Bindings.h"
#include "engine/scene/Action.h"
#include "engine/scene/Actions.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Node.h"
#include "engine/script/Binder.h"

namespace engine {

void bindActions(Binder& b) {
  // A held value keeps a reference to its action until it is collected, so a script can store an
  // action before anything runs it.
  b.cls<Action, Object>("Action").held().fn("tag", &Action::tag).fn("setTag", &Action::setTag)
    .fn("duration", &Action::duration).fn("target", &Action::target);
  b.cls<Animator, Object>("Animator").fn("runSequence", &Animator::runSequence).fn("running", &Animator::running).fn("stop", &Animator::stop)
    .fn("setDelegate", &Animator::setDelegate).fn("root", &Animator::root);

  // The two scaleTo functions share one script name. A bare &act::scaleTo would be ambiguous, so
  // over picks each by its parameter types.
  b.module("act").fn("moveTo", act::moveTo).fn("moveBy", act::moveBy)
    .fn("scaleTo", over<float, float>(&act::scaleTo)).fn("scaleTo", over<float, float, float>(&act::scaleTo)).fn("scaleBy", act::scaleBy)
    .fn("rotateTo", act::rotateTo).fn("rotateBy", act::rotateBy)
    .fn("fadeTo", act::fadeTo).fn("fadeIn", act::fadeIn).fn("fadeOut", act::fadeOut)
    .fn("progressTo", act::progressTo).fn("delay", act::delay).fn("call", +[](NodeCallback function) { return act::call(function); })
    .fn("sequence", act::sequence).fn("together", act::together).fn("repeat", act::repeat).fn("forever", act::forever)
    .fn("ease", act::ease, 2).fn("reverse", act::reverse);
  b.module("Ease").constant("In", Ease::In).constant("Out", Ease::Out).constant("InOut", Ease::InOut)
    .constant("SineIn", Ease::SineIn).constant("SineOut", Ease::SineOut).constant("BackOut", Ease::BackOut)
    .constant("Bounce", Ease::Bounce).constant("Elastic", Ease::Elastic);
}

}
