/*
 * Keeps the player's cards in one sorted list per kind and answers searches and counts over them.
 * Queries get their list from cards() and hand it to nth() or count() with a test, so an indexed
 * search and a count that share a test agree on which cards qualify. Removal only takes a card out
 * of its list; m_owned still holds the pointer until the manager is destroyed. The order is set on
 * insertion, so a change to what CLess compares needs dravik_Resort().
 */
#include "gameobj/CardBook.h"
#include "gameobj/CardFactory.h"
#include "gameobj/PlayerDataMgr.h"
#include <algorithm>

using CardList = CPlayerDataMgr::CardList;

static bool isKind(int kind) { return kind >= 0 && kind < e_obj_count; }

// The empty list is static because a reference to it is returned and must outlive the call.
const CardList& CPlayerDataMgr::cards(int kind) const {
  static const CardList none;
  return isKind(kind) ? m_cards[kind] : none;
}

CardList* CPlayerDataMgr::dravik_GetObjectList(int kind) { return isKind(kind) ? &m_cards[kind] : nullptr; }
int CPlayerDataMgr::dravik_GetObjCount(int kind) const { return int(cards(kind).size()); }

// Ownership is recorded before the kind is looked up, so a card of an unknown kind enters no list
// but is still deleted with the manager.
void CPlayerDataMgr::dravik_AddObj(IGameCardBase* card) {
  if (!card) return;
  m_owned.insert(card);
  CardList* list = dravik_GetObjectList(card->dravik_GetObjType());
  // The binary search relies on the list being sorted already; a card equal to others goes behind
  // them.
  if (list) list->insert(std::upper_bound(list->begin(), list->end(), card, CLess()), card);
}

void CPlayerDataMgr::dravik_Resort(int kind) {
  if (CardList* list = dravik_GetObjectList(kind)) std::sort(list->begin(), list->end(), CLess());
}

// Compares pointers, so a different card with the same guid stays. A null card, an unknown kind or
// a card not in its list changes nothing.
void CPlayerDataMgr::dravik_RemoveObj(IGameCardBase* card) {
  CardList* list = card ? dravik_GetObjectList(card->dravik_GetObjType()) : nullptr;
  if (!list) return;
  const auto found = std::find(list->begin(), list->end(), card);
  if (found != list->end()) list->erase(found);
}

void CPlayerDataMgr::dravik_RemoveObjByID(int guid, int kind) { dravik_RemoveObj(dravik_GetObjectByID(guid, kind)); }
void CPlayerDataMgr::dravik_RemoveObjByIndex(int index, int kind) { dravik_RemoveObj(cardAt(index, kind)); }

// Goes on after a hit: a guid that occurs in two kinds loses one card in each.
void CPlayerDataMgr::dravik_RemoveObjByID(int guid) {
  for (int kind = 0; kind < e_obj_count; ++kind) dravik_RemoveObjByID(guid, kind);
}

// The nth card, from 0, that passes.
template<class Test> static IGameCardBase* nth(const CardList& list, int n, Test&& test) {
  // n is lowered only by cards that pass: with n = 1 the first match brings it to 0 and the second
  // is returned. A negative n finds nothing.
  for (IGameCardBase* card : list)
    if (test(card) && n-- == 0) return card;
  return nullptr;
}
template<class Test> static int count(const CardList& list, Test&& test) {
  return int(std::count_if(list.begin(), list.end(), test));
}

static bool isFree(const IGameCardBase* card) { return !card->dravik_IsInUse(); }

// For the cards that may be offered beside a target.
static auto otherThan(const IGameCardBase* target) {
  // The target is captured by value, as the returned test outlives this function's parameter.
  return [target](const IGameCardBase* card) { return card != target; };
}
static auto freeOtherThan(const IGameCardBase* target) {
  return [target](const IGameCardBase* card) { return card != target && isFree(card); };
}
static auto teamlessOtherThan(const IGameCardBase* target) {
  return [target](const IGameCardBase* card) { return card != target && !card->dravik_IsUsingInAnyTeam(); };
}
// A null target gives e_obj_none, for which cards() is empty; searches beside it then return null
// and counts return 0.
static int kindOf(const IGameCardBase* target) { return target ? target->dravik_GetObjType() : e_obj_none; }

IGameCardBase* CPlayerDataMgr::dravik_GetObjectByID(int guid, int kind) const {
  return nth(cards(kind), 0, [guid](const IGameCardBase* card) { return card->dravik_GetGUID() == guid; });
}

IGameCardBase* CPlayerDataMgr::dravik_GetObjectByID(int guid) const {
  IGameCardBase* card = nullptr;
  // Stops at the first kind that has the guid, so lower kind numbers win.
  for (int kind = 0; kind < e_obj_count && !card; ++kind) card = dravik_GetObjectByID(guid, kind);
  return card;
}

IGameCardBase* CPlayerDataMgr::dravik_GetObjByChipid(int dataId, int kind) const {
  return nth(cards(kind), 0, [dataId](const IGameCardBase* card) { return card->dravik_GetDataID() == dataId; });
}

IGameCardBase* CPlayerDataMgr::cardAt(int index, int kind) const {
  return index >= 0 && index < dravik_GetObjCount(kind) ? cards(kind)[index] : nullptr;
}

IGameCardBase* CPlayerDataMgr::dravik_GetObjectNotUesedByIndex(int n, int kind) const { return nth(cards(kind), n, isFree); }
int CPlayerDataMgr::notInUseCount(int kind) const { return count(cards(kind), isFree); }

IGameCardBase* CPlayerDataMgr::dravik_GetObjWithoutTarget(int n, IGameCardBase* target) const {
  return nth(cards(kindOf(target)), n, otherThan(target));
}
IGameCardBase* CPlayerDataMgr::dravik_GetObjWithoutTargetNotInUse(int n, IGameCardBase* target) const {
  return nth(cards(kindOf(target)), n, freeOtherThan(target));
}
IGameCardBase* CPlayerDataMgr::dravik_GetObjWithoutTargetNotInUseTwoTeam(int n, IGameCardBase* target) const {
  return nth(cards(kindOf(target)), n, teamlessOtherThan(target));
}
int CPlayerDataMgr::dravik_GetWithoutTargetNotInUseCount(IGameCardBase* target) const {
  return count(cards(kindOf(target)), freeOtherThan(target));
}
int CPlayerDataMgr::dravik_GetWithoutTargetNotInUseTwoTeamCount(IGameCardBase* target) const {
  return count(cards(kindOf(target)), teamlessOtherThan(target));
}

// Tells cards by their data id; of ninjas both that one entry of the card book covers.
static auto withDataId(int id, int kind) {
  // Other kinds repeat their own id in the pair, which lets one test serve all kinds. For a ninja,
  // a card matches on the given id or on either id of the pair.
  const auto same = kind == e_obj_ninja ? ninjasOfEntry(id) : std::pair(id, id);
  return [id, same](const IGameCardBase* card) {
    const int each = card->dravik_GetDataID();
    return each == id || each == same.first || each == same.second;
  };
}

int CPlayerDataMgr::dravik_GetTargetCountByDataID(int dataId, int kind) const {
  return count(cards(kind), withDataId(dataId, kind));
}

int CPlayerDataMgr::dravik_GetTargetNotInUseCountByDataID(int dataId, int kind) const {
  // Built once outside the lambda, so the book entry is not looked up again for each card.
  const auto matches = withDataId(dataId, kind);
  return count(cards(kind), [&](const IGameCardBase* card) { return matches(card) && isFree(card); });
}
