/*
 * Shows the contents of the selected stage as a scrolling list and leads the guide of the first
 * level through them. The number of rows and the starting position come from the selection in
 * story(), so that has to be set before init or ReloadTable. Rows count from 0 and contents from
 * 1. After a content is played the page calls MoveToNextContent, which refreshes the rows, scrolls
 * and, at one step of the guide, continues it once the scroll is over.
 */
#include "scene/sublayer/story/SectionListView.h"
#include "engine/scene/Actions.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/LockForSection.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/sublayer/story/SubChapterView.h"
#include "ui/MainMenuPort.h"
#include <algorithm>

static int contentCount() {
  return story().dravik_GetSectionContentCount(story().dravik_GetSelectedChapter(), story().dravik_GetSelectedSection());
}

CSectionListView::CSectionListView() { CLockForSection::get().UnLock(); }

void CSectionListView::init(engine::Node& container, engine::Size cell) {
  m_cellHeight = cell.height;
  m_list.show(this, {container, cell}, contentCount, [this](CSectionCellView& content, int index) {
    content.SetIndex(index + 1);
    content.SetOwner(m_page.get());
  });
  InitPos();
  CUserGuideManager::get().SetDelegate(this);
  onStepNext();
}

void CSectionListView::InitPos() { m_list.scrollTo(story().selectedSectionProgress().position - 1); }

void CSectionListView::ReloadTable() {
  m_list.reload();
  InitPos();
}

void CSectionListView::showTimeLeft() {
  for (int index = 0; index < contentCount(); ++index)
    if (CSectionCellView* content = m_list.at(index)) content->showTimeLeft();
}

void CSectionListView::MoveToNextContent(int from, int to) {
  RefreshTable();
  if (from >= to) return;
  // The time grows with the distance, at 1000 units a second: from 2 to 3 with cells 200 high
  // takes 0.2 seconds.
  const float seconds = float(std::min(to, contentCount()) - from) * m_cellHeight / 1000;
  m_list.scrollTo(to - 1, seconds);
  const GuideStep* step = CUserGuideManager::get().CheckUserGuide();
  // The guide points at a row, so it waits until the scroll has ended and half a second more.
  if (step && step->is(1, 22)) run(engine::act::sequence({engine::act::delay(seconds + 0.5f), engine::act::call(this, &CSectionListView::MoveDone)}));
}

// ---- the guide of the first level

// Whether the player has done this content of the very first stage.
static bool isPast(int content) {
  return story().dravik_GetCurrentChapter() > 1 || story().dravik_GetCurrentSection() > 1 || story().selectedSectionProgress().position > content;
}

void CSectionListView::onStepNext() {
  using Step = GuidedStep;
  CUserGuideManager& guide = CUserGuideManager::get();
  const GuideStep* step = guide.CheckUserGuide();
  if (step && step->is(1, 21)) return guide.dravik_NextStep();
  if (step && step->is(1, 23) && !isPast(2)) return;  // until the fight is won
  const auto canPlay = [this](int row) {
    const CSectionCellView* content = m_list.at(row);
    // A row that the list has no cell for counts as playable, as there is no cell to ask about
    // energy.
    return !content || content->HasEnoghBodyVal();
  };
  const auto play = [&](int number, int content, int otherwise) {
    const bool isDone = isPast(content);
    // Once the content is past, the step names its successor: play(5, 1, 7) passes 7. When just
    // the energy is lacking it is held back with 0 instead.
    return Step{1, number, Step::Row, !isDone && canPlay(content - 1), content - 1, isDone ? otherwise : 0};
  };
  showGuidedStep({play(5, 1, 7), {1, 6, Step::Tip}, {1, 7, Step::Bar}, play(20, 1, 22), play(22, 2, 23), {1, 23, Step::Tip}},
                 members, m_list.view());
}
