#pragma once
#include "engine/base/Geometry.h"

class CTeamCard;
class LayoutView;

// The part of a dialog that shows the set of a card: its four members, and what two, three and four worn ones give.
struct SetPanel {
  int set = 0;
  int kind = 0, id = 0;                  // the card's kind and row, to light it among the members; id 0 leaves it dark
  int quality = 0;
  const CTeamCard* place = nullptr;      // lights and counts all that is worn there
  engine::Color plain{50, 50, 50};       // of names, for a quality without a colour of its own

  void show(LayoutView&) const;          // nothing changes without such a set

private:
  int showMembers(LayoutView&, const struct Struct_Skill_Suit_Info&) const;  // the number of those that are worn
  engine::Color nameColor() const;
};
