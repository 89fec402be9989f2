/*
 * Shows the servers in a list, with places for two used recently, and reports each pick to the
 * receiver. init() copies both sets from the server list manager, so the dialog works on its own
 * data from then on. A pick from the list and a pick of a recent place take separate ways that
 * meet in report(). m_selected ties them together: it is the index of the marked cell, or -1 while
 * the pick isn't from the list.
 */
#include "scene/ServerSelector.h"
#include "engine/ui/Control.h"

// Only a busy value of 1 gives server_new; every other value, 0 and 2 alike, gives server_full.
static engine::Frame* stateOf(const ServerInfoData& server) { return engine::Frames::get(server.busy == 1 ? "server_new" : "server_full"); }

// ---- cell

bool CServerInfoCell::init() {
  addLayout("serverinfo/ServerInfoCell");
  InitUI();
  return true;
}

// Shows what dravik_SetData() and SetSelected() stored last, so both belong before it. The closing
// ClickCancel() brings the mark into line with m_selected.
void CServerInfoCell::InitUI() {
  setLabelText("label_servername", m_server.name);
  setFrame("sprite_serverstate", stateOf(m_server));
  ClickCancel();
}

void CServerInfoCell::HighLight() { showNode("sprite_selectstate", true); }
void CServerInfoCell::UnHighLight() { showNode("sprite_selectstate", false); }
bool CServerInfoCell::IsHightLight() const { return members.at("sprite_selectstate").isVisible(); }
// A press lights the cell whether it is selected or not. Going back to m_selected here darkens an
// unselected cell and leaves the selected one lit.
void CServerInfoCell::ClickCancel() { showNode("sprite_selectstate", m_selected); }

// ---- dialog

CServerSelector* CServerSelector::create() { return engine::created<CServerSelector>(); }
engine::Scene* CServerSelector::scene() { return engine::Scene::create(create()); }

bool CServerSelector::init() {
  openDialog("serverinfo/ServerSelector", {"ctrl_close"});
  const CServerListMgr& servers = CServerListMgr::get();
  m_servers = servers.GetServerList();
  m_recent = servers.GetChacheList();
  // Without a history the configured server fills the first recent place and the second stays
  // empty. If there are no servers at all, both stay empty.
  if (m_recent.empty() && !m_servers.empty()) m_recent = {servers.GetSelectConfig()};
  m_list.show(this, {members.at("node_listcontent"), members.at("node_servercell").contentSize(), 2},
              [this] { return m_servers.size(); },
              [this](CServerInfoCell& cell, int index) {
                cell.dravik_SetData(m_servers[size_t(index)]);
                // With m_selected at -1 no index matches, so no cell is marked.
                cell.SetSelected(index == m_selected);
              },
              [this](CServerInfoCell&, int index, const engine::Point&) { pickFromList(index); });
  showRecent(0);
  showRecent(1);
  return true;
}

engine::ControlCallback CServerSelector::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnClose", &CServerSelector::onBtnBack},
    {"BtnServer1", &CServerSelector::onBtnSelect1},
    {"BtnServer2", &CServerSelector::onBtnSelect2},
    {"btnEnterGame", &CServerSelector::onBtnEnterGame},
  });
}

// ---- the areas used last

static std::string numbered(const char* member, size_t place) { return member + std::to_string(place + 1); }

// Places count from 0 but the layout's names from 1: place 0 uses ctrl_normal1, node_normal1 and
// so on. A place without a server is hidden and its button disabled, and the default
// ServerInfoData only keeps the lines below from reading past m_recent.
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
  // Keeps place 1 from being read when only one recent server is known.
  if (place < m_recent.size()) report(m_recent[place]);
}

void CServerSelector::pickFromList(int index) {
  for (size_t i = 0; i < 2; ++i) showNode(numbered("sprite_selectstate", i), false);
  m_selected = index;
  // Comes after m_selected has changed, because the cells take their mark from it when they are
  // filled.
  m_list.refresh();
  // A copy is handed over, so the data stays valid until the call returns, even if the receiver
  // removes this dialog and m_servers goes with it.
  report(ServerInfoData(m_servers[size_t(index)]));
}

void CServerSelector::report(const ServerInfoData& server) {
  if (m_receiver) m_receiver->OnSelect(server, this);
}
