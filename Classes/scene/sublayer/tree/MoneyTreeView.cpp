/*
 * Lets the player swing the tree and pays out what falls when the animation has ended. Button and
 * shake both lead to swing, which sends a request at once or first asks for the price. The answer
 * fills m_config and m_info; after a swing the animation runs, otherwise the page is redrawn
 * directly. finishSwing settles a running swing from m_info, and therefore has to run before new
 * values replace it.
 */
#include "scene/sublayer/tree/MoneyTreeView.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "strings/UiText.h"
#include "ui/AnimLayer.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include <algorithm>

using engine::format;

static const MenuCreator<CMoneyTreeView> creator(E_MONEYTREEVIEW);

// The texts count on from 190, so kPay is 194; a new entry belongs at the end.
enum { kRules = 190, kTry, kFreeTry, kNoSwingLeft, kPay };  // menu texts
static constexpr char kSwing[] = "SwingTree";

bool CMoneyTreeView::init() {
  addLayout("sub_ui/MoneyTreeView", 1);
  // Before the request, as the answer to a swing uses the tree.
  InitAnimation();
  setAccelerometer(true);
  LoadConfigInfo();
  return true;
}

void CMoneyTreeView::InitAnimation() {
  engine::Node& place = members.at("node_anim");
  const auto tree = engine::make<CAnimLayer>();
  tree->SetParentSize(place.contentSize());
  tree->SetCCBIFile("animations/SwingTreeAnim");
  tree->init(false);
  tree->SetAnimDelegate(this);
  tree->showNode("node_showaward", false);
  place.addChild(tree.get());
  m_tree = tree.get();
}

engine::ControlCallback CMoneyTreeView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"onBtnBack", &CMoneyTreeView::onBtnBack}, {"onBtnSwing", &CMoneyTreeView::onBtnSwing}});
}

void CMoneyTreeView::onBtnBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_DEFAULTMENU); }

// ---- requests

CKVRequest* CMoneyTreeView::StartRequest(REQUEST_TYPE type) {
  m_isRequested = true;
  // Read and Recount ask for the same thing. They differ only in what is done with the answer.
  return RequestForm(this).type(type).common().busy().sendToArea(type == Swing ? "/kv_w_mtree" : "/kv_r_mtree");
}

void CMoneyTreeView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  const bool isSwing = request->GetRequestType() == Swing;
  // Cleared for failed answers as well, or shaking would stay without effect.
  m_isRequested = false;
  if (reply.succeeded()) {
    // An answer can arrive while the tree still swings, for instance after a new VIP level. The
    // earlier swing is settled here, while m_info still holds its silver.
    finishSwing();
    m_config.read(reply.root().child("cf"));
    m_info.read(reply.root().child("user"));
    // After a swing the history and the labels wait for the end of the animation, so that the
    // result is not given away early.
    if (isSwing) RunSwingTreeAnim();
    else readHistory(), InitUI();
    if (request->GetRequestType() == Recount && !hasSwingLeft()) MainMenuPort::get().ShowErrorTip(kNoSwingLeft);
  }
  openAtFirstAnswer();
}

// Also when a new day has begun while the page was open.
void CMoneyTreeView::readHistory() {
  m_history.ReadXMLFile(m_config.timesPerDay, m_info.usedTimes);
  m_list.refresh();
}

// ---- what it shows

void CMoneyTreeView::InitUI() {
  InitNormalHeader();
  showText("label_desc", "node_width", format(menuText(kRules), m_config.timesPerDay, m_config.topMultiple, m_config.lowMultiple));
  // The subtraction is done in double, so extreme values from the server cannot overflow an int.
  setLabelText("label_times", saturate(double(m_config.timesPerDay) - m_info.usedTimes));
  const bool isFree = m_info.freeTimes > 0;
  for (const char* member : {"label_try", "label_freetry"}) showNode(member, isFree);
  showNode("node_tips", !isFree);
  isFree ? showFreePhase() : showPaidPhase();
}

