#pragma once
#include "engine/ui/ScrollView.h"
#include <vector>

namespace engine {

class TableCell : public Node {
public:
  static constexpr unsigned kNone = ~0u;
  static TableCell* create();
  unsigned index() const { return m_index; }
  void setIndex(unsigned index) { m_index = index; }
  void reset() { m_index = kNone; }

private:
  unsigned m_index = kNone;
};

enum class CellEvent { Highlight, Unhighlight, Left, Touched, WillRecycle, Gone };  // Left: released outside the view

// Scrolls cells of which only those in sight exist.
class CellScroller : public ScrollView {
public:
  CellScroller();

  virtual void reloadData();             // shows the top
  void reloadKeepingOffset();            // the same cells stay in sight, as far as there are still enough
  TableCell* dequeueCell();              // to be filled anew; null when none is free
  TableCell* cellAtIndex(unsigned) const;  // null when out of sight
  void updateCellAtIndex(unsigned);
  unsigned indexAt(Point content);  // TableCell::kNone where no cell can be touched
  int getVerticalFillOrder() const { return m_fillOrder; }
  void setVerticalFillOrder(int);        // 0 top down, 1 bottom up

  void setViewSize(Size) override;
  void setDirection(Direction) override;
  bool ccTouchBegan(Touch*) override;
  void ccTouchMoved(Touch*) override;
  void ccTouchEnded(Touch*) override;
  void ccTouchCancelled(Touch*) override;
  void onExit() override;

protected:
  // Places are those of the bottom-up order, in the content; they are turned here for the other one.
  virtual unsigned cellCount() = 0;
  virtual Rect slot(unsigned index) = 0;
  virtual Rect touchArea(unsigned index) { return slot(index); }
  virtual TableCell* makeCell(unsigned index) = 0;
  virtual Size fullSize() = 0;           // asked by measure()
  virtual void visibleRange(unsigned& first, unsigned& last);  // both included; first > last: none
  virtual void cellEvent(CellEvent, TableCell*, Point) {}  // where the finger is, in the world

  void didScroll() override;
  bool measure();                        // takes over the number of cells and the full size; whether that has changed
  Rect turned(Rect place) const;
  void place(TableCell*, unsigned index);
  void hide(TableCell*);                 // free for the next that comes into sight
  void fill();                           // makes the cells that are in sight
  unsigned shownCount() const { return m_count; }  // of cells, at the last reload

private:
  struct Press { Ref<TableCell> cell; unsigned index = TableCell::kNone; Point at; };
  void reload(bool keepOffset);
  bool takeOut(TableCell*);
  Ref<TableCell> nextFree();
  void dropPress(CellEvent = CellEvent::Unhighlight);

  std::vector<Ref<TableCell>> m_cells;   // in sight, by index
  std::vector<Ref<TableCell>> m_free;    // the next one to use is the last
  std::vector<Ref<TableCell>> m_former;  // during a reload: those that were in sight, with their index
  Press m_press;
  unsigned m_count = 0;
  unsigned m_asked = TableCell::kNone;   // index of the cell being made
  unsigned m_reloads = 0;
  int m_fillOrder = 1;
};

}
