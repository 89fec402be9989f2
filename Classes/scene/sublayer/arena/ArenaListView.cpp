/*
 * Runs the arena page with its three tabs: opponents, ranks and exchange. Choosing a tab only
 * notes it and sends its request; the answer fills the data, and then Refresh redraws timer,
 * cool-down panel, labels and list for the tab that is chosen by then. The own place's reward
 * counts down once a second and has the list loaded again at its end. Callers that want the list
 * to stay where it is set m_keepsOffset before the answer arrives, as the next drawing uses it up.
 */
#include "scene/sublayer/arena/ArenaListView.h"
#include "FeatureEntry.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TakenAward.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/arena/ArenaCdDialogView.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include "ui/Tabs.h"

static const MenuCreator<CArenaListView> creator(E_ARENAVIEW);

// ArenaRequests::fight sends 8200 too, but its answer goes to a delegate of its own and so does
// not reach the switch below.
enum { kList = 8100, kRanks = 8200, kExchange = 1, kPack = 8300 };  // commands
enum { kNoFightsLeft = 118, kPackTaken = 119 };  // menu texts
enum { kRecount = 1 };                   // request type
static constexpr Tabs kTabs{"ctrl_arena", "ctrl_rank", "ctrl_exchange"};

bool CArenaListView::init() {
  addLayout("sub_ui/ArenaViewNew");
  // The answer comes later; until then InitContent shows the starting values of m_info, and no
  // list has been built.
  LoadList();
  InitNormalHeader();
  InitContent();
  kTabs.choose(*this, m_tab);
  CUserGuideManager::get().SetDelegate(this);
  return true;
}

engine::ControlCallback CArenaListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnArena", &CArenaListView::onBtnClick}, {"BtnRank", &CArenaListView::onBtnClick}, {"BtnExchange", &CArenaListView::onBtnClick},
    {"BtnLuckyRank", &CArenaListView::onClickRankList}, {"BtnPurchase", &CArenaListView::BtnPurchase}});
}

void CArenaListView::onBtnClick(engine::Object* sender, unsigned) {
  const auto tab = E_ARENA_TAB_TYPE(kTabs.pressed(*this, sender, m_tab));
  kTabs.choose(*this, tab);
  chooseTab(tab);
}

// Nothing is drawn here, so the old list stays until an answer calls Refresh. The opponents' tab
// leaves the guide to that answer, while the other two also move it on at once.
void CArenaListView::chooseTab(E_ARENA_TAB_TYPE tab) {
  m_tab = tab;
  if (tab == kArenaOpponents) return void(LoadList());
  onStepNext();
  tab == kArenaRanks ? LoadRankList() : LoadExchangeList();
}

void CArenaListView::onClickRankList(engine::Object*, unsigned) { tellNotOpenYet(); }
void CArenaListView::BtnPurchase(engine::Object*, unsigned) { LuaHelper::execLuaScript("business_proxy/purchase_business.lua"); }

void CArenaListView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(SOUND_TIANTI); }

// ---- requests

CKVRequest* CArenaListView::LoadList() { return RequestForm(this).command(kList).common().sendToArea("/kv_r_sport"); }

void CArenaListView::onNewVipLevel() {
  m_keepsOffset = true;
  LoadList()->background();
}

// The request type marks this load, so that its answer can tell the player when there are still no
// fights left. A plain load stays silent about it.
void CArenaListView::recountFights() {
  m_keepsOffset = true;
  LoadList()->SetRequestType(kRecount)->busy();
}

void CArenaListView::LoadRankList() { RequestForm(this).command(kRanks).common().busy().sendToArea("/kv_r_sportrank"); }
void CArenaListView::LoadExchangeList() { RequestForm(this).command(kExchange).common().busy().sendToArea("/kv_x_sport_ext"); }

