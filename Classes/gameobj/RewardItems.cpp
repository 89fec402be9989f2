// The parts of CGameObjElement that tell what a reward holds and open its popup.
#include "Features.h"
#include "gameobj/FightReward.h"
#include "gameobj/FillDropData.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"

using engine::Frame;

// Reports only the first thing that a reward holds, in the order cards, consumables, silver, gold,
// soul, pieces. The outputs stay untouched when it holds none of these, so callers set them
// beforehand, as dravik_GetInfoFromDropId does with zeros. An amount goes into both subType and
// id: 500 silver gives kItemSilver, 500, 500.
void CGameObjElement::dravik_GetMainTypeAndSubType(const FightReward* reward, int* mainType, int* subType, int* id) {
  if (!reward) return;
  const auto set = [&](int main, int sub, int value) {
    *mainType = main;
    *subType = sub;
    *id = value;
  };
  const auto& cards = reward->m_carddatas;
  const auto& items = reward->m_prolist;
  const auto& pieces = reward->m_chipcarddatas;
  if (!cards.empty()) set(kItemCard, cards[0].m_type, cards[0].m_dataid);
  else if (!items.empty()) set(kItemConsumable, items[0].m_id, items[0].m_id);
  else if (reward->m_silver > 0) set(kItemSilver, reward->m_silver, reward->m_silver);
  else if (reward->m_gold > 0) set(kItemGold, reward->m_gold, reward->m_gold);
  else if (reward->m_soul > 0) set(kItemSoul, reward->m_soul, reward->m_soul);
  else if (!pieces.empty()) set(kItemPiece, pieces[0].m_type, pieces[0].m_pieceid);
}

namespace {

// How an object of a table is shown.
struct Display {
  // Stays 1 when a lookup fails, which is what dravik_GetQualityByType then returns.
  unsigned quality = 1;
  std::string icon, name;
};

// What a row of the drop table gives. Amounts have no id.
struct DropItem {
  // A mainType of 0 means that the row gives nothing itemOf knows.
  int mainType = 0, subType = 0, id = 0;
};

}

static Display display(const Struct_Ninjainfo& row) { return {row.m_quality, row.m_ninjaicon, row.m_ninjaname}; }
static Display display(const Struct_Equipmentinfo& row) { return {row.m_quality, row.m_equipicon, row.m_equipname}; }
static Display display(const Struct_Ninjutsuinfo& row) { return {row.m_quality, row.m_icon, row.m_ninjutsuName}; }
static Display display(const Struct_Markinfo& row) { return {row.m_quality, row.m_markicon, row.m_markname}; }
static Display display(const Struct_Consumeinfo& row) { return {1, row.m_icon, row.m_namestr}; }

// Writes to out only when the row exists, so the caller's defaults survive a miss.
template<class Row> static bool findDisplay(int id, Display& out) {
  const Row* row = findRow<Row>(id);
  if (row) out = display(*row);
  return row;
}

static bool cardDisplay(int card, int id, Display& out) {
  switch (card) {
    case kRewardNinja: return findDisplay<Struct_Ninjainfo>(id, out);
    case kRewardEquipment: return findDisplay<Struct_Equipmentinfo>(id, out);
    case kRewardNinjutsu: return findDisplay<Struct_Ninjutsuinfo>(id, out);
    // A fragment is looked up by the id of its mark, since both share one table.
    case kRewardMark:
    case kRewardMarkFragment: return findDisplay<Struct_Markinfo>(id, out);
    default: return false;
  }
}

// The icon is the one of what the pieces make.
static bool pieceDisplay(int id, Display& out) {
  const auto* piece = findRow<Struct_Piece_Info>(id);
  if (!piece) return false;
  const int target = int(piece->m_piece_targetthingID);
  switch (piece->m_piece_type) {
    case kPieceNinja: findDisplay<Struct_Ninjainfo>(target, out); break;
    case kPieceEquipment: findDisplay<Struct_Equipmentinfo>(target, out); break;
    case 3:  // so some tables number them
    case kPieceNinjutsu: findDisplay<Struct_Ninjutsuinfo>(target, out); break;
  }
  // Quality and name are the piece's own and must be set after the switch, which fills out with
  // those of the target. When the target has no row, the icon stays as it was and the lookup still
  // succeeds.
  out.quality = piece->m_piece_star;
  out.name = piece->m_piece_name;
  return true;
}

// The range test needs the kReward values from ninja to mark fragment to stay together, with no
// other kind numbered between them.
static bool isCard(int mainType, int subType) {
  return mainType == kItemCard && subType >= kRewardNinja && subType <= kRewardMarkFragment;
}

