/*
 * Draws the button of one stage as selected, open or closed, with a mark for its hardest kind of
 * fight where it has one to show. A tap on another open stage changes the selection in the story,
 * then has the page redraw its buttons and its contents. Both lists read the selection from there,
 * so it must be stored first.
 */
#include "scene/sublayer/story/SectionBtnCellView.h"
#include "gameobj/ChapterMgr.h"
#include "scene/sublayer/story/SectionBtnListView.h"
#include "scene/sublayer/story/SectionListView.h"
#include "scene/sublayer/story/SubChapterView.h"
#include "ui/AnimLayer.h"
#include "ui/SoundMgr.h"

CSectionBtnCellView::CSectionBtnCellView() {
  // InitUI shows exactly one of the three pictures, so all of them lead to the same handler.
  const engine::Callback<> touched(this, &CSectionBtnCellView::select);
  setTouchAreas({{"sprite_passed_section", touched}, {"sprite_current_section", touched}, {"sprite_unavailable_section", touched}});
}

bool CSectionBtnCellView::init() {
  addLayout("sub_ui/SubChapterBtnCell", 1);
  InitUI();
  return true;
}

// A stage is marked by its first fight that is more than an ordinary one.
static int markOf(int chapter, int stage) {
  // The contents of a stage have consecutive row ids: start 41 and count 3 cover 41 to 43. An
  // empty stage gives 0.
  const int first = story().dravik_GetSectionStart(chapter, stage), count = story().dravik_GetSectionContentCount(chapter, stage);
  for (int id = first; id < first + count; ++id)
    if (const unsigned kind = story().dravik_GetRoundInfoByRow(id).m_round_boss) return int(kind);
  return 0;
}

void CSectionBtnCellView::InitUI() {
  const int chapter = story().dravik_GetSelectedChapter();
  // Being selected comes before being open, so a selected stage never shows the picture of a
  // passed one.
  const bool isSelected = m_stage == story().dravik_GetSelectedSection(), isOpen = story().isSelectedStageOpen(m_stage);
  showNode("sprite_current_section", isSelected);
  showNode("sprite_passed_section", !isSelected && isOpen);
  showNode("sprite_unavailable_section", !isSelected && !isOpen);
  // Only 2 and 3 have a picture; with 0 or 1 both stay hidden.
  const int mark = markOf(chapter, m_stage);
  showNode("sprite_elite", mark == 2);
  showNode("sprite_boss", mark == 3);
  setLabelText("label_title", story().dravik_GetRoundInfoByRow(story().dravik_GetSectionStart(chapter, m_stage)).m_stage_name);

  // The old effect goes first, or each redraw would put another on top, and a stage no longer
  // selected would go on gleaming.
  if (m_gleam) m_gleam->removeFromParent();
  if (isSelected) m_gleam = CAnimLayer::show(getNode("node_animlayer"), "animations/RunLevelBtnEffect", "action");
}

void CSectionBtnCellView::select() {
  PlayEffectBySoundId(SOUND_BUTTON);
  // The sound is heard at any tap, but a closed stage or the one already selected changes nothing.
  if (!story().isSelectedStageOpen(m_stage) || m_stage == story().dravik_GetSelectedSection()) return;
  story().dravik_SetSelectedSection(m_stage);
  if (!m_page) return;
  m_page->GetSectionBtnListView()->RreshTable();
  m_page->GetSectionListView()->ReloadTable();
}
