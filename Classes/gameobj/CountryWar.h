#pragma once
#include <array>

class XmlElement;

enum WarPhase { kNoWar, kWarDeclared, kWarUnderWay };

// Up to three countries on one side of the war, -1 for none.
struct CountryWarUnion {
  std::array<int, 3> countries{-1, -1, -1};
  int first() const { return countries[0]; }
  bool isEmpty() const { return countries == CountryWarUnion().countries; }
};

// What the server tells of the war to everybody in the player's country.
struct WarPreview {
  WarPreview() = default;
  explicit WarPreview(const XmlElement& preview);

  WarPhase phase = kNoWar;
  int restTime = 0;                      // seconds until it begins
  int country = 0;                       // the player's
  CountryWarUnion allies, enemies;
};
