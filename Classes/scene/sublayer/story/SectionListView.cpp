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
  const float seconds = float(std::min(to, contentCount()) - from) * m_cellHeight / 1000;
  m_list.scrollTo(to - 1, seconds);
  const GuideStep* step = CUserGuideManager::get().CheckUserGuide();
  if (step && step->is(1, 22)) run(engine::act::sequence({engine::act::delay(seconds + 0.5f), engine::act::call(this, &CSectionListView::MoveDone)}));
}

// ---- the guide of the first level

void CSectionListView::onStepNext() {
  using Step = GuidedStep;
  CUserGuideManager& guide = CUserGuideManager::get();
  const GuideStep* step = guide.CheckUserGuide();
  if (step && step->is(1, 21)) return guide.dravik_NextStep();
  const auto canPlay = [this](int row) {
    const CSectionCellView* content = m_list.at(row);
    return !content || content->HasEnoghBodyVal();
  };
  const bool isPast = story().selectedSectionProgress().position > 1;
  showGuidedStep({{1, 5, Step::Row, canPlay(0)}, {1, 6, Step::Tip}, {1, 7, Step::Bar},
                  {1, 20, Step::Row, !isPast && canPlay(0), 0, isPast ? 22 : 0},
                  {1, 22, Step::Row, canPlay(1), 1}, {1, 23, Step::Tip}}, members, m_list.view());
}
