/*
 * Scrolls a table of 200 rows with 5 columns and measures the CPU time of each frame. CardGrid is
 * both the application and the table's data source: launched builds the table, which then asks
 * tableCellAtIndex for its cells. The benchmark moves the content before each frame and turns
 * round at either end.
 */
#include "RunningGame.h"
#include "engine/app/Application.h"
#include "engine/render/Frames.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "ui/MyTableView.h"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// A thousand cards, each with frame, sign, name and five stars.
struct CardGrid : Application, CCMyTableViewDataSource {
  CCMyTableView* table = nullptr;

  bool launched() override {
    Stage::get().setDesign({686, 1220});
    Frames::addSheet("com_res/Resident.plist");
    Frames::addSheet("com_res/Resident_2.plist");
    table = CCMyTableView::create(this, {686, 1100});
    table->setVerticalFillOrder(0);
    Stage::get().run(Scene::create(table));
    return true;
  }
  // Five columns of 137 make 685, which just fits the table's width of 686.
  Size cellSizeForTable(CCMyTableView*) override { return {137, 180}; }
  Size cellTouchedSize(CCMyTableView*) override { return {120, 160}; }
  unsigned numberOfRowsInTableView(CCMyTableView*) override { return 200; }
  unsigned numberOfColumsInTableView(CCMyTableView*) override { return 5; }
  TableCell* tableCellAtIndex(CCMyTableView* grid, unsigned index) override {
    // A cell from the queue still shows its former card, so frame and text are set for new and
    // used cells alike. The tags 1 and 2 given in newCell find these two parts.
    TableCell* cell = grid->dequeueCell();
    if (!cell) cell = newCell();
    as<Sprite>(cell->childByTag(1))->setFrame(Frames::get("small_icon_frame_0" + std::to_string(index % 7)));
    as<TtfLabel>(cell->childByTag(2))->setText("忍者" + std::to_string(index));
    return cell;
  }
  static TableCell* newCell() {
    TableCell* cell = TableCell::create();
    const auto add = [&](Node* node, Point at, int tag = -1) {
      node->setPosition(at);
      cell->addChild(node, 0, tag);
    };
    add(Sprite::fromFrame("small_icon_frame_00"), {68, 110}, 1);
    add(Sprite::fromFrame("com_fight_icon"), {68, 110});
    add(TtfLabel::create("", "Arial", 22), {68, 40}, 2);
    // The stars stand at 20, 44, 68, 92 and 116, centred on the card's middle at 68.
    for (int star = 0; star < 5; ++star) add(Sprite::fromFrame("com_normal_star"), {20 + 24 * float(star), 15});
    return cell;
  }
};

// A frame in which the grid has moved by 30 units.
void scrollAThousandCards(benchmark::State& state) {
  CardGrid grid;
  grid.open({"bench", SOURCE_DIR "/sample/res", "", 540, 960, true});
  RunningGame::paintTiny(true);
  float way = 30;
  for (auto _ : state) {
    const Point to = grid.table->contentOffset() + Point{0, way};
    // A step that would leave the range only changes the direction. The offset stays within its
    // limits, and the next frame moves the other way.
    if (to.y > 0 || to.y < grid.table->minOffset().y) way = -way;
    else grid.table->setContentOffset(to);
    grid.frame(1.0 / 60);
  }
  state.SetLabel("goal: CPU far below the 16 ms that a frame lasts");
  state.counters["cells"] = grid.table->container()->childCount();
}
BENCHMARK(scrollAThousandCards)->Unit(benchmark::kMillisecond);

}
