/*
 * Drives tables and scroll views as a player would: fingers go through the TouchDispatcher, time
 * passes by frames, and the page notes what the table tells it. The notes form one string, so the
 * tests check their order as well as their number. Coordinates run upwards from the lower left,
 * and a content offset is negative while the view shows something above the bottom of the content.
 * With 20 rows of 100 in a view of 350 the list starts at -1650, which shows 1650 to 2000.
 */
#include "TestApp.h"
#include "engine/render/Frames.h"
#include "engine/render/Texture.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/TableView.h"
#include <GLES2/gl2.h>
#include <algorithm>
#include <gtest/gtest.h>
using namespace engine;

namespace {

// A page with a list of rows, 100 high, in the lower left corner. Notes what the list tells it.
struct Page : Layer, TableDataSource, TableDelegate {
  std::string told;
  unsigned rows = 20;
  int made = 0, scrolls = 0, arrivals = 0;
  bool closesOnTap = false, buttons = false, reuses = true;
  // Plain pointers that keep no cell alive; they serve for comparing cells and for making weak
  // references.
  std::vector<Node*> shown;              // the cell that each row got last
  TableView* table = nullptr;

  // Cells are made while the table is built, so buttons and reuses have to be set before. A later
  // change of rows needs a reload.
  void build(int order = 0, Size view = {300, 350}) {
    table = TableView::create(this, view);
    table->setDelegate(this);
    table->setVerticalFillOrder(order);
    addChild(table);
    told.clear();
  }
  Size cellSizeForTable(TableView*) override { return {300, 100}; }
  unsigned numberOfCellsInTableView(TableView*) override { return rows; }
  TableCell* tableCellAtIndex(TableView* table, unsigned index) override {
    // Null when no spare cell is there. New cells alone are counted, so an unchanged count proves
    // that one was used again.
    TableCell* cell = reuses ? table->dequeueCell() : nullptr;
    if (!cell) {
      ++made;
      cell = TableCell::create();
      if (buttons) {
        auto button = make<Button>();
        button->setContentSize({300, 100}), button->setAnchor({});
        // All bits set, so that the button reports whichever event occurs and the tests see the
        // full sequence.
        button->addHandler({this, &Page::pressed}, ~0u);
        cell->addChild(button.get());
      }
    }
    shown.resize(std::max<size_t>(shown.size(), index + 1));
    shown[index] = cell;
    return cell;
  }
  void pressed(Object*, unsigned event) { note("event", event); }
  void note(const std::string& what, unsigned number) { told += what + std::to_string(number) + " "; }
  void tableCellHighlight(TableView*, TableCell* cell, const Point&) override { note("on", cell->index()); }
  void tableCellUnhighlight(TableView*, TableCell* cell, const Point&) override { note("off", cell->index()); }
  void tableCellTouched(TableView*, TableCell* cell, const Point&) override {
    note("tap", cell->index());
    // Takes the list out of the tree while the list is still telling about the tap.
    if (closesOnTap) removeFromParent();
  }
  void scrollViewDidScroll(ScrollView*) override { ++scrolls; }
  void scrollAnimationEnded(ScrollView*) override { ++arrivals; }
  std::string inSight() const {
    std::string all;
    // A row without a cell gives null, so the string names the rows that have one, from the lowest
    // index up.
    for (unsigned i = 0; i < rows; ++i)
      if (table->cellAtIndex(i)) all += std::to_string(i) + " ";
    return all;
  }
};

struct List : testing::Test {
  TestApp app;
  Ref<Page> page = make<Page>();
  TouchDispatcher& touches = TouchDispatcher::get();

