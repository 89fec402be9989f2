/*
 * Shows the opening of a chest and the one reward inside it. The data is set first, then open()
 * runs init and adds the layer to the main menu. When the transition has ended, the "showbox"
 * animation starts and the page behind is hidden. The end of that animation sets m_shown, and from
 * then on a touch removes the box, which brings the page back in onExit.
 */
#include "scene/dlg/shop/DialogShowBox_Store.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/ItemKinds.h"
#include "scene/dlg/reward/RewardBox.h"
#include "scene/dlg/reward/RewardEntry.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include <cstring>

// Done here and not in onExit, so the flag is also cleared for a box that never reached the menu.
CDialogShowBox_Store::~CDialogShowBox_Store() { MainMenuPort::get().SetInFight(false); }

void CDialogShowBox_Store::show(const CardNetData& card) {
  const auto box = engine::make<CDialogShowBox_Store>();
  box->SetData(card);
  box->open();
}

void CDialogShowBox_Store::open() {
  engine::Node* menu = MainMenuPort::get().GetModelLayer();
  if (menu && init()) menu->addChild(this, 6);
}

bool CDialogShowBox_Store::init() {
  openDialog("animations/ShowBoxView");
  CAnimLayer::show(getNode("node_backanim"), "animations/RunBoxBackView", "showRunBack");
  PlayEffectBySoundId(SOUND_KAIBAOXIANG);
  InitUI();
  return true;
}

void CDialogShowBox_Store::InitUI() {
  constexpr int kPetText = 46;
  FightReward reward;
  // A card goes before an item, so the item counts only when the card has no id.
  if (m_card.m_dataid) reward.m_carddatas = {m_card};
  else if (m_item.m_id) reward.m_prolist = {m_item};
  auto entry = RewardEntry::find(reward, m_card.m_dataid ? kRewardsCards : kRewardsConsumables, 0, E_FRAMETYPE_LARGE);
  if (!entry) return;
  // A pet gets a text of its own, and its stars and values are dropped.
  if (m_card.m_dataid && m_card.m_type == kRewardPet) {
    entry->kind = kPetText;
    entry->stars = 0;
    entry->values.clear();
  }
  showInBox(*this, *entry);
}

void CDialogShowBox_Store::showPage(bool visible) {
  MainMenuPort::get().showPage(visible);
}

void CDialogShowBox_Store::onEnterTransitionDidFinish() {
  CModalClickOnceLayer::onEnterTransitionDidFinish();
  play("showbox");
  showPage(false);
}

void CDialogShowBox_Store::onExit() {
  CModalClickOnceLayer::onExit();
  showPage(true);
}

void CDialogShowBox_Store::completedAnimationSequenceNamed(const char* name) {
  if (std::strcmp(name, "showbox") == 0) m_shown = true;
}

void CDialogShowBox_Store::OnClicked() {
  if (!m_shown) return;
  MainMenuPort::get().playPageMusic();
  removeFromParent();
}
