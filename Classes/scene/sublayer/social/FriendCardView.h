#pragma once
#include "gameobj/FightData.h"
#include "ui/CellView.h"

class CFriendSearchView;

// Another player: a friend, or in the search one who may become one.
class CFriendCardView : public CellView {
public:
  CFriendCardView();
  void SetCardData(const CFightData& player) { m_player = player; }
  void SetSearch(CFriendSearchView* search);  // the list in which it proposes the player

  bool init() override;
  void InitUI();                         // shows the player that was set last

private:
  void msgHandle();

  CFightData m_player;
  engine::Weak<CFriendSearchView> m_search;
};
