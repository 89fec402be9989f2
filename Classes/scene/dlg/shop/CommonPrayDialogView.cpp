/*
 * Lets the player draw one card or ten and keeps prices, the free draw and the count to the sure
 * card up to date. The caller sets what it knows and then calls initView, which asks the server
 * when the count is unknown. A tap goes to a callback that takes its place or, through CTradeMgr,
 * to the server. The replies arrive in onHttpRequestCompleted, which updates the state, redraws
 * with InitUI, hands over the cards and at last tells the done callbacks.
 */
#include "scene/dlg/shop/CommonPrayDialogView.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TakenAward.h"
#include "gameobj/TradeMgr.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/shop/DrawnCards.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

using engine::Object;

static constexpr int kAskProtection = 2900, kDrawTen = 1901;

CCommonPrayDialogView* CCommonPrayDialogView::create() { return engine::created<CCommonPrayDialogView>(); }

bool CCommonPrayDialogView::init() {
  openDialog("dlg_ui/PrayDialogView");
  return true;
}

engine::ControlCallback CCommonPrayDialogView::onResolveCCBCCControlSelector(Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickPrayOne", &CCommonPrayDialogView::onPrayOne},
                                           {"clickPrayTen", &CCommonPrayDialogView::onPrayTen},
                                           {"dialogClose", &CCommonPrayDialogView::onClose}});
}

void CCommonPrayDialogView::initView() {
  // A negative count means unknown. In that case the first InitUI comes with the reply, through
  // showPrice.
  if (m_protection < 0) loadProtectComing();
  else InitUI();
}

void CCommonPrayDialogView::InitUI() {
  // The count includes the sure draw itself, so 1 means that the next one is sure, and 5 shows "4"
  // for the draws before it. While it is unknown, neither description appears.
  const bool isKnown = m_protection >= 0, isSure = isKnown && m_protection <= 1;
  showNode("node_desc1_container", isKnown && !isSure);
  showNode("node_desc2_container", false);
  showNode("node_desc3_container", isSure);
  if (isKnown) SetLabelText("label_protect_coming", m_protection - 1);
  showNode("node_cost_gold", !m_hasPaid);
  showNode("label_prayone_free", m_free);
  showNode("node_prayone_cost_container", !m_free);
  SetLabelText("label_prayone_cost", m_oneCost);
  SetLabelText("label_prayten_cost", tenDrawCost());
}

void CCommonPrayDialogView::RefreshProtectComing(int draws) {
  m_protection = draws;
  InitUI();
}

void CCommonPrayDialogView::loadProtectComing() {
  RequestForm(this).command(kAskProtection).add("Type", kRecruitMain).common().busy().background().sendToArea("/kv_r_recruit");
}

// ---- drawing

bool CCommonPrayDialogView::Draw::callInstead() const {
  // A callback from C++ goes before one from a script, and just one of them is called. Both done
  // callbacks are called, in contrast.
  const engine::Callback<>& other = instead ? instead : scriptInstead;
  if (!other) return false;
  other();
  return true;
}

void CCommonPrayDialogView::Draw::tellDone() const {
  done();
  scriptDone();
}

void CCommonPrayDialogView::onPrayOne(Object*, unsigned) {
  if (!m_one.callInstead()) doPrayOne();
}

void CCommonPrayDialogView::onPrayTen(Object*, unsigned) {
  if (!m_ten.callInstead()) doPrayTen();
}

bool CCommonPrayDialogView::canPay(int gold) const {
  constexpr int tooLittle = 8;           // menu text
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_gold >= gold) return true;
  tellNoGold(tooLittle);
  return false;
}

// A free draw skips the check of the gold. Nothing is taken off here: the gold goes down in
// drawnOne, by the cost that the server names. The guide moves on even when the gold didn't
// suffice.
void CCommonPrayDialogView::doPrayOne() {
  if (m_free || canPay(m_oneCost)) CTradeMgr::get().BuyPray(kRecruitMain, m_free, m_command, 0, this, m_isSuperAct);
  onStepNext();
}

