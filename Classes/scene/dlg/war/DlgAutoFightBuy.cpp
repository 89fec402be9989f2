/*
 * Lets the player pick one of three ways to buy automatic attacks. The offers and the callback are
 * set before init, which fills the labels and marks the first way. A tap only moves the mark;
 * confirming passes the marked type to the callback.
 */
#include "scene/dlg/war/DlgAutoFightBuy.h"
#include "engine/base/Text.h"

bool CDlgAutoFightBuy::init() {
  openDialog("countrywar/CountryAutoFightBuy");
  InitUI();
  return true;
}

engine::ControlCallback CDlgAutoFightBuy::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CDlgAutoFightBuy;
  return engine::pick(this, target, name, {
    {"onCloseBtn", &V::onClose}, {"onCancel", &V::onClose}, {"onConfirm", &V::onBtnConfirm},
    {"BtnAutoBuyOne", &V::onClickBuyType<kAutoBuyOne>}, {"BtnAutoBuyTwo", &V::onClickBuyType<kAutoBuyTwo>},
    {"BtnAutoBuyThree", &V::onClickBuyType<kAutoBuyThree>}});
}

void CDlgAutoFightBuy::InitUI() {
  FreshBuyBtn(m_type);
  // The first way has a cost but no number of times to show.
  setLabelText("label_auto_1", m_offers.cost1);
  setLabelText("label_auto_cost_2", m_offers.cost2);
  setLabelText("label_auto_cost_3", m_offers.cost3);
  setLabelText("label_auto_times_2", m_offers.times2);
  setLabelText("label_auto_times_3", m_offers.times3);
}

void CDlgAutoFightBuy::FreshBuyBtn(AUTO_BUY_TYPE type) {
  m_type = type;
  for (int each = kAutoBuyOne; each <= kAutoBuyThree; ++each) showNode(engine::format("sprite_selected_%d", each), each == type);
}

void CDlgAutoFightBuy::onBtnConfirm(engine::Object*, unsigned) {
  // Keeps the dialog alive if the callback itself closes it, since removeFromParent still follows.
  const engine::Ref<CDlgAutoFightBuy> self(this);
  m_chosen(m_type);
  removeFromParent();
}
