#include "scene/ServerSelector.h"
#include "engine/ui/Control.h"
#include "ui/CellViews.h"

using engine::TableCell;

static engine::Frame* stateOf(const ServerInfoData& server) { return engine::Frames::get(server.busy == 1 ? "server_new" : "server_full"); }

// ---- cell

bool CServerInfoCell::init() {
  addLayout("serverinfo/ServerInfoCell");
  InitUI();
  return true;
}

void CServerInfoCell::InitUI() {
  setLabelText("label_servername", m_server.name);
  setFrame("sprite_serverstate", stateOf(m_server));
  UnHighLight();
}

void CServerInfoCell::HighLight() { showNode("sprite_selectstate", true); }
void CServerInfoCell::UnHighLight() { showNode("sprite_selectstate", false); }
bool CServerInfoCell::IsHightLight() const { return members.at("sprite_selectstate").isVisible(); }

// ---- dialog

CServerSelector* CServerSelector::create() { return engine::created<CServerSelector>(); }
engine::Scene* CServerSelector::scene() { return engine::Scene::create(create()); }

bool CServerSelector::init() {
  openDialog("serverinfo/ServerSelector", {"ctrl_close"});
  const CServerListMgr& servers = *CServerListMgr::newInstance();
  m_servers = servers.GetServerList();
  m_recent = servers.GetChacheList();
  if (m_recent.empty() && !m_servers.empty()) m_recent = {servers.GetSelectConfig()};
  m_cellSize = members.at("node_servercell").contentSize();
  addDelegate(addList<CCMyTableView>(members.at("node_listcontent"), this));
  showRecent(0);
  showRecent(1);
  return true;
}

engine::ControlCallback CServerSelector::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnClose", &CServerSelector::onBtnBack},
    {"BtnServer1", &CServerSelector::onBtnSelect1},
    {"BtnServer2", &CServerSelector::onBtnSelect2},
  });
}

// ---- the areas used last

static std::string numbered(const char* member, size_t place) { return member + std::to_string(place + 1); }

void CServerSelector::showRecent(size_t place) {
  const bool known = place < m_recent.size();
  const ServerInfoData server = known ? m_recent[place] : ServerInfoData();
  auto& button = members.at<engine::Control>(numbered("ctrl_normal", place));
  button.setEnabled(known);
  if (known) addDelegate(&button);
  showNode(numbered("node_normal", place), known);
  showNode(numbered("sprite_selectstate", place), false);
  setLabelText(getNode(numbered("label_servername", place)), server.name);
  setFrame(numbered("sprite_serverstate", place), stateOf(server));
}

void CServerSelector::pickRecent(size_t place) {
  for (size_t i = 0; i < 2; ++i) showNode(numbered("sprite_selectstate", i), i == place);
  m_selected = -1;
  if (place < m_recent.size()) report(m_recent[place]);
}

void CServerSelector::report(const ServerInfoData& server) {
  if (m_receiver) m_receiver->OnSelect(server, this);
}

// ---- list

TableCell* CServerSelector::tableCellAtIndex(CCMyTableView* table, unsigned index) {
  TableCell* cell = cellWithView<CServerInfoCell>(table, m_cellSize, [&](CServerInfoCell& info) {
    info.dravik_SetData(m_servers[index]);
    info.SetIndex(int(index));
  });
  if (m_selected == int(index)) viewIn<CServerInfoCell>(cell)->HighLight();
  return cell;
}

void CServerSelector::tableCellTouched(CCMyTableView* table, TableCell* cell, const engine::Point&) {
  CServerInfoCell* info = viewIn<CServerInfoCell>(cell);
  if (!info) return;
  const ServerInfoData server = info->dravik_GetData();
  m_selected = info->GetIndex();
  table->reloadKeepingOffset();
  for (size_t i = 0; i < 2; ++i) showNode(numbered("sprite_selectstate", i), false);
  report(server);
}

void CServerSelector::tableCellHighlight(CCMyTableView*, TableCell* cell, const engine::Point&) {
  if (CServerInfoCell* info = viewIn<CServerInfoCell>(cell)) info->HighLight();
}

void CServerSelector::tableCellUnhighlight(CCMyTableView*, TableCell* cell, const engine::Point&) {
  if (CServerInfoCell* info = viewIn<CServerInfoCell>(cell)) info->UnHighLight();
}
