/*
 * Sends the requests that the game makes on its own or alongside a page, and answers them with
 * text that cannot be read. One table holds for each sender an action and the paths it must ask,
 * with the number of requests. The loop spoils those paths, runs the action, and checks that the
 * requests went out, that no retry dialog came up and that none is left pending. The cases share
 * one window and run in order, so each starts where the one before ended.
 */
#include "MenuWindow.h"
#include "gameobj/NoticeDataMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/shop/CommonPrayDialogView.h"
#include "scene/sublayer/adventure/RunLevelView.h"
#include "scene/sublayer/war/CountryWarFightDataMgr.h"
#include "ui/TimeOutDialogs.h"

using namespace engine;

namespace {

using Background = Answered<HomeWindow>;

TEST_F(Background, UnreadableAnswersHinderNobody) {
  // Settles after each request, so that the second attack is sent only when the first has been
  // answered.
  const auto attackTwice = [this] {
    CCountryWarFightDataMgr::get().Activate();
    for (int i = 0; i < 2; ++i) CCountryWarFightDataMgr::get().SendRequest(), settle();
  };
  // Gives readable answers to what the page needs for opening, and replaces the spoiled one for
  // /kv_r_warnew. In the case of the last war only the results stay unreadable.
  const auto openWar = [this](int rest) {
    open(E_GAMEROUND);
    for (const char* path : {"/kv_r_countrynew", "/kv_r_countryranknew"}) answer(path, "<K code='0'/>");
    answer("/kv_r_warnew", "<K code='0'><preview open='1' resttime='" + std::to_string(rest) + "'/></K>");
    open(E_COUNTRYWARDEFAULT);
    d.tap("ctrl_tab_countrywar");
    settle();
  };
  // The page opens on a good answer, and only the reload caused by the new level gets the
  // unreadable one. That makes two requests for the path.
  const auto raiseVipLevel = [this](SUBMENUTYPE page, const char* path) {
    answer(path, "<K code='0'/>");
    open(page);
    answer(path, "not found");
    ++profile().m_viplevel;
    d.step(0.1);
  };
  const struct {
    const char* sender;
    std::function<void()> send;
    std::vector<std::pair<const char*, int>> paths;  // that are asked for, and how often
  } cases[] = {
    {"bulletins", [] { CSystemADMgr::get().LoadNotice(); }, {{"/kv_r_bulletin", 1}}},
    {"home page", [this] { open(E_DEFAULTMENU); }, {{"/kv_r_msg", 3}, {"/kv_r_mainpage", 1}, {"/kv_r_wheel", 1}, {"/kv_r_warnew", 1}}},
    {"automatic attacks", attackTwice, {{"/kv_w_warnew", 2}}},
    {"war", [this] {
       answer("/kv_r_warnew", "<K code='0'><preview open='1' resttime='0'/></K>");
       open(E_COUNTRYWARDEFAULT);
     }, {{"/kv_r_trackpoint", 1}, {"/kv_r_warmsgnew", 2}}},
    {"the last war", [&] { openWar(3600); }, {{"/kv_r_warresultnew", 1}}},
    {"news of the war, again and again", [&] {
       openWar(0);
       // Spoiled only now, because the page had to open first. Each of the two steps is long
       // enough for one more request.
       answer("/kv_r_warnew", "not found");
       for (int i = 0; i < 2; ++i) d.step(5.1), settle();
     }, {{"/kv_r_warnew", 4}}},          // two of them to open the page
    {"main menu", [] { CTradeMgr::get().LoadShopList(); }, {{"/kv_r_shoplist", 1}}},
    {"store", [this] {
       // Without this the store could take the list as loaded and not ask again.
       CTradeMgr::get().SetStatus(CTradeMgr::NotLoaded);
       open(E_STOREITEMSVIEW);
     }, {{"/kv_r_shoplist", 2}, {"/kv_r_mainpage", 1}}},
    {"recruits", [this] {
       const auto dialog = make<CCommonPrayDialogView>();
       dialog->openInMenu();
       dialog->initView();
     }, {{"/kv_r_recruit", 1}}},
    {"new level", [this] {
       menu().addChild(features.levelUp(3, 4), 6);
       settle();
       d.step(3);
       d.tapAt({343, 600});              // it can be closed
     }, {{"/kv_r_mainpage", 1}, {"/kv_r_newbie_pay", 1}}},
    {"strengthening", [this] { open(E_STRENGTHVIEW); }, {{"/kv_w_star", 1}}},
    {"hard run", [this] {
       auto* run = new CRunLevelView;
       run->SetStoryID(1, 1, 1, 1);
       menu().ChangeToSub(run, E_GAMEROUND);
       d.step(0.6);
     }, {{"/kv_r_adventure", 1}}},
    {"revenge", [this] {
       // Puts a message into the inbox, so that there is a btn_revenge to tap. The fight itself
       // gets a readable refusal; only the answer on /kv_w_msg is spoiled.
       CNoticeDataMgr::get().addFightInfoFromXML(XmlReply("<msg><ID>5</ID><fromuid>31002</fromuid></msg>").root());
       answer("/kv_w_pvp", "<K code='10009'/>");
       open(E_INFORMATIONVIEW);
       d.step(1);
       d.tap("btn_revenge");
     }, {{"/kv_w_msg", 1}}},
    {"arena, at a new VIP level", [&] { raiseVipLevel(E_ARENAVIEW, "/kv_r_sport"); }, {{"/kv_r_sport", 2}}},
    {"money tree, at a new VIP level", [&] { raiseVipLevel(E_MONEYTREEVIEW, "/kv_r_mtree"); }, {{"/kv_r_mtree", 2}}},
  };
  open(E_GAMEROUND);                     // the way back opens the home page anew
  menu().setFirstLoad(true);             // nothing is known of the war yet
  for (const auto& each : cases) {
    SCOPED_TRACE(each.sender);
    std::map<std::string, int> before;
    // The counts go on from case to case, so the start is noted for each path. The answers are
    // spoiled before send(), which may put readable ones in place for its own opening.
    for (const auto& [path, count] : each.paths) answer(path, "not found"), before[path] = sent(path);
    each.send();
    settle();
    for (const auto& [path, count] : each.paths) EXPECT_EQ(sent(path) - before[path], count) << path;
    EXPECT_FALSE(find<CTimeOutDlg>()) << "nobody is asked whether to try again";
    EXPECT_FALSE(CKVRequest::anyBusy());
  }
}

}