static bool amountDisplay(const ItemDataInfo& item, Display& out) {
  const Struct_FillDropData row = findFillDropData(item.mainType, item.subType, item.itemId);
  // A row with type 0 counts as not found.
  if (row.m_drop_value_type1 == 0) return false;
  out = {1, row.m_drop_value_icon, row.m_drop_value_name};
  return true;
}

static bool displayOf(const ItemDataInfo& item, Display& out) {
  switch (item.mainType) {
    case kItemCard: return cardDisplay(item.subType, item.itemId, out);
    case kItemConsumable: return findDisplay<Struct_Consumeinfo>(item.itemId, out);
    case kItemPiece: return pieceDisplay(item.itemId, out);
    default: return amountDisplay(item, out);
  }
}

// Fills item from the first thing in the reward, with three outcomes. If its display is found,
// quality, icon and name come from there. If a card, consumable or piece is missing from its
// table, the type and id stay set with quality 1, but icon, name and count keep their old values.
// Otherwise the type and id go back to 0 and the drop row's description becomes the name.
void CGameObjElement::dravik_GetInfoFromDropId(const FightReward* reward, ItemDataInfo& item) {
  if (!reward) return;
  item.quality = 1;
  item.mainType = item.subType = item.itemId = 0;
  dravik_GetMainTypeAndSubType(reward, &item.mainType, &item.subType, &item.itemId);
  // A card whose sub type isCard rejects is no thing here, so its failed lookup ends in the
  // description instead of the early return.
  const bool isThing = isCard(item.mainType, item.subType) || item.mainType == kItemConsumable || item.mainType == kItemPiece;
  Display shown;
  if (displayOf(item, shown)) {
    // The type is kItemConsumable only when m_prolist has an entry, so index 0 exists. Cards and
    // pieces leave count as the caller had it.
    if (item.mainType == kItemConsumable) item.count = reward->m_prolist[0].m_count;
    else if (!isThing) item.count = 1;
  } else if (isThing) {
    return;                              // its table lacks it
  } else {
    item.mainType = item.subType = item.itemId = 0;
    shown.name = tableRow<Struct_Dropinfo>(reward->m_dropid).m_dropdesc;
  }
  item.quality = int(shown.quality);
  item.icon = shown.icon;
  item.name = shown.name;
}

Frame* CGameObjElement::dravik_GetItemIcon(const ItemDataInfo& item, int size) {
  // Pieces and amounts give null even when item.icon is filled, so callers must be ready for null.
  const bool shown = item.mainType == kItemConsumable || isCard(item.mainType, item.subType);
  return shown ? dravik_GetIconByTypeId(size, item.mainType, item.subType, item.icon) : nullptr;
}

// Marks and their fragments share the equipment frames with consumables. Pieces, amounts and
// unknown cards have no frame and give null.
Frame* CGameObjElement::dravik_GetItemBackgroundFrame(const ItemDataInfo& item, int size) {
  if (item.mainType == kItemConsumable) return dravik_GetEquipFrame(size, item.quality);
  if (item.mainType != kItemCard) return nullptr;
  switch (item.subType) {
    case kRewardNinja: return dravik_GetNinjaFrame(size, item.quality);
    case kRewardNinjutsu: return dravik_GetNinjutsuFrame(size, item.quality);
    case kRewardEquipment:
    case kRewardMark:
    case kRewardMarkFragment: return dravik_GetEquipFrame(size, item.quality);
    default: return nullptr;
  }
}

int CGameObjElement::dravik_GetQualityByType(int mainType, int subType, int id) {
  Display found;
  // Marks, fragments and everything that is not a card keep the default quality of 1, as does a
  // card without a row.
  if (mainType == kItemCard && subType != kRewardMark && subType != kRewardMarkFragment) cardDisplay(subType, id, found);
  return int(found.quality);
}

// Opens nothing when the table has no such row.
template<class Row> static void showRow(int id, const DialogEntry<void(const Row&)>& show) {
  if (const Row* row = findRow<Row>(id)) show(*row);
}

