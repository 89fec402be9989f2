#pragma once
#include "gameobj/FightData.h"
#include "ui/CellView.h"

// Somebody to fight, in a list.
class DuelOpponentView : public CellView {
public:
  void dravik_SetData(const CFightData& opponent) { m_opponent = opponent; }
  void onFight(const engine::Callback<>& fight) { m_fight = fight; }  // what the row's button does

protected:
  void fight() { m_fight(); }
  void showOpponent(const char* attack);  // the pattern of its range

  CFightData m_opponent;

private:
  engine::Callback<> m_fight;
};
