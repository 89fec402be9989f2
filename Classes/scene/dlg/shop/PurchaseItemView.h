#pragma once
#include "ui/CellView.h"

class XmlElement;

// Gold that can be bought with real money.
struct PurchaseItemData {
  int id = 0;
  float price = 0;                       // in hundredths of what is shown
  int gold = 0, bonusGold = 0;

  static PurchaseItemData read(const XmlElement& recharge);
};

// Its row in the list.
class CPurchaseItemView : public CellView {
public:
  static CPurchaseItemView* create();
  static engine::Scene* scene();         // with a single one

  void dravik_SetData(const PurchaseItemData& pack) { m_pack = pack; }
  int GetID() const { return m_pack.id; }
  float GetCost() const { return m_pack.price / 100; }
  std::string GetSubject() const;        // what the store calls it
  engine::TouchReceiver* GetButton() const;

  bool init() override;
  void InitUI();
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onPurchase(engine::Object*, unsigned) {}  // the whole row can be touched

  PurchaseItemData m_pack;
};
