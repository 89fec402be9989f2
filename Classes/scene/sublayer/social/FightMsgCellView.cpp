/*
 * Shows one fight notice as a row and carries out what its three buttons ask. InitUI fills the row
 * from m_message, choosing title and sentence by subtype and the look of the outcome by result.
 * Ignoring and revenge send requests with the cell as delegate, so their answers meet in
 * onHttpRequestCompleted, which tells them apart by request type and command.
 */
#include "scene/sublayer/social/FightMsgCellView.h"
#include "engine/base/Text.h"
#include "engine/scene/NineSlice.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "network/server/NetUser.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/dlg/social/FriendInviteDialogView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "scene/sublayer/social/NoticeOperation.h"
#include "scene/sublayer/social/NoticeView.h"
#include "strings/UiText.h"
#include "ui/CardFace.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include <cstdlib>

static constexpr int kRevenge = 2701;    // command
// The values are positions in the titles of titleOf, so a new subtype needs its title at the same
// place there, and a case in tell.
enum Subtype { kDuel, kPlunder, kArena, kTreasuryLost, kTreasuryRobbed, kTreasuryHeld, kElection };

CFightMsgCellView::CFightMsgCellView() {
  setTouchAreas({{"btn_ignore", {this, &CFightMsgCellView::ingoreFightMsg}, "com_btn_blue_02"},
                 {"btn_revenge", {this, &CFightMsgCellView::revengeFightMsg}, "com_btn_red_02"},
                 {"btn_addfriend", {this, &CFightMsgCellView::addFriend}, "com_add2"}});
}

// ---- what it shows

static int titleOf(int subtype) {
  static constexpr int titles[] = {26, 27, 167, 168, 168, 168, 169};
  return subtype >= 0 && subtype < int(std::size(titles)) ? titles[subtype] : 0;
}

static std::string officeOf(const CFightNoticeInfo& message) {
  constexpr int leader = 1, elder = 162, deacon = 163;
  // For an election iChipid holds an office: 1 is named after the country, 2 and 3 are elders, and
  // the rest are deacons. Other subtypes use the same field differently, a plunder as the key of a
  // Struct_Markinfo row.
  if (message.iChipid == leader) return CProfileData::dravik_GetBossName(message.fromcountry);
  return menuText(message.iChipid == 2 || message.iChipid == 3 ? elder : deacon);
}

static std::string tell(const CFightNoticeInfo& message) {
  const std::string& name = message.fromnick;
  const bool won = message.result != 0;
  const auto country = [&] { return CProfileData::dravik_GetRealCountryName(message.fromcountry); };
  switch (message.subtype) {
    case kDuel: return engine::format(menuText(won ? 29 : 28), name, message.iCoin);
    // Whether anything was taken is asked first: with iTakeRes at 0 text 30 is used whatever the
    // result, and only otherwise does result choose between 32 and 31.
    case kPlunder: return engine::format(menuText(!message.iTakeRes ? 30 : won ? 32 : 31), name, tableRow<Struct_Markinfo>(message.iChipid).m_markname);
    case kArena: return engine::format(menuText(152), name, message.iChipid);
    case kTreasuryLost: return engine::format(menuText(189), name);
    case kTreasuryRobbed: return engine::format(menuText(154), country(), name);
    case kTreasuryHeld: return engine::format(menuText(153), country(), name);
    case kElection: return engine::format(menuText(won ? 156 : 155), name, officeOf(message));
    default: return "";
  }
}

void CFightMsgCellView::InitUI() {
  setLabelText("label_player_name", m_message->fromnick);
  setLabelText("label_level", m_message->fromlevel);
  CardFace::ofNinja(m_message->fromninja, m_message->firstninjastar, m_message->newlife).show(*this);
  setLabelByID("label_fight_type", titleOf(m_message->subtype));
  setLabelText("label_pk_msg", tell(*m_message));
  setLabelText("label_timestamp", CNoticeDataMgr::get().GetTimeStampText(m_message->iTime));
  showCoin();
  showOutcome();
}

void CFightMsgCellView::showCoin() {
  const bool isShown = m_message->subtype == kDuel || m_message->subtype == kPlunder;
  showNode("sprite_silver_icon", isShown);
  showNode("label_coin", isShown);
  // The sign comes from the result alone, and the amount loses its own: an iCoin of -50 in a won
  // fight reads "+50".
  setLabelText("label_coin", (m_message->result ? "+" : "-") + std::to_string(std::llabs(m_message->iCoin)));
}

void CFightMsgCellView::showOutcome() {
  const bool won = m_message->result != 0;
  setLabelByID("label_win", won ? 33 : 34);
  members.at("label_win").setColor(won ? engine::Color{76, 138, 58} : engine::Color{192, 57, 43});
  engine::Node& holder = members.at("node_frame_container");
  // The old frame is removed first, since filling the row again would otherwise lay a new one over
  // it.
  holder.removeAllChildren();
  engine::NineSlice* ground = engine::NineSlice::fromFrame(won ? "com_bk_frame_24" : "com_bk_frame_26");
  if (!ground) return;
  ground->setPreferredSize(holder.contentSize());
  ground->setAnchor({});
  holder.addChild(ground);
}

// ---- what the player does

void CFightMsgCellView::ingoreFightMsg() {
  if (m_page && m_page->isMoving()) return;  // the second click of a double one
  PlayEffectBySoundId(SOUND_BUTTON);
  // The row stays for now; it is removed only when the server has confirmed the deletion.
  sendNoticeOperation(this, kFightNotice, kDeleteNotice, m_message->ID);
}

void CFightMsgCellView::revengeFightMsg() {
  PlayEffectBySoundId(SOUND_BUTTON);
  if (!CPlayerDataMgr::get().dravik_CanFight()) return offerSpirit();
  CNetUser::get().Duel(m_message->fromuid, this, this)->busy();
  // This second request marks the notice as read beside the duel. Its answer also comes to this
  // cell, where it is dropped.
  sendNoticeOperation(this, kFightNotice, kReadNotice, m_message->ID);
}

void CFightMsgCellView::addFriend() { CFriendInviteDialogView::invite(m_message->fromuid); }

void CFightMsgCellView::onHttpRequestCompleted(CKVRequest* request) {
  // Marking as read needs no further step, so this answer is left out before the others are looked
  // at.
  if (request->GetRequestType() == kReadNotice) return;
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  if (request->GetCMD() == kRevenge) {
    startFight(kFightUnknown, reply.root());
    if (m_page) m_page->InitNormalHeader();
  } else {
    // What is not a revenge is taken for a deletion here. The notice's number is read from the
    // request, so it does not depend on which message the cell holds by now.
    CNoticeDataMgr::get().removeFightNoticeInfo(std::atoi(request->GetExtraData().c_str()));
    if (m_page) m_page->refreshData();
  }
}
