/*
 * Sends touches through the dispatcher to receivers, buttons and a menu, and compares the order of
 * their answers. Receivers, the page's handlers and the sound hook append to one global string,
 * told, so a single comparison covers who was called, when and how often. The fixture puts a page
 * on stage, button adds a button to it, and tap clears told before it presses and lifts at one
 * point.
 */
#include "TestApp.h"
#include "engine/base/Hooks.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Menu.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

std::string told;

struct Receiver : Node, TouchReceiver {
  std::string name;
  bool claims;
  Receiver(std::string name, bool claims) : name(std::move(name)), claims(claims) {}
  bool ccTouchBegan(Touch*) override { return told += name + "+ ", claims; }
  void ccTouchEnded(Touch*) override { told += name + "- "; }
  void touchesBegan(const std::vector<Touch*>&) override { told += name + "* "; }
};

struct Page : Layer {
  std::string next;
  void onButton(Object* sender, unsigned event) {
    told += std::to_string(event) + " ";
    if (next == "disable") as<Button>(sender)->setEnabled(false);
    if (next == "remove") as<Button>(sender)->removeFromParent();
    if (next == "hide") as<Button>(sender)->setVisible(false);
  }
  void onItem(Object*) { told += "item "; }
};

struct Controls : testing::Test {
  TestApp app;
  Ref<Page> page = make<Page>();
  TouchDispatcher& touches = TouchDispatcher::get();

  Controls() {
    told.clear();
    hooks.playSound = [](int id) { told += "sound" + std::to_string(id) + " "; };
    Stage::get().run(Scene::create(page.get()));
    app.frames(1);
  }
  ~Controls() override { hooks.playSound = nullptr; }
  Button* button(unsigned events) {
    auto button = make<Button>();
    // Centred on (100, 100), the button covers 50 to 150 both ways, so x = 151 just misses.
    button->setContentSize({100, 100}), button->setPosition({100, 100});
    button->addHandler({page.get(), &Page::onButton}, events);
    page->addChild(button.get());
    return button.get();
  }
  std::string tap(Point at) {
    told.clear();
    touches.began(0, at);
    touches.ended(0, at);
    return told;
  }
};

TEST_F(Controls, StackedReceiversAreAskedInOrder) {
  // Lower numbers are asked first, and of equals the one added last: guide at -134, then front,
  // then back. The receiver of whole touch lists comes after the single ones even at -1000, and
  // hears nothing once back has swallowed the touch.
  auto back = make<Receiver>("back", true), front = make<Receiver>("front", false), guide = make<Receiver>("guide", true), all = make<Receiver>("all", true);
  touches.addAll(all.get(), -1000);
  touches.add(back.get(), 0, true);
  touches.add(front.get(), 0, true);
  touches.add(guide.get(), -134, false);
  EXPECT_EQ(tap({}), "guide+ front+ back+ guide- back- ");  // swallowed: nothing for "all"
  touches.add(back.get(), -200, false);  // replaces the first registration
  EXPECT_EQ(tap({}), "back+ guide+ front+ all* back- guide- ");
  touches.began(0, {});
  // guide has claimed this touch, but once removed it no longer hears the end.
  touches.remove(guide.get());
  told.clear();
  touches.ended(0, {});
  EXPECT_EQ(told, "back- ");
}

TEST_F(Controls, AButtonTellsWhatHappensToItsPress) {
  button(~0u);
  EXPECT_EQ(tap({100, 100}), "1 32 sound1 ");
  EXPECT_EQ(tap({151, 100}), "");
  touches.began(0, {100, 100});
  // 120 moves inside (2), 160 leaves (16), 170 moves outside (4) and 130 comes back (8). Lifting
  // at 200 leaves again (16) and ends outside (64), without a sound.
  for (const float x : {120, 160, 170, 130}) touches.moved(0, {x, 100});
  touches.ended(0, {200, 100});
  EXPECT_EQ(told, "1 2 16 4 8 16 64 ");
}

TEST_F(Controls, AButtonMayChangeUnderItsOwnHandler) {
  Button* own = button(ControlEvent::UpInside);
  own->addHandler({page.get(), &Page::onButton}, ControlEvent::UpInside);  // the same: still called once
  page->next = "disable";
  EXPECT_EQ(tap({100, 100}), "32 sound1 ");
  EXPECT_EQ(tap({100, 100}), "");
  own->setEnabled(true);
  page->setVisible(false);
  EXPECT_EQ(tap({100, 100}), "");
  page->setVisible(true);
  // The handler takes away the page's reference, so own must not be used after this tap.
  page->next = "remove";
  EXPECT_EQ(tap({100, 100}), "32 sound1 ");
  EXPECT_EQ(tap({100, 100}), "");
}

