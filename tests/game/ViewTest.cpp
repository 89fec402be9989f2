/*
 * Drives pages, dialogs, tips, effects and sounds through a simulated window and checks what a
 * player would see, touch or hear. Menu plays the main menu: a page change closes the door, which
 * calls back to load the page and, for a page that waits, again to show it. Page and Dialog are
 * small views whose buttons are bound by name to handlers. Weak references tell whether a closed
 * view was really destroyed, often one frame after the tap.
 */
#include "GameWindow.h"
#include "engine/base/Hooks.h"
#include "engine/platform/Files.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/Sprite.h"
#include "ui/AnimLayer.h"
#include "ui/AnimationView.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "ui/ModalLoadingLayer.h"
#include "ui/ShowTipView.h"
#include "ui/SoundMgr.h"
#include "ui/UIMessger.h"
#include "ui/UserPlistCache.h"
#include <gmock/gmock.h>
#include <filesystem>

using namespace engine;
using testing::ElementsAre;

namespace {

// A page is its layout, its bindings and what its taps do.
struct Page : ISubMenu {
  std::string title;
  int taps = 0;

  // A page that waits is loaded hidden behind the closed door and appears when RunOpenDoor() is
  // called.
  explicit Page(std::string text, bool waits = false) : title(std::move(text)) { m_openAtEnter = !waits; }
  bool init() override {
    addLayout("test/Page");
    setLabelText("label_title", title);
    InitNormalHeader();
    return true;
  }
  ControlCallback onResolveCCBCCControlSelector(Object* target, const char* name) override {
    return pick(this, target, name, {{"BtnTap", &Page::onTap}});
  }
  void onTap(Object*, unsigned) { ++taps; }
};

struct Dialog : CModalLayer {
  bool init() override { return openDialog("dlg_ui/GreetingView"); }
  ControlCallback onResolveCCBCCControlSelector(Object* target, const char* name) override {
    return pick(this, target, name, {{"BtnOk", &Dialog::onOk}});
  }
  void onOk(Object*, unsigned) { removeFromParent(); }
};

// Changes pages as the main menu does.
struct Menu : Layer, MainMenuPort {
  Ref<Node> content = make<Node>();
  Ref<ISubMenu> page, pending;

