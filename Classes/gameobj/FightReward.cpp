/*
 * Collects what a fight or another award gives: cards, props, pieces of cards and plain amounts.
 * addFromXml() appends to the lists, so several awards can gather in one reward until it is
 * replaced by a new one. The getters answer by index with a copy.
 */
#include "gameobj/FightReward.h"
#include "gameobj/TableRow.h"
#include "utils/XmlFields.h"

// An index outside the list, negative ones included, gives an empty record, so callers may ask
// without checking the size.
template<class Record> static Record at(const std::vector<Record>& list, int index) {
  return index >= 0 && size_t(index) < list.size() ? list[index] : Record();
}

CardNetData FightReward::dravik_getCardData(int index) const { return at(m_carddatas, index); }
DropProData FightReward::dravik_getPropData(int index) const { return at(m_prolist, index); }
CardNetData FightReward::dravik_getChipCardData(int index) const { return at(m_chipcarddatas, index); }

CardNetData readRewardCard(const XmlElement& card) {
  CardNetData data;
  data.m_dataid = card.child("id").number();
  data.m_type = card.child("type").number();
  data.m_count = card.child("num").number();
  data.m_camp = card.child("attri").number();
  data.m_guid = card.child("bagIndex").number();
  return data;
}

// The item brings only its id and number; what the piece belongs to and its type come from the
// table. m_dataid is thus the target, while m_pieceid is the piece itself.
static CardNetData readPiece(const XmlElement& item) {
  const auto piece = tableRow<Struct_Piece_Info>(item.attribute("id").number());
  CardNetData data;
  data.m_dataid = int(piece.m_piece_targetthingID);
  data.m_type = int(piece.m_piece_type);
  data.m_pieceid = int(piece.m_id);
  data.m_piecenum = item.attribute("num").number();
  return data;
}

static constexpr XmlField<FightReward> amounts[] = {
  {"coin", &FightReward::m_silver}, {"cash", &FightReward::m_gold}, {"exp", &FightReward::m_exp},
  {"chip", &FightReward::m_markchip}, {"action", &FightReward::m_bodyvalue}, {"merit", &FightReward::m_merit},
  {"pk_action", &FightReward::m_fightvalue}, {"soul", &FightReward::m_soul},
};

void FightReward::addFromXml(const XmlElement& award) {
  if (const XmlElement cards = award.child("cardlist")) {
    m_dropid = cards.attribute("dropid").number();
    // With a drop id of 0 the listed cards are not taken.
    if (m_dropid)
      for (const XmlElement& card : cards.childrenFrom("card")) m_carddatas.push_back(readRewardCard(card));
  }
  for (const XmlElement& prop : award.child("proplist").childrenFrom("prop"))
    m_prolist.push_back({prop.child("id").number(), prop.child("num").number()});
  for (const XmlElement& item : award.child("chipbag").childrenFrom("chipitem"))
    m_chipcarddatas.push_back(readPiece(item));
  // An award without a type keeps the one read before.
  if (const TextValue type = award.attribute("type")) m_rewardtype = type.number();
  readFields(award, amounts, *this);
  // Tells a soul amount that was listed from one that was not, whatever its number; a later award
  // without it does not take this back.
  if (award.child("soul")) soulGiven = true;
}
