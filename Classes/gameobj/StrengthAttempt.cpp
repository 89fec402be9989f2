/*
 * Works out the price and chance of raising a ninja by one level, from table rows and from limits
 * that the server sends. Level and stone choose the row, stones chooses the chance within it, and
 * extra stones fill the room that this chance leaves, up to the level's limit. Results are
 * computed anew on each call, but setExtraStones clamps against the state of that moment, so it
 * belongs after ninja, stone and stones are set.
 */
#include "gameobj/StrengthAttempt.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "gameobj/TradeMgr.h"
#include "utils/XmlReader.h"
#include <algorithm>
#include <cmath>

// The table has a row for each level with small stones, then the same levels with big ones.
int StrengthAttempt::highestLevel() { return rowCount<Struct_Ninjastrength>() / 2; }

// The row describes the step to the next level. With 30 levels, a ninja at level 4 uses row 5 for
// small stones and row 35 for big ones.
static Struct_Ninjastrength rowOf(const StrengthAttempt& attempt) {
  if (!attempt.ninja || attempt.atTop()) return {};
  return tableRow<Struct_Ninjastrength>(attempt.level() + 1 + (attempt.stone == BIG_STONE_ITEM_ID ? StrengthAttempt::highestLevel() : 0));
}

static int owned(int stone) { return CTradeMgr::get().GetConsumItemCountByID(stone); }

int StrengthAttempt::level() const { return ninja ? std::max(ninja->dravik_GetStrengthLevel(), 0) : 0; }
int StrengthAttempt::price() const { return saturate(rowOf(*this).m_needsilver); }
bool StrengthAttempt::hasStones() const { return owned(stone) >= stones; }

int StrengthAttempt::chance() const {
  const Struct_Ninjastrength row = rowOf(*this);
  const unsigned chances[kMostStones] = {row.m_stroneratio1, row.m_stroneratio2, row.m_stroneratio3, row.m_stroneratio4};
  // The count is brought into 1 to 4 before it becomes an index, and a ratio above 100 counts as
  // 100.
  return int(std::min(chances[std::clamp(stones, 1, kMostStones) - 1], 100u));
}

// ---- extra stones

void StrengthAttempt::setExtraStone(int stone) {
  if (stone != m_extraStone) m_extraStones = 0;
  m_extraStone = isStone(stone) ? stone : 0;
}

void StrengthAttempt::setExtraStones(int count) { m_extraStones = std::clamp(count, 0, usefulExtraStones()); }

int StrengthAttempt::freeExtraStones() const {
  if (!m_extraStone) return 0;
  // When both kinds are the same, the stones already put in are not free: 10 owned with 3 in use
  // leave 7.
  return std::max(owned(m_extraStone) - (m_extraStone == stone ? stones : 0), 0);
}

int StrengthAttempt::usefulExtraStones() const {
  const double each = extraPerStone();
  // Room for 20 percent at 7.5 a stone makes 2.67, so 3 stones are useful. The third counts only
  // in part, as extraChance stops at 20.
  return each > 0 ? std::min(freeExtraStones(), saturate(std::ceil(room() / each))) : 0;
}

// chance never exceeds 100, so the upper bound cannot fall below the lower one, which std::clamp
// requires.
double StrengthAttempt::room() const { return std::clamp(limits().maxRatioLimit, 0, 100 - chance()); }
double StrengthAttempt::extraChance() const { return std::min(m_extraStones * extraPerStone(), room()); }

float StrengthAttempt::extraShare() const {
  const int most = limits().maxRatioLimit;
  return most > 0 ? float(extraChance() / most) : 0;
}

std::string StrengthAttempt::extraText() const { return engine::format("%.4g%%", extraChance()); }

double StrengthAttempt::extraPerStone() const {
  return m_extraStone == SMALL_STONE_ITEM_ID ? limits().primaryRatio : m_extraStone == BIG_STONE_ITEM_ID ? limits().advanceRatio : 0;
}

// ---- limits

CStrengthData StrengthAttempt::limits() const {
  const auto found = m_limits.find(level());
  return ninja && found != m_limits.end() ? found->second : CStrengthData();
}

void StrengthAttempt::readLimits(const XmlElement& list) {
  for (const XmlElement& entry : list.children()) {
    const auto [place, isNew] = m_limits.try_emplace(entry.attribute("star_now").number());
    CStrengthData& data = place->second;
    // Only the entry that creates a level sets its limit; later ones with the same star_now add
    // just the ratio of their stone.
    if (isNew) data.maxRatioLimit = entry.attribute("max_percent").number();
    const int kind = entry.attribute("stone_level").number();
    const double added = std::max(entry.attribute("stone_added_percent").number(0.0), 0.0);
    if (kind == 1) data.primaryRatio = added;
    if (kind == 2) data.advanceRatio = added;
  }
}
