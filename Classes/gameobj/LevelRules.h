#pragma once
#include "gameobj/TableRow.h"

// One level of an upgrade table: what it takes to leave it and what a card of this level gives.
struct LevelRow {
  bool exists = false;
  unsigned needExp = 0;
  unsigned costExp = 0;
  unsigned needSilver = 0;

  template<class Upgrade> static LevelRow of(int level) {
    const Upgrade* row = findRow<Upgrade>(level);
    return row ? LevelRow{true, row->m_needexp, row->m_costexp, row->m_needsilver} : LevelRow();
  }
};

// How a kind of cards rises: its upgrade table, which has one row for each level, and where kinds differ.
struct LevelRules {
  LevelRow (*row)(int level);
  int highest;
  bool scansOn = false;     // passes over a level that it cannot pay
  bool fullAtTop = true;    // the bar at the highest level
  float emptyBar = 0.05f;   // of a preview that ends at no experience
  double expFactor = 1;     // these grow with reincarnation
  double costFactor = 1;
  double silverFactor = 1;

  template<class Upgrade> static LevelRules of() { return {LevelRow::of<Upgrade>, rowCount<Upgrade>()}; }

  double needExp(int level) const { return row(level).needExp * expFactor; }
  int climb(int level, double& exp, bool scanOn) const;  // the level reached; takes its price from `exp`
  float previewBar(int level, double exp) const;
};

// The filled part of an experience bar, 0 to 1; full when nothing is needed.
float filledBar(double exp, double need);

// A value that grows by `growth` a level.
int grownValue(double atLevelOne, double growth, int level);
