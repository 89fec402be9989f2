/*
 * Holds the player's teams as slots, and teams of opponents as lists of cards. A slot stores guids
 * and looks the cards up in the player's data at each use, so it has no pointers to go stale. The
 * server's XML fills the slots and their values; the byte buffer carries the guids alone. Each
 * card also notes the team and position it is used in, and place() and markCardsInUse() keep those
 * notes in step with the slots. Team sums are limited to the range of int.
 */
#include "gameobj/ActiveTeamMgr.h"
#include "ByteBuffer.h"
#include "Saturate.h"
#include "engine/base/Log.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/RandomValue.h"
#include "utils/XmlReader.h"
#include <algorithm>

// The guid 0 stands for an empty position.
static IGameCardBase* playerCard(int guid) { return guid == 0 ? nullptr : CPlayerDataMgr::get().dravik_GetObjectByID(guid); }

// The caller names the attribute that becomes the first value: "num" for a slot's sets, "type" for
// the team's.
static std::vector<SuitInfo> readSuits(const XmlElement& list, const char* first) {
  std::vector<SuitInfo> suits;
  for (const XmlElement& item : list.childrenFrom("item"))
    suits.push_back({item.attribute(first).number(), item.attribute("id").number()});
  return suits;
}

static std::vector<int> readCombins(const XmlElement& list) {
  std::vector<int> ids;
  for (const XmlElement& combin : list.children("combin")) ids.push_back(combin.child("combinid").number());
  return ids;
}

// Adds up one value of all cards or slots.
template<class Cards, class Value> static int sumOf(const Cards& cards, Value value) {
  // Two values of 2000000000 would overflow an int; as a double they make 4000000000, which is cut
  // down only at the end.
  double sum = 0;
  for (const auto& card : cards) sum += ((*card).*value)();
  return saturate(sum);
}

void CTeamCard::dravik_InitFromXml(const XmlElement& slot) {
  // Without an element the slot keeps what it has.
  if (!engine::check(bool(slot), "null tixmlelement")) return;
  static constexpr struct { const char* element; Position position; } places[] = {
    {"ninjaid", Ninja}, {"weaponid", Weapon}, {"armorid", Armor}, {"decoratorid", Accessory}, {"markid", Mark},
    {"ninjintsu1seq", Ninjutsu1}, {"ninjintsu2seq", Ninjutsu2}, {"ninjintsu3seq", Ninjutsu3}, {"ninjintsu4seq", Ninjutsu4}};
  for (const auto& place : places) dravik_SetGameCard(slot.child(place.element).number(), place.position);

  m_attack = {slot.child("attacklow").number(), slot.child("attackhigh").number()};
  m_defense = {slot.child("defenselow").number(), slot.child("defensehigh").number()};
  m_chakra = {slot.child("chakralow").number(), slot.child("chakrahigh").number()};
  // A reply without this element leaves the former sets in place, while the two lists of
  // combinations below are replaced each time.
  if (const XmlElement suits = slot.child("skillsuit")) m_skillSuits = readSuits(suits, "num");
  m_combins = readCombins(slot.child("combinlist"));
  m_readyCombins = readCombins(slot.child("readycombinlist"));
}

void CTeamCard::dravik_SetGameCard(int guid, int position) { place(guid, position, playerCard(guid)); }

// The card itself says where it belongs. One that was released has position -1, which place()
// turns away.
void CTeamCard::dravik_SetGameCard(IGameCardBase* card) {
  if (card) place(card->dravik_GetGUID(), card->dravik_GetEquipType(), card);
}

void CTeamCard::place(int guid, int position, IGameCardBase* card) {
  if (position < 0 || position >= PositionCount) return;
  // The old card is released before the new one is marked. In the other order, setting the same
  // card again would leave it marked as unused.
  if (IGameCardBase* old = dravik_GetCard(position)) {
    old->dravik_SetEquipType(-1);
    old->dravik_SetInUse(false, m_teamId);
  }
  // The guid is kept even if no card was found for it; dravik_GetCard() looks again each time.
  m_guids[position] = guid;
  use(card, position);
}

void CTeamCard::use(IGameCardBase* card, int position) const {
  if (!card) return;
  card->dravik_SetInUse(true, m_teamId);
  card->dravik_SetEquipType(position);
}

// Marks again without releasing anything, so it can be repeated at will.
void CTeamCard::markCardsInUse() const {
  for (int position = 0; position < PositionCount; ++position) use(dravik_GetCard(position), position);
}

IGameCardBase* CTeamCard::dravik_GetCard(int position) const {
  return position < 0 || position >= PositionCount ? nullptr : playerCard(m_guids[position]);
}

bool CTeamCard::wears(int kind, int id) const {
  // Starts at the weapon, so the ninja of the slot is not asked.
  for (int position = Weapon; position <= Ninjutsu4; ++position) {
    const IGameCardBase* card = dravik_GetCard(position);
    // The id alone is not enough: the card's kind must also share a table with the kind asked for.
    if (card && card->dravik_GetDataID() == id && shareTable(card->dravik_GetObjType(), kind)) return true;
  }
  return false;
}