void CMoneyTreeView::showFreePhase() {
  showText("label_try", "node_cell", format(menuText(kTry), m_config.freeShakes));
  setLabelText("label_freetry", format(menuText(kFreeTry), m_info.freeTimes, m_config.startSilver));
}

void CMoneyTreeView::showPaidPhase() {
  setLabelText("label_costgold", m_config.shakeCost);
  setLabelText("label_getsilver", m_config.startSilver);
  // The list is set up once; from then on refresh is enough, because its functions read m_history
  // anew.
  if (!m_list.view()) showHistory();
}

void CMoneyTreeView::showText(const char* label, const char* width, const std::string& text) {
  members.at<engine::TtfLabel>(label).setDimensions({members.at(width).contentSize().width, 0});
  setLabelText(label, text);
}

void CMoneyTreeView::showHistory() {
  m_list.show(this, {members.at("node_content"), members.at("node_cell").contentSize()},
              [this] { return unsigned(std::min(int(m_history.known().size()), std::max(m_config.timesPerDay, 0))); },
              [this](CMoneyTreeItemView& line, int index) {
                const int swing = m_history.known()[size_t(index)];
                line.dravik_SetData(swing, m_history.silverOf(swing));
              });
  m_list.scrollTo(int(m_history.known().size()) - 1);
}

// ---- a swing

void CMoneyTreeView::onAcceleration(float x, float y, float z) {
  constexpr float hard = 13;
  // The strongest of the three directions counts, with its sign: -15, 2 and 3 give 3, which is too
  // weak. An open question or a request on its way blocks the shake.
  if (std::max({x, y, z}) > hard && !m_isRequested && !m_question) swing();
}

void CMoneyTreeView::swing() {
  // A free swing is sent at once and a paid one asks first. With none left a Recount is sent,
  // whose answer may bring new ones.
  if (hasSwingLeft() && m_info.freeTimes <= 0)
    m_question = CCommonDialogView::show(format(menuText(kPay), m_config.shakeCost), {this, &CMoneyTreeView::onSureToSwing});
  else StartRequest(hasSwingLeft() ? Swing : Recount);  // perhaps a new day has begun
}

void CMoneyTreeView::onSureToSwing() {
  // The gold is compared only after the player has agreed, so it is the amount at that moment.
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_gold >= m_config.shakeCost) StartRequest(Swing);
  else offerTopUp();
}

void CMoneyTreeView::RunSwingTreeAnim() {
  // A negative amount leaves the gold untouched; the same holds for the silver in finishSwing.
  if (m_info.cash >= 0) CPlayerDataMgr::get().dravik_SetGold(m_info.cash);  // now: more may arrive while the tree swings
  m_isSwinging = true;
  MainMenuPort::get().ShowUnvisibleLoadingDlg();
  m_tree->showNode("node_showaward", true);
  m_tree->setLabelText("label_award", m_info.latestSilver);
  m_tree->RunAnim(kSwing);
}

void CMoneyTreeView::completedAnimationSequenceNamed(const char* name) {
  // The swing may have been settled by another answer already, in which case the end of the
  // animation changes nothing.
  if (std::string(name) != kSwing || !m_isSwinging) return;
  finishSwing();
  InitUI();
}

void CMoneyTreeView::finishSwing() {
  // The end of the animation, a new answer and leaving the page all come here. The first one
  // resets the flag, so a swing is settled once.
  if (!std::exchange(m_isSwinging, false)) return;
  MainMenuPort::get().CloseLoadding();
  const int added = m_history.record(m_info.usedTimes, m_info.latestSilver, m_config.timesPerDay);
  m_list.refresh();
  // The scroll value grows with the number of new lines: two give 1.4.
  if (added) m_list.scrollTo(int(m_history.known().size()) - 1, 0.7f * float(added));
  // The silver is set and not added to, as coin is the new total.
  if (m_info.coin >= 0) CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_silver = m_info.coin;
}

// Who leaves in the middle of a swing gets everything, too.
void CMoneyTreeView::onExit() {
  // Before the base class takes the page down, since the list and the loading dialog are still
  // used.
  finishSwing();
  ISubMenu::onExit();
}
