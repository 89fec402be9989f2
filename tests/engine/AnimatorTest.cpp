/*
 * Runs a dialog whose "show" sequence moves a child and chains to "idle", and checks cues,
 * reports, replacement, stopping and waiting off stage. The dialog is its animator's delegate, so
 * cues and completions go into one log string whose order the tests compare. Time passes through
 * app.frames, 60 to a second, and the fixture steps one frame to put the dialog on stage.
 */
#include "TestApp.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Timeline.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

// A root with one child that moves 100 units in the second that "show" takes.
struct Dialog : Layer, AnimatorDelegate {
  std::string log, answer;
  Ref<Node> child = make<Node>();
  Ref<Animator> animator = make<Animator>(this);
  bool close = false;

  Dialog() {
    addChild(child.get());
    animator->setDelegate(this);
    const auto setX = [](Node& node, const Keyframe& key) { node.setPosition({key.value[0], 0}); };
    Keyframe from, to;
    from.value[0] = 10, to.value[0] = 110, to.time = 1;
    Sequence show{"show", "idle", 1, {{0.5f, NodeCallback(this, &Dialog::cue), 0}, {1, NodeCallback(this, &Dialog::cue), 0}}, {}};
    show.tracks.push_back(make<Track>(child.get(), std::vector<Curve>{{setX, {from, to}}}));
    animator->add(std::move(show));
    animator->add({"idle", "idle", 0.5f, {}, {}});
  }
  void cue() { log += "cue "; }
  // The animator has already gone on to the chained sequence here, hence "show>idle" in the log.
  // The answer is emptied as it is used, or a restarted "show" would ask for itself again at its
  // end.
  void completedAnimationSequenceNamed(const char* name) override {
    log += std::string(name) + ">" + animator->running() + " ";
    if (close) removeFromParent();
    if (!answer.empty()) animator->runSequence(std::exchange(answer, "").c_str());
  }
};

struct Timelines : testing::Test {
  TestApp app;
  Ref<Dialog> dialog = make<Dialog>();
  Timelines() {
    Stage::get().run(Scene::create(dialog.get()));
    app.frames(1);
  }
};

TEST_F(Timelines, CuesThenChainThenReport) {
  EXPECT_TRUE(dialog->animator->runSequence("show"));
  EXPECT_EQ(dialog->child->position().x, 10);  // the first key holds at once
  // 45 frames are 0.75 s, so x is 10 + 100 * 0.75 = 85.
  app.frames(45);
  EXPECT_NEAR(dialog->child->position().x, 85, 0.1);
  EXPECT_EQ(dialog->log, "cue ");
  app.frames(15);
  EXPECT_EQ(dialog->child->position().x, 110);
  EXPECT_EQ(dialog->log, "cue cue show>idle ");
  dialog->answer = "show";               // wins over the chain
  app.frames(30);
  EXPECT_EQ(dialog->animator->running(), "show");
}

TEST_F(Timelines, AReplacedSequenceNeverReportsAndItsTracksStop) {
  dialog->animator->runSequence("show");
  app.frames(30);
  EXPECT_FALSE(dialog->animator->runSequence("unknown"));
  EXPECT_EQ(dialog->animator->running(), "unknown");
  EXPECT_EQ(dialog->log, "cue ");
  app.frames(60);
  EXPECT_EQ(dialog->log, "cue unknown> ");
  EXPECT_NEAR(dialog->child->position().x, 60, 0.1);
}

TEST_F(Timelines, StoppingTheRootsActionsEndsTheClockAlone) {
  dialog->animator->runSequence("show");
  app.frames(15);
  // The clock runs on the dialog but the track on the child, which therefore still reaches 110.
  // cleanup, further down, stops the child as well.
  dialog->stopAllActions();
  EXPECT_EQ(dialog->animator->running(), "");
  app.frames(60);
  EXPECT_EQ(dialog->log, "");
  EXPECT_EQ(dialog->child->position().x, 110);
  dialog->animator->runSequence("show");
  dialog->cleanup();
  app.frames(10);
  EXPECT_EQ(dialog->child->position().x, 10);
}

TEST_F(Timelines, WaitOffStageAndGoOnWhileHidden) {
  dialog->setVisible(false);
  dialog->animator->runSequence("show");
  app.frames(30);
  Node* scene = dialog->parent();
  dialog->removeFromParent(false);
  // Off stage no time passes: "show" needs the 30 frames before and the 30 after to fill its
  // second.
  app.frames(90);
  EXPECT_EQ(dialog->log, "cue ");
  EXPECT_EQ(dialog->animator->running(), "show");
  scene->addChild(dialog.get());
  app.frames(30);
  EXPECT_EQ(dialog->log, "cue cue show>idle ");
}

TEST_F(Timelines, TheDelegateMayFreeItsView) {
  const Weak<Dialog> alive(dialog.get());
  dialog->close = true;
  dialog->animator->runSequence("show");
  // With the test's own reference gone, the removal in the report can free the dialog while its
  // animator is still calling it.
  dialog.reset();
  app.frames(61);
  EXPECT_FALSE(alive);
}

}
