/*
 * Turns what the server or a fight hands out into cards, pieces, fragments, props and profile
 * values. Each source is first brought into a CardNetData, and addCard then builds the card for
 * its kind and passes it to the player's data. Pieces are kept in stacks by piece id, so a reward
 * first tries to enlarge a stack and makes a card when there is none. A merge under way is
 * remembered in m_merge, and its pieces are paid when the merged card arrives.
 */
#include "Saturate.h"
#include "gameobj/CardFactory.h"
#include "gameobj/FightReward.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/PieceStack.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TradeMgr.h"
#include "utils/XmlFields.h"
#include <algorithm>

static constexpr XmlField<CardNetData> cardFields[] = {
  {"id", &CardNetData::m_dataid}, {"exp", &CardNetData::m_exp}, {"seq", &CardNetData::m_guid}, {"level", &CardNetData::m_level},
  {"attri", &CardNetData::m_camp}, {"starlevel", &CardNetData::m_strengthLevel},
  {"newlife", &CardNetData::m_reincarnationLevel}, {"tupo_level", &CardNetData::m_tupoLevel},
  {"cha_tupo", &CardNetData::m_nTupoChakraAdd}, {"defence_tupo", &CardNetData::m_nTupoDefenseAdd},
  {"attack_tupo", &CardNetData::m_nTupoAttactAdd}, {"attackadd", &CardNetData::m_attackPotentialValue},
  {"defenseadd", &CardNetData::m_defensePotentialValue}, {"attack_add", &CardNetData::m_attackAdd},
  {"defence_add", &CardNetData::m_defenseAdd}, {"cha_add", &CardNetData::m_chakraAdd},
};

bool CPlayerDataMgr::addCard(int kind, const CardNetData& data) {
  IGameCardBase* card = newCard(kind);
  // A kind for which no card can be made adds nothing, and the caller learns it from the result.
  if (!card) return false;
  // Filled before it is added, so the player's data gets the card with its ids in place.
  card->dravik_InitFromNetData(data);
  dravik_AddObj(card);
  return true;
}

void CPlayerDataMgr::dravik_AddObjFromXML(const XmlElement& element) {
  // The index is the type number in the XML, so the order must not change: 1 is a ninja, 6 a
  // ninjutsu.
  constexpr E_OBJ_TYPE kinds[] = {e_obj_none, e_obj_ninja, e_obj_weapon, e_obj_armors, e_obj_accessori, e_obj_marks, e_obj_ninjutsu};
  // As unsigned, a negative number becomes huge, and the one comparison below turns away both
  // ends.
  const auto type = unsigned(element.child("type").number());
  if (type >= std::size(kinds)) return;
  CardNetData card;
  readFields(element, cardFields, card);
  // Read by hand, because the status is a number of which 1 alone means used.
  card.m_isused = element.child("status").number() == 1;
  addCard(kinds[type], card);
}

void CPlayerDataMgr::dravik_AddChipbagObjFromXML(const XmlElement& chipbag) {
  for (const XmlElement& item : chipbag.children("chipitem")) {
    CardNetData piece;
    piece.m_pieceid = item.attribute("id").number();
    piece.m_piecenum = item.attribute("num").number();
    // The XML has just the piece's id and number. The table tells which card the pieces make and
    // of what kind; an unknown id is skipped and the rest still read.
    const auto* row = findRow<Struct_Piece_Info>(piece.m_pieceid);
    if (!row) continue;
    piece.m_dataid = int(row->m_piece_targetthingID);
    // Makes a new stack without looking for one already held, unlike
    // dravik_AddChipObjFromNetCardData.
    addCard(objTypeOfPiece(int(row->m_piece_type)), piece);
  }
}

void CPlayerDataMgr::dravik_AddObjFromBoxXML(const XmlElement& item) { dravik_AddObjFromNetCardData(readRewardCard(item)); }

static int kindOfReward(const CardNetData& card) {
  switch (card.m_type) {
    case kRewardNinja: return e_obj_ninja;
    case kRewardMark: return e_obj_marks;
    case kRewardNinjutsu: return e_obj_ninjutsu;
    case kRewardEquipment: {
      const auto* row = findRow<Struct_Equipmentinfo>(card.m_dataid);
      const unsigned type = row ? row->m_equiptype : 0;
      // Relies on weapon, armour and accessory following each other in E_OBJ_TYPE: type 2 gives
      // e_obj_weapon + 2. Higher types give no card.
      return type <= 2 ? e_obj_weapon + int(type) : e_obj_none;
    }
    default: return e_obj_none;
  }
}

