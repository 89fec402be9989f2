/*
 * Lists opponents who may hold one fragment, and leads to the stakes of plundering them. Each
 * request asks for the next page of the same fragment, and each answer passes through m_people to
 * the rows. The message received at opening is kept for the way back to the marks.
 */
#include "scene/sublayer/duel/PlunderListView.h"
#include "network/server/NetUser.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/duel/PlunderPreView.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/UIMessger.h"

static const MenuCreator<CPlunderListView> creator(E_PLUNDERLISTVIEW);

bool CPlunderListView::init() {
  addLayout("sub_ui/PlunderListView");
  InitNormalHeader();
  showRows();
  LoadList();
  return true;
}

engine::ControlCallback CPlunderListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnBack", &CPlunderListView::onBtnBack}, {"clickMoreFights", &CPlunderListView::onMoreFights}});
}

void CPlunderListView::showStakes(const CFightData& target) { CPlunderPreView::open(target, m_fragment); }

// ---- whom the server proposes

CKVRequest* CPlunderListView::LoadList() { return CNetUser::get().PlunderList(m_fragment, m_people.next(), this, this); }

void CPlunderListView::Reload() {
  // Without this, next() would go on from the page reached so far.
  m_people.restart();
  LoadList();
}

void CPlunderListView::onMoreFights(engine::Object*, unsigned) { LoadList()->busy(); }

void CPlunderListView::onHttpRequestCompleted(CKVRequest* request) {
  m_people.read(PageReply(request));
  showPeople();
}

// ---- the way back

void CPlunderListView::onBtnBack(engine::Object*, unsigned) { backAfterFight(); }

void CPlunderListView::backAfterFight() {
  const auto message = engine::make<CUIMessger>();
  // The copy returns the offsety that the marks page packed, so its list reopens at the same
  // place. The sender is written after it, because the copied message already names the marks page
  // there.
  if (m_initMessage) m_initMessage->CopyTo(message.get());
  message->AddData("from", E_PLUNDERLISTVIEW);
  MainMenuPort::get().ChangeToSub(E_MARKLSTVIEW, message.get());
  onStepNext();
}

void CPlunderListView::onStepNext() { showGuidedStep({{10, 11, GuidedStep::Row}}, members, m_list.view()); }
