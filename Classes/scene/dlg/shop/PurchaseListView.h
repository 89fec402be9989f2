/*
 * Declares the dialog that sells gold and gives the present for the first purchase. Each Start
 * method sends a request, and onHttpRequestCompleted passes the reply on to the members that store
 * and show it.
 */
#pragma once
#include "gameobj/FightReward.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/shop/PurchaseItemView.h"
#include "ui/CellList.h"
#include "ui/ModalLayer.h"

// What gold costs, and the present for the first purchase. Nothing opens it now.
class CPurchaseListView : public CModalLayer, public CKVNetDelegate {
public:
  bool init() override;
  void InitUI();
  // Builds the rows in the area, so m_packs has to be filled first.
  void InitWithNode(engine::Node* area, const engine::Size& cell);

  CKVRequest* StartRequestForPurchaseItemData();
  CKVRequest* StartGetAwardRequest();
  void onHttpRequestCompleted(CKVRequest*) override;
  void AddPurchaseItemDataFromXML(const XmlElement& reply);
  // Collects into m_award, which CalcFirstTopupAward then reads.
  void dravik_AddRewardData(const XmlElement& award) { m_award.addFromXml(award); }
  void CalcFirstTopupAward();            // gives its cards and shows them

  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnBack(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnGetAward(engine::Object*, unsigned) { StartGetAwardRequest(); }
  void takeAward(const XmlElement& reply);

  FightReward m_award;
  std::vector<PurchaseItemData> m_packs;
  // Reads m_packs through callbacks. Declared after it, so it is destroyed first.
  CellList<CPurchaseItemView> m_list;
};
