#pragma once

class CActiveTeamMgr;
struct Struct_Suit_Info;

// What the ninjas of a team fulfil together and are rewarded for: by their quality, or by their levels.
struct TeamSet {
  enum Kind { ByQuality = 1, ByLevel = 2 };

  Kind kind;
  int id;
  bool active;                           // else the team has none, and this is the first one of its kind

  static TeamSet of(const CActiveTeamMgr&, Kind);
  const Struct_Suit_Info* row() const;   // may be null
  const Struct_Suit_Info* following(int steps) const;  // a higher one; null after the last
  int grade() const;                     // 1 to 4, for its colour; 0 without a row
};
