/*
 * Drives the settings dialog and the main menu by taps, and checks both what is on screen and what
 * is stored. The sound test closes the dialog and opens it anew, so that the switches must come
 * from the settings. The other two follow an invite code to its reward and a bulletin from its
 * appearance to its end.
 */
#include "MenuWindow.h"
#include "engine/scene/BitmapLabel.h"
#include "gameobj/SystemADMgr.h"
#include "network/server/NetUser.h"
#include "scene/dlg/home/GameSettingView.h"
#include "ui/SoundMgr.h"
#include "utils/UserDefaultMgr.h"
#include <gmock/gmock.h>

using namespace engine;

namespace {

struct SettingDialog : MenuWindow {};

TEST_F(SettingDialog, SettingsSwitchAndRememberTheSound) {
  CUserDefaultMgr& settings = CUserDefaultMgr::get();
  menu().AddDialog(CGameSettingView::create());
  d.frame();
  expectPicture("setting");
  EXPECT_TRUE(d.node("ctrl_sound_select"));
  d.tap("ctrl_sound");
  EXPECT_FALSE(d.node("ctrl_sound_select"));
  // The default passed is the opposite of what is expected, so a key that was never written fails
  // as well.
  EXPECT_FALSE(settings.GetBoolForKey("switch_sound", true));
  d.tap("ctrl_soundeffect");
  EXPECT_FALSE(settings.GetBoolForKey("switch_soundeffect", true));

  d.tap("ctrl_close");
  menu().AddDialog(CGameSettingView::create());
  EXPECT_FALSE(d.node("ctrl_sound_select")) << "remembered";
  const size_t before = d.sounds().size();
  d.tap("ctrl_sound");
  EXPECT_EQ(d.sounds().size(), before + 1) << "music, and no click";
  d.tap("ctrl_soundeffect");
  EXPECT_GT(d.sounds().size(), before + 1);
  EXPECT_TRUE(settings.GetBoolForKey("switch_sound", false) && settings.GetBoolForKey("switch_soundeffect", false));
}

TEST_F(SettingDialog, AnInviteCodeBringsItsReward) {
  menu().AddDialog(CGameSettingView::create());
  const int gold = player().dravik_GetPlayerInfoData()->m_gold;
  const auto send = [&] {
    d.tap("ctrl_receiveaward");
    d.settle();
  };
  // Nothing has been typed yet, so this first try must end in the tip that there is no such code.
  send();
  EXPECT_EQ(d.text("label_tiptext"), "邀请码不存在。");
  d.tapAt(menu().getNode("btn_mainpage")->position());
  d.tapAt(d.node({"node_content", "GameSetting"})->toWorld({200, 130}));
  d.type("TINGYU2016X");
  send();
  EXPECT_EQ(player().dravik_GetPlayerInfoData()->m_gold, gold + 88);
  EXPECT_TRUE(d.node("label_cardname")) << "the reward";
  EXPECT_EQ(menu().GetCurrentSubMenu()->members.at<BitmapLabel>("label_goldval").text(), std::to_string(gold + 88));
}

TEST_F(SettingDialog, EachMainMenuShowsOneBulletin) {
  player().dravik_GetPlayerInfoData()->m_level = 5;
  const auto shown = [&] {
    openMenu();
    d.settle();
    menu().ShowSystemNotice(0);
    return d.text("labelDescription");
  };
  std::string bulletin;                  // other tests' menus have taken their turns, too
  // The loop stops at the first menu that shows a text; if three show none, the check below fails.
  for (int menus = 0; menus < 3 && bulletin.empty(); ++menus) bulletin = shown();
  EXPECT_NE(bulletin, "");
  d.step(1);
  expectPicture("bulletin");
  d.step(8);
  EXPECT_FALSE(d.node("labelDescription"));
}

}
