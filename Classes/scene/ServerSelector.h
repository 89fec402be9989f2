#pragma once
#include "network/ServerListMgr.h"
#include "scene/LoginDelegates.h"
#include "ui/ISubView.h"
#include "ui/ModalLayer.h"
#include "ui/MyTableView.h"

// One game area in the list.
class CServerInfoCell : public ISubView {
public:
  bool init() override;
  void InitUI();
  void dravik_SetData(const ServerInfoData& server) { m_server = server; }
  ServerInfoData dravik_GetData() const { return m_server; }
  void SetIndex(int index) { m_index = index; }
  int GetIndex() const { return m_index; }
  void HighLight();
  void UnHighLight();
  bool IsHightLight() const;

private:
  ServerInfoData m_server;
  int m_index = -1;
};

// Lets the player pick a game area: one of the two used last, or any of the list.
class CServerSelector : public CModalLayer, public CCMyTableViewDataSource, public CCMyTableViewDelegate {
public:
  static CServerSelector* create();
  static engine::Scene* scene();
  void SetCallBack(SelectCallBack* receiver) { m_receiver = receiver; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

  engine::Size cellSizeForTable(CCMyTableView*) override { return m_cellSize; }
  engine::Size cellTouchedSize(CCMyTableView*) override { return m_cellSize; }
  engine::TableCell* tableCellAtIndex(CCMyTableView*, unsigned index) override;
  unsigned numberOfCellsInTableView(CCMyTableView*) override { return unsigned(m_servers.size()); }
  unsigned numberOfRowsInTableView(CCMyTableView*) override { return unsigned(m_servers.size() + 1) / 2; }
  unsigned numberOfColumsInTableView(CCMyTableView*) override { return 2; }
  void tableCellTouched(CCMyTableView*, engine::TableCell*, const engine::Point&) override;
  void tableCellHighlight(CCMyTableView*, engine::TableCell*, const engine::Point&) override;
  void tableCellUnhighlight(CCMyTableView*, engine::TableCell*, const engine::Point&) override;

private:
  void showRecent(size_t place);
  void pickRecent(size_t place);
  void report(const ServerInfoData&);
  void onBtnSelect1(engine::Object*, unsigned) { pickRecent(0); }
  void onBtnSelect2(engine::Object*, unsigned) { pickRecent(1); }
  void onBtnBack(engine::Object*, unsigned) { removeFromParent(); }

  engine::Weak<SelectCallBack> m_receiver;
  std::vector<ServerInfoData> m_servers, m_recent;
  engine::Size m_cellSize;
  int m_selected = -1;                   // cell
};
