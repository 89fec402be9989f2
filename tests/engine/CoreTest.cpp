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
  void onEnter() override { Layer::onEnter(), calls += "enter "; }
  void onEnterTransitionDidFinish() override { Layer::onEnterTransitionDidFinish(), calls += "finish "; }
  void onExit() override { Layer::onExit(), calls += "exit "; }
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
  second->addChild(late.get());
  EXPECT_EQ(late->calls, "enter finish ");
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
  layer->schedule(&Recorder::tick, 0.01f);  // changes the interval, no second timer
  app.frames(60);
  EXPECT_NEAR(layer->ticks, 101, 1);
  Weak<Recorder> alive(layer.get());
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
  child->setPosition({100, 25});         // right edge: points down after a clockwise quarter turn
  const Point world = child->toWorld({0, 0});
  EXPECT_NEAR(world.x, 200, 1e-3);
  EXPECT_NEAR(world.y, 150, 1e-3);
  EXPECT_NEAR(child->toLocal(world).x, 0, 1e-3);
  EXPECT_NEAR(node->bounds().size.width, 50, 1e-3);
}

}
