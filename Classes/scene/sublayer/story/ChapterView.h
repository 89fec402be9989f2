/*
 * Combines a sideways list of map pages with touches, the guide's steps and an answer about the
 * player.
 */
#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/story/ChapterCellView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

// The map of the story. A swipe turns its pages.
class CChapterView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  CChapterView();
  void SetCurrentPageByChapter(int chapter);  // the page shown first

  bool init() override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onEnterTransitionDidFinish() override;
  void onStepNext() override;
  // Taking every touch is what brings its end to ccTouchEnded.
  bool ccTouchBegan(engine::Touch*) override { return true; }
  void ccTouchEnded(engine::Touch*) override;

private:
  void InitUI();
  void InitPage();
  void turnPage(float swiped);

  // Fixed when the map is made; 0 if there are no chapters.
  const int m_pageCount;
  // Counts from 1, while the list's index starts at 0.
  int m_page = 1;
  float m_pageWidth = 0;
  CellList<CChapterCellView> m_pages;
};
