/*
 * Shows one content of the selected stage, either a step with its count of repetitions or a fight
 * with its award. InitUI loads the row first, since isFight and the parts drawn after it depend on
 * m_row. Progress is read from the story at each call, so InitUI has to run again to show a
 * change. The time left can be redrawn on its own.
 */
#include "scene/sublayer/story/SectionCellView.h"
#include "engine/base/Text.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FillDropData.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/LockForSection.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/sublayer/story/SubChapterView.h"
#include "ui/RewardItem.h"

using engine::format;

CSectionCellView::CSectionCellView() {
  setTouchAreas({{"sprite_move", {this, &CSectionCellView::play}}, {"sprite_boss_award", {this, &CSectionCellView::showAward}}});
}

// CLockForSection is shared through get(), so it must not stay locked once the cell is gone.
CSectionCellView::~CSectionCellView() { CLockForSection::get().UnLock(); }

bool CSectionCellView::init() {
  addLayout("sub_ui/SubChapter", 1);
  InitUI();
  return true;
}

// Fights of a stage that has been passed stay open.
bool CSectionCellView::isOpen() const {
  // At position 3, contents 1 to 3 are open and 4 is closed, unless 4 is a fight in a stage
  // already passed.
  return m_index <= story().selectedSectionProgress().position || (isFight() && story().isSelectedStagePassed());
}

bool CSectionCellView::HasEnoghBodyVal() const {
  return profile().m_bodyvalue >= int(m_row.m_needpower);
}

// ---- what it shows

static constexpr const char* kBackgrounds[] = {"section_normal_container", "section_enemy_container", "section_elite_enemy_container", "section_boss_container"};

void CSectionCellView::InitUI() {
  const int stage = story().dravik_GetSelectedSection();
  // Contents count from 1 and their rows follow each other: with a start of 41, content 3 is row
  // 41 + 3 - 1 = 43.
  m_row = story().dravik_GetRoundInfoByRow(story().dravik_GetSectionStart(story().dravik_GetSelectedChapter(), stage) + m_index - 1);
  // All backgrounds are hidden first, as the cell may have shown another kind before.
  for (const char* background : kBackgrounds) showNode(background, false);
  // A stage id of 0 means there is no such row, and the cell stays without a background.
  if (m_row.m_stage_id == 0) return;

  // The kind is the index of the background. Kinds above 3 share the last one, which also keeps
  // the index inside the array.
  showNode(kBackgrounds[std::min(m_row.m_round_boss, 3u)], true);
  setLabelText("label_title", m_row.m_roundname);
  setLabelText("label_section_no", format("%d-%d", stage, m_index));
  setLabelText("label_desc", m_row.m_rounddesc);
  setLabelText("label_need_energy", int(m_row.m_needpower));
  setLabelText("label_exp", int(m_row.m_addexp));
  setLabelText("label_silver", int(m_row.m_addsilver));
  for (const char* node : {"node_award_container", "label_fight_text"}) showNode(node, isFight());
  showNode("label_progress_text", !isFight());
  showNode("sprite_attack_type", isFight() && m_row.m_round_attack_kind == 0);
  showNode("sprite_defense_type", isFight() && m_row.m_round_attack_kind != 0);
  isFight() ? showFight() : showStep();
  showWayIn();
  showTimeLeft();
}

void CSectionCellView::showFight() {
  showRewardItem(*this, "sprite_boss_award", showcaseOf(m_row));
  showStarsInMiddle(*this, "sprite_star0%d", int(m_row.m_drop_value_star));
  setLabelText("label_progress", story().selectedSectionProgress().bossFights);
}

void CSectionCellView::showStep() {
  const SectionDataInfo progress = story().selectedSectionProgress();
  const int limit = int(m_row.m_limit_times);
  // Contents before the position count as complete, those after it as not begun. With a limit of
  // 5, position 3 and 2 times done there, content 2 shows 5/5, content 3 shows 2/5 and content 4
  // shows 0/5.
  const int done = progress.position < m_index ? 0 : progress.position > m_index ? limit : progress.positionTime;
  setLabelText("label_progress", format("%d/%d", done, limit));
}

void CSectionCellView::showWayIn() {
  const SectionDataInfo progress = story().selectedSectionProgress();
  // An open fight costs gold once no free ones are left. This comes before having passed it: the
  // frame is then the one for gold, and the sign for playing again stays hidden.
  const bool costsGold = isFight() && isOpen() && progress.bossFights < 1;
  const bool isPassed = m_index < progress.position;
  const char* frame = costsGold ? "level_zhandou_18" : isPassed ? "level_zhandou_24" : "level_zhandou_23";
  setFrame("sprite_move", engine::Frames::get(frame));
  showGrey("sprite_move", !isOpen());
  showNode("sprite_again", isPassed && isFight() && !costsGold);
  showNode("label_fight_cost", costsGold);
  showNode("sprite_fight_gold_icon", costsGold);
  setLabelText("label_fight_cost", int(m_row.m_npc_kill_needmoney));
}

void CSectionCellView::showTimeLeft() {
  // Without a page there is no time to show, and the labels are hidden.
  const int seconds = m_page ? m_page->dravik_getLeftTime() : 0;
  // The bonus applies to open fights, but among the steps only to the one at the position; those
  // already passed bring none.
  const bool brings = isOpen() && (isFight() || m_index == story().selectedSectionProgress().position);
  for (const char* label : {"label_exp_2", "label_left_time_tip", "label_left_time"}) showNode(label, brings && seconds > 0);
  // 95 seconds are shown as 01:35.
  if (brings) setLabelText("label_left_time", format("%02d:%02d", seconds / 60, seconds % 60));
}

void CSectionCellView::showAward() { CGameObjElement::dravik_ShowCommonItemDetail(showcaseOf(m_row)); }