// The last part of a set of equipment is a mark, which has a table of its own.
static bool holds(const Struct_Skill_Suit_Info& set, int position, int id) {
  const unsigned parts[] = {set.m_se_suit_param1, set.m_se_suit_param2, set.m_se_suit_param3, set.m_se_suit_param4};
  const bool ofNinjutsu = set.m_se_suit_skype == 1;
  // A set of type 1 fits only the ninjutsu positions, and other sets only those before them.
  if (ofNinjutsu != (position >= CTeamCard::Ninjutsu1)) return false;
  if (position == CTeamCard::Mark) return int(parts[3]) == id;
  // For equipment the fourth part is left out, as it is a mark's id. With the parts 11, 12, 13 and
  // 5, a weapon of id 5 does not match, but a mark of id 5 does.
  return std::count(parts, parts + (ofNinjutsu ? 4 : 3), unsigned(id)) > 0;
}

bool CTeamCard::isPartOfSet(int position) const {
  const IGameCardBase* card = position <= Ninjutsu4 ? dravik_GetCard(position) : nullptr;
  if (!card) return false;
  // Of equal cards only the first counts: with the same ninjutsu at positions 1 and 3, the one at
  // 3 is no part of the set. The search stays among equipment or among ninjutsu.
  for (int before = position < Ninjutsu1 ? Weapon : Ninjutsu1; before < position; ++before) {
    const IGameCardBase* other = dravik_GetCard(before);
    if (other && other->dravik_GetObjType() == card->dravik_GetObjType() && other->dravik_GetDataID() == card->dravik_GetDataID()) return false;
  }
  return std::any_of(m_skillSuits.begin(), m_skillSuits.end(), [&](const SuitInfo& worn) {
    engine::log("skill_suit:type = %d, id = %d", worn.first, worn.id);
    const auto* set = findRow<Struct_Skill_Suit_Info>(worn.id);
    // A set whose id has no row in the table is passed over.
    return set && holds(*set, position, card->dravik_GetDataID());
  });
}

int CTeamCard::dravik_GetRoundAttack() const { return randomValue(m_attack.low, m_attack.high); }
int CTeamCard::dravik_GetRoundDefense() const { return randomValue(m_defense.low, m_defense.high); }
// An index out of range gives 0 instead of an id.
int CTeamCard::dravik_GetConbinID(int i) const { return i < 0 || i >= dravik_GetCombinCount() ? 0 : m_combins[i]; }

// Writes no count: the reader relies on the fixed number of positions and their order.
void CTeamCard::dravik_OutPutBuffer(ByteBuffer& out) const {
  for (int guid : m_guids) out << guid;
}

// Sets the guids only. The cards' notes of use and the slot's attack, defence and chakra stay as
// they were.
void CTeamCard::dravik_InitFromBuffer(ByteBuffer& in) {
  for (int& guid : m_guids) in >> guid;
}

void CActiveTeamMgr::dravik_InitFromXML(const XmlElement& list) {
  // The server counts slots from 1: seq 1 becomes index 0. The saturated sum keeps even the lowest
  // int from wrapping round.
  for (const XmlElement& ninja : list.childrenFrom("ninja"))
    slotFor(saturatedSum(ninja.child("seq").number(), -1))->dravik_InitFromXml(ninja);
  markCardsInUse();
}

void CActiveTeamMgr::dravik_AddGameCardFromXML(const XmlElement& slot, int index) {
  slotFor(index)->dravik_InitFromXml(slot);
  markCardsInUse();
}

// A slot that the team lacks is a new one at its end.
CTeamCard* CActiveTeamMgr::slotFor(int index) {
  if (CTeamCard* slot = dravik_GetTeamCardByIndex(index)) return slot;
  // The new slot takes the next free index, not the one asked for: in a team of three, index 7
  // gives the slot with index 3.
  dravik_IncTeamCard();
  return m_cards.back().get();
}

// A card that changed its slot was released by the old one after the new one had taken it.
void CActiveTeamMgr::markCardsInUse() const {
  for (const auto& card : m_cards) card->markCardsInUse();
}

void CActiveTeamMgr::dravik_InitSuitInfoFromXML(const XmlElement& list) { m_suits = readSuits(list, "type"); }

int CActiveTeamMgr::dravik_GetSuitInfo(int type) const {
  // The answer is -1 both for a bad type and for one without a set, so callers cannot tell these
  // apart.
  if (type < 0 || m_suits.empty()) {
    engine::log("_type error & vector is nil");
    return -1;
  }
  for (const SuitInfo& suit : m_suits) {
    engine::log("type = %d, id = %d", suit.first, suit.id);
    // If a type occurs twice, the first entry wins.
    if (suit.first == type) return suit.id;
  }
  return -1;
}

CTeamCard* CActiveTeamMgr::dravik_GetTeamCardByIndex(int i) const {
  return i < 0 || i >= dravik_GetMemberCount() ? nullptr : m_cards[i].get();
}

void CActiveTeamMgr::dravik_InitSize(int slots) {
  // Destroys the old slots, so pointers from dravik_GetTeamCardByIndex() must not be kept across
  // this call. Zero or less leaves the team empty.
  m_cards.clear();
  for (int i = 0; i < std::min(slots, maxSlots); ++i) dravik_IncTeamCard();
}

