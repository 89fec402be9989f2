#include "MenuWindow.h"
#include "gameobj/SystemADMgr.h"
#include "scene/sublayer/war/CountryWarFightDataMgr.h"
#include "ui/TimeOutDialogs.h"

using namespace engine;

namespace {

using Background = Answered<HomeWindow>;

TEST_F(Background, UnreadableAnswersHinderNobody) {
  const auto attackTwice = [this] {
    CCountryWarFightDataMgr::get().Activate();
    for (int i = 0; i < 2; ++i) CCountryWarFightDataMgr::get().SendRequest(), settle();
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
  };
  open(E_GAMEROUND);                     // the way back opens the home page anew
  menu().setFirstLoad(true);             // nothing is known of the war yet
  for (const auto& each : cases) {
    SCOPED_TRACE(each.sender);
    for (const auto& [path, count] : each.paths) answer(path, "not found");
    each.send();
    settle();
    for (const auto& [path, count] : each.paths) EXPECT_EQ(sent(path), count) << path;
    EXPECT_FALSE(find<CTimeOutDlg>()) << "nobody is asked whether to try again";
    EXPECT_FALSE(CKVRequest::anyBusy());
  }
}

}
