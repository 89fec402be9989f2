/*
 * Lists opponents for duels from two requests that share one callback and are told apart by their
 * command: proposals for the player's level, and a search by nick. Both answers end in showPeople,
 * which reloads the rows. The proposals also bring the merit bonus; its countdown runs here, and
 * the rows read it back through their pointer to the page.
 */
#include "scene/sublayer/duel/FightListView.h"
#include "StringHelper.h"
#include "engine/ui/EditBox.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/duel/FightPreView.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "strings/UiText.h"
#include "ui/InputBox.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

static const MenuCreator<CFightListView> creator(E_FIGHTLISTEVIEW);

enum { kAskList = 1701, kAskName = 5000 };

bool CFightListView::init() {
  addLayout("sub_ui/FightListView");
  InitNormalHeader();
  m_name = addInputBox(members, "sprite_input", "node_input", 10);
  m_name->setPlaceholder(menuText(136));
  showRows();
  schedule(&CFightListView::TimerUpdate, 1);
  LoadList();
  return true;
}

engine::ControlCallback CFightListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"searchHandler", &CFightListView::onClickSearch},
    {"clickMoreFights", &CFightListView::onClickMoreFights},
  });
}

void CFightListView::showStakes(const CFightData& opponent) { CFightPreView::open(opponent); }

// ---- whom the server knows

CKVRequest* CFightListView::LoadList() {
  const int level = CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level;
  return CNetUser::get().FightList(kAskList, level, m_people.next(), this, this);
}

void CFightListView::onClickMoreFights(engine::Object*, unsigned) { LoadList()->busy(); }

// An empty name asks for proposals instead. The limit counts characters as calcCharCount does: 20
// are sent, 21 only show the tip.
void CFightListView::onClickSearch(engine::Object*, unsigned) {
  constexpr int longest = 20, tooLong = 125;
  const std::string name = m_name->text();
  if (name.empty()) return void(LoadList()->busy());
  if (calcCharCount(name.c_str()) > longest) return MainMenuPort::get().ShowTextTip(tooLong);
  RequestForm(this).command(kAskName).add("Nick", name).common().busy().sendToArea("/kv_r_nickinfo");
}

void CFightListView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (request->GetCMD() == kAskName) {
    m_people.readFound(reply);
  } else {
    m_people.read(reply);
    // Only a successful list of proposals sets the bonus, so a search or a failure leaves the
    // running countdown alone.
    if (reply.succeeded()) readBonus(reply);
  }
  showPeople();
}

// ---- the bonus

void CFightListView::readBonus(const XmlReply& reply) {
  const XmlElement list = reply.root().child("userlist");
  m_meritRate = list.attribute("addrate").number<float>();
  m_meritRestTime.set(list.attribute("resttime").number());
}

void CFightListView::TimerUpdate(float) {
  if (!m_meritRestTime.left()) return;
  // Ticks before the rows are told, so that the second in which the time runs out still reaches
  // them and hides the bonus. After that the check above ends the work early. Rows that have no
  // view at the moment come back as null.
  m_meritRestTime.tick();
  for (unsigned i = 0; i < m_people.count(); ++i)
    if (CFightCardView* row = m_list.at(int(i))) row->showMeritBonus();
}

// ---- the guide

void CFightListView::onStepNext() {
  using Step = GuidedStep;
  showGuidedStep({{5, 12, Step::Tip}, {5, 13, Step::Row, CPlayerDataMgr::get().dravik_CanFight(), 0, 16}, {5, 15, Step::Tip}, {5, 16, Step::Bar}},
                 members, m_list.view());
}
