/*
 * Finds the set a team fulfils and its place among the rows of its kind.
 */
#include "gameobj/TeamSet.h"
#include "Rows.h"
#include "gameobj/ActiveTeamMgr.h"
#include "gameobj/TableRow.h"
#include <algorithm>

struct SetKind {
  int first, last;                       // rows
  unsigned grades[4];                    // what the rows of each grade ask for
};

static const SetKind& kindOf(TeamSet::Kind kind) {
  static constexpr SetKind byQuality = {1, 16, {3, 4, 5, 6}}, byLevel = {17, 40, {6, 9, 12, 0}};
  return kind == TeamSet::ByQuality ? byQuality : byLevel;
}

TeamSet TeamSet::of(const CActiveTeamMgr& team, Kind kind) {
  const int id = team.dravik_GetSuitInfo(kind);
  // A negative id means no set: the first row of the kind stands in, with active false.
  return {kind, id < 0 ? kindOf(kind).first : id, id >= 0};
}

const Struct_Suit_Info* TeamSet::row() const { return findRow<Struct_Suit_Info>(id); }

const Struct_Suit_Info* TeamSet::following(int steps) const {
  // The kinds share one table, so without this limit row 16 by quality would be followed by 17, a
  // level set.
  return id + steps <= kindOf(kind).last ? findRow<Struct_Suit_Info>(id + steps) : nullptr;
}

int TeamSet::grade() const {
  const Struct_Suit_Info* set = row();
  if (!set) return 0;
  const auto& grades = kindOf(kind).grades;
  const auto* found = std::find(std::begin(grades), std::end(grades), set->m_suit_param);
  // By level, a parameter of 9 gives grade 2; an unlisted one counts as 1.
  return found == std::end(grades) ? 1 : int(found - grades) + 1;
}