  List() {
    Stage::get().run(Scene::create(page.get()));
    // One frame brings the page on stage, where touches can reach it.
    app.frames(1);
  }
  // Leaves the finger down, so the caller decides how the touch ends. A frame passes per step,
  // since the speed of the finger decides how far the list glides afterwards.
  void drag(Point from, Point to, int frames = 6) {
    touches.began(0, from);
    for (int i = 1; i <= frames; ++i) {
      touches.moved(0, from + (to - from) * (float(i) / float(frames)));
      app.frames(1);
    }
  }
};

TEST_F(List, MakesTheRowsInSightAtOnceInEitherOrder) {
  // In order 0 the first row lies at the top, at 2000 - 100 = 1900. In order 1 row 0 lies at the
  // bottom, so the top of the content shows 16 to 19, with 16 at 1600.
  const struct { int order; const char* inSight; float firstAt; } cases[] = {{0, "0 1 2 3 ", 1900}, {1, "16 17 18 19 ", 1600}};
  for (auto& expected : cases) {
    page->build(expected.order);
    EXPECT_EQ(page->table->contentOffset(), (Point{0, 350 - 2000}));
    EXPECT_EQ(page->inSight(), expected.inSight);
    EXPECT_EQ(page->table->cellAtIndex(unsigned(std::stoi(expected.inSight)))->position().y, expected.firstAt);
    page->table->removeFromParent();
  }
}

TEST_F(List, LaysASidewaysListOutFromTheLeft) {
  page->build(0, {650, 100});
  page->table->setDirection(Direction::Horizontal);
  // Cells are 300 wide here: two fit into 650 and the third is seen by its first 50.
  EXPECT_EQ(page->inSight(), "0 1 2 ");
  EXPECT_EQ(page->table->minOffset(), (Point{650 - 6000, 0}));
  page->table->setContentOffset({-600, 0});
  // Shows 600 to 1250, where row 2 begins exactly at the edge and row 1 ends.
  EXPECT_EQ(page->inSight(), "2 3 4 ");
}

TEST_F(List, EveryMoveReusesTheRowHiddenLast) {
  page->build();
  const int made = page->made;
  Node* first = page->shown[0];
  // Shows 1550 to 1900. Row 0 begins at 1900 and is just out of sight, while row 4, from 1500 to
  // 1600, comes in and takes its cell.
  page->table->setContentOffset({0, -1550});
  EXPECT_EQ(page->inSight(), "1 2 3 4 ");
  EXPECT_EQ(page->shown[4], first);
  EXPECT_EQ(page->made, made);
  EXPECT_FALSE(page->table->cellAtIndex(0));
  page->table->setViewSize({300, 150});
  // With the offset kept, 1550 to 1700 would show rows 3 and 4. Rows 1 and 2 mean that the upper
  // edge stays instead.
  EXPECT_EQ(page->inSight(), "1 2 ");
  page->rows = 0;
  page->table->reloadData();
  EXPECT_EQ(page->table->contentOffset(), Point());
  EXPECT_EQ(page->inSight(), "");
}

TEST_F(List, TellsATapFromEverythingElse) {
  page->build();
  // In each case finger 0 already rests on row 0: 300 in the view is 1950 in the content, and the
  // row covers 1900 to 2000. The highlight has to end exactly once, and before a tap is told.
  const struct { const char* what; std::function<void()> act; const char* told; } cases[] = {
      {"tap", [&] { touches.ended(0, {10, 300}); }, "on0 off0 tap0 "},
      {"shaky tap", [&] { touches.moved(0, {10, 308}), touches.ended(0, {10, 308}); }, "on0 off0 tap0 "},
      {"released outside", [&] { touches.ended(0, {400, 300}); }, "on0 off0 "},
      {"dragged", [&] { touches.moved(0, {10, 330}), touches.moved(0, {10, 300}), touches.ended(0, {10, 300}); }, "on0 off0 "},
      {"second finger", [&] { touches.began(1, {10, 20}), touches.ended(1, {10, 20}), touches.ended(0, {10, 300}); }, "on0 off0 "},
      {"cancelled", [&] { touches.cancelled(0); }, "on0 off0 "},
      {"hidden meanwhile", [&] { page->setVisible(false), touches.ended(0, {10, 300}), page->setVisible(true); }, "on0 off0 "},
  };
  for (auto& expected : cases) {
    // The dragged case moves the list, so the next one has to start from the top again.
    page->table->setContentOffset({0, -1650});
    page->told.clear();
    touches.began(0, {10, 300});
    expected.act();
    EXPECT_EQ(page->told, expected.told) << expected.what;
  }
}

TEST_F(List, ARowMayDestroyItsListAndPageInItsOwnTap) {
  page->build();
  page->closesOnTap = true;
  const Weak<Page> pageAlive(page.get());
  const Weak<TableView> tableAlive(page->table);
  // Lets go of what creating the page and its table left in the pool. Together with the reset
  // below, this leaves the stage as the owner, so the tap really destroys them.
  drainPool();
  page.reset();
  touches.began(0, {10, 300});
  EXPECT_TRUE(pageAlive);
  // Both must be gone when this returns, without waiting for a frame, although the call came
  // through the list itself.
  touches.ended(0, {10, 300});
  EXPECT_FALSE(pageAlive);
  EXPECT_FALSE(tableAlive);
}

TEST_F(List, IsDraggedByTheButtonsInItsRows) {
  page->buttons = true;
  page->build();
  drag({100, 100}, {100, 220});
  // Event 128 comes when the list takes the finger from the button. After that the release is not
  // told to it, whereas a tap ends in 32.
  EXPECT_EQ(page->told, "event1 event2 event128 ");
  // The finger went 120 and the list 110, since the first 10 are spent on telling a drag from a
  // shaky tap.
  EXPECT_NEAR(page->table->contentOffset().y, -1650 + 110, 0.1);
  touches.ended(0, {100, 220});
  EXPECT_EQ(page->told, "event1 event2 event128 ");
  page->table->setContentOffset({0, -1650});
  page->told.clear();
  touches.began(0, {100, 100});
  touches.ended(0, {100, 104});
  EXPECT_EQ(page->told, "event1 event2 event32 ");
  touches.began(0, {100, 355});          // the row goes on there, but not in sight
  touches.ended(0, {100, 355});
  EXPECT_EQ(page->told, "event1 event2 event32 ");
}

TEST_F(List, GlidesOnAndSpringsBack) {
  page->build();
  drag({100, 50}, {100, 200});
  touches.ended(0, {100, 200});
  const float released = page->table->contentOffset().y;
  app.frames(120);
  const float glided = page->table->contentOffset().y;
  EXPECT_GT(glided, released + 100);
  EXPECT_LE(glided, 0);
  app.frames(30);
  // The glide has come to rest and does not creep on.
  EXPECT_EQ(page->table->contentOffset().y, glided);

  page->table->setContentOffset({0, -200});
  drag({100, 50}, {100, 300});           // pulls it beyond its end
  // From -200 a pull of 250 goes past 0, where the lowest row ends; letting go must bring it back
  // to exactly 0.
  EXPECT_GT(page->table->contentOffset().y, 0);
  touches.ended(0, {100, 300});
  app.frames(90);
  EXPECT_EQ(page->table->contentOffset(), Point());

  drag({100, 300}, {100, 50});
  touches.ended(0, {100, 50});
  page->table->unscheduleAll();          // pages stop a glide so
  const Point stopped = page->table->contentOffset();
  app.frames(30);
  EXPECT_EQ(page->table->contentOffset(), stopped);

  page->rows = 2;                        // short content rests at the top
  page->table->reloadData();
  // Two rows are 200 high in a view of 350, so the offset turns positive: 350 - 200 = 150.
  EXPECT_EQ(page->table->contentOffset().y, 150);
  drag({100, 300}, {100, 200});
  touches.ended(0, {100, 200});
  app.frames(90);
  EXPECT_EQ(page->table->contentOffset().y, 150);
}

TEST_F(List, APressOutlivesAReloadWhenNothingMovedUnderIt) {
  // The finger rests on row 1, from 1800 to 1900, since 200 in the view is 1850. The press lasts
  // while the number of rows and the place stay the same. Otherwise off1 comes and lifting the
  // finger is no tap.
  const struct { const char* what; std::function<void()> change; const char* told; } cases[] = {
      {"same rows", [&] { page->table->reloadData(); }, "on1 off1 tap1 "},
      {"offset kept", [&] { page->table->reloadKeepingOffset(); }, "on1 off1 tap1 "},
      {"one row more", [&] { ++page->rows, page->table->reloadKeepingOffset(); }, "on1 off1 "},
      {"scrolled away", [&] { page->table->setContentOffset({0, -800}); }, "on1 off1 "},
  };
  for (auto& expected : cases) {
    page->rows = 20;
    page->build();
    touches.began(0, {10, 200});
    expected.change();
    touches.ended(0, {10, 200});
    EXPECT_EQ(page->told, expected.told) << expected.what;
    page->table->removeFromParent();
  }
  page->build();
  page->table->setContentOffset({0, -1000});
  // At this offset 210 is 1210 in the content, which belongs to row 7, from 1200 to 1300.
  touches.began(0, {10, 210});
  page->table->reloadData();             // back to the first rows: another one lies there now
  // Told during the reload, before the finger is lifted.
  EXPECT_EQ(page->told, "on7 off7 ");
  touches.ended(0, {10, 210});
}

TEST_F(List, AReloadThatKeepsTheOffsetDisturbsNothing) {
  page->build();
  page->table->scrollTo({0, -1000}, 0.5f);
  // In the middle of the half second that the movement takes. The reload must neither stop it nor
  // make it arrive twice.
  app.frames(10);
  page->table->reloadKeepingOffset();
  app.frames(30);
  EXPECT_EQ(page->table->contentOffset().y, -1000);
  EXPECT_EQ(page->arrivals, 1);
  page->rows = 12;
  page->table->reloadKeepingOffset();
  // Counted from the top: 1350 was 650 below 2000, and 650 below 1200 is 550, which less the view
  // of 350 gives 200.
  EXPECT_EQ(page->table->contentOffset().y, -200) << "the same rows";
  page->rows = 5;
  page->table->reloadKeepingOffset();
  // Now 650 below the top would lie under the content of 500, so the list stops at its lower end.
  EXPECT_EQ(page->table->contentOffset().y, 0) << "the last ones";
}

TEST_F(List, DoesNotGrowWhenItsPageTakesNoCellBack) {
  page->reuses = false;
  page->build();
  std::vector<Weak<Node>> first;
  for (int i = 0; i < 100; ++i) {
    // Each reload makes new cells, as the page takes none back; kept without a limit, the old ones
    // would pile up.
    page->table->reloadData(), app.frames(1);
    first.push_back(page->shown[0]);
  }
  EXPECT_LT(std::count_if(first.begin(), first.end(), [](auto& cell) { return bool(cell); }), 50);
}

TEST_F(List, ScrollsBeyondItsEndsByCode) {
  page->build();
  page->table->setTouchEnabled(false);
  page->table->setContentOffset({0, -3000});
  // An offset set by code is not held within the ends: 3000 to 3350 lies above the content of
  // 2000.
  EXPECT_EQ(page->inSight(), "");
  const int scrolls = page->scrolls;
  page->table->scrollTo({0, 100}, 0);
  app.frames(3);
  EXPECT_EQ(page->table->contentOffset().y, 100);
  // Even without a duration the list tells of one movement and one arrival.
  EXPECT_EQ(page->arrivals, 1);
  EXPECT_EQ(page->scrolls, scrolls + 1);
  // Shows -100 to 250: row 19 from 0, row 18 from 100 and half of row 17.
  EXPECT_EQ(page->inSight(), "17 18 19 ");
}

TEST_F(List, DrawsNothingOutsideItsView) {
  const auto lit = [&](int x, int y) {
    uint8_t pixel[4] = {};
    glReadPixels(x, y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    return pixel[0] > 0;
  };
  ScrollView *outer = ScrollView::create({200, 200}), *inner = ScrollView::create({200, 200});
  NineSlice* white = NineSlice::create(Frame::create(Textures::white(), {{}, {1, 1}}));
  white->setPreferredSize({900, 900});
  outer->setPosition({100, 100}), inner->setPosition({100, 100});
  inner->addChild(white);
  outer->addChild(inner);
  page->addChild(outer);
  app.frames(1);
  // The outer view covers 100 to 300 and the inner one 200 to 400, so just the square from 200 to
  // 300 may be lit, however large the white picture is.
  EXPECT_TRUE(lit(205, 205) && lit(295, 295));
  EXPECT_FALSE(lit(195, 250) || lit(250, 195) || lit(305, 250) || lit(250, 305));
  outer->setRotation(45);                // what is seen of the inner one points to the right now
  app.frames(1);
  // The square had one corner at the centre of the outer view, 200,200. Turned, it stands on its
  // tip and reaches from 200 to about 341 along y 200. An upright clipping rectangle could not
  // give this shape.
  EXPECT_TRUE(lit(210, 200) && lit(330, 200) && lit(270, 260));
  EXPECT_FALSE(lit(295, 295) || lit(190, 200) || lit(350, 200));
}

TEST_F(List, TouchScrollingComesBackForEveryList) {
  page->build();
  page->table->setScrollByTouch(false);
  drag({10, 100}, {10, 200});
  touches.ended(0, {10, 200});
  EXPECT_EQ(page->table->contentOffset().y, -1650);
  // Without scrolling by touch the long way does not count as a drag, so it ends as a tap of row
  // 2, where it began.
  EXPECT_EQ(page->told, "on2 off2 tap2 ");
  // Called without a list: it undoes the setting above for all of them.
  ScrollView::restoreScrollByTouch();
  drag({10, 100}, {10, 200});
  EXPECT_GT(page->table->contentOffset().y, -1650);
}

TEST_F(List, TheListThatMovesFirstHasTheFinger) {
  page->build();
  ScrollView* strip = ScrollView::create({300, 100});
  strip->setDirection(Direction::Horizontal);
  strip->setContentSize({900, 100});
  page->table->cellAtIndex(1)->addChild(strip);
  // Mostly sideways and starting on row 1, so the strip inside moves first. The steep movement
  // that follows still belongs to it, and the table stays where it is.
  drag({200, 200}, {100, 190});
  touches.moved(0, {60, 290});
  EXPECT_EQ(page->table->contentOffset().y, -1650);
  EXPECT_LT(strip->contentOffset().x, 0);
  touches.ended(0, {60, 290});
  EXPECT_EQ(page->told, "on1 off1 ");
}

}
