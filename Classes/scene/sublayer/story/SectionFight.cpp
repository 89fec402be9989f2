// The part of CSectionCellView that plays a content: from the tap to what the server answers.
#include "engine/base/Text.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/LockForSection.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/dlg/story/DialogRunLevelTurnView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "scene/sublayer/story/SectionCellView.h"
#include "scene/sublayer/story/SubChapterView.h"
#include "script/LuaProxy/LuaHelper.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include <algorithm>

static constexpr int kNoEnergy = 40004;  // code of the server
static constexpr int kTextPaidFight = 292, kTextNotYet = 293;

static CLockForSection& lock() { return CLockForSection::get(); }

static void offerEnergy() { LuaHelper::callLuaScript("script/BuyRemenDlg.lua", "ShowBuyRemenDlg"); }
static void offerGoods() { LuaHelper::callLuaScript("script/CommonBuyItemDialog.lua", "ShowCommonBuyItemDialog", 0, 3, 4, 0); }

// ---- the tap

void CSectionCellView::play() {
  // A tap does nothing while the lock is held, which lasts from StartRequest until a failed answer
  // or the end of the content. Without the page there is nowhere to keep the tapped position that
  // the request sends.
  if (lock().IsLock() || !m_page) return;
  PlayEffectBySoundId(SOUND_BUTTON);
  // Stored before the checks below, because StartRequest sends this position and played reads this
  // row back from the page.
  m_page->SetCurPos(m_index);
  m_page->SetCurRoundInfo(m_row);
  if (m_index <= 2) m_page->onStepNext();
  if (!HasEnoghBodyVal()) return offerGoods();
  if (!isOpen()) return MainMenuPort::get().ShowErrorTip(kTextNotYet);

  const SectionDataInfo progress = story().selectedSectionProgress();
  // Kept in a field because the answer comes later: StartRequest sends it and played takes the
  // price from it. A fight with bossFights at 0 is paid, one with 1 left is not.
  m_isPaid = isFight() && progress.bossFights < 1;
  // A paid fight asks first and a fight with tries left starts at once. A content without a fight
  // starts just at the position reached, so a tap on another one ends here silently.
  if (m_isPaid) offerPaidFight();
  else if (isFight() || m_index == progress.position) StartRequest();
}

void CSectionCellView::offerPaidFight() {
  const int cost = int(m_row.m_npc_kill_needmoney);
  if (player().dravik_GetPlayerInfoData()->m_gold < cost) return tellNoGold();
  // Consent leads straight to StartRequest, not back through play, so m_isPaid keeps the value set
  // for this tap.
  CCommonDialogView::show(engine::format(menuText(kTextPaidFight), cost), {this, &CSectionCellView::StartRequest});
}

void CSectionCellView::StartTurn() { HasEnoghBodyVal() ? StartRequest() : offerEnergy(); }

void CSectionCellView::StartRequest() {
  // Checked again, since the player may confirm the price long after the tap, when the page is
  // gone or another request holds the lock.
  if (lock().IsLock() || !m_page) return;
  lock().Lock();
  RequestForm(this).common().command(3)
    .add("ChapID", story().dravik_GetSelectedChapter()).add("StageID", story().dravik_GetSelectedSection())
    .add("Pos", m_page->GetCurPos()).add("WastCashBoss", int(m_isPaid)).busy().sendToArea("/kv_w_pve");
}

// ---- the answer

void CSectionCellView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request, {kNoEnergy});
  // Success needs the "pve" element as well. This path leaves the lock held for the content to
  // finish, while the paths below release it first so that the player can tap again.
  if (reply.succeeded() && reply.root().child("pve")) return played(reply.root());
  lock().UnLock();
  if (reply.codeNumber() == kNoEnergy) offerEnergy();
  else if (reply.succeeded()) MainMenuPort::get().ShowErrorTip(kTryLater);
  else offerGoods();
}

void CSectionCellView::played(const XmlElement& reply) {
  const Struct_Roundinfo row = m_page ? m_page->GetCurRoundInfo() : m_row;
  const XmlElement progress = reply.child("pve");
  const StoryAdvance advance = story().readPlayed(progress);
  const CProfileData& profile = *player().dravik_GetPlayerInfoData();
  player().dravik_SetEnergyPassTime(progress.attribute("LastActionUpdatePastTime").number());
  player().dravik_SetBodyValue(progress.attribute("curaction").number(profile.m_bodyvalue));
  const int price = m_isPaid ? int(row.m_npc_kill_needmoney) : 0;
  // The server's cost goes before the price of the row, and a negative one counts as 0. With a
  // price of 50, an answered cost of 0 takes nothing, and an answer without a cost takes 50.
  player().payGold(std::max(progress.attribute("cost").number(price), 0));  // a new day may have brought free fights

  // Without a boss round the award dialog gets the advance and the page is not moved here. A fight
  // has the page moved on directly below.
  if (row.m_round_boss == 0) {
    CDialogRunLevelTurnView::open(reply.child("award"), row, advance);
  } else {
    fight(reply, row);
    if (m_page) m_page->MoveOn(advance, false);  // under the fight
  }
  MainMenuPort::get().refreshHeader();
}

void CSectionCellView::fight(const XmlElement& reply, const Struct_Roundinfo& row) {
  startFight(FT_GameRound, reply, [&](CFightResultData& fight) {
    fight.dravik_SetRoundInfoData(row);
    fight.dravik_AddExtData("dropid", int(row.m_dropid));
  });
  // Read after startFight, which the result belongs to. A lost fight still goes through
  // finishContent, with 0 experience and 0 silver.
  const bool won = CFightResultData::get().dravik_IsWin();
  lock().finishContent(won ? int(row.m_addexp) : 0, won ? int(row.m_addsilver) : 0);
}
