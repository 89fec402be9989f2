/*
 * Drives the two fight dialogs and the round animation through the shared fight result store. The
 * fixture puts two own ninjas, one enemy and both names into it; each test then opens a view,
 * reads its labels by node name and closes or removes it before the next pass.
 */
#include "GameWindow.h"
#include "scene/dlg/fight/DialogFightResultView.h"
#include "scene/dlg/fight/TeamCompareView.h"
#include "scene/sublayer/fight/RoundFightAnimView.h"

namespace {

struct FightDialogs : GameWindow {
  CFightResultData& fight = CFightResultData::get();
  FightDialogs() {
    FightNinjaData ninja;
    for (int id : {55, 26}) ninja.m_dataid = id, fight.dravik_pushMyNinja(&ninja);
    ninja.m_dataid = 201;
    fight.dravik_pushEnemyNinja(&ninja);
    fight.dravik_SetEnemyName("云上客");
    fight.dravik_GetEnemyInfo()->country = 7;
    player().dravik_GetPlayerInfoData()->m_name = "青筠";
  }
};

TEST_F(FightDialogs, CompareWhoAttackedWithWhoDefended) {
  for (const int role : {0, 1}) {
    // Role 0 puts the player on the attack side, role 1 on the defense side. The count of 2 comes
    // from the two own ninjas the fixture pushed.
    fight.dravik_SetAttackType(role);
    open<CTeamCompareView>(scene());
    EXPECT_EQ(d.text(role ? "label_defensename" : "label_attackname"), "青筠(岚国)");
    EXPECT_EQ(d.text(role ? "label_attackname" : "label_defensename"), "云上客(焰国)");
    EXPECT_EQ(d.text(role ? "label_defensenum" : "label_attacknum"), "2");
    d.tap(role ? "ctrl_back" : "ctrl_close");
    EXPECT_FALSE(scene().childCount());
  }
}

struct Treasury : engine::Node {
  int handedIn = 0;
  void HandinTreasure() { ++handedIn; }
};

TEST_F(FightDialogs, OfferToGoOnAfterAVictory) {
  const auto treasury = engine::make<Treasury>();
  // The second pass sets no callback: the tap must still close the dialog, and handedIn stays at 1
  // from the first pass.
  for (const bool callsBack : {true, false}) {
    const auto dialog = engine::make<CDialogFightResultView>();
    dialog->IsFightResultWin(true);
    dialog->ShowTeamCompare(false);
    dialog->SetContent("抢到了一箱银币");
    dialog->SetRightBtnSpriteByName("Handin_ch6");
    if (callsBack) dialog->SetCallBackFunc_FightAgain(treasury.get(), &Treasury::HandinTreasure);
    dialog->init();
    scene().addChild(dialog.get());
    d.frame();
    EXPECT_EQ(d.text("label_content"), "抢到了一箱银币");
    EXPECT_EQ(d.node("node_father"), nullptr);
    EXPECT_EQ(d.node("ctrl_teamcompare"), nullptr);
    d.tap("ctrl_fightagain");
    EXPECT_FALSE(scene().childCount());
  }
  EXPECT_EQ(treasury->handedIn, 1);
}

TEST_F(FightDialogs, SumUpARound) {
  FightRoundData round;
  round.m_attackninja = 55;
  round.m_defenseninja = 201;
  round.m_attackattri = 1;               // water restrains fire
  round.m_defensattri = 2;
  round.m_attackvalue = 90;
  round.m_finalAttack = 80;
  // The enemy's value is weighed against m_finalAttack, 80: at 70 and at the tie of 80 the enemy
  // is beaten, at 81 the player is.
  const struct { int enemys; bool enemyBeaten; } cases[] = {{70, true}, {80, true}, {81, false}};
  for (const auto& expected : cases) {
    round.m_finaldefense = expected.enemys;
    // Without this the rounds of earlier passes would still be in the store.
    fight.dravik_clearFightRoundsData();
    fight.dravik_pushFightRoundData(&round);
    auto* view = open<CRoundFightAnimView>(scene());
    EXPECT_EQ(d.text("label_myhurtval"), std::to_string(-expected.enemys));
    EXPECT_EQ(d.text("label_mylimittext"), "水*火");
    EXPECT_EQ(d.text("label_mylimitval"), "+10");
    EXPECT_EQ(d.node("label_enemylimitval"), nullptr);
    EXPECT_EQ(bool(d.node("sprite_enemyninjaframe")), expected.enemyBeaten);
    EXPECT_EQ(bool(d.node("sprite_myninjaframe")), !expected.enemyBeaten);
    view->removeFromParent();
  }
}

}