void CPlayerDataMgr::dravik_AddObjFromNetCardData(const CardNetData& card) {
  // Fragments are counted by their own manager, and a merge under way is left waiting.
  if (card.m_type == kRewardMarkFragment) {
    CPlayerMarkFragmentsMgr::get().dravik_AddFragment(card.m_dataid);
    return;
  }
  const bool isPet = card.m_type == kRewardPet;  // the pets' own page keeps them
  // A card that could not be made returns early, so the merge is neither paid nor forgotten.
  if (!isPet && !addCard(kindOfReward(card), card)) return;
  const bool ofPet = m_merge.tab == e_obj_petpiece;
  // The piece kinds must stand from e_obj_ninjapiece on in the enumeration. A pet pays for a merge
  // of pet pieces alone, and another card for the other pieces.
  if (m_merge.tab >= e_obj_ninjapiece && ofPet == isPet) finishMerge();
  // Cleared even when nothing was paid, so a later card cannot be charged to an old merge.
  m_merge = {};
}

void CPlayerDataMgr::finishMerge() {
  auto* pieces = dynamic_cast<PieceStack*>(m_merge.piece);
  if (!pieces) return;
  // Subtracted as doubles, so too small a count cannot wrap around. Of 50 pieces at a price of 30,
  // 20 remain.
  pieces->dravik_setCount(saturate(double(pieces->dravik_getCount()) - pieces->dravik_GetPieceData().m_piece_exchangenum));
  // An empty stack is removed. The caller clears m_merge next, so the removed card is not used
  // again.
  if (pieces->dravik_getCount() == 0) dravik_RemoveObj(m_merge.piece);
}

void CPlayerDataMgr::dravik_AddChipObjFromNetCardData(const CardNetData& piece) {
  const E_OBJ_TYPE kind = objTypeOfPiece(piece.m_type);
  // dravik_hasChip does more than ask: it adds the number to the stack it finds. With 8 held and 5
  // won the stack becomes 13, and no card is added.
  if (kind != e_obj_none && !dravik_hasChip(piece.m_pieceid, kind, piece.m_piecenum)) addCard(kind, piece);
}

bool CPlayerDataMgr::dravik_AddDataFromReward(const FightReward& reward) {
  const auto add = [](int& value, int amount) { value = saturatedSum(value, amount); };
  add(m_profile.m_silver, reward.m_silver);
  add(m_profile.m_gold, reward.m_gold);
  add(m_profile.m_bodyvalue, reward.m_bodyvalue);
  add(m_profile.m_fightcount, reward.m_fightvalue);
  // The soul value is set, not added, since the reward carries the new total.
  if (reward.changesSoul()) m_profile.m_soulvalue = reward.m_soul;
  // Kept for the caller, to whom it is returned after the other rewards are given.
  const bool levelled = dravik_AddExp(reward.m_exp);
  dravik_AddMerit(reward.m_merit);
  if (reward.m_markchip) CPlayerMarkFragmentsMgr::get().dravik_AddFragment(reward.m_markchip);
  for (const CardNetData& card : reward.m_carddatas) dravik_AddObjFromNetCardData(card);
  for (const CardNetData& piece : reward.m_chipcarddatas) dravik_AddChipObjFromNetCardData(piece);
  for (const DropProData& prop : reward.m_prolist) CTradeMgr::get().add(prop.m_id, prop.m_count);
  return levelled;
}

// Calls use(stack) for the pieces of that id until it answers true.
template<class Use> static bool forPieces(const CPlayerDataMgr::CardList& list, int pieceId, Use&& use) {
  return std::any_of(list.begin(), list.end(), [&](IGameCardBase* card) {
    auto* pieces = dynamic_cast<PieceStack*>(card);
    // The cast gives null for a card that is not a stack, so it must be tested before the id.
    return pieces && int(pieces->dravik_GetPieceData().m_id) == pieceId && use(*pieces);
  });
}

bool CPlayerDataMgr::dravik_hasChip(int pieceId, E_OBJ_TYPE kind, int count) {
  return forPieces(cards(kind), pieceId, [count](PieceStack& pieces) {
    pieces.dravik_setCount(saturatedSum(pieces.dravik_getCount(), count));
    // True ends the search, so the number goes to one stack even if several have this id.
    return true;
  });
}

void CPlayerDataMgr::updatePieceNum(int pieceId, E_OBJ_TYPE kind, int count) {
  forPieces(cards(kind), pieceId, [count](PieceStack& pieces) {
    pieces.dravik_setCount(count);
    // False keeps the search going, so every stack of this id gets the count. It replaces the old
    // count and is not added to it.
    return false;
  });
}

static bool canMerge(const CPlayerDataMgr::CardList& pieces) {
  return std::any_of(pieces.begin(), pieces.end(), [](const IGameCardBase* card) {
    const auto* stack = dynamic_cast<const PieceStack*>(card);
    // One stack with enough pieces is enough; cards that are not stacks are passed over.
    return stack && stack->dravik_hasMerge();
  });
}

bool CPlayerDataMgr::dravik_getHasNinjaMerge() const { return canMerge(cards(e_obj_ninjapiece)); }
bool CPlayerDataMgr::dravik_getHasEquipMerge() const { return canMerge(cards(e_obj_equippiece)); }
bool CPlayerDataMgr::dravik_getHasNinjutsuMerge() const { return canMerge(cards(e_obj_ninjutsupiece)); }
bool CPlayerDataMgr::getHasPetMerge() const { return canMerge(cards(e_obj_petpiece)); }
