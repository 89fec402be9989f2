/*
 * Lists the marks that can be merged and carries out what their cards ask for. Merging and
 * fetching send a request that carries the mark; the answer comes back through
 * onHttpRequestCompleted, and most paths end in loading the list anew. The fragments live in
 * CPlayerMarkFragmentsMgr, which the list's answer fills and the countdown steps, while the cards
 * read their state from MarkMerge.
 */
#include "scene/sublayer/duel/MarksListView.h"
#include "engine/base/Text.h"
#include "gameobj/CardNetData.h"
#include "gameobj/ItemKinds.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/NetUser.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/duel/PlunderListView.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/UIMessger.h"
#include <algorithm>

static const MenuCreator<CMarksListView> creator(E_MARKLSTVIEW);

bool CMarksListView::init() {
  addLayout("sub_ui/MarkListView");
  InitNormalHeader();
  m_list.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()},
              [] { return unsigned(rowCount<Struct_Markmerge>()); },
              [this](CMarkCardView& card, int index) {
                card.SetCellOwner(this);
                // List indexes start at 0 and rows of the merge table at 1, so the first card
                // shows row 1.
                card.SetIndex(index + 1);
              });
  // The offset is the one that plunder packs under the same key and CPlunderListView hands back.
  m_list.setScrolled({0, float(initData("offsety"))});  // to where the player left it
  schedule(&CMarksListView::countDown, 1);
  LoadMarkList();
  return true;
}

engine::ControlCallback CMarksListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick<CMarksListView>(this, target, name, {{"BtnBack", &CMarksListView::onBtnBack}});
}

void CMarksListView::onBtnBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_DEFAULTMENU); }

// ---- requests; those about one mark carry it as their type

enum { kAskList = 1600, kMerge = 2800, kFetch = 2801 };

void CMarksListView::LoadMarkList() { CNetUser::get().LoadMarkChip(this, this)->busy(); }

void CMarksListView::merge(int mark, bool useCash) { CNetUser::get().MergeMark(mark, this, this, useCash)->SetRequestType(mark)->busy(); }
void CMarksListView::fetch(int mark) { CNetUser::get().FetchMark(mark, this, this)->SetRequestType(mark)->busy(); }

// Nothing is sent until the player agrees. The price is the one from the last list that was read.
void CMarksListView::offerToFinish(int mark) {
  const auto agreed = engine::Callback<>::of(this, [this, mark] { merge(mark, true); });
  CCommonDialogView::show(engine::format(menuText(307), m_price), agreed);
}

void CMarksListView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  switch (request->GetCMD()) {
    case kAskList: return listed(reply);
    case kMerge: return merged(reply, request->GetRequestType());
    case kFetch: return fetched(reply, request->GetRequestType());
  }
}

void CMarksListView::merged(const XmlReply& reply, int mark) {
  constexpr int done = 127;
  if (reply.codeNumber() == kNoGold) tellNoGold();
  if (!reply.succeeded()) return;
  MainMenuPort::get().ShowTextTip(done);
  // The message usecash marks a merge that was paid for: it is finished, so the gold is taken off
  // here and the mark fetched at once. Without it the list is loaded again to show the merge under
  // way.
  if (reply.root().attribute("message").text() != "usecash") return LoadMarkList();
  CPlayerDataMgr::get().payGold(m_price);
  fetch(mark);
}

void CMarksListView::fetched(const XmlReply& reply, int mark) {
  if (reply.succeeded()) {
    CardNetData card;
    // The answer is read only for the bag id; the kind is fixed, and the mark comes from the type
    // of the request.
    card.m_type = kRewardMark;
    card.m_dataid = mark;
    card.m_guid = reply.root().child("markchip").attribute("bagid").number();
    CPlayerDataMgr::get().dravik_AddObjFromNetCardData(card);
    onStepNext();
  }
  // Runs after a failure too, so that the cards show what the server holds.
  LoadMarkList();
}

void CMarksListView::listed(const XmlReply& reply) {
  if (reply.succeeded()) {
    m_price = reply.root().child("cash").number(m_price);
    CPlayerMarkFragmentsMgr::get().dravik_InitPlayerMarksFromXMl(reply.root());
  }
  // From here on success no longer matters: without answered() a failed first answer would leave
  // the page closed.
  InitNormalHeader();
  m_list.refresh();
  answered();
}

// ---- the page

void CMarksListView::plunder(int fragment) {
  const auto page = new CPlunderListView();
  // The fragment must be set before the page is opened, since its init already asks for opponents
  // with it.
  page->SetMarkID(fragment);
  page->SetInitMessager(CUIMessger::with({{"from", E_MARKLSTVIEW}, {"offsety", int(m_list.scrolled().y)}}).get());
  MainMenuPort::get().ChangeToSub(page, E_PLUNDERLISTVIEW);
}

void CMarksListView::countDown(float) {
  // The shared times step once a second, before the cards read them; doing this in the cards would
  // count once for each card in view.
  CPlayerMarkFragmentsMgr::get().countDown();
  for (int i = 0; i < rowCount<Struct_Markmerge>(); ++i)
    if (CMarkCardView* card = m_list.at(i)) card->UpdateTimeLabel();
}

// The guide looks only at the first mark. While that lacks just its sixth fragment, the steps
// about plundering hold; otherwise they give way to 13 if the mark can be finished, else to 16.
// Step 13 also needs the gold: with a price of 40, a player who has 30 is led to 16.
void CMarksListView::onStepNext() {
  using Step = GuidedStep;
  constexpr size_t sixth = 5;
  const bool canPay = CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_gold >= m_price;
  const MarkMerge first(1);
  const bool lacksOne = first.lacksOnly(sixth);
  const bool canFinish = first.state() == MarkMerge::Ready || first.state() == MarkMerge::Merging;
  const int otherwise = canFinish ? 13 : 16;
  showGuidedStep({{10, 9, Step::Tip, lacksOne, 0, otherwise}, {10, 10, Step::Row, lacksOne, 0, otherwise},
                  {10, 13, Step::Row, canFinish && canPay, 0, 16}, {10, 15, Step::Tip}, {10, 16, Step::Bar}}, members, m_list.view());
}
