/*
 * Collects the cards that can be fed to another of the same type, and the player's choice among
 * them. offerFor comes first and drops the old choice; both ways of adding draw from its offer.
 * The lists borrow their pointers, so offerFor or remove has to follow when a card goes away.
 */
#include "gameobj/MaterialChoice.h"
#include "Saturate.h"
#include "gameobj/PlayerDataMgr.h"
#include <algorithm>

static constexpr int kPlainQuality = 2;

static bool contains(const MaterialChoice::Cards& cards, const IGameCardBase* card) {
  return std::find(cards.begin(), cards.end(), card) != cards.end();
}

void MaterialChoice::offerFor(IGameCardBase* eater) {
  m_offered.clear();
  m_chosen.clear();
  const Cards* cards = eater ? CPlayerDataMgr::get().dravik_GetObjectList(eater->dravik_GetObjType()) : nullptr;
  if (!cards) return;
  std::copy_if(cards->rbegin(), cards->rend(), std::back_inserter(m_offered),
               [eater](const IGameCardBase* card) { return card != eater && !card->dravik_IsUsingInAnyTeam(); });
}

bool MaterialChoice::isChosen(const IGameCardBase* card) const { return contains(m_chosen, card); }

void MaterialChoice::add(IGameCardBase* card) {
  // Asking for the offer keeps out the eater itself and cards in a team.
  if (!isFull() && !isChosen(card) && contains(m_offered, card)) m_chosen.push_back(card);
}

void MaterialChoice::remove(IGameCardBase* card) { m_chosen.erase(std::remove(m_chosen.begin(), m_chosen.end(), card), m_chosen.end()); }

// Cards chosen by hand stay and use up room: with 28 chosen, at most 2 plain ones of quality 2 or
// less join them, in the order of the offer.
void MaterialChoice::addPlainOnes() {
  for (IGameCardBase* card : m_offered)
    if (!isFull() && !isChosen(card) && card->dravik_GetQuality() <= kPlainQuality) m_chosen.push_back(card);
}

static int total(const MaterialChoice::Cards& cards, int (IUpgradeable::*value)() const) {
  int sum = 0;
  // Saturates at each step, so a long list of dear cards cannot wrap round to a negative sum.
  for (const IGameCardBase* card : cards) sum = saturatedSum(sum, (card->*value)());
  return sum;
}

int MaterialChoice::exp() const { return total(m_chosen, &IUpgradeable::dravik_ExpCost); }
int MaterialChoice::silver() const { return total(m_chosen, &IUpgradeable::dravik_GetNeedSilver); }
