/*
 * Lays out a button for each stage of the selected chapter and scrolls to the selected one. The
 * owner has to be set before init, which hands it on to the buttons.
 */
#include "scene/sublayer/story/SectionBtnListView.h"
#include "gameobj/ChapterMgr.h"
#include "scene/sublayer/story/SubChapterView.h"

void CSectionBtnListView::init(engine::Node& container, engine::Size cell) {
  m_cell = cell;
  m_list.show(this, {container, cell, ListPlace::kSideways},
              [] { return story().dravik_GetChapterSectionCount(story().dravik_GetSelectedChapter()); },
              [this](CSectionBtnCellView& button, int index) {
                button.SetIndex(index + 1);
                button.SetOwner(m_page.get());
              });
  InitBtnListOffset();
}

void CSectionBtnListView::InitBtnListOffset() {
  const int stage = story().dravik_GetSelectedSection();
  // Leaves one and a half cells before the selected stage: with cells 100 wide, stage 4 begins at
  // 300 and the list is scrolled to 150. Stages 1 and 2 need no scrolling.
  m_list.setScrolled({stage > 2 ? (float(stage) - 2.5f) * m_cell.width : 0, 0});
}

void CSectionBtnListView::ReloadTable() {
  m_list.reload();
  InitBtnListOffset();
}
