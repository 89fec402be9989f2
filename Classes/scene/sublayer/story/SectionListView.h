#pragma once
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/story/SectionCellView.h"
#include "ui/CellList.h"

// The contents of the selected stage, one below the other, beginning with the one that the player has reached.
class CSectionListView : public ISubView, public GuideStepDelegate {
public:
  CSectionListView();
  void SetOwner(CSubChapterView* page) { m_page = page; }
  void init(engine::Node& container, engine::Size cell);
  void RefreshTable() { m_list.refresh(); }
  void ReloadTable();                    // for another stage
  void showTimeLeft();                   // of the bonus, on the contents in sight
  void MoveToNextContent(int from, int to);
  void MoveDone() { onStepNext(); }
  void onStepNext() override;

private:
  void InitPos();

  engine::Weak<CSubChapterView> m_page;
  float m_cellHeight = 0;
  CellList<CSectionCellView> m_list;
};
