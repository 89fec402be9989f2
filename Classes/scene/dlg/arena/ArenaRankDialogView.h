#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/arena/ArenaLuckyRankCells.h"
#include "ui/CellList.h"
#include "ui/ModalLayer.h"

class XmlElement;

// Who has a lucky rank. Nothing opens it now.
class CArenaRankDialogView : public CModalLayer, public CKVNetDelegate {
public:
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void LoadList();
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }

  std::vector<CRankData> m_ranks;
  CellList<CArenaRankCellView> m_list;
};

// The lucky ranks alone, in a node of somebody else, who adds them and then calls reload(). Nothing opens it now.
class CArenaLuckyRankDialogView : public ISubView {
public:
  bool init(engine::Node& place, const engine::Size& cell);
  void AddRankData(const XmlElement& item);
  void reload() { m_list.reload(); }

private:
  std::vector<CLuckyRankData> m_ranks;
  CellList<CArenaLuckyRankCellView> m_list;
};