// Pets, ninjas, equipment, ninjutsu and whole marks open their own card, while consumables and
// mark fragments show their description as a message. The text is used only for messages: when a
// consumable or fragment has no row, and for kinds without a popup. A card or pet without a row
// shows nothing, not even the text.
void CGameObjElement::dravik_ShowCommonItemDetail(int mainType, int subType, int id, const std::string& text) {
  if (mainType == kItemPet) return showRow(id, features.petCard);
  if (mainType == kItemConsumable) {
    const auto* row = findRow<Struct_Consumeinfo>(id);
    return features.showMessage(row ? row->m_consumedesc : text);
  }
  // Anything but a card becomes 0, so that its sub type, which may be an amount, is not taken for
  // a kind of card.
  switch (mainType == kItemCard ? subType : 0) {
    case kRewardNinja: return showRow(id, features.ninjaCard);
    case kRewardEquipment: return showRow(id, features.equipmentCard);
    case kRewardNinjutsu: return showRow(id, features.ninjutsuCard);
    case kRewardMark: return showRow(id, features.markCard);
    case kRewardMarkFragment: {
      const auto* row = findRow<Struct_Markinfo>(id);
      return features.showMessage(row ? row->m_markdesc : text);
    }
    default: return features.showMessage(text);
  }
}

void CGameObjElement::dravik_ShowCommonItemDetail(const Struct_FillDropData& row) {
  dravik_ShowCommonItemDetail(int(row.m_drop_value_type1), int(row.m_drop_value_type2), int(row.m_drop_value_id), row.m_drop_value_name);
}

void CGameObjElement::dravik_ShowFillByID(int id) {
  if (const auto* row = findRow<Struct_FillDropData>(id)) dravik_ShowCommonItemDetail(*row);
}

using Drop = Struct_Dropinfo;

// The first column that is set decides.
static DropItem itemOf(const Drop& drop) {
  // The order is the priority: a row with both a ninja and silver counts as the ninja. Pets have
  // no entry, so dravik_ShowDropByID tests m_pet_id itself.
  static constexpr struct { std::uint32_t Drop::*column; int mainType, subType; } kinds[] = {
    {&Drop::m_ninja_id, kItemCard, kRewardNinja},
    {&Drop::m_equip_id, kItemCard, kRewardEquipment},
    {&Drop::m_skill_id, kItemCard, kRewardNinjutsu},
    {&Drop::m_mark_id, kItemCard, kRewardMark},
    {&Drop::m_prop_id, kItemConsumable, 5},
    {&Drop::m_suipians_id, kItemPiece, 5},
    {&Drop::m_renhuns_num, kItemSoul, 5},
    {&Drop::m_yinzi_num, kItemSilver, 5},
    {&Drop::m_yuanbao_num, kItemGold, 5},
  };
  constexpr unsigned lastWholeMark = 10;  // above are fragments
  for (const auto& kind : kinds) {
    const unsigned value = drop.*kind.column;
    if (value == 0) continue;
    // Pieces and amounts keep id 0, and dravik_ShowDropByID relies on that to tell them from
    // things with a detail popup.
    if (kind.mainType != kItemCard && kind.mainType != kItemConsumable) return {kind.mainType, kind.subType, 0};
    // A mark value of 10 is a whole mark and 11 a fragment; both keep the column's value as their
    // id.
    const bool fragment = kind.column == &Drop::m_mark_id && value > lastWholeMark;
    return {kind.mainType, fragment ? int(kRewardMarkFragment) : kind.subType, int(value)};
  }
  return {};
}

// Reads only rows of type 2 and leaves item alone when nothing is found. For pieces and amounts
// the types change but itemId keeps its old value, because itemOf gives them no id.
void CGameObjElement::dravik_GetItemInfoByDropid(int dropId, ItemDataInfo& item) {
  const auto* drop = findRow<Drop>(dropId);
  const DropItem found = drop && drop->m_drop_type == 2 ? itemOf(*drop) : DropItem();
  if (found.mainType == 0) return;
  item.mainType = found.mainType;
  item.subType = found.subType;
  if (found.id != 0) item.itemId = found.id;
}

void CGameObjElement::dravik_ShowDropByID(int dropId) {
  const auto* drop = findRow<Drop>(dropId);
  if (!drop) return;
  if (drop->m_drop_type != 2) return features.showMessage(drop->m_dropdesc);
  const DropItem found = itemOf(*drop);
  if (found.id != 0) return dravik_ShowCommonItemDetail(found.mainType, found.subType, found.id, drop->m_dropdesc);
  // Reached only without an id, so a pet comes after cards and consumables but before pieces and
  // amounts in the same row.
  if (drop->m_pet_id != 0) return showRow(int(drop->m_pet_id), features.petCard);
  // Amounts, and rows in which no known column is set, end in the description.
  if (found.mainType != kItemPiece) return features.showMessage(drop->m_dropdesc);
  const auto piece = tableRow<Struct_Piece_Info>(int(drop->m_suipians_id));
  // Only the piece of a pet opens a popup, the one of the pet it makes; other pieces show nothing.
  if (piece.m_piece_type == kPiecePet) showRow(int(piece.m_piece_targetthingID), features.petCard);
}
