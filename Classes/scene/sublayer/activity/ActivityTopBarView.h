#pragma once
#include "scene/sublayer/activity/ActivityCardView.h"
#include "ui/CellList.h"

// The bar with a button for each activity.
class CActivityTopBarView : public ISubView {
public:
  void SetNameList(const std::vector<std::string>& names);  // before InitWithNode
  void SetCellOwner(CActivityDefaultView* page) { m_page = page; }
  void InitWithNode(const engine::Size& view, const engine::Size& cell);

  void SetItemOffset(int index);         // scrolls on to that button
  void Refresh();                        // fills the buttons anew
  void MoveToNext();
  void MoveToPre();

private:
  void scrollBy(float distance, float seconds);

  std::vector<std::string> m_names;
  engine::Weak<CActivityDefaultView> m_page;
  CellList<CActivityCardView> m_list;
  float m_cellWidth = 0;
};
