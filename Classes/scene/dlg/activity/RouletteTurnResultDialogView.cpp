/*
 * Shows the drawn items as cards and opens the details of the one clicked. The list is filled
 * first, through SetAwardList() or PushAward(), and startRun() then fills or hides each place.
 * Card numbers count from 1 and m_awards from 0, so both startRun() and doClickCard() subtract
 * one.
 */
#include "scene/dlg/activity/RouletteTurnResultDialogView.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"

using engine::format;

CRouletteTurnResultDialogView* CRouletteTurnResultDialogView::create() {
  return engine::created<CRouletteTurnResultDialogView>();
}

bool CRouletteTurnResultDialogView::init() {
  openDialog("dlg_ui/RouletteTurnDialogView");
  return true;
}

// ---- the list

void CRouletteTurnResultDialogView::SetAwardList(const std::vector<ItemDataInfo*>& items) {
  // Replaces the former list. Items that come this way have no keeper, so the caller must keep
  // them alive for as long as they are in the list.
  ClearAwardList();
  for (const ItemDataInfo* item : items) PushAward(item);
}

void CRouletteTurnResultDialogView::PushAward(const ItemDataInfo* item, engine::Object* keeper) {
  // Null is dropped here, so the code below may follow every pointer in m_awards. A keeper is held
  // as long as its entry.
  if (item) m_awards.push_back({item, keeper});
}

// ---- the cards

void CRouletteTurnResultDialogView::startRun() {
  for (int card = 1; card <= kCards; ++card) {
    // With 3 awards, cards 1 to 3 show entries 0 to 2 and the rest are hidden. Entries beyond
    // kCards stay in the list without a card.
    const bool has = card <= int(m_awards.size());
    showNode(format("node_card%d", card), has);
    if (has) showCard(card, *m_awards[size_t(card) - 1].item);
  }
  play("anim");
}

void CRouletteTurnResultDialogView::showCard(int card, const ItemDataInfo& item) {
  // Cards and other items get their icons from different functions, and a card's icon is drawn at
  // 0.9 of its size.
  const bool isCard = item.mainType == kItemCard;
  setFrame(format("sprite_cardframe%d", card), CGameObjElement::dravik_GetItemFrame(E_FRAMETYPE_SMALL, item.quality));
  engine::Frame* icon = isCard ? CGameObjElement::dravik_GetItemIcon(item, E_FRAMETYPE_SMALL)
                               : CGameObjElement::dravik_GetConsumeIcon(E_FRAMETYPE_SMALL, item.icon);
  if (icon) putIcon(format("sprite_itemicon%d", card), icon, isCard ? 0.9f : 1);
  const std::string count = format("label_count%d", card);
  // A single item shows no number; the count appears from 2 upwards.
  showNode(count, item.count > 1);
  setLabelText(count, item.count);
  showName(card, item.name, item.quality, {0, 0, 0});
}

void CRouletteTurnResultDialogView::doClickCard(int card) {
  // The smaller of the two limits holds: with 3 awards a click on card 4 ends here, before the
  // list is read past its end.
  if (card < 1 || card > std::min(kCards, int(m_awards.size()))) return;
  const ItemDataInfo& item = *m_awards[size_t(card) - 1].item;
  // A card is looked up by its types and id, anything else by its dropid.
  if (item.mainType == kItemCard) CGameObjElement::dravik_ShowCommonItemDetail(item.mainType, item.subType, item.itemId, "");
  else CGameObjElement::dravik_ShowDropByID(item.dropid);
}
