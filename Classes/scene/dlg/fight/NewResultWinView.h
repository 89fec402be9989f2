#pragma once
#include "gameobj/AwardCards.h"
#include "scene/dlg/fight/FightResultScreen.h"

class CAnimLayer;

// After a won fight: what it brought, in a layer of its own for each kind of fight. After a story stage or a duel the
// player first turns one of three cards.
class CNewResultWinView : public FightResultScreen {
public:
  void dravik_SetRoundInfoData(const Struct_Roundinfo& stage) { m_stage = stage; }
  Struct_Roundinfo* dravik_GetRoundInfoData() { return &m_stage; }
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  struct Content;
  static const Content contents[];
  const Content& content() const;        // for this kind of fight

  void InitUI();
  void showAmounts();
  void showStage();
  void showDuel();
  void showTower();
  void showTowerPiece();
  void showPlunder();

  void selectCard(int card);             // from 1
  void hasSelectCard(bool);
  void StartRandProps(int picked);
  void SetItem(int card, const RandAwardInfo&);
  void ShowItemNames(bool show = true);
  void HideItemNames() { ShowItemNames(false); }

  void onBtnShowTeamView(engine::Object*, unsigned);
  void onBtnPlunderAgain(engine::Object*, unsigned);
  void onBtnBack(engine::Object*, unsigned);
  void onBtnSelectCard1(engine::Object*, unsigned) { selectCard(1); }
  void onBtnSelectCard2(engine::Object*, unsigned) { selectCard(2); }
  void onBtnSelectCard3(engine::Object*, unsigned) { selectCard(3); }

  Struct_Roundinfo m_stage;
  engine::Weak<CAnimLayer> m_cards;
};
