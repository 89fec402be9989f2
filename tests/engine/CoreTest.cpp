/*
 * Checks the scene tree, its timers, touches and transforms on a running stage. Recorder nodes
 * write the calls they get into one string and count ticks, and their flags make them leave the
 * tree while they enter or exit. Tests step time with app.frames, 60 to a second, and compare what
 * was written down.
 */
#include "TestApp.h"
#include "engine/scene/Action.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/Stage.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

struct Recorder : Layer {
  std::string calls;
  int ticks = 0;
  bool refuses = false, flees = false;
  Mat4 drawn;
  void onEnter() override {
    if (refuses) removeFromParent();
    Layer::onEnter(), calls += "enter ";
  }
  void onEnterTransitionDidFinish() override { Layer::onEnterTransitionDidFinish(), calls += "finish "; }
  void onExit() override {
    if (flees) removeFromParent();
    Layer::onExit(), calls += "exit ";
  }
  void draw() override { drawn = drawMatrix(); }
  void tick(float) { ++ticks; }
  void removeMe(float) { removeFromParent(); }
  bool ccTouchBegan(Touch*) override { return calls += "touch ", true; }
  void ccTouchEnded(Touch*) override { removeFromParent(), calls += "up "; }
};

TEST(Core, ScenesChangeAtTheNextFrameAndNodesHearOfIt) {
  TestApp app;
  auto first = make<Recorder>(), second = make<Recorder>();
  Stage::get().run(Scene::create(first.get()));
  EXPECT_EQ(first->calls, "");
  app.frames(1);
  Stage::get().replace(Scene::create(second.get()));
  EXPECT_EQ(first->calls, "enter finish ");
  app.frames(1);
  EXPECT_EQ(first->calls, "enter finish exit ");
  auto late = make<Recorder>();
  // The parent is on stage with its transition over, so the child hears both steps at once.
  second->addChild(late.get());
  EXPECT_EQ(late->calls, "enter finish ");
}

TEST(Core, NodesMayGoWhileTheyComeOrLeave) {
  TestApp app;
  auto page = make<Node>(), box = make<Node>();
  Stage::get().run(Scene::create(page.get()));
  app.frames(1);
  auto refusing = make<Recorder>(), fleeing = make<Recorder>();
  refusing->refuses = fleeing->flees = true;
  page->addChild(box.get());
  box->addChild(refusing.get());
  box->addChild(fleeing.get());
  // Gone during its own enter, the node still gets a matching exit, but no finish.
  EXPECT_FALSE(refusing->parent() || refusing->isRunning());
  EXPECT_EQ(refusing->calls, "enter exit ");
  page->removeChild(box.get(), false);
  EXPECT_FALSE(fleeing->parent() || fleeing->isRunning());
  EXPECT_EQ(fleeing->calls, "enter finish exit ");
}

TEST(Core, TimersKeepCountAndWaitOffStage) {
  TestApp app;
  auto layer = make<Recorder>();
  layer->schedule(&Recorder::tick, 1);
  app.frames(70);
  EXPECT_EQ(layer->ticks, 0);
  Stage::get().run(Scene::create(layer.get()));
  app.frames(60);
  EXPECT_EQ(layer->ticks, 1);
  // One second holds 100 intervals but 60 frames, so a frame may tick more than once: 1 + 100 =
  // 101.
  layer->schedule(&Recorder::tick, 0.01f);  // changes the interval, no second timer
  app.frames(60);
  EXPECT_NEAR(layer->ticks, 101, 1);
  layer->schedule(&Recorder::tick, 10);
  app.frames(300);
  layer->schedule(&Recorder::tick, 1);
  app.frames(2);
  EXPECT_NEAR(layer->ticks, 102, 1);     // once, not for each second that has passed
  auto late = make<Recorder>();
  // Set on the scheduler itself, the timer runs although late is on no stage. The delay of 0.5 s
  // is 30 frames, and an interval of 0 ticks once a frame: about 10 in frames 30 to 39.
  Scheduler::get().every({late.get(), &Recorder::tick}, 0, 0.5f);
  app.frames(29);
  EXPECT_EQ(late->ticks, 0);
  app.frames(10);
  EXPECT_NEAR(late->ticks, 10, 1);
  Weak<Recorder> alive(layer.get());
  // With the test's reference gone, this call can free the layer whose timer is running.
  layer->scheduleOnce(&Recorder::removeMe, 0);
  layer.reset();
  app.frames(2);
  EXPECT_FALSE(alive);
}

TEST(Core, TheLatestReceiverSwallowsAndMayRemoveItself) {
  TestApp app;
  auto below = make<Recorder>(), above = make<Recorder>();
  below->setTouch(TouchMode::Single), above->setTouch(TouchMode::Single);
  Scene* scene = Scene::create(below.get());
  scene->addChild(above.get());
  Stage::get().run(scene);
  app.frames(1);
  // In the first round above takes the touch and removes itself when it ends, which leaves the
  // second round to below.
  for (int i = 0; i < 2; ++i) {
    TouchDispatcher::get().began(0, {10, 10});
    TouchDispatcher::get().ended(0, {10, 10});
  }
  EXPECT_EQ(above->calls, "enter finish touch exit up ");
  EXPECT_EQ(below->calls, "enter finish touch exit up ");
}

TEST(Core, PlacesTurnAboutTheAnchor) {
  auto node = make<Node>(), child = make<Node>();
  node->setContentSize({100, 50}), node->setAnchor({0.5f, 0.5f}), node->setPosition({200, 200}), node->setRotation(90);
  node->addChild(child.get());
  // The child lies (50, 0) from the anchor, which the turn makes (0, -50), so its world point is
  // (200, 150).
  child->setPosition({100, 25});         // right edge: points down after a clockwise quarter turn
  const Point world = child->toWorld({0, 0});
  EXPECT_NEAR(world.x, 200, 1e-3);
  EXPECT_NEAR(world.y, 150, 1e-3);
  EXPECT_NEAR(child->toLocal(world).x, 0, 1e-3);
  EXPECT_NEAR(node->bounds().size.width, 50, 1e-3);
  EXPECT_TRUE(node->containsWorld({200, 200}));
  node->setScale(0);                     // a dialog that has yet to grow: nothing can be hit
  EXPECT_FALSE(node->containsWorld({200, 200}) || node->containsWorld({10, 10}));
}

TEST(Core, AMovedEyeShowsWhoeverAskedInBetween) {
  TestApp app;
  auto layer = make<Recorder>();
  Stage::get().run(Scene::create(layer.get()));
  app.frames(2);
  layer->camera().setEye({1, 0, 1});
  // bounds may work out transforms between the change and the drawing; the new eye must still
  // reach the matrix that draw records.
  layer->bounds();
  app.frames(1);
  EXPECT_FALSE(layer->drawn.flat());
}

}
