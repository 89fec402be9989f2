#pragma once
#include "gameobj/ShopOffer.h"
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

// Offers what has run short. Goods are used as soon as they are bought, or at once when the player has some.
// It closes itself and calls one of its two callbacks. Others open it with CTradeMgr::ShowBuyDialog.
class CDialogBuyItem : public CModalLayer, public CKVNetDelegate {
public:
  void SetType(E_CONSUMABLE_ITEM_TYPE);  // before init
  void SetConfirmCallbackFunc(const engine::Callback<>& bought) { m_bought = bought; }
  void SetCancelCallbackFunc(const engine::Callback<>& cancelled) { m_cancelled = cancelled; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void ExtraInitUI();
  void UpdateTimer(float);
  void onBuy(engine::Object*, unsigned);
  void onClose(engine::Object*, unsigned) { remove(); }
  void tellShort();
  void goodsBought(const std::string& reply);
  void goodsUsed(const std::string& reply);
  void packBought(const std::string& reply);
  void end(const engine::Callback<>&);
  void confirmRemove() { end(m_bought); }
  void remove() { end(m_cancelled); }

  E_CONSUMABLE_ITEM_TYPE m_kind = kConsumableEnergy;
  ShopOffer m_offer;
  engine::Callback<> m_bought, m_cancelled;
};
