#pragma once
#include "gameobj/FightData.h"
#include "ui/CellView.h"

// Another player in a list.
class CFriendCardView : public CellView {
public:
  CFriendCardView();
  void SetCardData(const CFightData& player) { m_player = player; }

  bool init() override;
  void InitUI();                         // shows the player that was set last

private:
  void msgHandle();

  CFightData m_player;
};