void CCommonPrayDialogView::doPrayTen() {
  if (canPay(tenDrawCost())) CTradeMgr::get().BuyTenPray(this, m_isSuperAct);
}

// ---- replies

void CCommonPrayDialogView::onHttpRequestCompleted(CKVRequest* request) {
  // Compared first because m_command can be set by the caller, and because drawnOne has to see
  // refusals too, which the general path below drops.
  if (request->GetCMD() == m_command) return drawnOne(XmlReply(request->GetResponseData()));
  const PageReply reply(request);
  // Stands before the test for success, so that the dialog gets its price and texts even when the
  // question about the protection failed.
  if (request->GetCMD() == kAskProtection) showPrice();
  if (!reply.succeeded()) return;
  if (request->GetCMD() == kAskProtection) protectionTold(reply.root());
  if (request->GetCMD() == kDrawTen) drawnTen(reply.root());
}

// Known also when the server tells nothing of the protection.
void CCommonPrayDialogView::showPrice() {
  const auto recruit = CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain);
  // A price that the caller has set is kept; only the initial -1 is replaced.
  if (m_oneCost < 0 && recruit) m_oneCost = recruit->state().price;
  InitUI();
  onStepNext();
}

void CCommonPrayDialogView::protectionTold(const XmlElement& reply) {
  RefreshProtectComing(reply.child("recruit").attribute("protect_comming").number());
}

void CCommonPrayDialogView::drawnOne(const XmlReply& reply) {
  if (!reply.succeeded()) {
    // A refused free draw is no longer offered as free, and the list is loaded again. The exchange
    // makes this happen once: the next refusal finds m_free false and is just told to the player.
    if (std::exchange(m_free, false)) {
      CTradeMgr::get().LoadShopList();   // which tells when the next one is free
      InitUI();
    }
    return tellRefusal(reply);
  }
  const XmlElement told = reply.root().child("recruit");
  // A negative cost counts as 0, so that the reply can't raise the gold. A cost of 280 takes 280
  // off the player's gold and books a paid draw.
  const int cost = std::max(told.attribute("cost").number(), 0);
  CPlayerDataMgr::get().dravik_AddGold(-cost);
  if (cost > 0) bookPaidDraw();
  else if (told && m_command == kDrawOne) CPlayerNinjaRecruitMgr::get().bookFreeDraw(kRecruitMain);  // also one that came due meanwhile
  m_free = false;
  m_protection = reply.root().child("protect_comming").child("protect_comming").number(m_protection);
  // Comes after cost, free state and protection are all updated, as InitUI reads each of them.
  InitUI();
  const FightReward reward = takeAward(reply.root().child("award"));
  onStepNext();
  showDraw(reward);
  // Last, so that the callbacks find the award taken and the draw shown.
  m_one.tellDone();
}

void CCommonPrayDialogView::drawnTen(const XmlElement& reply) {
  // A successful reply counts as a paid draw even without a list of cards; in that case the done
  // callbacks aren't called.
  bookPaidDraw();
  InitUI();
  if (!reply.child("recruit_list")) return;
  takeTenDraws(reply);
  m_ten.tellDone();
}

void CCommonPrayDialogView::bookPaidDraw() {
  m_hasPaid = 1;
  CPlayerNinjaRecruitMgr::get().bookPaidDraw(kRecruitMain);
}

// ---- closing, and the guide

void CCommonPrayDialogView::onClose(Object*, unsigned) {
  // Removal may let go of the last other reference, and onStepNext still uses members after it.
  const engine::Ref<CCommonPrayDialogView> self(this);
  remove();
  onStepNext();
}

void CCommonPrayDialogView::onStepNext() {
  showGuidedStep({{1, 10, GuidedStep::Page}, {1, 11, GuidedStep::Page}}, members);
}
