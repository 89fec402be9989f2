/*
 * Turns experience into levels for cards. dravik_AddExp adds to what the card holds, has the rules
 * of its kind work out the level reached, and stores both; the forms with extraExp run on a local
 * sum, so a preview changes nothing. Subclasses supply the rules and keep the level, while the
 * experience is kept here.
 */
#include "gameobj/LevelledCard.h"
#include "ByteBuffer.h"
#include "Saturate.h"
#include "gameobj/PlayerDataMgr.h"
#include <algorithm>

int LevelledCard::dravik_ExpCost() const {
  const LevelRules rules = levelRules();
  return saturate(rules.row(level()).costExp * rules.costFactor);
}

float LevelledCard::dravik_GetNextLevelRatio() const {
  const LevelRules rules = levelRules();
  if (rules.fullAtTop && level() == dravik_GetMaxLevel()) return 1;
  return filledBar(m_exp, rules.needExp(level()));
}

int LevelledCard::dravik_GetNextLevelExp() const {
  const LevelRules rules = levelRules();
  return rules.row(level()).exists ? saturate(rules.needExp(level())) : -1;
}

// The food's worth is read first, since dravik_EatByOther takes an eaten card of this class out of
// the player's data.
void LevelledCard::dravik_EatObj(IUpgradeable* food) {
  if (!food) return;
  dravik_AddExp(food->dravik_ExpCost());
  food->dravik_EatByOther();
}

void LevelledCard::dravik_AddExp(int exp) {
  const LevelRules rules = levelRules();
  // The sum is a double because two large ints could overflow. A loss stops at nothing: 50 held
  // and -80 added give 0.
  double total = std::max(0.0, double(m_exp) + exp);
  const int reached = rules.climb(level(), total, rules.scansOn);
  // Stored before the early return, as experience counts even when the level stays.
  m_exp = saturate(total);
  if (reached == level()) return;
  storeLevel(reached);
  if (dravik_IsUsingInAnyTeam()) reloadActiveTeam();
}

float LevelledCard::dravik_GetNextLevelRatio(int extraExp) const {
  return levelRules().previewBar(level(), double(m_exp) + extraExp);
}

int LevelledCard::dravik_GetLevel(int extraExp) const {
  double total = double(m_exp) + extraExp;
  return levelRules().climb(level(), total, true);
}

int LevelledCard::dravik_GetNeedSilver() const {
  const LevelRules rules = levelRules();
  return saturate(rules.row(level()).needSilver * rules.silverFactor);
}

bool LevelledCard::dravik_IsMaxLevel(int extraExp) const { return dravik_GetLevel(extraExp) == levelRules().highest; }

void LevelledCard::dravik_EatByOther() { CPlayerDataMgr::get().dravik_RemoveObj(this); }

// The order is the save format: readRecord takes experience, GUID, row and level in the same
// order.
void LevelledCard::writeRecord(ByteBuffer& out) const { out << m_exp << dravik_GetGUID() << rowId() << level(); }

void LevelledCard::readRecord(ByteBuffer& in) {
  m_exp = in.read<int>();
  dravik_SetGUID(in.read<int>());
  if (loadRow(in.read<int>())) storeLevel(in.read<int>());
}
