#pragma once
#include "scene/sublayer/story/SectionBtnCellView.h"
#include "ui/CellList.h"

// The stages of the selected chapter, side by side.
class CSectionBtnListView : public ISubView {
public:
  void SetOwner(CSubChapterView* page) { m_page = page; }
  void init(engine::Node& container, engine::Size cell);
  void InitBtnListOffset();              // brings the selected stage into sight
  void RreshTable() { m_list.refresh(); }
  void ReloadTable();

private:
  engine::Weak<CSubChapterView> m_page;
  engine::Size m_cell;
  CellList<CSectionBtnCellView> m_list;
};
