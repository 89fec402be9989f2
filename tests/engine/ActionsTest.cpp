/*
 * Checks how actions share out time, combine, restart and end. One Actor on a running scene
 * performs them, and its calls each add a character to a log, so that the log shows both which
 * calls came and in what order. Time passes only through app.frames, at 60 frames a second: 30
 * frames are half a second.
 */
#include "TestApp.h"
#include "engine/scene/Action.h"
#include "engine/scene/Actions.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

struct Actor : Layer {
  std::string log;
  void a() { log += 'a'; }
  void b(Node*) { log += 'b'; }
  void data(Node*, void* text) { log += static_cast<const char*>(text); }
  void leave() { log += 'x', removeFromParent(); }
  // Runs the held action from within its own call, which starts it from the beginning. The Ref in
  // held keeps it alive meanwhile.
  void again() { log += 'r', run(held.get()); }
  Ref<Action> held;
};

struct Actions : testing::Test {
  TestApp app;
  Ref<Actor> actor = make<Actor>();
  Actions() {
    // The scene gets one frame before a test begins, so that the actor is already on stage when
    // its actions start.
    Stage::get().run(Scene::create(actor.get()));
    app.frames(1);
  }
  void expectAt(float x) { EXPECT_NEAR(actor->position().x, x, 0.01f); }
};

TEST_F(Actions, NestedPartsShareTheirTimeExactly) {
  // Two moves of 10 take the first half second and end at 20. Halfway through the next one the
  // actor is at 20 + 50 = 70, and b has been called. The move ends at 120, and the reversed step
  // of no duration takes 20 off again.
  actor->run(act::sequence({
    act::repeat(act::sequence({act::moveBy(0.25f, {10, 0}), act::call(actor.get(), &Actor::a)}), 2),
    act::together({act::moveBy(0.5f, {100, 0}), act::sequence({act::delay(0.25f), act::call(actor.get(), &Actor::b)})}),
    act::reverse(act::moveBy(0, {20, 0})),
    act::call(actor.get(), &Actor::data, const_cast<char*>("!"))}));
  app.frames(30);
  EXPECT_EQ(actor->log, "aa");
  expectAt(20);
  app.frames(15);
  expectAt(70);
  EXPECT_EQ(actor->log, "aab");
  app.frames(15);                        // the zero duration and the call share the frame in which the move ends
  expectAt(100);
  EXPECT_EQ(actor->log, "aab!");
  EXPECT_EQ(actor->runningActions(), 0u);
}

TEST_F(Actions, MovesAddUpAndFadesEndAtTheirValue) {
  actor->run(act::moveBy(0.5f, {50, 0}));
  actor->run(act::moveBy(1, {50, 0}));
  actor->run(act::reverse(act::fadeIn(0.5f)));
  app.frames(30);
  // The first move is complete with 50, the second is half done with 25.
  expectAt(75);
  EXPECT_EQ(actor->opacity(), 0);
  actor->run(act::fadeIn(0.5f));
  actor->run(act::scaleBy(0.5f, 3));
  app.frames(15);
  EXPECT_NEAR(actor->opacity(), 128, 1);
  EXPECT_NEAR(actor->scaleX(), 2, 0.01);
}

TEST_F(Actions, EasesReachGroupsToo) {
  actor->run(act::ease(Ease::BackOut, act::together({act::moveBy(1, {100, 0}), act::call(actor.get(), &Actor::a)})));
  app.frames(45);
  EXPECT_GT(actor->position().x, 101);   // beyond the goal, and back
  app.frames(15);
  expectAt(100);
  actor->run(act::ease(Ease::Out, act::sequence({act::moveTo(0.5f, {0, 0}), act::call(actor.get(), &Actor::b), act::moveTo(0.5f, {10, 0})})));
  app.frames(15);                        // a quarter of the time is half of the way
  EXPECT_EQ(actor->log, "ab");
  app.frames(45);
  expectAt(10);
  // Each curve has to begin near 0 and end near 1, or an action would jump at its start or finish.
  for (const Ease way : {Ease::In, Ease::Out, Ease::InOut, Ease::SineIn, Ease::SineOut, Ease::BackOut, Ease::Bounce, Ease::Elastic}) {
    EXPECT_NEAR(eased(way, 0.001f), 0, 0.04) << int(way);
    EXPECT_NEAR(eased(way, 0.999f), 1, 0.01) << int(way);
  }
}

TEST_F(Actions, HeldActionsRunAgainEvenFromTheirOwnCall) {
  actor->held = act::sequence({act::moveBy(0.1f, {10, 0}), act::call(actor.get(), &Actor::a)});
  actor->run(actor->held.get());
  // Three of the six frames that the move lasts. The call has not come yet, so the single 'a'
  // below shows that the second run began anew and went through to its end.
  app.frames(3);
  actor->stopAction(actor->held.get());
  EXPECT_EQ(actor->held->target(), nullptr);
  actor->setPosition({0, 0});
  actor->run(actor->held.get());
  app.frames(10);
  expectAt(10);
  EXPECT_EQ(actor->log, "a");

  actor->held = act::sequence({act::call(actor.get(), &Actor::again), act::call(actor.get(), &Actor::a)});
  actor->run(actor->held.get());
  app.frames(3);
  // The first 'a' is from above. Each frame adds one 'r', and the restart keeps the sequence from
  // ever reaching its own 'a'.
  EXPECT_EQ(actor->log, "arrr");         // what it stopped does not go on
  actor->stopAllActions();
}

TEST_F(Actions, EndlessOnesStepOncePerFrameWhenTheyTakeNoTime) {
  actor->run(act::forever(act::call(actor.get(), &Actor::a)));
  actor->run(act::forever(act::rotateBy(1.5f, 360)));
  app.frames(5);
  EXPECT_EQ(actor->log, "aaaaa");
  app.frames(130);
  // 135 frames are 2.25 seconds, or one and a half turns of 1.5 seconds each. The angle goes on
  // beyond 360.
  EXPECT_NEAR(actor->rotation(), 540, 0.5);
}

TEST_F(Actions, ACallMayRemoveItsNode) {
  const Weak<Actor> alive(actor.get());
  actor->run(act::sequence({act::call(actor.get(), &Actor::leave), act::call(actor.get(), &Actor::a)}));
  app.frames(1);
  EXPECT_EQ(actor->log, "x");
  // Until here the test's own Ref kept the removed actor alive, so its log could still be read.
  // Once that is gone, no finished action may hold on to it.
  actor.reset();
  app.frames(1);
  EXPECT_FALSE(alive);
}

}
