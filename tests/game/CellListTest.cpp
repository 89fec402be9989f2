/*
 * Tests a list that makes little more than the rows in sight and fills them through callbacks. The
 * fixture puts a 600 by 400 page with twenty names into the window, and the tests show the list
 * there, scroll it, change the names and tap. Rows count in statics how often they are made and
 * drawn, and write touches of their areas into a shared log, so the fixture resets both. A change
 * of the names reaches the rows only through refresh() or reload().
 */
#include "GameWindow.h"
#include "engine/render/Frames.h"
#include "ui/CellList.h"
#include "ui/CellView.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

std::vector<std::string> told;

// A row with a text and two places to touch, of which the first covers the second.
struct Row : CellView {
  std::string text;
  static inline int made = 0, filled = 0;

  Row() {
    // Only the first area names a picture, which is why the touch test looks for an added child on
    // one and a larger scale on the other.
    setTouchAreas({{"over", {this, &Row::onOver}, "com_btn_blue_02"}, {"under", {this, &Row::onUnder}}});
  }
  bool init() override {
    ++made;
    for (const char* name : {"over", "under"}) {
      const auto place = make<Node>();
      place->setContentSize({100, 100});
      addChild(place.get());
      members.add(name, place.get());
    }
    // Twice as wide as the area above it, so that x 100 to 200 belongs to this one alone.
    getNode("under")->setContentSize({200, 100});
    InitUI();
    return true;
  }
  // Runs once from init() too, so a list that drew a new row again would count 8 fillings for 4
  // rows.
  void InitUI() { ++filled; }
  void onOver() { told.push_back("over " + text); }
  void onUnder() { told.push_back("under " + text); }
};

struct Page : LayoutView {
  std::vector<std::string> names;
  CellList<Row> list;

  void show(int columns = 1, CellList<Row>::Touched touched = nullptr) {
    list.show(this, {*this, {columns == 3 ? 200.0f : 600.0f, 100}, columns},
              [this] { return names.size(); },
              [this](Row& row, int index) { row.text = names.at(size_t(index)); }, std::move(touched));
  }
};

struct Lists : GameWindow {
  Page* page = nullptr;

  Lists() {
    const auto made = make<Page>();
    made->setContentSize({600, 400});
    Frames::addSheet("com_res/Resident.plist");
    scene().addChild(made.get());
    page = made.get();
    grow(20);
    Row::made = Row::filled = 0;
    told.clear();
  }
  void grow(int count) {
    while (int(page->names.size()) < count) page->names.push_back(std::to_string(page->names.size()));
  }
  void tapRow(int index, Point at = {50, 50}) { d.tapAt(page->list.at(index)->toWorld(at)); }
};

TEST_F(Lists, MakeAndFillEachRowInSightOnce) {
  page->show();
  EXPECT_EQ(Row::made, 4);
  EXPECT_EQ(Row::filled, 4);
  page->names[1] = "new";
  Row* second = page->list.at(1);
  page->list.refresh();
  EXPECT_EQ(page->list.at(1), second);
  EXPECT_EQ(second->text, "new");
  page->list.refresh(1);
  // 4 at the first showing, 4 by the full refresh and 1 by the single one.
  EXPECT_EQ(Row::filled, 9);
  for (int i = 0; i < 19; ++i) page->list.scrollTo(i);
  EXPECT_LE(Row::made, 6);
  page->show();                          // in place of the first
  EXPECT_EQ(page->childCount(), 1u);
}

TEST_F(Lists, StayWhereTheyAreWhileTheirDataGrowsAndShrinks) {
  page->show();
  page->list.scrollTo(5);
  EXPECT_EQ(page->list.scrolled(), (Point{0, 500}));
  grow(30);
  page->list.refresh();
  EXPECT_EQ(page->list.scrolled(), (Point{0, 500}));
  EXPECT_EQ(page->list.at(5)->text, "5");
  page->names.resize(7);
  page->list.refresh();
  // Seven rows are 700 high and 400 of that is in sight, so 300 is the furthest offset.
  EXPECT_EQ(page->list.scrolled(), (Point{0, 300}));
  page->list.setScrolled({0, 9000});     // from an earlier visit
  EXPECT_EQ(page->list.scrolled(), (Point{0, 300}));
  page->list.reload();
  EXPECT_TRUE(page->list.at(0));
}

TEST_F(Lists, TouchesReachTheFirstVisibleAreaOfARow) {
  page->show();
  const Node* over = page->list.at(2)->getNode("over"), *under = page->list.at(2)->getNode("under");
  const int finger = d.press(over->toWorld({50, 50}));
  EXPECT_EQ(over->childCount(), 1u);
  d.release(finger);
  EXPECT_EQ(over->childCount(), 0u);
  const int other = d.press(under->toWorld({150, 50}));
  EXPECT_GT(under->scale(), 1);
  d.release(other);
  EXPECT_EQ(under->scale(), 1);
  tapRow(2, {300, 50});
  page->list.at(2)->showNode("over", false);
  tapRow(2);
  EXPECT_THAT(told, ElementsAre("over 2", "under 2", "under 2"));
}

TEST_F(Lists, RowsMayVanishAndPagesCloseWhileTheyAreTouched) {
  page->show(3, [this](Row& row, int index, const Point&) {
    page->names.clear();
    page->list.reload();
    // The row has left the data and the list by now, yet its text must stay readable until the
    // callback returns.
    told.push_back(row.text + " " + std::to_string(index));
  });
  tapRow(4);
  EXPECT_FALSE(page->list.at(4));

  grow(20);
  page->list.reload();
  page->names.clear();
  tapRow(0);                             // of nothing any more

  grow(20);
  // Keeps the page alive after the callback takes it out of the scene.
  const Ref<Page> keep = page;
  page->show(3, [this](Row& row, int index, const Point&) {
    page->removeFromParent();
    page->removeAllChildren();
    page->list.refresh();
    told.push_back(row.text + " " + std::to_string(index));
  });
  tapRow(3);
  EXPECT_THAT(told, ElementsAre("4 4", "3 3"));
  EXPECT_EQ(page->list.scrolled(), Point());
}

TEST_F(Lists, OutliveTheirPage) {
  const auto holder = make<Node>();
  holder->setContentSize({600, 400});
  scene().addChild(holder.get());
  page->list.show(page, {*holder, {600, 100}}, [this] { return page->names.size(); }, [](Row&, int) {});
  CellScrollView* list = page->list.view();
  page->removeFromParent();
  // The count callback reads through this pointer, so a call after the page's end would
  // dereference null.
  page = nullptr;
  d.drag({100, 200}, {100, 300});
  d.tapAt({100, 200});
  list->reloadData();
  EXPECT_EQ(list->container()->childCount(), 0u);
}

}
