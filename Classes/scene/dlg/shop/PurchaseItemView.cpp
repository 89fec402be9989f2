/*
 * Reads one gold pack from XML and shows it as a row with its price, its gold and the bonus. The
 * pack must be set before InitUI, which copies it into the labels once. The getters give the list
 * what it needs to order the pack.
 */
#include "scene/dlg/shop/PurchaseItemView.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "engine/scene/Layer.h"
#include "engine/ui/Control.h"
#include "utils/XmlReader.h"

PurchaseItemData PurchaseItemData::read(const XmlElement& recharge) {
  // The values fill the struct by position, so their order must follow that of its fields.
  return {recharge.child("recharge_id").number(), recharge.child("recharge_rmb").number<float>(),
          recharge.child("recharge_yuanbao").number(), recharge.child("recharge_yuanbao_give").number()};
}

CPurchaseItemView* CPurchaseItemView::create() { return engine::created<CPurchaseItemView>(); }

engine::Scene* CPurchaseItemView::scene() {
  engine::Scene* scene = engine::Scene::create();
  // If the view cannot be created, the scene is returned empty.
  if (CPurchaseItemView* view = create()) scene->addChild(view);
  return scene;
}

bool CPurchaseItemView::init() {
  addLayout("store/PurchaseItemView");
  InitUI();
  return true;
}

engine::ControlCallback CPurchaseItemView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnPurchase", &CPurchaseItemView::onPurchase}});
}

void CPurchaseItemView::InitUI() {
  setLabelText("label_rmb", saturate(GetCost()));
  setLabelText("label_getgold", m_pack.gold);
  setLabelText("label_extragold", m_pack.bonusGold);
}

// The bonus is part of what is bought: 60 and 6 give "66元宝". The sum saturates and does not
// overflow.
std::string CPurchaseItemView::GetSubject() const { return engine::format("%d元宝", saturatedSum(m_pack.gold, m_pack.bonusGold)); }
engine::TouchReceiver* CPurchaseItemView::GetButton() const { return members.find<engine::Control>("ctrl_purchase"); }
