/*
 * Looks up the price and gains of a new life, tells which cards may pay for it, and moves a ninja
 * into it. The preview and the real start share enterLife, one on a copy and the other on the
 * ninja itself. begin takes no payment; that is left to its caller.
 */
#include "gameobj/NewLife.h"
#include "Saturate.h"
#include "gameobj/PlayerNinja.h"
#include <algorithm>

static int percent(float fraction, int base = 0) { return saturate(float(base) + fraction * 100); }

int NewLife::row(int quality, int life) { return life > 0 ? saturate(quality + 6 * (life - 1.0)) : 0; }

NewLife NewLife::of(int quality, int life) {
  const auto price = tableRow<Struct_Newlifeconfig>(row(quality, life));
  const auto bonus = tableRow<Struct_Newlifeprop>(row(quality, life));
  const int restraint = percent(tableRow<Struct_Ninjafiveprop>(1).m_limitedval);
  // The bonus against the prey is added to the common base: a base of 50 and a fraction of 0.25
  // give 75.
  return {int(price.m_newlife_needdrug), int(price.m_newlife_needcards), percent(bonus.m_newlife_times_grow),
          percent(bonus.m_newlife_times_control, restraint), percent(bonus.m_newlife_times_skill)};
}

// Limited before the 1 is added: life 11 leads to 12, and 12 stays 12.
int NewLife::after(const CPlayerNinja& ninja) { return std::min(ninja.dravik_GetReincarnationLevel(), kLast - 1) + 1; }

bool NewLife::isPaidWith(const IGameCardBase& card, const CPlayerNinja& target, std::pair<int, int> same) {
  const int id = card.dravik_GetDataID();
  return &card != &target && card.dravik_GetObjType() == e_obj_ninja && (id == same.first || id == same.second)
      && !card.dravik_IsUsingInAnyTeam() && card.dravik_GetReincarnationLevel() == target.dravik_GetReincarnationLevel();
}

// Reading its row anew also sets the level of that row.
static void enterLife(CPlayerNinja& ninja, int life, int level) {
  ninja.dravik_SetReincarnationLevel(life);
  ninja.dravik_InitFromID(ninja.dravik_GetDataID());
  // Has to come last, or the row's level would replace the wanted one.
  ninja.dravik_SetLevel(level);
}

CPlayerNinja NewLife::compared(const CPlayerNinja& ninja, int life) {
  CPlayerNinja copy = ninja;
  enterLife(copy, life, ninja.dravik_GetLevel());
  return copy;
}

void NewLife::begin(CPlayerNinja& ninja, int attackPotential, int defensePotential) {
  enterLife(ninja, after(ninja), 1);
  ninja.dravik_SetExp(0);
  ninja.dravik_SetAttackPotentailValue(attackPotential);
  ninja.dravik_SetDefensePotentailValue(defensePotential);
}
