/*
 * Runs the Lua scripts of the sample game in a main menu window and checks what the player would
 * then see and hear. A test calls one function of a script file or executes the whole file, lets
 * frames pass, and looks up nodes by name to read their texts. Where a script depends on the
 * game's state, the player or the scene is set first. Script errors go to the log, which the
 * fixture's destructor searches, so a test also fails on an error that changed nothing it looked
 * at.
 */
#include "MenuWindow.h"
#include "ScriptWindow.h"
#include "gameobj/TradeMgr.h"
#include "scene/LoadInitInfoScene.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/SoundMgr.h"
#include <gmock/gmock.h>

using testing::Contains;
using testing::HasSubstr;

namespace {

struct SampleScripts : ScriptWindow<MenuWindow> {
  ~SampleScripts() override {
    // The body of this destructor runs before the base fixture is taken down, while the log can
    // still be read. It covers calls that give the test no result to check, such as callLuaScript.
    EXPECT_THAT(d.logged(), Not(Contains(HasSubstr("LUA ERROR"))));
  }
};

TEST_F(SampleScripts, OpenTheirDialogs) {
  // A null function means that executing the file is enough to open the dialog.
  const struct { const char *file, *function, *title; } cases[] = {
    {"script/InGameNoticeListView.lua", "showInGameNoticeView", "公告"},
    {"activitySubmenHelper.lua", "showBase", "茶寮"},
    {"activitySubmenHelper.lua", "ShowOrgView", "帮会"},
    {"activitySubmenHelper.lua", "ShowAwardCenter", "领奖中心"},
    {"activitySubmenHelper.lua", "ShowColorSuitView", "星级组合"},
    {"activitySubmenHelper.lua", "ShowLevelSuitView", "等级组合"},
    {"script/moraView.lua", "ShowMoraView", "渡口猜拳"},
    {"ShowCommonDialogBox.lua", "showDialogBoxForActiveTeam", "队伍说明"},
    {"script/CommonBuyItemDialog.lua", "ShowCommonBuyItemDialog", "商店"},
    {"script/BuyRemenDlg.lua", "ShowBuyRemenDlg", "商店"},
    {"script/switchCountry.lua", "ShowSwitchCountryDialog", "迁国"},
    {"script/itemScriptManager.lua", "useItemHandler", "道具"},
    {"business_proxy/activityPopup_business.lua", "initactivityPopupLayer", "活动"},
    {"business_proxy/dailyTask_business.lua", nullptr, "每日任务"},
    {"business_proxy/purchase_business.lua", nullptr, "充值"},
    {"business_proxy/commonPrePay_business.lua", nullptr, "元宝不足"},
    {"business_proxy/saveTime_business.lua", nullptr, "省时助手"},
    {"business_proxy/towerSweep_business.lua", nullptr, "钟楼扫荡"},
  };
  CTradeMgr::renew();                    // the shop's list has not come yet
  for (const auto& dialog : cases) {
    // One argument list serves all these functions, because Lua drops arguments that a function
    // does not declare.
    if (dialog.function) LuaHelper::callLuaScript(dialog.file, dialog.function, 0, int(SMALL_COIN_ITEM_ID), int(BIG_COIN_ITEM_ID), 0);
    else EXPECT_TRUE(LuaHelper::execLuaScript(dialog.file));
    d.frame();
    EXPECT_EQ(d.text("labelTitle"), dialog.title) << dialog.file;
    // The dialog has to go before the next one opens. Two neighbouring cases expect the same
    // title, 商店, so a dialog left open could pass for its successor.
    d.tap("closeButton");
    d.frame();
    EXPECT_EQ(d.node("labelTitle"), nullptr) << dialog.file;
  }
}

TEST_F(SampleScripts, OpenTheMainMenu) {
  // Starting from another scene gives the last check its meaning: the script itself must bring the
  // menu's scene to the stage.
  engine::Stage::get().replace(CLoadInitInfoScene::scene());
  EXPECT_TRUE(LuaHelper::execLuaScript("mainActivity.lua"));
  d.frame(2);
  EXPECT_EQ(engine::Stage::get().scene(), menu().parent());
}

TEST_F(SampleScripts, DriveTheMainMenu) {
  // ChangeToSub accepts a page with a type, or a type alone. A wrong argument and a missing self
  // are told apart by their messages.
  run(R"(
    local menu = GetMainMenu()
    assert(rawequal(menu, GetMainMenu()) and menu:GetCurrentSubMenuType() == E_DEFAULTMENU)
    menu:AddDialog(CGameSettingView:create())
    menu:ShowTextTip("tip", -1)
    assert(menu:ConvertToMainMenuSpace(Point(0, 0)) == menu:GetSubContentNode():toWorld(Point(0, 0)))
    fails("error in function 'ChangeToSub'.", menu.ChangeToSub, menu, "page")
    fails("invalid 'self' in function 'ChangeToSub'", menu.ChangeToSub, nil, 4)
    fails("error in function 'ShowCommonBoxForCallBack'.", menu.ShowCommonBoxForCallBack, menu, FightReward(), nil)
    local reward = FightReward()
    reward.m_silver = 50
    menu:ShowCommonBoxForCallBack(reward, function() shown = true end)
    menu:ChangeToSub(menu:GetCurrentSubMenu(), E_ACTIVITYSUBMENUVIEW)
    menu:ChangeToSub(E_STOREITEMSVIEW)
  )");
  // The change of page takes some frames, so the test waits for it instead of checking at once.
  EXPECT_TRUE(d.until([&] { return menu().GetCurrentSubMenuType() == E_STOREITEMSVIEW; }));
}

TEST_F(SampleScripts, ChangeTheGuide) {
  profile().m_level = 1;
  // A text written through Lua is still there when the guide is asked for its step again. The
  // second ReadConfig ends the old steps, and the value that Lua still holds must then raise an
  // error.
  run(R"(
    local guide = CUserGuideManager:instance()
    guide:ReadConfig()
    local step = guide:CheckUserGuide()
    step.action.hintText = "here"
    assert(step.levelStep:GetLevel() == 1 and step.action.hintText == "here" and guide:CheckUserGuide() == step)
    fails("invalid type in variable assignment.", function() step.action.modalType = 1 end)
    fails("error in function 'ShowMask'.", guide.ShowMask, guide, step, page)
    guide:ReadConfig()
    fails("invalid 'self'", function() return step.condition end)
  )");
}

TEST_F(SampleScripts, FillPages) {
  player().dravik_SetMoraOpen(2);
  // GetNodeContent empties the current page before handing it out. The label_name found after a
  // script therefore comes from that script and not from the one before it.
  run(R"(
    view = GetMainMenu():GetCurrentSubMenu()
    function GetActivityView()
      return {GetNodeContent = function() view:removeAllChildren() return view end, onStepNextForLua = function() end}
    end
  )");
  for (const char* activity : {"loginPackActivity", "upradePackActivity", "business_proxy/sevenDay_business", "business_proxy/growthfund_b",
                               "prizesActivity", "taskActivity"}) {
    EXPECT_TRUE(LuaHelper::execLuaScript(activity + std::string(".lua")));
    d.frame();
    EXPECT_NE(d.text("label_name"), "") << activity;
  }
  engine::Object* page = menu().GetCurrentSubMenu();
  LuaHelper::callLuaScript("script/MenuBtnsView.lua", "InitMenuBtnsView", engine::typed(page, "ISubMenu"));
  LuaHelper::callLuaScript("reloadActivityData.lua", "initMainMenuActivityBtn");
  EXPECT_EQ(player().dravik_GetActivityNewsNum(), 2);
  LuaHelper::callLuaScript("script/ReNewLevel.lua", "ShowReNewDlg", 1, "檐雨镇", engine::typed(page, "ISubMenu"));
  d.frame();
  EXPECT_EQ(d.text("labelTitle"), "檐雨镇");
}

TEST_F(SampleScripts, ChooseTheMusicOfAPage) {
  CSoundMgr& sounds = CSoundMgr::get();
  // E_FIGHTLISTEVIEW has to stay last, because the checks after the loop go on from its music,
  // which the plunder list shares.
  const std::pair<int, int> pages[] = {
    {E_GAMEROUND, SOUND_STORY}, {E_STOREITEMSVIEW, SOUND_BEIJINGMAIN}, {E_ARENAVIEW, SOUND_TIANTI}, {E_FIGHTLISTEVIEW, SOUND_DUOBAOJINGJI}};
  for (const auto& [page, music] : pages) {
    sounds.PlayBgSoundByTypeId(page, 1);
    EXPECT_EQ(sounds.GetPlayingBgSound(), music) << "page " << page;
  }
  const size_t played = d.sounds().size();
  sounds.PlayBgSoundByTypeId(E_PLUNDERLISTVIEW, 1);
  EXPECT_EQ(d.sounds().size(), played) << "the same music goes on";
  // From here on a change of page must leave the playing music alone.
  sounds.CloseBgSoundChange();
  sounds.PlayBgSoundByTypeId(E_DEFAULTMENU, 1);
  EXPECT_EQ(sounds.GetPlayingBgSound(), SOUND_DUOBAOJINGJI);
}

}
