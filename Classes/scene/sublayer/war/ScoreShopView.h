#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/CellList.h"
#include "ui/CellView.h"
#include "ui/ISubMenu.h"

class CScoreShopView;

// A pack that merit buys.
class CScoreShopCell : public CellView {
public:
  CScoreShopCell();
  void SetIndex(int index) { m_index = index; }
  void SetTableView(CScoreShopView* shop);

  bool init() override;
  void InitUI();                         // shows what was set last

private:
  void buy();

  engine::Weak<CScoreShopView> m_shop;
  int m_index = 0, m_package = 0;        // 0 without a pack
};

// Where merit earned in the war buys packs.
class CScoreShopView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  CScoreShopView() { m_openAtEnter = m_runDoor = false; }
  void ExchangePackage(int id);

  bool init() override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onStepNext() override { CUserGuideManager::get().CheckUserGuide(); }

private:
  void LoadMeritInfo();
  void showMerit(int merit);

  CellList<CScoreShopCell> m_list;
};