// Each answer goes to its own data, even if the player has changed the tab since; Refresh then
// draws the chosen tab. A pack answer skips Refresh, because readPack sends for the list and that
// answer redraws the page.
void CArenaListView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (reply.isDamaged()) return;         // what is shown stands
  switch (request->GetCMD()) {
    case kList: readList(reply); break;
    case kRanks: m_ranks = readArenaRanks(reply.root().child("sportrank")); break;
    case kExchange: readExchange(reply); break;
    case kPack: readPack(reply); break;
  }
  if (request->GetCMD() != kPack) Refresh(), onStepNext();
  openAtFirstAnswer();
  // m_state has just been renewed by readList. If a new day brought fights, it is no longer
  // kArenaNoFightsLeft and no tip appears.
  if (request->GetRequestType() == kRecount && reply.succeeded() && m_state == kArenaNoFightsLeft)
    MainMenuPort::get().ShowErrorTip(kNoFightsLeft);
}

void CArenaListView::readList(const XmlReply& reply) {
  m_opponents = readOpponents(reply.root().child("oppe"));
  // Without success the guide is called off, and rank, fights and state stay as they were.
  if (!reply.succeeded()) return CUserGuideManager::get().CancelUserGuide();
  const XmlElement my = reply.root().child("sport").child("my");
  if (!my) return;
  m_info = readArenaInfo(my);
  m_state = m_info.state();
  // A panel that already stands must get its new time here, for showCoolDown leaves it alone.
  if (m_coolDown) m_coolDown->SetRestTime(m_info.coolDown);
}

void CArenaListView::readExchange(const XmlReply& reply) {
  m_exchange = readArenaExchange(reply.root().child("renown"));
  // The exchange answer brings the renown outside of the arena info, so this one field is set by
  // itself and the rest of m_info stays.
  if (reply.succeeded()) m_info.renown = reply.root().child("renown_value").number();
}

void CArenaListView::readPack(const XmlReply& reply) {
  if (!reply.succeeded()) return;
  const FightReward award = takeAward(reply.root().child("award"));
  MainMenuPort::get().ShowErrorTip(kPackTaken);
  LoadList();
  MainMenuPort::get().ShowCommonBox(award);
  InitNormalHeader();
}

// ---- what is shown

void CArenaListView::SetArenaState(ARENA_STATE state) {
  m_state = state;
  Refresh();
}

// The timer is taken off first and set again only for the opponents' tab, the one with a reward
// that counts down. The panel depends on m_state, so the state must be set before this call.
void CArenaListView::Refresh() {
  unschedule(&CArenaListView::TimerUpdate);
  if (m_tab == kArenaOpponents) schedule(&CArenaListView::TimerUpdate, 1);
  showCoolDown();
  InitContent();
  showList();
}

// Compares what should be there with what is there: if both agree, nothing happens. Otherwise the
// panel is either removed and forgotten or built with the rest time from m_info.
void CArenaListView::showCoolDown() {
  const bool isCooling = m_tab == kArenaOpponents && m_state == kArenaCoolingDown;
  if (isCooling == bool(m_coolDown)) return;
  if (!isCooling) {
    m_coolDown->removeFromParent();
    m_coolDown = {};
    return;
  }
  const auto panel = engine::make<CArenaCdDialogView>();
  panel->SetDialogOwner(this);
  panel->SetRestTime(m_info.coolDown);
  panel->init();
  panel->setIgnoreAnchor(false);
  panel->setAnchor({0.5f, 0.5f});
  panel->setPosition({384, parentSize().height / 2});
  addChild(panel.get(), 3);
  // Only a weak reference is kept; the page holds the panel as its child.
  m_coolDown = panel.get();
}

void CArenaListView::InitContent() {
  showNode("layer_rank", m_tab != kArenaExchange);
  showNode("layer_exchange", m_tab == kArenaExchange);
  showNode("node_arena", m_tab == kArenaOpponents);
  showNode("ctrl_luckyrank", m_tab == kArenaRanks);
  setLabelText("label_rank", m_info.rank);
  setLabelText("label_popularity", m_info.renown);
  setLabelText("label_curr_popularity", m_info.renown);
  setLabelText("label_remain_times", engine::format("%d/%d", m_info.fightsLeft, m_info.fightsOfDay));
  showVipGain();
}

