/*
 * Computes the values a card would have at a given level, as six numbers: attack, defence and
 * chakra, each as minimum and maximum. valuesAtLevel finds out the card's kind and hands ninjas
 * and equipment to a rule of their own. Ninjas count reincarnation and potential, equipment fills
 * one pair, and ninjutsu spread a single value.
 */
#include "gameobj/LevelValues.h"
#include "Saturate.h"
#include "engine/base/Object.h"
#include "gameobj/NewLife.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/TableRow.h"

template<class Row> struct Growing { std::uint32_t Row::*atLevelOne, Row::*growth; };

template<class Row, size_t n> static LevelValues grown(const Row& row, const Growing<Row> (&columns)[n], int level, size_t first = 0) {
  LevelValues values{};
  // With first at 2 the pair lands on defence: 40 growing by 5 gives 55 at level 4, while the
  // other pairs stay 0.
  for (size_t i = 0; i < n; ++i) values[first + i] = grownValue(row.*columns[i].atLevelOne, row.*columns[i].growth, level);
  return values;
}

// A reborn ninja is shown with all its columns raised alike.
static LevelValues ninjaValues(const CPlayerNinja& ninja, int level) {
  using Row = Struct_Ninjainfo;
  static constexpr Growing<Row> columns[] = {
    {&Row::m_attackmin, &Row::m_attackmin_upgrade}, {&Row::m_attackmax, &Row::m_attackmax_upgrade},
    {&Row::m_defensemin, &Row::m_defensemin_upgrade}, {&Row::m_defensemax, &Row::m_defensemax_upgrade},
    {&Row::m_chakrasmin, &Row::m_chakrasmin_upgrade}, {&Row::m_chakrasmax, &Row::m_chakrasmax_upgrade}};
  const int lives = ninja.dravik_GetReincarnationLevel();
  // A ninja never reborn skips the table and keeps the factor 1.
  const float raised = lives > 0 ? 1 + tableRow<Struct_Newlifeprop>(NewLife::row(ninja.dravik_GetQuality(), lives)).m_newlife_times_basis : 1;
  const int potential[] = {ninja.dravik_GetAttackPotentailValue(), ninja.dravik_GetDefensePotentailValue(), 0};
  LevelValues values{};
  for (size_t i = 0; i < values.size(); ++i) {  // in floats: doubles would make 169 of 100 raised by 0.7f
    // Halving i gives a minimum and its maximum the same potential, and chakra gets 0. Potential
    // is added after the raise: 100 raised by 1.5 with potential 20 gives 170, and a growth of 10
    // makes that 200 at level 3.
    const float atLevelOne = float(ninja.dravik_GetData()->*columns[i].atLevelOne) * raised + float(potential[i / 2]);
    values[i] = saturate(atLevelOne + float(ninja.dravik_GetData()->*columns[i].growth) * raised * (float(level) - 1));
  }
  return values;
}

static LevelValues equipValues(const EquipCard& equip, int level) {
  using Row = Struct_Equipmentinfo;
  const Row& row = equip.dravik_GetData();
  static constexpr Growing<Row> attack[] = {{&Row::m_attackmin, &Row::m_attackmin_up}, {&Row::m_attackmax, &Row::m_attackmax_up}};
  static constexpr Growing<Row> defense[] = {{&Row::m_defensemin, &Row::m_defensemin_up}, {&Row::m_defensemax, &Row::m_defensemax_up}};
  static constexpr Growing<Row> chakra[] = {{&Row::m_chakrasmin, &Row::m_chakrasmin_up}, {&Row::m_chakrasmax, &Row::m_chakrasmax_up}};
  switch (equip.dravik_GetObjType()) {
    case e_obj_weapon: return grown(row, attack, level);
    case e_obj_armors: return grown(row, defense, level, 2);
    // Equipment that is neither weapon nor armour counts as chakra.
    default: return grown(row, chakra, level, 4);
  }
}

LevelValues valuesAtLevel(const IUpgradeable& card, int level) {
  if (const auto* ninja = engine::as<const CPlayerNinja>(&card)) return ninjaValues(*ninja, level);
  if (const auto* equip = engine::as<const EquipCard>(&card)) return equipValues(*equip, level);
  const auto* ninjutsu = engine::as<const CPlayerNinjutsu>(&card);
  // A card of none of the three kinds gets zeros.
  if (!ninjutsu) return {};
  const int value = grownValue(ninjutsu->dravik_GetData().m_attackvalue, ninjutsu->dravik_GetData().m_attackvalue_up, level);
  // The one value fills attack and defence; chakra, left out, is 0.
  return {value, value, value, value};
}
