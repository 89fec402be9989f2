/*
 * Shows the ranking of the players and the rewards for floors climbed, as two tabs over the same
 * table area. One request at the start brings the ranks, the player's own steps and the rewards
 * already claimed, and until it succeeds neither tab is shown. A reward cell calls claim, whose
 * reply adds the reward to the claimed ones and redraws the list.
 */
#include "scene/dlg/tower/TowerRankDlg.h"
#include "gameobj/TableRow.h"
#include "gameobj/TakenAward.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include "ui/Tabs.h"

enum { kRanks = 7001, kClaim = 3101 };
// The values are positions in kTabs, so both must keep the same order.
enum { kRankTab, kRewardTab };
static constexpr Tabs kTabs{"ctrl_rank", "ctrl_reward"};

CTowerRankDlg* CTowerRankDlg::create() { return engine::created<CTowerRankDlg>(); }

bool CTowerRankDlg::init() {
  openDialog("dlg_ui/TowerRankReward");
  CNetUser::get().LoadTowerRankList(this, this)->busy();
  return true;
}

void CTowerRankDlg::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  // A claim is known by its command, and any other reply is read as the ranking. The request type
  // brings back the reward number that claim stored in it.
  if (request->GetCMD() == kClaim) readClaimed(reply.root(), request->GetRequestType());
  else readRanks(reply.root());
}

// ---- the ranking

void CTowerRankDlg::readRanks(const XmlElement& reply) {
  if (const XmlElement player = reply.child("player")) {
    m_steps = player.child("step_num").number();
    setLabelText("label_progress", m_steps);
    setLabelText("label_rank", player.child("rank").number());
    const auto claimed = player.child("award").number<std::int64_t>();  // a bit for each
    // Bit n stands for reward n, and bit 0 is not read: an award of 6, binary 110, marks rewards 1
    // and 2.
    for (int reward = 1; reward < 32; ++reward)
      if (claimed >> reward & 1) m_claimed.insert(reward);
  }
  m_ranks.clear();
  for (const XmlElement& item : reply.child("rank_list").children("item")) m_ranks.emplace_back(item);
  // Must come before showRanks, which returns at once while this is false.
  m_isRead = true;
  showRanks();
}

void CTowerRankDlg::showRanks() {
  if (!m_isRead) return;
  kTabs.choose(*this, kRankTab);
  m_rankList.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent1").contentSize()},
                  [this] { return m_ranks.size(); },
                  [this](CTowerRankCell& cell, int index) { cell.setRankInfo(m_ranks[size_t(index)]); });
}

// ---- rewards

void CTowerRankDlg::showRewards() {
  if (!m_isRead) return;
  kTabs.choose(*this, kRewardTab);
  m_rewardList.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent2").contentSize()},
                    rowCount<Struct_Tower_Reward>,
                    [this](CTowerRewardCell& cell, int index) {
                      cell.setDlg(this);
                      // The list counts from 0 but the table of rewards from 1, so the first cell
                      // stands for reward 1.
                      cell.setRewardIndex(index + 1, m_claimed.count(index + 1), m_steps);
                    });
}

void CTowerRankDlg::claim(int reward) {
  PlayEffectBySoundId(SOUND_BUTTON);
  RequestForm(this).type(reward).command(kClaim).common().add("AwardID", reward).busy().sendToArea("/kv_w_dup");
}

void CTowerRankDlg::readClaimed(const XmlElement& reply, int reward) {
  MainMenuPort::get().ShowCommonBox(takeAward(reply.child("award")));
  // The reward joins the set before the refresh, because a cell's claimed state is looked up
  // there.
  m_claimed.insert(reward);
  m_rewardList.refresh();
  MainMenuPort::get().refreshHeader();
}

engine::ControlCallback CTowerRankDlg::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CTowerRankDlg;
  return pick(this, target, name, {{"BtnClose", &V::onBtnClose}, {"BtnRank", &V::onBtnRank}, {"BtnReward", &V::onBtnReward}});
}