  Menu() {
    // Centres a content area 768 wide: in a layer of width 686 it would start at 343 - 384 = -41.
    content->setPosition({contentSize().width / 2 - 384, 0});
    addChild(content.get());
    setRunning(this);
  }
  Node* GetModelLayer() override { return this; }
  void AddDialog(Node* dialog, int z) override { addChild(dialog, z); }
  // The page is stored before the door closes, because a page without a door is loaded during this
  // very call and ChangeToLoadData() needs it.
  void change(Ref<ISubMenu> next) {
    pending = next;
    next->RunCloseDoor();
  }
  // The size is set before init(), which builds the layout. A waiting page joins the content at
  // once but invisible, so it already runs while the old page stays in place.
  void ChangeToLoadData() override {
    pending->SetParentSize({768, contentSize().height});
    pending->init();
    pending->setVisible(pending->IsOpenAtEnter());
    if (pending->IsOpenAtEnter()) show();
    else content->addChild(pending.get());
  }
  void ChangeToSubView() override {
    pending->setVisible(true);
    show();
  }
  void show() {
    // The old page has to leave before its reference is overwritten, or it would stay in the
    // content. A page that waited already has a parent and must not be added twice.
    if (page) page->removeFromParent();
    page = pending;
    if (!page->parent()) content->addChild(page.get());
  }
};

struct Views : GameWindow {
  Views() {
    std::filesystem::create_directories(Files::writablePath() + "sound");
    // Empty files are enough, as the tests look at the names of the sounds played.
    for (const char* name : {"button6", "fight", "levelup"}) Files::write(Files::writablePath() + "sound/" + name + ".mp3", "");
    Files::setSearchPaths({SOURCE_DIR "/sample/res/", Files::writablePath()});
  }
  Ref<Menu> openMenu() {
    const auto menu = make<Menu>();
    scene().addChild(menu.get());
    return menu;
  }
};

TEST_F(Views, PagesChangeBehindTheDoor) {
  const Ref<Menu> menu = openMenu();
  const auto first = make<Page>("first"), second = make<Page>("second", true);
  first->SetRunDoor(false);
  menu->change(first);
  EXPECT_EQ(d.text("label_title"), "first");

  menu->change(second);
  d.step(0.2);
  // Tapped by its place on the screen, where the closing door now lies in front and must take the
  // touch.
  d.tapAt(first->members.at("ctrl_tap").toWorld({110, 36}));
  d.step(0.2);
  expectPicture("door");
  EXPECT_EQ(first->taps, 0);
  EXPECT_EQ(d.text("label_title"), "first");
  d.step(0.2);
  EXPECT_TRUE(second->isRunning());      // behind the door, waiting for its first reply
  EXPECT_EQ(d.text("label_title"), "first");
  EXPECT_TRUE(CAnimationView::get().isRunning());

  second->RunOpenDoor();
  d.frame();
  EXPECT_EQ(d.text("label_title"), "second");
  EXPECT_FALSE(first->isRunning());
  EXPECT_FALSE(CAnimationView::get().parent());
  d.tap("ctrl_tap");
  EXPECT_EQ(second->taps, 1);
}

TEST_F(Views, ADoorOpenedEarlyStillBringsThePage) {
  const Ref<Menu> menu = openMenu();
  menu->change(make<Page>("late"));
  d.step(0.2);
  // At 0.2 seconds the door is still closing. Opening it now cuts the closing short, and the page
  // must be loaded all the same.
  CAnimationView::get().PlayAnimation(E_ANIMATION_OPEN);
  d.step(0.4);
  EXPECT_EQ(d.text("label_title"), "late");
}

TEST_F(Views, TheDoorCarriesABannerOnTheFirstDay) {
  features.banner.set([](Size size) {
    Sprite* sprite = Sprite::fromFrame("com_normal_star");
    sprite->setContentSize(size);
    return sprite;
  });
  CAnimationView& door = CAnimationView::get();
  // The order matters: the second day also shows that the banner of the first is taken away again.
  for (const int totalDays : {1, 2}) {
    player().dravik_SetTotalLoginDay(totalDays);
    door.PlayAnimation(E_ANIMATION_CLOSE);
    EXPECT_EQ(door.members.at("node_adlayer").childCount(), totalDays == 1 ? 1u : 0u);
  }
}

TEST_F(Views, TheHeaderShowsThePlayersValues) {
  CProfileData& profile = *player().dravik_GetPlayerInfoData();
  profile.m_name = "听檐";
  profile.m_gold = 1234;
  profile.m_viplevel = 13;
  const int most = player().dravik_GetMaxBodyValue();
  profile.m_bodyvalue = most / 2;
  const Ref<Menu> menu = openMenu();
  const auto page = make<Page>("");
  menu->change(page);
  d.step(0.6);
  expectPicture("page");
  EXPECT_EQ(d.text("label_name"), "听檐");
  EXPECT_EQ(d.text("label_goldval"), "1234");
  EXPECT_EQ(d.text("label_bodyval"), std::to_string(most / 2) + "/" + std::to_string(most));
  EXPECT_EQ(page->members.at<Sprite>("sprite_vipinfo").frame(), Frames::get("vip_s_13"));

  Node* header = page->getNode("sprite_bodyratio")->parent();
  // Compared after the values change, to show that refreshing does not add nodes to the header.
  const unsigned nodes = header->childCount();
  profile.m_gold = 1000;
  profile.m_viplevel = 99;               // has no badge
  d.frame();                             // it follows by itself
  EXPECT_EQ(d.text("label_goldval"), "1000");
  EXPECT_EQ(header->childCount(), nodes);
  std::vector<float> bars;
  for (const auto& child : header->children())
    if (auto* bar = as<ProgressBar>(child.get())) bars.push_back(bar->percent());
  // The second bar shows the body value. The halving is a whole division in text and bar alike: a
  // maximum of 5 would give 2/5 and 40 percent.
  EXPECT_THAT(bars, ElementsAre(0, 100.0f * (most / 2) / most, testing::_));
  int opened = 0;
  const auto real = features.playerInfo;
  // Counts the call and opens no view. The real function is put back right after the tap, since
  // this one refers to a local variable.
  features.playerInfo.set([&] { return ++opened, nullptr; });
  d.tap("ctrl_btnplayermsg");
  features.playerInfo = real;
  EXPECT_EQ(opened, 1);
}

TEST_F(Views, ADialogTakesAllTouchesAndHandsThemToItsButtons) {
  const Ref<Menu> menu = openMenu();
  const auto page = make<Page>("");
  page->SetRunDoor(false);
  menu->change(page);
  const Point behind = page->members.at("ctrl_tap").toWorld({10, 36});
  // Both dialogs have a ctrl_ok at the same place; the one opened last must get the touch.
  const Weak<Dialog> lower = open<Dialog>(*menu), upper = open<Dialog>(*menu);
  d.frame();
  expectPicture("dialog");
  d.tapAt(behind);
  EXPECT_EQ(page->taps, 0);

  d.tap("ctrl_ok");                      // its handler closes the dialog that is forwarding the touch
  d.frame();
  EXPECT_FALSE(upper);
  ASSERT_TRUE(lower);
  lower->removeDelegate("ctrl_ok");      // switched off, though it is visible
  d.tap("ctrl_ok");
  EXPECT_TRUE(lower);
  lower->addDelegate("ctrl_ok");
  d.tap("ctrl_ok");
  d.frame();
  EXPECT_FALSE(lower);
  // Two taps closed a dialog and made a sound. The tap beside the button and the one on the
  // switched-off button made none.
  EXPECT_THAT(d.sounds(), ElementsAre("sound/button6.mp3", "sound/button6.mp3"));
  d.tapAt(behind);
  EXPECT_EQ(page->taps, 1);
}

TEST_F(Views, OnlyDialogsBreakPictureTextsWithoutSpaces) {
  const auto dialog = make<Dialog>();
  const auto page = make<Page>("");
  const auto height = [](auto& view) {
    BitmapLabel* label = BitmapLabel::create("", "characters/text_24_03.fnt");
    // Twelve digits do not fit into this width and offer no space to break at, so a greater height
    // means that the text was broken anyway.
    label->setWidth(60);
    view->setLabelText(label, "123456789012");
    return label->contentSize().height;
  };
  EXPECT_GT(height(dialog), height(page));
}

TEST_F(Views, ABoxForOneTapLiesAboveDialogs) {
  // Opened before the dialog, yet it gets the first tap, so its layer decides and not the order of
  // opening.
  const Weak<CModalClickOnceLayer> box = open<CModalClickOnceLayer>(scene());
  const Weak<Dialog> dialog = open<Dialog>(scene());
  d.tap("ctrl_ok");
  d.frame();
  EXPECT_FALSE(box);
  ASSERT_TRUE(dialog);
  d.tap("ctrl_ok");
  d.frame();
  EXPECT_FALSE(dialog);
}

TEST_F(Views, AHiddenLoadingLayerBlocksTouches) {
  const Weak<Dialog> dialog = open<Dialog>(scene());
  const Weak<CModalLoadingLayer> loading = open<CModalLoadingLayer>(scene());
  d.step(0.2);
  expectPicture("loading");
  EXPECT_EQ(loading->timeline()->running(), "loadinganim");
  // Being invisible does not let touches through; the layer has to be removed for that.
  loading->setVisible(false);
  d.tap("ctrl_ok");
  EXPECT_TRUE(dialog);
  loading->removeFromParent();
  d.tap("ctrl_ok");
  d.frame();
  EXPECT_FALSE(dialog);
}

TEST_F(Views, ATipShowsAndGoes) {
  const auto tip = make<CShowTipView>();
  ASSERT_TRUE(tip->init());
  tip->show(&scene(), 4, "金币不足");
  d.step(1);
  expectPicture("tip");
  EXPECT_EQ(d.text("label_tiptext"), "金币不足");
  // Showing the tip again restarts its time. It is still there 1.5 seconds later, 2.5 after the
  // first call, and gone after one more second.
  tip->show(&scene(), 40, -3, 50);       // an error without a text; from the beginning
  EXPECT_EQ(d.text("label_tiptext"), "code:-3");
  EXPECT_EQ(tip->position(), (Point{0, 50}));
  d.step(1.5);
  EXPECT_TRUE(tip->parent());
  d.step(1);
  EXPECT_FALSE(tip->parent());
}

TEST_F(Views, AnEffectLeavesAfterTheSequenceAskedForLast) {
  const Weak<CAnimLayer> effect = CAnimLayer::show(&scene(), "animations/TipDlgView", "other", true);
  // Replaces the sequence given to show(), and the layer now removes itself when this one ends.
  effect->RunAnim("showtip");
  d.step(1);
  EXPECT_TRUE(effect);
  d.step(1.5);
  EXPECT_FALSE(effect);

  const auto upsideDown = make<CModalAnimLayer>();
  upsideDown->SetCCBIFile("animations/TipDlgView");
  upsideDown->init(true);
  EXPECT_EQ(upsideDown->childByTag(10)->contentSize(), (Size{548, 280}));
  // The picture is mirrored by its scale, so its content size stays positive.
  EXPECT_EQ(upsideDown->childByTag(10)->scaleY(), -1);
}

TEST_F(Views, ADyingViewUnloadsOnlyWhatNobodyElseShows) {
  const char* own = "animations/talverinloading.plist";
  const char* icon = "animations/perindaloading.plist";
  struct Cell : ISubView {
    bool init() override { return addLayout("animations/talverinloading", {100, 100}); }
  };
  auto one = make<Cell>(), other = make<Cell>();
  one->init();
  other->init();
  Frames::addSheet(icon);
  // No view shows this sheet, so the next view to die takes it along. The sheet shared by the two
  // cells has to outlast the first of them, and the resident one outlasts both.
  UserPlistCache::get().AddPlist(icon);
  one.reset();
  EXPECT_TRUE(Frames::hasSheet(own));
  EXPECT_FALSE(Frames::hasSheet(icon));
  other.reset();
  EXPECT_FALSE(Frames::hasSheet(own));
  EXPECT_TRUE(Frames::hasSheet("com_res/Resident.plist"));
}

TEST_F(Views, SoundsFollowTheSwitches) {
  CSoundMgr& sounds = CSoundMgr::get();
  sounds.PlayBackgroundSound(SOUND_FIGHT, true);
  sounds.SetBackSoundEnable(false);
  // Asked for while music is off, so it is ignored and the former piece stays the current one.
  sounds.PlayBackgroundSound(SOUND_STORY, true);
  EXPECT_EQ(sounds.GetPlayingBgSound(), SOUND_FIGHT);
  PlayEffectBySoundId(SOUND_LEVELUP);
  // The count is one past the last sound; like -1 it must be ignored and not used as an index.
  PlayEffectBySoundId(E_SOUNDCOUNT);
  PlayEffectBySoundId(-1);
  sounds.SetSoundEffectEnable(false);
  PlayEffectBySoundId(SOUND_BUTTON);
  EXPECT_THAT(d.sounds(), ElementsAre("sound/fight.mp3", "sound/levelup.mp3"));
}

TEST(UIMessger, HandsItsValuesOn) {
  const auto from = make<CUIMessger>(), to = make<CUIMessger>();
  from->AddData("from", 5);
  // A second value for the same key replaces the first. CopyTo() does the same in its target,
  // leaves keys it does not have alone, and a missing key reads as 0.
  from->AddData("from", 6);
  to->AddData("from", 1);
  to->AddData("cmd", 2);
  from->CopyTo(to.get());
  EXPECT_EQ(to->dravik_GetData("from"), 6);
  EXPECT_EQ(to->dravik_GetData("cmd"), 2);
  EXPECT_EQ(to->dravik_GetData("Seq"), 0);
}

}