TEST_F(Controls, AHeldButtonClicksAgainAndAgain) {
  Button* own = button(ControlEvent::UpInside);
  own->setLongClick(0.15f);
  EXPECT_EQ(tap({100, 100}), "32 sound1 ");
  told.clear();
  touches.began(0, {100, 100});
  // Half a second holds three intervals of 0.15 s, at 0.15, 0.3 and 0.45. Lifting then adds the
  // sound but no fourth click.
  app.frames(30);
  EXPECT_EQ(told, "32 32 32 ");
  touches.ended(0, {100, 100});
  app.frames(30);
  EXPECT_EQ(told, "32 32 32 sound1 ");
  page->next = "hide";
  told.clear();
  touches.began(0, {100, 100});
  app.frames(30);
  EXPECT_EQ(told, "32 ");
}

TEST_F(Controls, AStateShowsItsOwnTitleOrTheNormalOne) {
  Button* own = button(0);
  own->setTitle(ButtonState::Normal, "Buy");
  own->setTitle(ButtonState::Disabled, "Sold");
  own->setTitleColor(ButtonState::Normal, {200, 100, 0});
  own->setTitleColor(ButtonState::Highlighted, {0, 0, 100});
  const auto shown = [&] {
    auto* label = as<TtfLabel>(own->currentTitle());
    EXPECT_TRUE(label->isVisible());
    EXPECT_EQ(label->position(), own->contentSize().centre());
    return label->text() + std::to_string(label->color().r);
  };
  EXPECT_EQ(shown(), "Buy200");
  touches.began(0, {100, 100});
  // Highlighted has a colour but no title, Disabled a title but no colour. What is missing comes
  // from Normal, hence "Buy0" here and "Sold200" below.
  EXPECT_EQ(shown(), "Buy0");
  touches.ended(0, {100, 100});
  own->setContentSize({200, 80});
  own->setEnabled(false);
  EXPECT_EQ(shown(), "Sold200");
  EXPECT_FALSE(own->titleLabel(ButtonState::Normal)->isVisible());
  EXPECT_FALSE(own->titleLabel(ButtonState::Selected));

  // The keys are joined in the order they were pushed, and the hook answers to that whole string
  // alone. Its text replaces the titles of both states.
  own->PushCacheKey("BtnBuy_ShopView"), own->PushCacheKey("ctrl_buy_ShopView");
  hooks.buttonText = [](const char* key) -> std::string { return std::string(key) == "BtnBuy_ShopViewctrl_buy_ShopView" ? "Kaufen" : ""; };
  own->ReLoadTitle();
  hooks.buttonText = nullptr;
  EXPECT_EQ(shown(), "Kaufen200");
  own->setEnabled(true);
  EXPECT_EQ(shown(), "Kaufen200");
}

TEST_F(Controls, AModalLayerMayHandOnWhatAButtonDeclined) {
  Button* own = button(~0u);
  TouchGroup group;
  group.add(own);
  group.add(own);
  auto outside = make<Touch>(0, Point{300, 300}), inside = make<Touch>(1, Point{100, 100});
  EXPECT_FALSE(group.began(outside.get()));
  group.ended(outside.get());
  EXPECT_EQ(told, "");
  EXPECT_TRUE(group.began(inside.get()));
  group.ended(inside.get());
  EXPECT_EQ(told, "1 32 sound1 ");
}

// below swallows at priority 1, so the menu has to be asked earlier and must not swallow itself.
// The item covers 0 to 100: x = 20 fires it, 120 does not.
TEST_F(Controls, AMenuLeavesTheTouchToOthers) {
  auto below = make<Receiver>("below", true);
  touches.add(below.get(), 1, true);
  Menu* menu = Menu::create();
  MenuItem* item = MenuItem::create(nullptr);
  item->setContentSize({100, 100}), item->setPosition({50, 50});
  item->setHandler({page.get(), &Page::onItem});
  menu->addChild(item);
  page->addChild(menu);
  EXPECT_EQ(tap({20, 20}), "below+ item below- ");
  EXPECT_EQ(tap({120, 20}), "below+ below- ");
  item->setEnabled(false);
  EXPECT_EQ(tap({20, 20}), "below+ below- ");
}

}
