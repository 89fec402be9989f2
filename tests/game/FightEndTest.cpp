#include "MenuWindow.h"
#include "gameobj/AwardCards.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FightResultData.h"
#include "scene/dlg/fight/NewResultFailView.h"
#include "scene/dlg/fight/NewResultWinView.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

struct FightEnd : MenuWindow {
  FightEnd() {
    CChapterMgr::newInstance();
    player().dravik_GetPlayerInfoData()->m_name = "雨后青筠";
    player().dravik_GetPlayerInfoData()->m_level = 32;
    fight.dravik_Clear();
    for (const int id : {55, 24, 33, 18, 36}) fight.dravik_pushMyNinja(&ninja(id));
    for (const int id : {201, 203, 202}) fight.dravik_pushEnemyNinja(&ninja(id));
    fight.dravik_SetEnemyName("黑衣人");
    fight.SetEnemyLevel(30);
    fight.dravik_CalcAttackVal();
    reward.m_exp = 120;
    reward.m_silver = 860;
    reward.m_bodyvalue = -3;
    reward.m_fightvalue = -1;
    reward.m_merit = 25;
  }
  ~FightEnd() override {
    CFightResultData::deleteInstance();
    CChapterMgr::deleteInstance();
  }

  const FightNinjaData& ninja(int id) {
    static FightNinjaData data;
    data.m_dataid = id;
    data.m_attackvalue = 1000 + id * 7;
    data.m_level = id % 40 + 1;
    data.m_attri = id % 6;
    data.m_starlevel = id % 13;
    data.m_newlife = id % 9;
    return data;
  }

  template<class Screen> Weak<Screen> end(int type, bool won) {
    fight.dravik_SetFightType(type);
    fight.dravik_SetFightResult(won);
    const auto playback = make<Layer>(), screen = make<Layer>();
    menu().addChild(playback.get(), 6);
    menu().SetInFight(true);
    menu().GetCurrentSubMenu()->setVisible(false);
    const auto view = make<Screen>();
    view->SetResultData(&fight);
    view->SetToClose(playback.get());
    view->init();
    menu().addChild(view.get(), 7);
    d.step(1.5);
    return view.get();
  }

  CFightResultData& fight = *CFightResultData::newInstance();
  FightReward& reward = *fight.dravik_GetRewardData();
};

TEST_F(FightEnd, Looks) {
  reward.m_carddatas.emplace_back();
  reward.m_carddatas[0].m_type = 1;
  reward.m_carddatas[0].m_dataid = 24;
  for (int type = 0; type < FT_COUNT; ++type) {
    fight.dravik_AddExtData("feat", 10);
    fight.dravik_AddExtData("kills", 4);
    fight.dravik_AddExtData("fromrank", 1204);
    fight.dravik_AddExtData("torank", 986);
    fight.dravik_AddExtData("renown_delta", 30);
    fight.dravik_AddExtString("plundertip", "对方的印记碎片藏得太严实了，这次空手而归。");
    const auto view = end<CNewResultWinView>(type, true);
    expectPicture(("win-" + std::to_string(type)).c_str());
    if (type == 0) {
      d.tap("btn_round_select2");
      for (int i = 0; i < 8; ++i) d.step(0.2), expectPicture(("draw-" + std::to_string(i)).c_str());
      d.tap("btn_round_teamcompare");
      d.step(0.3);
      expectPicture("compare");
    }
    view->removeFromParent();
  }
  for (int level : {20, 70, 120, 160}) {
    player().dravik_GetPlayerInfoData()->m_level = level;
    const auto view = end<CNewResultFailView>(level == 70 ? 6 : 0, false);
    expectPicture(("fail-" + std::to_string(level)).c_str());
    view->removeFromParent();
  }
}

}
