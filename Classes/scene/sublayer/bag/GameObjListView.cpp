/*
 * Lets the player choose cards of one kind and carries the answer back to the page that asked.
 * init reads the request from the message; the list then counts its rows, fills them through
 * prepare and reports taps to rowTouched, which keeps m_selected. When the wanted number is
 * reached, or on the back button, answer returns the request with the choice added. The team of
 * the request stands in the player's data until onExit resets it to -1.
 */
#include "scene/sublayer/bag/GameObjListView.h"
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "ui/MainMenuPort.h"
#include "ui/UIMessger.h"
#include <algorithm>

static const Offer offer(features.cardPicker, [](CUIMessger* what) {
  auto* picker = new CGameObjListView;
  picker->SetInitMessager(what);
  return picker;
});

bool CGameObjListView::init() {
  addLayout("gameobjlist/GameObjListview");
  if (m_initMessage) {
    m_viewAll = initData("viewall") == 1;
    m_kind = E_TAB_TYPE(initData("viewtype"));
    m_maxSelected = initData("maxselected");
    // Only a teamid of 1 gives 1; other values become 0. InitUI counts and fills the rows, so the
    // team has to be set by then.
    player().dravik_GetPlayerInfoData()->m_selectTeamId = initData("teamid") == 1;
  }
  InitUI();
  return true;
}

void CGameObjListView::InitUI() {
  showRows();
  InitNormalHeader();
  CUserGuideManager::get().SetDelegate(this);
  onStepNext();
}

void CGameObjListView::onExit() {
  player().dravik_GetPlayerInfoData()->m_selectTeamId = -1;
  ISubMenu::onExit();
}

void CGameObjListView::RunCloseDoor() { MainMenuPort::get().ChangeToLoadData(); }

// ---- the rows

IGameCardBase* CGameObjListView::cardAt(int row) const {
  // The row counts through the whole list in one case and through the unused cards in the other,
  // so this has to agree with CalcRowCount.
  return m_viewAll ? CardRowView::playersCard(m_kind, row) : player().dravik_GetObjectNotUesedByIndex(row, m_kind);
}

unsigned CGameObjListView::CalcRowCount() const {
  if (m_kind < e_obj_ninja || m_kind > e_obj_marks) return 0;
  const auto& cards = *player().dravik_GetObjectList(m_kind);
  const auto isListed = [this](const IGameCardBase* card) { return m_viewAll || !card->dravik_IsInUse(); };
  // One more for the tip: 10 cards of which 3 are in use make 8 rows, or 11 with m_viewAll.
  return unsigned(std::count_if(cards.begin(), cards.end(), isListed)) + 1;
}

void CGameObjListView::prepare(CGameObjCardView& card, int row) {
  card.SetView(this);
  card.SetIndex(row);
  card.SetViewType(m_kind);
  // The choice lives in m_selected, so a row that is filled again gets its mark back. The null of
  // the tip's row is not in there, since rowTouched turns it away.
  card.SetSelected(std::count(m_selected.begin(), m_selected.end(), cardAt(row)) > 0);
}

// ---- the choice

void CGameObjListView::rowTouched(CGameObjCardView& row, const engine::Point& at) {
  row.ClickEnd(at);
  IGameObjBase* card = row.GetGameObj();
  const auto taken = std::find(m_selected.begin(), m_selected.end(), card);
  const bool wasTaken = taken != m_selected.end();
  // ClickEnd may have flipped the row's mark. If mark and list still agree, the tap hit something
  // else and there is nothing to do.
  if (!card || row.IsSelected() == wasTaken) return;
  if (wasTaken) m_selected.erase(taken);
  else if (int(m_selected.size()) < m_maxSelected) m_selected.push_back(card);
  else row.SetSelected(false);
  // With m_maxSelected 2, the first card only waits and the second one sends the answer; with 1, a
  // single tap is enough. The answer carries the GUID of the one taken first.
  if (m_selected.empty() || int(m_selected.size()) != m_maxSelected) return;
  if (row.GetIndex() == 0) onStepNext();
  answer(m_selected.front()->dravik_GetGUID());
}

void CGameObjListView::answer(int select) {
  // Another tap or the back button after the answer must not send a second one.
  if (std::exchange(m_answered, true)) return;
  const auto message = engine::make<CUIMessger>();
  if (m_initMessage) m_initMessage->CopyTo(message.get());
  message->AddData("select", select);
  message->AddData("from", E_GAMEOBJLISTVIEW);

  // Read from the request and not from the copy, whose "from" has just been set to this picker.
  const auto from = SUBMENUTYPE(initData("from"));
  ISubMenu* page = MainMenuPort::get().CreateSubMenu(from);
  if (!page) return MainMenuPort::get().ChangeToSub(E_GAMEGROUPVIEW);  // nobody asked who could be told
  page->SetInitMessager(message.get());
  MainMenuPort::get().ChangeToSub(page, from);
}

engine::ControlCallback CGameObjListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick<CGameObjListView>(this, target, name, {{"BtnBack", &CGameObjListView::onBtnCancel}});
}

// ---- the guide

void CGameObjListView::onStepNext() {
  showGuidedStep({{1, 16, GuidedStep::Row}, {5, 18, GuidedStep::Row}, {10, 18, GuidedStep::Row}}, members, m_rows.get());
}
