/*
 * Fills the cards of the opponents' list and the rows of the rank list. Both share the drawing of
 * a place and its team; the opponent card adds either a fight button or, for the player's own
 * place, the day's reward. That reward is read from the page's info whenever it is drawn, so the
 * page can call showReward each second without handing over data again. Touches end in
 * ArenaRequests or go back to the page.
 */
#include "scene/sublayer/arena/OpponentCardView.h"
#include "FeatureEntry.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "scene/sublayer/arena/ArenaListView.h"
#include "scene/sublayer/arena/ArenaRequests.h"
#include "ui/MainMenuPort.h"

// ---- a place with its team

void ArenaPlaceView::showPlace(const CArenaRankData& place) {
  setLabelText("label_level", place.level);
  setLabelText("label_name", place.nick);
  setLabelText("label_rank", place.rank);
  setLabelText("label_coin_gain", place.rewardCoin);
  setLabelText("label_popularity_gain", place.rewardRenown);
  showNode("sprite_me", place.host);
  showNode("sprite_other", !place.host);
}

void ArenaPlaceView::showNinja(int place, int id) {
  const std::string icon = engine::format("node_icon%d", place), frame = engine::format("sprite_ninjaicon%d", place);
  // Layouts differ in how many places they have; one that lacks either node is skipped.
  if (!getNode(icon) || !getNode(frame)) return;
  const auto* ninja = findRow<Struct_Ninjainfo>(id);
  const bool isKnown = ninja && !ninja->m_ninjaname.empty();
  showNode(icon, isKnown);
  showNode(frame, isKnown);
  if (!isKnown) return;
  putIcon(icon, CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_SMALL, ninja->m_ninjaicon), 0.85f);
  setFrame(frame, CGameObjElement::dravik_GetArenaNinjaFrame(int(ninja->m_quality)));
}

// Places behind the last mate are cleared, so that no ninja of an earlier team stays. Two mates
// from place 2 fill 2 and 3; from 4 on the id 0 is passed until the layout has no further icon
// node.
void ArenaPlaceView::showTeam(const std::vector<CTeamMate>& mates, int place) {
  for (const CTeamMate& mate : mates) showNinja(place++, mate.ninja);
  for (; getNode(engine::format("node_icon%d", place)); ++place) showNinja(place, 0);
}

// ---- near the player

COpponentCardView::COpponentCardView() {
  setTouchAreas({{"btn_fight", {this, &COpponentCardView::fight}}, {"btn_getreward", {this, &COpponentCardView::getReward}}});
}

void COpponentCardView::SetCellOwner(CArenaListView* page) { m_page = page; }

bool COpponentCardView::init() {
  addLayout("sub_ui/ArenaCellViewNew");
  InitUI();
  return true;
}

void COpponentCardView::InitUI() {
  showPlace(m_opponent);
  // The opponent's own ninja takes place 1, so the mates start at 2.
  showNinja(1, m_opponent.ninja);
  showTeam(m_opponent.teamMates, 2);
  showNode("btn_fight", !m_opponent.host);
  showReward();
}

// At most one of three states shows, and only on the own place: with 60 seconds of wait left the
// rest time, at 0 the button with the time to claim, and after claiming the mark for a taken
// reward. On other places all are hidden.
void COpponentCardView::showReward() {
  const CArenaInfo info = m_page ? m_page->info() : CArenaInfo();
  const bool own = m_opponent.host, waits = own && info.rewardWait.left();
  const bool isOpen = own && !waits && !info.rewardClaimed, isTaken = own && !waits && info.rewardClaimed;
  showNode("node_resttime", waits);
  showNode("btn_getreward", isOpen);
  showNode("node_overtime", isOpen);
  showNode("node_already_get", isTaken);
  const auto time = [](int seconds) { return CPlayerDataMgr::get().dravik_GetTimeText(seconds); };
  if (waits) setLabelText("label_resttime", time(info.rewardWait.left()));
  if (isOpen) setLabelText("label_overtime", time(info.claimTime.left()));
}

void COpponentCardView::fight() {
  // Without a page the state counts as cooling down, so neither branch below runs and m_page is
  // not used.
  const ARENA_STATE state = m_page ? m_page->GetArenaState() : kArenaCoolingDown;
  if (state == kArenaReady) ArenaRequests::fight(m_page->info(), m_opponent);
  else if (state == kArenaNoFightsLeft) m_page->recountFights();
}

void COpponentCardView::getReward() { ArenaRequests::takeReward(m_opponent); }

// ---- among all

ArenaRankRowView::ArenaRankRowView() { setTouchAreas({{"btn_team", {this, &ArenaRankRowView::team}}}); }

bool ArenaRankRowView::init() {
  addLayout("sub_ui/ArenaRankCellView");
  InitUI();
  return true;
}

void ArenaRankRowView::InitUI() {
  showPlace(m_place);
  showTeam(m_place.teamMates, 1);
}

void ArenaRankRowView::team() { tellNotOpenYet(); }
