/*
 * Shows lucky ranks in a list, either fetched by the dialog itself or added by the owner of the
 * smaller view. Both set the list up through showRanks() while their vector is still empty. Later
 * the vector is filled and reload() brings the rows on screen.
 */
#include "scene/dlg/arena/ArenaRankDialogView.h"
#include "network/server/RequestForm.h"
#include "ui/PageReply.h"

template<class Cell, class Rank>
static void showRanks(LayoutView* view, CellList<Cell>& list, const std::vector<Rank>& ranks, const ListPlace& place) {
  // Both functions hold the vector by reference, so it has to outlive the list. The two classes
  // see to that by declaring m_ranks before m_list, which is then destroyed first.
  list.show(view, place, [&ranks] { return ranks.size(); }, [&ranks](Cell& cell, int index) {
    // The cell needs its index to alternate the rows.
    cell.SetIndex(index);
    cell.dravik_SetData(ranks[size_t(index)]);
  });
}

bool CArenaRankDialogView::init() {
  openDialog("dlg_ui/ArenaLuckyRankDialogView");
  engine::Node& place = members.at("node_tablecontent_pre");
  showRanks(this, m_list, m_ranks, {place, members.at("node_cardcontent_pre").contentSize()});
  addDelegatesIn(&place);
  // Comes last, because the reply reloads the list, which has to be set up by then.
  LoadList();
  return true;
}

engine::ControlCallback CArenaRankDialogView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickDialogClose", &CArenaRankDialogView::onBtnClose}});
}

void CArenaRankDialogView::LoadList() { RequestForm(this).command(8200).common().busy().sendToArea("/kv_r_sportrank"); }

void CArenaRankDialogView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // Cleared before the reply is judged, so a failed request leaves an empty list and a repeated
  // one doesn't double the rows.
  m_ranks.clear();
  if (reply.succeeded())
    for (const XmlElement& item : reply.root().child("sportrank").childrenFrom("item"))
      m_ranks.push_back({{item.child("rank").number()}, item.child("nick").text()});
  m_list.reload();
}

bool CArenaLuckyRankDialogView::init(engine::Node& place, const engine::Size& cell) {
  showRanks(this, m_list, m_ranks, {place, cell});
  return true;
}

// Reads only the rank; gold keeps its default, kLuckyGold, so rank 7 is stored as 7 and 500. The
// row appears with the next reload().
void CArenaLuckyRankDialogView::AddRankData(const XmlElement& item) { m_ranks.push_back({item.child("rank").number()}); }
