#pragma once
#include "gameobj/ArenaData.h"
#include "ui/CellView.h"

class CArenaListView;

// A place on the ladder, with its team.
class ArenaPlaceView : public CellView {
protected:
  void showPlace(const CArenaRankData&);
  void showNinja(int place, int ninja);  // places count from 1
  void showTeam(const std::vector<CTeamMate>&, int firstPlace);
};

// Somebody whom the player can fight, or the player's own place with the day's reward.
class COpponentCardView : public ArenaPlaceView {
public:
  COpponentCardView();
  void SetCellOwner(CArenaListView*);
  void dravik_SetData(const COpponentData& opponent) { m_opponent = opponent; }

  bool init() override;
  void InitUI();                         // shows the place that was set last
  void showReward();                     // of the own place, and how long it waits

private:
  void fight();
  void getReward();

  engine::Weak<CArenaListView> m_page;
  COpponentData m_opponent;
};

// A place in the list of all.
class ArenaRankRowView : public ArenaPlaceView {
public:
  ArenaRankRowView();
  void dravik_SetData(const CArenaRankData& place) { m_place = place; }

  bool init() override;
  void InitUI();

private:
  void team();

  CArenaRankData m_place;
};
