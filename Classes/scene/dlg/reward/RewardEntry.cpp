/*
 * Turns one place of a FightReward into a RewardEntry that a dialog can show. RewardEntry::find
 * first asks holds whether the place exists and is worth showing, then picks the builder for the
 * category. Cards, pieces and fragments are looked up in the player's data, so the reward has to
 * be added there first; consumables come from their table, and currencies from the amount in the
 * reward. The builders share describe for the texts and icon of a card and add kind, stars, values
 * and frame themselves.
 */
#include "scene/dlg/reward/RewardEntry.h"
#include "engine/base/Text.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/FightReward.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerPet.h"
#include "gameobj/TableRow.h"
#include "strings/UiText.h"

using engine::format;

static constexpr int kTextPiece = 305, kTextPet = 320, kTextFragment = 45;

// An amount of 0 leaves the bare name; 3 gives the name followed by "*3".
std::string RewardEntry::nameAndAmount() const { return amount ? format("%s*%d", name, amount) : name; }

// The index counts for the three lists alone and is checked at both ends. Gold and silver also
// have to reach a configured least amount: with 1000 configured, 999 is not shown. The test for
// more than 0 keeps an empty amount out even when the configured one is 0.
bool RewardEntry::holds(const FightReward& reward, int category, int index) {
  const auto reaches = [index](const auto& list) { return index >= 0 && index < int(list.size()); };
  switch (category) {
    case kRewardsCards: return reaches(reward.m_carddatas);
    case kRewardsConsumables: return reaches(reward.m_prolist);
    case kRewardsPieces: return reaches(reward.m_chipcarddatas);
    case kRewardsGold: return reward.m_gold > 0 && reward.m_gold >= CConfigMgr::dravik_GetValue(206);
    case kRewardsSilver: return reward.m_silver > 0 && reward.m_silver >= CConfigMgr::dravik_GetValue(208);
    case kRewardsFragment: return reward.m_markchip != 0;
    case kRewardsSoul: return reward.m_soul > 0;
    default: return false;
  }
}

// ---- cards

static int kindText(int objType) {
  // Indexed by the object type, so the order matters: type 2 gives text 41. A type outside the
  // table gives 0, which stands for no text.
  static constexpr int texts[] = {40, 42, 41, 43, 44, 46, 257, 258, 259, 260};
  return objType >= 0 && objType < int(std::size(texts)) ? texts[objType] : 0;
}

// The order is attack, defence, chakra, since the box fills its rows by position. A card with a
// single value other than attack has to bring its own sign, as its value takes the first row.
// Ninjutsu show their upper numbers instead of a range.
static std::vector<RewardEntry::Value> cardValues(const IGameCardBase& card) {
  const auto range = [](int least, int most) { return format("%d--%d", least, most); };
  const std::string attack = range(card.dravik_GetAttackMin(), card.dravik_GetAttackMax());
  const std::string defense = range(card.dravik_GetDefenseMin(), card.dravik_GetDefenseMax());
  const std::string chakra = range(card.dravik_GetChakraMin(), card.dravik_GetChakraMax());
  switch (card.dravik_GetObjType()) {
    case e_obj_ninja: return {{attack}, {defense}, {chakra}};
    case e_obj_weapon: return {{attack}};
    case e_obj_armors: return {{defense, "com_defense_icon"}};
    case e_obj_accessori: return {{chakra, "com_text_chakra"}};
    case e_obj_ninjutsu: return {{std::to_string(card.dravik_GetAttackMax())}, {std::to_string(card.dravik_GetDefenseMax())}};
    default: return {};
  }
}

// The part that owned cards, fragments and pieces have in common. Kind, stars and frame keep their
// defaults here and are up to the caller.
static RewardEntry describe(const IGameCardBase& card, int size) {
  RewardEntry entry;
  entry.name = card.dravik_GetName();
  entry.description = card.dravik_GetDesc();
  entry.quality = card.dravik_GetQuality();
  entry.icon = card.dravik_GetCardIcon(size);
  return entry;
}

static RewardEntry ownedCard(const CardNetData& data, int size) {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  // Ninjas are looked up by guid among CPlayerNinja, the other cards through the general lookup.
  const IGameCardBase* card = data.m_type == kRewardNinja ? player.dravik_GetObjByID<CPlayerNinja>(data.m_guid)
                                                          : player.dravik_GetObjectByID(data.m_guid);
  // Gives an entry with default values rather than none: find still returns something, without
  // texts or pictures.
  if (!card) return {};
  RewardEntry entry = describe(*card, size);
  entry.kind = kindText(card->dravik_GetObjType());
  entry.stars = entry.quality;
  entry.values = cardValues(*card);
  entry.frame = CGameObjElement::dravik_GetNinjaFrame(size, entry.quality);
  return entry;
}

