#pragma once
#include "Rows.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FightReward.h"
#include "ui/ModalLayer.h"

class XmlElement;

// The wheel that turns after a step without a fight and stops at what the player has found. A tap gives it and goes on.
class CDialogRunLevelTurnView : public CModalClickOnceLayer {
public:
  static void open(const XmlElement& award, const Struct_Roundinfo& step, const StoryAdvance&);

  void SetRoundAward(int exp, int silver) { m_exp = exp, m_silver = silver; }  // of the step, whatever was found
  void SetAdvance(const StoryAdvance& advance) { m_advance = advance; }  // where the page goes afterwards
  void StartTurn(const FightReward& found);

  bool init() override;
  void onExit() override;
  void OnClicked() override;

private:
  void FinishedTurn();
  void Clear();
  void giveAll();

  FightReward m_found;
  StoryAdvance m_advance;
  int m_exp = 0, m_silver = 0;
  int m_sector = 0;
  bool m_isFinished = false, m_isGiven = false;
};
