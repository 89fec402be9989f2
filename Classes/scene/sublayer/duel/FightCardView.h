#pragma once
#include "scene/sublayer/duel/DuelOpponentView.h"

class CFightListView;

// Somebody to fight for silver and merit.
class CFightCardView : public DuelOpponentView {
public:
  CFightCardView();
  void SetFightListView(CFightListView* page) { m_page = page; }  // which knows the bonus
  void showMeritBonus();

  bool init() override;
  void InitUI();

private:
  engine::Weak<CFightListView> m_page;
};
