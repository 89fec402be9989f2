#pragma once

// One level of an upgrade table: what it takes to leave it and what a card of this level gives.
struct LevelRow {
  bool exists = false;
  unsigned needExp = 0;
  unsigned costExp = 0;
  unsigned needSilver = 0;
};

// How a kind of cards rises: its upgrade table, one row for each level, and where kinds differ.
struct LevelRules {
  LevelRow (*row)(int level);
  int highest;               // the number of rows
  bool scansOn = false;      // passes over a level that it cannot pay
  float emptyBar = 0.05f;    // shown for no experience in a preview
  double expFactor = 1;      // grow with reincarnation
  double costFactor = 1;
  double silverFactor = 1;

  template<class Upgrade> static LevelRules of();

  double needExp(int level) const { return row(level).needExp * expFactor; }
  int levelAfter(int level, double& exp, bool scanOn) const;  // takes what the levels cost from `exp`
  float ratioAfter(int level, double exp) const;
  static float share(double exp, double need);                // 0 to 1
};
