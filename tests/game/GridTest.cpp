/*
 * Checks the table view that shows many cells with few objects. A counting data source supplies
 * recycled or new cells and, as the delegate, logs the touches it is told of. The tests scroll
 * through a thousand cells, touch and drag at computed places, try sizes and counts that make no
 * sense, and insert and remove cells.
 */
#include "GameWindow.h"
#include "engine/base/Text.h"
#include "ui/MyTableView.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Cards : Node, CCMyTableViewDataSource, CCMyTableViewDelegate {
  unsigned cells = 1000, columns = 4, made = 0, asked = 0;
  Size cell{150, 200}, touched{130, 180};
  std::vector<std::string> log;

  Size cellSizeForTable(CCMyTableView*) override { return cell; }
  Size cellTouchedSize(CCMyTableView*) override { return touched; }
  // Rounds up: 5 cells in 4 columns give (5 + 3) / 4 = 2 rows. Without columns the division is
  // left out. A count of ~0u wraps round to 2 in the sum and gives 0 rows.
  unsigned numberOfRowsInTableView(CCMyTableView*) override { return columns ? (cells + columns - 1) / columns : 0; }
  unsigned numberOfColumsInTableView(CCMyTableView*) override { return columns; }
  unsigned numberOfCellsInTableView(CCMyTableView*) override { return cells; }
  TableCell* tableCellAtIndex(CCMyTableView* table, unsigned) override {
    ++asked;
    // Used cells come first. What is counted in made below is thus the number of objects the table
    // really needed.
    if (TableCell* used = table->dequeueCell()) return used;
    ++made;
    return TableCell::create();
  }
  void note(const char* what, TableCell* cell) { log.push_back(format("%s %d", what, int(cell->index()))); }
  void tableCellTouched(CCMyTableView*, TableCell* cell, const Point&) override { note("touched", cell); }
  void tableCellHighlight(CCMyTableView*, TableCell* cell, const Point&) override { note("on", cell); }
  void tableCellUnhighlight(CCMyTableView*, TableCell* cell, const Point&) override { note("off", cell); }
};

struct Grid : GameWindow {
  Ref<Cards> cards = make<Cards>();
  CCMyTableView* table = nullptr;

  CCMyTableView* show(Size view = {600, 800}) {
    scene().addChild(cards.get());
    table = CCMyTableView::create(cards.get(), view);
    table->setDelegate(cards.get());
    table->setVerticalFillOrder(0);
    cards->addChild(table);
    d.frame();
    return table;
  }
  // x and y count from the middle of the cell.
  Point at(unsigned index, float x = 0, float y = 0) {
    // Row 0 lies at the top while y grows upwards: cell 5 has its middle at 150 + 75 = 225 and 800
    // - 200 - 100 = 500. This holds for an unscrolled table 800 high with four columns of the
    // default cell size.
    return table->toWorld({150 * float(index % 4) + 75 + x, 800 - 200 * float(index / 4) - 100 + y});
  }
};

TEST_F(Grid, OnlyVisibleCellsOfAThousandAreAlive) {
  show();
  // 1000 cells in 4 columns make 250 rows of 200. A view of 800 shows 4 rows, which is 16 cells.
  EXPECT_EQ(table->contentSize(), (Size{600, 50000}));
  EXPECT_EQ(table->container()->childCount(), 16u);
  cards->asked = 0;
  for (int row = 0; row < 240; ++row) {
    // Scrolls on by one row each time. Up to five rows may be alive, hence the bound of 20.
    table->setContentOffset(table->contentOffset() + Point{0, 200});
    ASSERT_LE(table->container()->childCount(), 20u);
  }
  EXPECT_LE(cards->made, 20u);
  // 240 new rows of 4 cells.
  EXPECT_EQ(cards->asked, 960u) << "each new cell once";
  // Rows 240 to 243 are in view now, and 975 is the last cell of them.
  EXPECT_TRUE(table->cellAtIndex(975));
  EXPECT_FALSE(table->cellAtIndex(0));
  table->reloadData();
  // Cell 5 stands in the second row and the second column, so its lower edge is two rows below the
  // top of the content.
  EXPECT_EQ(table->cellAtTableIndex(5)->position(), (Point{150, 50000 - 400}));
}

TEST_F(Grid, TouchesMeetTheMiddleOfCells) {
  cards->cells = 5;
  show();
  d.tapAt(at(4));
  EXPECT_THAT(cards->log, ElementsAre("on 4", "off 4", "touched 4"));
  cards->log.clear();
  // The part that takes touches is 130 by 180, so it ends 65 beside the middle and 90 above and
  // below it. 70 is outside, while 64 and -89 further down are just inside.
  d.tapAt(at(4, 70));                    // beside it
  d.tapAt(at(5));                        // an empty place
  EXPECT_THAT(cards->log, IsEmpty());
  d.tapAt(at(1, 64, -89));
  EXPECT_THAT(cards->log, ElementsAre("on 1", "off 1", "touched 1"));
  cards->log.clear();
  // A drag scrolls the table: the highlight goes off and no touch is reported.
  d.drag(at(2), at(2, 0, 60));
  EXPECT_THAT(cards->log, ElementsAre("on 2", "off 2"));

  cards->log.clear();
  cards->touched = cards->cell;
  table->reloadData();
  // Cell 0 has its middle at x 75, so the finger goes down at 1 and moves to -4. Letting go out
  // there must not count as a touch.
  const int finger = d.press(at(0, -74));
  d.move(finger, at(0, -79));            // out of the table, but no drag yet
  d.release(finger);
  EXPECT_THAT(cards->log, ElementsAre("on 0"));
}

TEST_F(Grid, SenselessSizesShowNothing) {
  cards->cell = {0, 0};
  EXPECT_EQ(show()->container()->childCount(), 0u);
  cards->cell = {150, 200};
  cards->columns = 0;
  table->reloadData();
  // A tap on a table without columns has no cell to look for and must pass quietly.
  d.tapAt({100, 100});
  cards->cells = ~0u;                    // a page that answered -1
  cards->columns = 4;
  table->reloadData();
  EXPECT_EQ(table->container()->childCount(), 0u);
}

TEST_F(Grid, CellsMoveUpForAnotherOne) {
  cards->cells = 6;
  show();
  const Ref<TableCell> second = table->cellAtIndex(1), last = table->cellAtIndex(5);
  // The source counts the new cell before the table is told of it. The old cells keep their
  // objects and move up by one index: the second goes from 1 to 2, the last from 5 to 6.
  cards->cells = 7;
  table->insertCellAtIndex(1);
  EXPECT_EQ(table->cellAtIndex(2), second.get());
  EXPECT_EQ(table->cellAtIndex(6), last.get());
  EXPECT_EQ(second->position(), (Point{300, 200}));
  cards->cells = 6;
  table->removeCellAtIndex(1);
  EXPECT_EQ(table->cellAtIndex(1), second.get());
  EXPECT_EQ(second->position(), (Point{150, 200}));
  cards->cells = 5;
  // The last cell is back at index 5 by now. The test's own reference keeps it alive, so it can
  // still be asked for its parent.
  table->removeCellAtIndex(5);
  EXPECT_FALSE(last->parent());
  EXPECT_EQ(table->container()->childCount(), 5u);
}

}