// Sets no frame. For a fragment on its own the layout's frame stays; card adds one when the
// fragment came in the list of cards.
static RewardEntry fragment(int markId, int size) {
  const CPlayerMarkFragment* held = CPlayerMarkFragmentsMgr::get().dravik_GetFragment(markId);
  if (!held || !held->dravik_GetMark()) return {};
  RewardEntry entry = describe(*held->dravik_GetMark(), size);
  entry.kind = kTextFragment;
  return entry;
}

// Made from the pet's id alone, without a lookup in the player's data, so there is no case of a
// missing pet. It has all three values in the usual order and thus needs no signs of its own.
static RewardEntry pet(int id, int size) {
  const CPlayerPet pet(id);
  RewardEntry entry;
  entry.kind = kTextPet;
  entry.name = pet.GetName();
  entry.description = pet.GetDesc();
  entry.quality = pet.getQuality();
  entry.stars = pet.getStar();
  entry.blueStars = true;
  entry.isInBag = false;
  for (const int value : {pet.GetAttack(), pet.GetDefense(), pet.GetChakra()}) entry.values.push_back({std::to_string(value)});
  entry.icon = pet.GetPetIcon(size);
  entry.frame = pet.GetPetFrame(size);
  return entry;
}

static RewardEntry card(const CardNetData& data, int size) {
  // Pets and fragments are known by m_dataid, while ownedCard goes by m_guid; that is why the type
  // is sorted out before the lookup.
  if (data.m_type == kRewardPet) return pet(data.m_dataid, size);
  if (data.m_type != kRewardMarkFragment) return ownedCard(data, size);
  RewardEntry entry = fragment(data.m_dataid, size);
  // The frame is the one for quality 1, whatever the quality of the fragment; the quality shows in
  // the stars of the small picture.
  entry.frame = CGameObjElement::dravik_GetNinjaFrame(size, 1);
  if (size == E_FRAMETYPE_SMALL) entry.stars = entry.quality;  // the large picture has none
  return entry;
}

static RewardEntry piece(const CardNetData& data, int size) {
  // The type of the piece is turned into an object type first, as the lookup needs it next to the
  // piece's id.
  const IGameCardBase* pieces = CPlayerDataMgr::get().dravik_GetObjByChipid(data.m_pieceid, objTypeOfPiece(data.m_type));
  if (!pieces) return {};
  RewardEntry entry = describe(*pieces, size);
  entry.kind = kTextPiece;
  // The number that this reward brought, not the total that the player holds.
  entry.amount = data.m_piecenum;
  // Only a PieceStack knows its stars; with other objects the cast gives null and the stars stay
  // 0.
  if (const auto* stack = dynamic_cast<const PieceStack*>(pieces)) entry.stars = int(stack->dravik_GetPieceData().m_piece_star);
  entry.blueStars = data.m_type == kPiecePet;
  entry.frame = pieces->dravik_GetCardFrame(size);
  return entry;
}

// ---- the rest

static RewardEntry consumable(const DropProData& data, int size) {
  // An id without a row gives an empty entry, like a card that is missing from the player's data.
  const auto* row = findRow<Struct_Consumeinfo>(data.m_id);
  if (!row) return {};
  RewardEntry entry;
  entry.name = row->m_namestr;
  entry.description = row->m_consumedesc;
  entry.amount = data.m_count;
  entry.icon = CGameObjElement::dravik_GetConsumeIcon(size, row->m_icon);
  return entry;
}

static RewardEntry currency(int text, int amount, const char* icon, int size) {
  RewardEntry entry;
  entry.name = menuText(text);
  entry.amount = amount;
  entry.icon = CGameObjElement::dravik_GetConsumeIcon(size, icon);
  return entry;
}

std::optional<RewardEntry> RewardEntry::find(const FightReward& reward, int category, int index, int size) {
  // Makes the indexing below valid. None means that nothing is to be shown, which differs from an
  // empty entry, where the reward has the thing but its data wasn't found.
  if (!holds(reward, category, index)) return {};
  switch (category) {
    case kRewardsCards: return card(reward.m_carddatas[index], size);
    case kRewardsConsumables: return consumable(reward.m_prolist[index], size);
    case kRewardsPieces: return piece(reward.m_chipcarddatas[index], size);
    case kRewardsGold: return currency(235, reward.m_gold, "props_037", size);
    case kRewardsSilver: return currency(256, reward.m_silver, "props_036", size);
    case kRewardsSoul: return currency(299, reward.m_soul, "props_164", size);
    // Just kRewardsFragment arrives here, since holds has turned down unknown categories and masks
    // of several bits.
    default: return fragment(reward.m_markchip, size);
  }
}
