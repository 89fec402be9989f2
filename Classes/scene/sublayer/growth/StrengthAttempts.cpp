// How attempts at strengthening a ninja follow one another on its page.
#include "engine/scene/Node.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TradeMgr.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/growth/StrengthView.h"
#include "ui/AnimLayer.h"
#include "ui/AnimationView.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

static constexpr int kAttempt = 1;       // the command
static constexpr int kTextAtTop = 231, kTextReached = 232;
static constexpr float kResultSeconds = 2.6f;

static void tell(int text) { MainMenuPort::get().ShowErrorTip(text); }

// Begins one attempt. In a series resultShown() calls it again after each result, so every attempt
// passes the same checks. While a result is showing the call is ignored.
void CStrengthView::StartStrength() {
  if (m_showsResult) return;
  if (!mayStart()) {
    ResetToNormalState();
    return CUserGuideManager::get().CancelUserGuide();
  }
  // Kept from the moment of sending, because attempted() sets the new level before it takes the
  // silver.
  m_price = m_attempt.price();
  RequestForm(this).command(kAttempt).add("ReadyCard", m_attempt.ninja->dravik_GetGUID())
      .add("StarStoneID", m_attempt.stone).add("StarStoneNum", m_attempt.stones)
      .add("StarStoneExtID", m_attempt.extraStone()).add("StarStoneExtNum", m_attempt.extraStones())
      .common().busy().sendToArea("/kv_w_star");
  onStepNext();
}

// Otherwise the player is told why not, or offered what is lacking.
bool CStrengthView::mayStart() {
  // Goes first, since the checks after it read the ninja. In the returns below the comma runs the
  // message or offer and then yields false.
  if (!checkSelectCard()) return false;
  if (m_attempt.atTop()) return tell(kTextAtTop), false;
  // Ends a series at its goal: with m_autoLevel 5, a ninja at level 4 goes on and one at 5 stops.
  if (m_auto && m_attempt.level() >= m_autoLevel) return tell(kTextReached), false;
  if (!m_attempt.hasStones()) return buyStones(m_attempt.stone), false;
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_silver < m_attempt.price()) return offerSilver(), false;
  return true;
}

void CStrengthView::buyStones(int stone) {
  const auto pack = stone == BIG_STONE_ITEM_ID ? kGiftpackBigStone : kGiftpackSmallStone;
  // Every stone but the big one leads to the small pack. InitContent() is handed along as the
  // callback, to show the new stock.
  CTradeMgr::get().ShowBuyDialog(pack, {this, &CStrengthView::InitContent});
}

void CStrengthView::ResetToNormalState() {
  // Only a running series is broken off; before one has begun, the player's choice of m_auto
  // survives a refused start.
  if (!m_repeating) return;
  m_auto = false;
  showAttempts(false);
  InitAutoContent();
}

// ---- what the server tells

void CStrengthView::onHttpRequestCompleted(CKVRequest* request) {
  // Any other command is taken as the answer that brings the limits of the extra stones.
  if (request->GetCMD() == kAttempt) return attempted(PageReply(request));
  const XmlReply reply(request->GetResponseData());  // without it, extra stones add nothing
  if (reply.succeeded()) m_attempt.readLimits(reply.root().child("star_list"));
  updateExtraStoneInfo();
}

void CStrengthView::attempted(const PageReply& reply) {
  if (!reply.succeeded()) {
    ResetToNormalState();
    // The count stays the same; the call is made to show the extra stones anew.
    setExtraStones(m_attempt.extraStones());
    return;
  }
  CTradeMgr& shop = CTradeMgr::get();
  const XmlElement root = reply.root();
  // Written only when the reply carries it, so a missing value does not set the stock to 0.
  if (const auto left = root.attribute("extPropLeft")) shop.SetConsumItemCountByID(m_attempt.extraStone(), left.number());
  shop.SetConsumItemCountByID(m_attempt.stone, root.attribute("propLeft").number());  // holds when both are of one kind
  m_attempt.ninja->dravik_SetStrengthLevel(root.attribute("currentLevel").number());
  // Comes after the new stock and level are stored, as both bear on how many stones can be used
  // again.
  m_attempt.setExtraStones(m_attempt.extraStones());  // as many again, if they are left and still help
  CPlayerDataMgr::get().dravik_AddSilver(-m_price);
  showAttempts(m_auto);
  showResult(root.attribute("levelSuccess").number() != 0);
}

// ---- the result, and what follows it

void CStrengthView::showResult(bool success) {
  m_showsResult = true;
  m_resultTime = 0;
  CAnimLayer::show(getNode("bridge_anim_node"), "animations/StrengthBridge", "action", true);
  const char* result = success ? "animations/StrengthSucceed" : "animations/StrengthFailed";
  CAnimLayer::show(getNode("result_anim_node"), result, "action", true);
}

void CStrengthView::update(float seconds) {
  // A held button counts here, frame by frame; advance() gives the steps that are due.
  if (const int steps = m_held.advance(seconds)) countExtraStones(steps);
  if (m_showsResult && (m_resultTime += seconds) > kResultSeconds) resultShown();
}

void CStrengthView::resultShown() {
  for (const char* member : {"result_anim_node", "bridge_anim_node"}) members.at(member).removeAllChildren();
  // Cleared before the next attempt, because StartStrength() returns at once while it is set.
  m_showsResult = false;
  InitContent();
  MainMenuPort::get().ResetNoTouchTime();
  const bool leaving = CAnimationView::get().parent();  // the door closes for another page
  // A failed attempt does not end a series; it goes on until mayStart() refuses, for the goal, the
  // top level, stones or silver. When the page is being left, no further attempt is sent.
  if (!m_repeating) onStepNext();
  else if (!leaving) StartStrength();
}