void CActiveTeamMgr::dravik_IncTeamCard() {
  m_cards.push_back(std::make_unique<CTeamCard>());
  // The slot needs its team's id before it gets cards, because it passes the id on to them.
  m_cards.back()->dravik_SetTeamId(m_teamId);
}

int CActiveTeamMgr::dravik_GetAttack() const {
  // Each slot draws its own value, so two calls may differ. The player's own attack is added here,
  // whereas the four sums below are of the slots alone.
  return saturatedSum(sumOf(m_cards, &CTeamCard::dravik_GetRoundAttack), CPlayerDataMgr::get().dravik_GetPlayerAttack());
}

int CActiveTeamMgr::dravik_GetDefense() const {
  return saturatedSum(sumOf(m_cards, &CTeamCard::dravik_GetRoundDefense), CPlayerDataMgr::get().dravik_GetPlayerDefense());
}

int CActiveTeamMgr::dravik_GetMaxAttack() const { return sumOf(m_cards, &CTeamCard::dravik_GetAttackMax); }
int CActiveTeamMgr::dravik_GetMaxDefense() const { return sumOf(m_cards, &CTeamCard::dravik_GetDefenseMax); }
int CActiveTeamMgr::dravik_GetMinAttack() const { return sumOf(m_cards, &CTeamCard::dravik_GetAttackMin); }
int CActiveTeamMgr::dravik_GetMinDefense() const { return sumOf(m_cards, &CTeamCard::dravik_GetDefenseMin); }

void CActiveTeamMgr::dravik_OutPutBuffer(ByteBuffer& out) const {
  // The count comes first, and dravik_InitFromBuffer() checks it against the size of the record.
  out << dravik_GetMemberCount();
  for (const auto& card : m_cards) card->dravik_OutPutBuffer(out);
}

// Slots that the record does not hold whole keep their cards.
void CActiveTeamMgr::dravik_InitFromBuffer(ByteBuffer& in) {
  constexpr int slotSize = 4 * CTeamCard::PositionCount;
  // The 4 bytes are the count itself. A record of 4 + 2 * slotSize + 6 bytes holds two whole
  // slots, whatever its count says; a negative count reads none.
  const int held = std::min(in.read<int>(), (int(in.size()) - 4) / slotSize);
  for (int i = 0; i < std::min(held, dravik_GetMemberCount()); ++i) m_cards[i]->dravik_InitFromBuffer(in);
}

// Builds an opponent's team from the fifteen columns that begin with m_npc1. The new team is
// handed to the caller.
template<class Row> CNPCTeamMgr* CNPCTeamMgr::fromRow(int id) {
  auto* team = new CNPCTeamMgr;
  const Row row = tableRow<Row>(id);
  for (int i = 0; i < 15; ++i) {
    const int npc = int(columnOf(row, &Row::m_npc1, 15, i));
    // Empty columns leave no gap: 5, 0 and 7 make a team of two cards.
    if (npc == 0) continue;
    auto* ninja = new CPlayerNinja;
    ninja->dravik_InitFromID(npc);
    team->dravik_AddCard(ninja);
  }
  return team;
}

CNPCTeamMgr* CNPCTeamMgr::dravik_CreateFromRoundID(int roundId) { return fromRow<Struct_Roundinfo>(roundId); }
CNPCTeamMgr* CNPCTeamMgr::dravik_CreateFromTowerRoundID(int towerRoundId) { return fromRow<Struct_Towerfloor>(towerRoundId); }

void CNPCTeamMgr::dravik_AddCard(IGameCardBase* card) {
  // Null is left out because the sums below follow each pointer.
  if (card) m_cards.emplace_back(card);
}

int CNPCTeamMgr::dravik_GetAttackMin() const { return sumOf(m_cards, &IGameCardBase::dravik_GetAttackMin); }
int CNPCTeamMgr::dravik_GetAttackMax() const { return sumOf(m_cards, &IGameCardBase::dravik_GetAttackMax); }
int CNPCTeamMgr::dravik_GetDefenseMin() const { return sumOf(m_cards, &IGameCardBase::dravik_GetDefenseMin); }
int CNPCTeamMgr::dravik_GetDefenseMax() const { return sumOf(m_cards, &IGameCardBase::dravik_GetDefenseMax); }
int CNPCTeamMgr::dravik_GetChakraMin() const { return sumOf(m_cards, &IGameCardBase::dravik_GetChakraMin); }
int CNPCTeamMgr::dravik_GetChakraMax() const { return sumOf(m_cards, &IGameCardBase::dravik_GetChakraMax); }
// Draws once for the whole team, unlike the player's team: two cards of 10 to 20 each give one
// value from 20 to 40.
int CNPCTeamMgr::dravik_GetAttack() const { return randomValue(dravik_GetAttackMin(), dravik_GetAttackMax()); }
int CNPCTeamMgr::dravik_GetDefense() const { return randomValue(dravik_GetDefenseMin(), dravik_GetDefenseMax()); }
