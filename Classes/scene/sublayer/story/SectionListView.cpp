#include "scene/sublayer/story/SectionListView.h"
#include "engine/scene/Actions.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/LockForSection.h"
#include "scene/sublayer/story/SubChapterView.h"
#include "ui/MainMenuPort.h"

static CChapterMgr& story() { return CChapterMgr::get(); }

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
  const float seconds = float(to - from) * m_cellHeight / 1000;
  m_list.scrollTo(to - 1, seconds);
  const GuideStep* step = CUserGuideManager::get().CheckUserGuide();
  if (step && step->is(1, 22)) run(engine::act::sequence({engine::act::delay(seconds + 0.5f), engine::act::call(this, &CSectionListView::MoveDone)}));
}

// ---- the guide of the first level

enum class Guided { Tip, Content, Bar, Nothing };

static constexpr struct { int step; Guided kind; int index = 0; } kSteps[] = {
  {5, Guided::Content, 0}, {6, Guided::Tip}, {7, Guided::Bar}, {20, Guided::Content, 0}, {21, Guided::Nothing}, {22, Guided::Content, 1}, {23, Guided::Tip},
};

void CSectionListView::onStepNext() {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  for (const auto& known : kSteps) {
    if (!step || !step->is(1, known.step)) continue;
    if (known.kind == Guided::Tip) return guide.ShowTips(step);
    if (known.kind == Guided::Bar) return guide.ShowOrCloseMask(step, MainMenuPort::get().GetMainMenuNodes());
    if (known.kind == Guided::Nothing) return guide.dravik_NextStep();
    if (step->action.closeMask) return guide.CloseMask(step);
    const CSectionCellView* content = m_list.at(known.index);
    if (!content) return;
    if (!content->HasEnoghBodyVal()) return guide.CancelUserGuide();
    return guide.ShowOrCloseMask(step, content->getNode(step->action.borderNodeName), m_list.view());
  }
}
