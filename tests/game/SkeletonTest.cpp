/*
 * Blanks the texts of a layout and checks that the two text hooks restore them from the member
 * names.
 */
#include "layouts/Skeleton.h"
#include "GameWindow.h"
#include "engine/base/Hooks.h"
#include "engine/layout/CCBICache.h"
#include "strings/UiText.h"
#include "ui/LayoutView.h"
#include <regex>

namespace {

struct View : LayoutView {
  bool init() override { return addLayout("skeleton/GameSetting", engine::Stage::get().size()); }
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object*, const char*) override {
    return engine::ControlCallback::of(this, [](engine::Object*, unsigned) {});
  }
};

TEST_F(GameWindow, NamesInASkeletonFindTheirTexts) {
  engine::hooks.labelText = GetStringFromMemberName;
  engine::hooks.buttonText = GetBtnStringFromMemberName;
  // Only non-empty text and title attributes become "?", so any label still showing it was missed
  // by the hooks.
  const std::string skeleton = std::regex_replace(layoutSkeleton("skeleton/GameSetting"), std::regex("(text|title)=\"[^\"]+\""), "$1=\"?\"");
  engine::CCBICache::Instance()->AddData("skeleton/GameSetting.ccbi", engine::make<engine::Data>(skeleton).get());
  open<View>(scene());
  EXPECT_EQ(d.text("label_gamesetting0"), "游戏设置") << skeleton;
  EXPECT_EQ(d.text("ctrl_receiveaward"), "领取奖励") << skeleton;
  EXPECT_EQ(d.node("\"?\""), nullptr);
  // The hooks are global and would otherwise affect later tests.
  engine::hooks = {};
}

}
