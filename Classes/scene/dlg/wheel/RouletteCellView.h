#pragma once
#include "ui/CellView.h"
#include <string>

struct RoulettePlayerInfo {
  int rank = 0;
  std::string nick;
  int score = 0;
  bool operator<(const RoulettePlayerInfo& other) const { return rank < other.rank; }
};

// A player in the ranking of the reward wheel.
class CRouletteCellView : public CellView {
public:
  void SetData(const RoulettePlayerInfo& player) { m_player = player; }

  bool init() override;
  void InitUI();

private:
  RoulettePlayerInfo m_player;
};
