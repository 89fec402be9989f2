#pragma once
#include "gameobj/FightResultData.h"
#include "ui/ISubView.h"

// A whole round in one panel: what each side lost, which element restrained the other, and who was beaten.
class CRoundFightAnimView : public ISubView {
public:
  void SetRoundData(CFightResultData* fight, int round) { m_fight = fight, m_round = round; }
  bool init() override;
  void InitUI();
  void RunAnim(const char* sequence) { play(sequence); }

private:
  struct Restraint { const char *text, *value; };  // members
  void showRestraint(const Restraint& own, const Restraint& others, int element, int against, int bonus);
  void showMyNinja(int id);
  void showNinja(const char* frame, const char* icon, int id);

  CFightResultData* m_fight = nullptr;
  int m_round = 0;
};
