#pragma once
#include "engine/base/Callback.h"
#include "ui/GridScroller.h"

class LayoutView;

// Where a list goes: it fills the holder, a node of the page's layout.
struct ListPlace {
  engine::Node& holder;
  engine::Size cell;
  int columns = 1;                       // kSideways: a single row, scrolled sideways
  engine::Size touched = cell;           // the middle of a cell that answers touches

  static constexpr int kSideways = 0;
};

inline constexpr int kCellViewTag = 100;  // of the view in its cell

// The node that a CellList shows.
class CellScrollView : public GridScroller {
public:
  struct Cells {
    std::function<unsigned()> count;
    std::function<void(engine::TableCell&, int index)> fill;
    std::function<void(engine::TableCell&, int index, const engine::Point&)> touched;  // may be empty
  };
  static CellScrollView* show(LayoutView* page, const ListPlace&, Cells);

  void refresh();
  void refresh(int index);
  engine::Point scrolled() const;
  void setScrolled(engine::Point, float seconds);
  engine::Point corner(int index) { return slot(unsigned(index)).origin; }

protected:
  unsigned cellCount() override;
  engine::Size fullSize() override;
  engine::TableCell* makeCell(unsigned index) override;
  void cellEvent(engine::CellEvent, engine::TableCell*, engine::Point world) override;

private:
  Cells m_cells;
  engine::Lifeline m_page;               // whom m_cells calls
};
