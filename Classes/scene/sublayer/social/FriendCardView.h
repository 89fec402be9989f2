#pragma once
#include "gameobj/FightData.h"
#include "ui/CellView.h"

// Another player in a list: a friend, or one who may become a friend.
class CFriendCardView : public CellView {
public:
  enum FRIEND_CARD_TYPE { kFriend, kFound };

  CFriendCardView();
  void SetCardType(FRIEND_CARD_TYPE type) { m_type = type; }
  void SetCardData(const CFightData& player) { m_player = player; }

  bool init() override;
  void InitUI();                         // shows the player that was set last

private:
  void msgHandle();

  FRIEND_CARD_TYPE m_type = kFriend;
  CFightData m_player;
};
