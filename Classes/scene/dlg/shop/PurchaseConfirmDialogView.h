#pragma once
#include "gameobj/ShopOffer.h"
#include "ui/ModalLayer.h"

enum BUY_TYPE { kBuyNothing = 0, kBuyConsumable = 1, kBuyGiftPack = 2 };

// Who asked for the confirmation, and now buys.
class CPurchaseConfirmDelegate {
public:
  virtual void onBtnBuy(BUY_TYPE, int id, int count) = 0;

protected:
  ~CPurchaseConfirmDelegate() = default;
};

// Asks before something is bought, and how many of the goods. Sends nothing itself.
class CPurchaseConfirmDialogView : public CModalLayer {
public:
  static CPurchaseConfirmDialogView* create();
  static engine::Scene* scene();
  static void show(CPurchaseConfirmDelegate*, const ShopOffer&);  // on the main menu

  // Before init.
  void SetDelegate(CPurchaseConfirmDelegate* opener) { m_opener = opener; }
  void SetConsume(const ConsumeInfo& goods) { m_offer = ShopOffer(goods); }
  void SetGiftPack(const Struct_Giftinfo& pack) { m_offer = ShopOffer(pack); }
  void SetBuyType(BUY_TYPE type) { m_type = type; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void addCount();
  void setCount(int count);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnDescrease(engine::Object*, unsigned) { setCount(m_count - 1); }
  void onBtnIncrease(engine::Object*, unsigned) { setCount(m_count + 1); }
  void onBtnPurchase(engine::Object*, unsigned);

  engine::Weak<CPurchaseConfirmDelegate> m_opener;
  BUY_TYPE m_type = kBuyNothing;
  ShopOffer m_offer;
  engine::Weak<engine::Node> m_countLabel;  // of goods
  int m_count = 1, m_most = 1;
};
