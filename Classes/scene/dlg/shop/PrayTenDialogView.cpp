/*
 * Lays out up to kCards rewards and lets the player look at each once they have turned over.
 * InitUI fills the cards, locks the buttons and starts "anim"; the end of that animation unlocks
 * them. After that doClickCard opens the details of the reward that was touched. All of it reads
 * m_rewards, which has to be set before init.
 */
#include "scene/dlg/shop/PrayTenDialogView.h"
#include "engine/base/Text.h"
#include "engine/ui/Control.h"
#include "gameobj/GameObjElement.h"
#include "ui/RewardItem.h"
#include <cstring>

using engine::format;

void CPrayTenDialogView::show(const std::vector<FightReward>& rewards) {
  const auto dialog = engine::make<CPrayTenDialogView>();
  dialog->SetAwardList(rewards);
  dialog->openInMenu();
}

bool CPrayTenDialogView::init() {
  openDialog("dlg_ui/TurnTenDialogView");
  InitUI();
  return true;
}

void CPrayTenDialogView::InitUI() {
  // The nodes count from 0 and the parts of a card from 1: i = 0 shows node_00 and fills
  // sprite_cardframe1. Places without a reward are hidden.
  for (int i = 0; i < kCards; ++i) {
    const bool has = i < int(m_rewards.size());
    showNode(format("node_0%d", i), has);
    if (has) showCard(i + 1, m_rewards[i]);
  }
  if (m_rewards.size() <= 3) members.at("node_cards").setPosition({0, -222});  // a single row lies in the middle
  enableButtons(false);
  play("anim");
}

void CPrayTenDialogView::showCard(int card, const FightReward& reward) {
  ItemDataInfo item;
  // Turns the reward into one common description, so that the code below need not know what kind
  // of goods it is.
  CGameObjElement::dravik_GetInfoFromDropId(&reward, item);
  setFrame(format("sprite_cardframe%d", card), CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_SMALL, item.quality));
  if (engine::Frame* icon = CGameObjElement::dravik_GetItemIcon(item, E_FRAMETYPE_SMALL)) {
    putIcon(format("sprite_itemicon%d", card), icon);
    showNode(format("sprite_itemicon%d", card), true);
  }
  showName(card, item.name, item.quality, {0, 0, 255});
  // The doubled percent sign survives the first format: card 3 gives "sprite_star3_%d", which
  // leaves a place for the number of the star.
  showStarsInMiddle(*this, format("sprite_star%d_%%d", card), item.quality);
  showNode(format("sprite_shine%d", card), item.quality >= kRareQuality);
}

// They come when all cards have turned. Before, the cards lie in a pile, where one touch would reach them all.
void CPrayTenDialogView::enableButtons(bool on) {
  showNode("leftButton", on);
  std::vector<std::string> buttons{"leftButton", "closeButton"};
  for (int card = 1; card <= kCards; ++card) buttons.push_back(format("btn_card%d", card));
  for (const std::string& button : buttons)
    if (auto* control = members.find<engine::Control>(button)) control->setEnabled(on);
}

void CPrayTenDialogView::completedAnimationSequenceNamed(const char* name) {
  if (std::strcmp(name, "anim") == 0) enableButtons(true);
}

void CPrayTenDialogView::doClickCard(int card) {
  // Cards count from 1. With four rewards, 5 is ignored, since m_rewards[4] does not exist.
  if (card < 1 || card > std::min(kCards, int(m_rewards.size()))) return;
  int mainType = 0, subType = 0, id = 0;
  CGameObjElement::dravik_GetMainTypeAndSubType(&m_rewards[card - 1], &mainType, &subType, &id);
  CGameObjElement::dravik_ShowCommonItemDetail(mainType, subType, id, "");
}
