/*
 * Loads a dialog layout, lets its opening sequence play and taps the button whose handler takes
 * the dialog off the scene. The reader ties names in the layout to the view's members and methods,
 * and the view writes each callback into a string owned by the test. That string can therefore
 * still be read when the view has gone.
 */
#include "TestApp.h"
#include "engine/layout/LayoutReader.h"
#include "engine/platform/Files.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

// A whole dialog of the sample world, as the game's pages are made.
class GreetingView : public Layer, public SelectorResolver, public MemberAssigner, public AnimatorDelegate {
public:
  bool init() override {
    LayoutReader reader(this, this);
    Node* root = reader.read("dlg_ui/GreetingView", this, {768, Stage::get().size().height});
    // The reader ends with init, so the view keeps the sheets in a member of its own.
    sheets = reader.sheets();
    root->setPosition(Stage::get().size().centre());
    addChild(root);
    // Has to follow read, which fills members.
    members.at<TtfLabel>("label_text").setText("Good to see you");
    // Set before the sequence starts, so that its end is reported to the view.
    reader.animator()->setDelegate(this);
    return reader.animator()->runSequence("showbox");
  }
  ControlCallback onResolveCCBCCControlSelector(Object* target, const char* name) override {
    return pick(this, target, name, {{"BtnOk", &GreetingView::onBtnOk}});
  }
  NodeCallback onResolveCCBCCCallFuncSelector(Object* target, const char* name) override {
    return target == this && std::string(name) == "CanHit" ? NodeCallback(this, &GreetingView::canHit) : NodeCallback();
  }
  void completedAnimationSequenceNamed(const char* name) override { heard += std::string(name) + " "; }
  void onBtnOk(Object* sender, unsigned) {
    heard += "ok ";
    removeFromParent();
    as<Button>(sender)->setEnabled(false);  // still there until the callback returns
  }
  void canHit() { heard += "CanHit "; }

  std::string& heard;
  SheetSet sheets;
  explicit GreetingView(std::string& log) : heard(log) {}
};

struct Greeting : testing::Test {
  TestApp app;
  Greeting() {
    Files::setSearchPaths({SOURCE_DIR "/sample/res/"});
    Stage::get().setDesign({686, 1220});
    Stage::get().run(Scene::create());
    app.frames(1);
  }
};

TEST_F(Greeting, OpensPlaysAndSurvivesClosingItself) {
  std::string heard;
  Ref<GreetingView> view = make<GreetingView>(heard);
  ASSERT_TRUE(view->init());
  Stage::get().scene()->addChild(view.get());
  const Weak<GreetingView> alive(view.get());
  Button& ok = view->members.at<Button>("ctrl_ok");
  // No frame has run since init, so this is the box as showbox begins.
  EXPECT_EQ(view->members.at("node_box").scale(), 0.2f);
  EXPECT_EQ(view->members.at("label_title").position(), (Point{300, 352}));
  EXPECT_STREQ(ok.GetCacheKey(0), "BtnOk_GreetingViewctrl_ok_GreetingView");

  app.frames(49);
  // The order matters: CanHit is called during showbox, before its end is reported. After that
  // idle runs without having been started here.
  EXPECT_EQ(heard, "CanHit showbox ");
  EXPECT_EQ(view->children()[0]->animator()->running(), "idle");

  // Leaves the view to the scene. The button goes with it, so ok may not be used once the tap has
  // closed the dialog.
  view.reset();
  const Point middle = ok.toWorld(ok.contentSize().centre());
  TouchDispatcher::get().began(0, middle);
  TouchDispatcher::get().ended(0, middle);
  // The handler has run inside ended, without waiting for a frame.
  EXPECT_EQ(heard, "CanHit showbox ok ");
  app.frames(1);
  EXPECT_FALSE(alive);
}

}
