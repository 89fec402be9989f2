/*
 * Declares the dialog that offers three ways of automatic attack and reports the chosen one as a
 * number through a callback.
 */
#pragma once
#include "gameobj/CountryWar.h"
#include "ui/ModalLayer.h"

// Counts from 1 because the value also completes the name of the mark, such as sprite_selected_2
// for kAutoBuyTwo.
enum AUTO_BUY_TYPE { kAutoBuyOne = 1, kAutoBuyTwo, kAutoBuyThree };

// Offers automatic attacks in three ways. Whoever opens it hears of the choice and buys.
class CDlgAutoFightBuy : public CModalLayer {
public:
  void SetAutoBuyInfo(const AutoBuy& offers) { m_offers = offers; }
  void SetOneEquipConfirCallBack(engine::Callback<int> chosen) { m_chosen = std::move(chosen); }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void FreshBuyBtn(AUTO_BUY_TYPE);
  template<AUTO_BUY_TYPE type> void onClickBuyType(engine::Object*, unsigned) { FreshBuyBtn(type); }
  void onClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnConfirm(engine::Object*, unsigned);

  AUTO_BUY_TYPE m_type = kAutoBuyOne;
  AutoBuy m_offers;
  engine::Callback<int> m_chosen;
};
