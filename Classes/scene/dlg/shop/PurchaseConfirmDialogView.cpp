/*
 * Lets the player choose a count, shows the cost and hands type, id and count to the opener, which
 * does the buying. Offer, opener and type must be set before init, because InitUI derives the
 * limit and the pictures from them. After that setCount is the one place that changes m_count, so
 * the number, the cost and the amount ordered stay in step.
 */
#include "scene/dlg/shop/PurchaseConfirmDialogView.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include "gameobj/PlayerDataMgr.h"
#include <algorithm>

CPurchaseConfirmDialogView* CPurchaseConfirmDialogView::create() { return engine::created<CPurchaseConfirmDialogView>(); }
engine::Scene* CPurchaseConfirmDialogView::scene() { return engine::Scene::create(create()); }

void CPurchaseConfirmDialogView::show(CPurchaseConfirmDelegate* opener, const ShopOffer& offer) {
  const auto dialog = engine::make<CPurchaseConfirmDialogView>();
  dialog->m_offer = offer;
  dialog->SetDelegate(opener);
  dialog->SetBuyType(offer.isPack() ? kBuyGiftPack : kBuyConsumable);
  dialog->openInMenu();
}

bool CPurchaseConfirmDialogView::init() {
  openDialog("store/PurchaseConfirmDialogView");
  for (const char* button : {"ctrl_inc", "ctrl_dec"}) members.at<engine::Button>(button).setLongClick(0.15f);
  // With kBuyNothing the layout stays unfilled. setCount then ignores the buttons, and a purchase
  // just closes the dialog.
  if (m_type == kBuyConsumable || m_type == kBuyGiftPack) InitUI();
  return true;
}

void CPurchaseConfirmDialogView::addCount() {
  // The box in the layout only lends its place and layout name to a label made here.
  const engine::Node& box = members.at("ctrl_count");
  engine::TtfLabel* label = engine::TtfLabel::create("", "Thonburi", 30);
  label->setLayoutNames("label_count", box.layoutName());
  label->setPosition(box.position());
  label->setColor({0, 0, 0});
  members.at("node_showcount").addChild(label, 1);
  m_countLabel = label;
}

void CPurchaseConfirmDialogView::InitUI() {
  const bool countable = m_type == kBuyConsumable;
  // The limit is worked out once from the player's data, when the dialog is filled. A pack is sold
  // singly.
  m_most = countable ? m_offer.mostFor(*CPlayerDataMgr::get().dravik_GetPlayerInfoData()) : 1;
  showNode("node_showcount", countable);
  // Must come before setCount(1) below, or the first number would have no label to go to.
  if (countable) addCount();
  setFrame("sprite_buytype", engine::Frames::get(countable ? "shop_consume" : "shop_gift"));
  setLabelText("label_buyname", m_offer.name);
  if (m_offer.isForSale()) setFrame("sprite_iconframe", m_offer.coin());
  putIcon("sprite_icon", m_offer.icon());
  setCount(1);
}

void CPurchaseConfirmDialogView::setCount(int count) {
  if (m_type == kBuyNothing) return;
  // The upper bound is raised to at least 1, because std::clamp needs a range that is not
  // reversed. With m_most = 5, a count of 6 becomes 5 and 0 becomes 1; with m_most = 0 the count
  // stays 1.
  m_count = std::clamp(count, 1, std::max(m_most, 1));
  setLabelText(m_countLabel.get(), m_count);
  setLabelText("label_cost", m_offer.price() * m_count);
}

engine::ControlCallback CPurchaseConfirmDialogView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnCancel", &CPurchaseConfirmDialogView::onBtnClose},
    {"BtnClose", &CPurchaseConfirmDialogView::onBtnClose},
    {"BtnDec", &CPurchaseConfirmDialogView::onBtnDescrease},
    {"BtnInc", &CPurchaseConfirmDialogView::onBtnIncrease},
    {"BtnPurchase", &CPurchaseConfirmDialogView::onBtnPurchase},
  });
}

void CPurchaseConfirmDialogView::onBtnPurchase(engine::Object*, unsigned) {
  // Keeps the dialog alive through the call to the opener, which might remove it; removeFromParent
  // still needs it afterwards.
  const engine::Ref<CPurchaseConfirmDialogView> self(this);
  if (m_opener && m_type != kBuyNothing) m_opener->onBtnBuy(m_type, m_offer.id, m_count);
  removeFromParent();
}