// Shows how many fights the next VIP level adds. At level 5 with a known gain the badge is that of
// level 6. From level 18 on there is no gain: the badge stays at the player's level, and
// label_max_vip takes the place of the three gain labels.
void CArenaListView::showVipGain() {
  constexpr int highest = 18;
  const int level = player().dravik_GetVipLevel();
  const std::optional<int> gain = level >= highest ? std::nullopt : arenaFightsOfNextVipLevel();
  setFrame("sprite_next_viplevel", CGameObjElement::vipBadge(gain ? level + 1 : level));
  setLabelText("label_next_level_add", gain.value_or(0));
  for (const char* label : {"label_add_desc", "label_next_level_add", "label_per_day_desc"}) showNode(label, bool(gain));
  showNode("label_max_vip", !gain);
}

void CArenaListView::showList() {
  // Reading the flag clears it, so it holds for one drawing, even if that one builds a new list.
  const bool keepsOffset = std::exchange(m_keepsOffset, false);
  // The exchange notes the new tab and gives back the old one. At first -1 matches no tab, so a
  // list is built; going from tab 0 to 1 gives 0 and builds too; a second answer for tab 1 gives 1
  // and only renews the list.
  if (std::exchange(m_shownTab, m_tab) == m_tab) {
    const auto renew = [=](auto& list) { keepsOffset ? list.refresh() : list.reload(); };
    return m_tab == kArenaOpponents ? renew(m_opponentList) : m_tab == kArenaRanks ? renew(m_rankList) : renew(m_exchangeList);
  }
  // The layout gives both the place of the list and the size of a cell.
  const ListPlace place{members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()};
  if (m_tab == kArenaOpponents)
    m_opponentList.show(this, place, [this] { return m_opponents.size(); }, [this](COpponentCardView& card, int index) {
      card.SetCellOwner(this);
      card.dravik_SetData(m_opponents[size_t(index)]);
    });
  else if (m_tab == kArenaRanks)
    m_rankList.show(this, place, [this] { return m_ranks.size(); },
                    [this](ArenaRankRowView& row, int index) { row.dravik_SetData(m_ranks[size_t(index)]); });
  else
    m_exchangeList.show(this, place, [] { return rowCount<Struct_Exchange_Award>(); }, [this](ArenaExchangeCardView& card, int index) {
      // Cells count from 0 and table rows from 1, so cell 0 shows row 1. The list is as long as
      // the table, and a row that the answer did not mention gets the counts of an untouched one.
      const auto known = m_exchange.find(index + 1);
      card.dravik_SetData(tableRow<Struct_Exchange_Award>(index + 1),
                          known == m_exchange.end() ? untouchedExchange(index + 1) : known->second);
    });
}

// The player's own place counts down; at the end there is something new to it.
void CArenaListView::TimerUpdate(float) {
  // Only the own place shows the countdown, so other cards are left alone. The list may have no
  // card for that place, hence the null check. When tickReward reports the end, the list is loaded
  // again without moving it.
  const bool isOver = m_info.tickReward();
  for (size_t i = 0; i < m_opponents.size(); ++i)
    if (COpponentCardView* card = m_opponents[i].host ? m_opponentList.at(int(i)) : nullptr) card->showReward();
  if (!isOver) return;
  m_keepsOffset = true;
  LoadList();
}

// ---- the guide

void CArenaListView::onStepNext() {
  using Step = GuidedStep;
  constexpr int level = 25;
  showGuidedStep({{level, 4, Step::Tip}, {level, 5, Step::Page}, {level, 6, Step::Tip}, {level, 7, Step::Page}, {level, 8, Step::Tip},
                  {level, 9, Step::Tip}, {level, 10, Step::Bar}}, members);
}
