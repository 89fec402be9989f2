/*
 * Shows the story's chapters as pages of six, side by side, and turns them by swipes. m_page,
 * counted from 1, is the page aimed at; the list counts from 0 and is scrolled to m_page - 1.
 * Opening the map also refreshes the player's data in the background, and once the transition is
 * over the guide may show a tip or point at the current chapter.
 */
#include "scene/sublayer/story/ChapterView.h"
#include "Features.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Control.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/NetUser.h"
#include "scene/MenuCreator.h"
#include "utils/XmlReader.h"
#include <cmath>

using engine::format;

static const MenuCreator<CChapterView> creator(E_GAMEROUND);
// The starting page is set before the map is handed over, as init scrolls to it.
static const Offer chapters(features.chapters, [](int chapter) {
  auto* map = new CChapterView;
  map->SetCurrentPageByChapter(chapter);
  return map;
});

// Rounds up: chapter 6 gives 11 / 6 = 1 and chapter 7 gives 12 / 6 = 2. Chapter 0 gives page 0,
// which callers have to allow for. The saturated sum keeps a huge number from overflowing.
static int pageOf(int chapter) { return saturatedSum(chapter, CChapterCellView::kChapters - 1) / CChapterCellView::kChapters; }

CChapterView::CChapterView() : m_pageCount(pageOf(CChapterMgr::get().dravik_GetChapterNumber())) {
  setTouch(engine::TouchMode::Single, 0, false);  // the map moves under the finger, too
}

void CChapterView::SetCurrentPageByChapter(int chapter) { m_page = std::max(pageOf(chapter), 1); }

bool CChapterView::init() {
  addLayout("sub_ui/ChapterView");
  engine::Node& place = members.at("node_section_container");
  m_pageWidth = place.contentSize().width;
  m_pages.show(this, {place, place.contentSize(), ListPlace::kSideways}, [this] { return m_pageCount; },
               [](CChapterCellView& cell, int index) { cell.SetPage(index + 1); });
  InitUI();
  CNetUser::get().LoadUserInfoData(this, this)->background();  // cards may have grown, and only the server adds up the strength
  return true;
}

void CChapterView::onHttpRequestCompleted(CKVRequest* request) {
  const XmlReply reply(request->GetResponseData());
  if (reply.succeeded()) CPlayerDataMgr::get().dravik_UpdatePlayerDataFromXML(reply.root().child("user"));
}

void CChapterView::InitUI() {
  InitNormalHeader();
  InitPage();
  m_pages.scrollTo(m_page - 1);
}

// Only the mark of the current page is enabled. A page for which the layout has no mark is passed
// over.
void CChapterView::InitPage() {
  for (int page = 1; page <= m_pageCount; ++page)
    if (auto* mark = members.find<engine::Control>(format("page_btn%d", page))) mark->setEnabled(page == m_page);
}

// ---- swipes

void CChapterView::ccTouchEnded(engine::Touch* touch) {
  const float swiped = touch->location().x - touch->start().x;
  // A touch that ends at the x where it began is a tap and leaves the page alone.
  if (swiped != 0) turnPage(swiped);
}

// A swipe counts from a fifth of the screen's width: on 1000 units, 200 to the left turns to the
// next page. A shorter one scrolls back to the page it started from.
void CChapterView::turnPage(float swiped) {
  const float far = engine::Stage::get().size().width / 5;
  // The upper bound is at least 1, because std::clamp needs its bounds in order even when there
  // are no pages.
  if (std::abs(swiped) >= far) m_page = std::clamp(m_page + (swiped > 0 ? -1 : 1), 1, std::max(m_pageCount, 1));
  InitPage();
  // The time grows with the distance left. With pages 900 wide, dragged to 300 and bound for page
  // 2, 600 are left, which gives 0.6.
  const float way = float(m_page - 1) * m_pageWidth - m_pages.scrolled().x;
  m_pages.scrollTo(m_page - 1, std::abs(way) / 1000);
}

// ---- the guide

void CChapterView::onEnterTransitionDidFinish() {
  ISubMenu::onEnterTransitionDidFinish();
  // The delegate is set before the first step is looked for.
  CUserGuideManager::get().SetDelegate(this);
  onStepNext();
}

static constexpr struct { int level, tip, chapter; } kSteps[] = {  // 0: no tip
  {1, 3, 4}, {1, 0, 19}, {5, 20, 21}, {10, 21, 22}, {20, 12, 13}, {35, 11, 12},
};

// The first row that fits the step decides: its tip is shown, or the mask is placed over the
// current chapter. Without a step, or with one not in the table, nothing happens.
void CChapterView::onStepNext() {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  for (const auto& known : kSteps) {
    if (step && step->is(known.level, known.tip)) return guide.ShowTips(step);
    if (!step || !step->is(known.level, known.chapter)) continue;
    const int chapter = std::max(CChapterMgr::get().dravik_GetCurrentChapter(), 1);
    // The list may have no cell for that page. Then the guide is called only if the step closes
    // the mask, which needs no chapter to point at.
    const CChapterCellView* page = m_pages.at(pageOf(chapter) - 1);
    if (page || step->action.closeMask) guide.ShowOrCloseMask(step, page ? page->chapterNode(chapter) : nullptr, m_pages.view());
    return;
  }
}
