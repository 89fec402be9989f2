/*
 * Runs one fixed script of frames, touches, typing, key, tilt and scrolling against a scene whose
 * widgets, timers and actions all call back into one page. The first pass ends nothing and only
 * gathers the names of the calls that came. The later passes repeat the script for each way of
 * ending and each gathered name, ending the page at the first call of that name. Apart from how
 * many names were gathered nothing is compared: a pass succeeds by running to its end.
 */
#include "TestApp.h"
#include "TestFolder.h"
#include "engine/layout/LayoutReader.h"
#include "engine/scene/Actions.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/EditBox.h"
#include "engine/ui/Menu.h"
#include "engine/ui/TableView.h"
#include <gtest/gtest.h>
#include <set>
using namespace engine;

// A page that is called in every way there is, and at one of these calls does away with itself or
// with all it holds. The sanitizers notice whoever still uses what has gone.

namespace {

struct Page : Layer, TableDataSource, TableDelegate, TextFieldDelegate, AnimatorDelegate, KeyReceiver, SelectorResolver {
  // A reference, since the names have to outlast the page: the test reads them once play has
  // returned.
  std::set<std::string>& called;
  std::string last;                      // the call at which it ends
  void (*end)(Page&);
  unsigned calls = 0;

  Page(std::set<std::string>& called, std::string last, void (*end)(Page&)) : called(called), last(std::move(last)), end(end) {}
  // Clears last before calling end, because an ending can bring on further callbacks, such as exit
  // while closing, that come back here. With last emptied they match no name, so end runs once in
  // a page's life.
  bool note(const char* call, Object* sender = nullptr) {
    called.insert(call);
    if (call == last) last.clear(), end(*this);
    // Reads the sender after the ending, so that one already freed shows up as a bad access.
    if (sender) calls += unsigned(sender->refCount());
    // Counting writes to the page itself after the ending. The result is true until the counter
    // wraps: ccTouchBegan returns it as it is, the four text field callbacks negate it.
    return ++calls > 0;
  }
  // Leaving the parent comes last, as it may let go of the last reference to the page; no member
  // is touched after it.
  void close() {
    Keys::get().remove(this);
    removeFromParent();
  }

  void onEnter() override { Layer::onEnter(), note("enter"); }
  void onEnterTransitionDidFinish() override { Layer::onEnterTransitionDidFinish(), note("finish"); }
  // The reverse order of onEnter: Layer::onExit has to work on a page that has just been ended.
  void onExit() override { note("exit"), Layer::onExit(); }
  void update(float) override { note("update"); }
  void tick(float) { note("tick"); }
  void act(Node* node) { note("act", node); }
  void cue(Node* node) { note("cue", node); }
  // The name is read after note, so a name that went away with its owner is noticed too.
  void completedAnimationSequenceNamed(const char* name) override { note("sequence end"), calls += unsigned(*name); }
  // Gives cue for whatever name is asked, so the call in the layout's sequence arrives there.
  NodeCallback onResolveCCBCCCallFuncSelector(Object*, const char*) override { return {this, &Page::cue}; }

  bool ccTouchBegan(Touch* touch) override { return note("began", touch); }
  void ccTouchMoved(Touch* touch) override { note("moved", touch); }
  void ccTouchEnded(Touch* touch) override { note("ended", touch); }
  void ccTouchCancelled(Touch* touch) override { note("cancelled", touch); }
  void onAcceleration(float, float, float) override { note("shake"); }
  void keyBack() override { note("back"); }
  // The event number is part of the name, so each kind of control event counts as a call of its
  // own and gets its own endings.
  void onControl(Object* sender, unsigned event) { note(("control " + std::to_string(event)).c_str(), sender); }
  void onItem(Object* sender) { note("item", sender); }

  Size cellSizeForTable(TableView* table) override { return note("size", table), Size{200, 60}; }
  // Twelve cells 60 high come to 720 in a table 200 high, so they cannot all be in view at once.
  unsigned numberOfCellsInTableView(TableView* table) override { return note("count", table), 12; }
  // Makes a cell only when the table has none to reuse. The table is asked after note, and so
  // perhaps after it was taken off the page.
  TableCell* tableCellAtIndex(TableView* table, unsigned) override {
    note("cell", table);
    TableCell* cell = table->dequeueCell();
    return cell ? cell : TableCell::create();
  }
  void tableCellTouched(TableView*, TableCell* cell, const Point&) override { note("touched", cell); }
  void tableCellHighlight(TableView*, TableCell* cell, const Point&) override { note("highlight", cell); }
  void tableCellUnhighlight(TableView*, TableCell* cell, const Point&) override { note("unhighlight", cell); }
  void tableCellWillRecycle(TableView*, TableCell* cell) override { note("recycle", cell); }
  void tableCellGone(TableView*, TableCell* cell) override { note("gone", cell); }
  void scrollViewDidScroll(ScrollView* view) override { note("scroll", view); }
  void scrollViewDidZoom(ScrollView* view) override { note("zoom", view); }
  void scrollAnimationEnded(ScrollView* view) override { note("arrival", view); }

  bool attaching(TextField* field) override { return !note("attach", field); }
  bool detaching(TextField* field) override { return !note("detach", field); }
  bool inserting(TextField* field, const char*, int) override { return !note("insert", field); }
  bool deleting(TextField* field, const char*, int) override { return !note("delete", field); }
};

// Hands the same Ref back, so the caller can keep the node alive independently of its parent.
template<class T> Ref<T> placed(Ref<T> node, Node* parent, Point at) {
  node->setPosition(at);
  parent->addChild(node.get());
  return node;
}

// Sends two moves, with a frame before each: from 100 to 250 they go to 175 and 250. With equal
// points it is a tap that still reports moves.
void drag(TestApp& app, Point from, Point to) {
  TouchDispatcher::get().began(1, from);
  for (const float part : {0.5f, 1.0f}) {
    app.frames(1);
    TouchDispatcher::get().moved(1, from + (to - from) * part);
  }
  TouchDispatcher::get().ended(1, to);
  app.frames(2);
}

// Once the page is in the scene the script no longer touches it directly, since any step may have
// ended it.
void play(TestApp& app, std::set<std::string>& called, const std::string& last, void (*end)(Page&)) {
  auto scene = make<Scene>();
  Stage::get().run(scene.get());
  app.frames(1);
  Ref<Page> page = make<Page>(called, last, end);
  page->setTouch(TouchMode::Single, 5, false);
  page->setAccelerometer(true);
  page->schedule(&Page::tick, 0.03f);
  page->scheduleUpdate();
  Keys::get().add(page.get());
  LayoutReader reader(page.get());
  Node* layout = reader.read("moves.ccbi", page.get());
  reader.animator()->setDelegate(page.get());
  // Two calls in a row, so that an ending at the first leaves the sequence with another one due to
  // the same page.
  layout->run(act::sequence({act::call(page.get(), &Page::act), act::call(page.get(), &Page::act)}));
  page->addChild(layout);

  // The Refs kept here and below let the script go on using the widgets after the page has dropped
  // them.
  const Ref<TableView> table = placed(Ref<TableView>(TableView::create(page.get(), {200, 200})), page.get(), {});
  table->setDelegate(page.get());
  auto button = make<Button>();
  button->setContentSize({80, 80});
  button->addHandler({page.get(), &Page::onControl}, ~0u);
  placed(button, page.get(), {400, 100});
  const Ref<Menu> menu = placed(Ref<Menu>(Menu::create()), page.get(), {});
  auto item = make<MenuItem>();
  item->setContentSize({80, 80});
  item->setHandler({page.get(), &Page::onItem});
  placed(item, menu.get(), {400, 300});
  const Ref<EditBox> box = placed(Ref<EditBox>(EditBox::create({100, 40}, nullptr)), page.get(), {400, 500});
  box->addHandler({page.get(), &Page::onControl}, ControlEvent::UpInside);
  const Ref<TextField> field = placed(Ref<TextField>(TextField::create("", "Arial", 20)), page.get(), {400, 700});
  field->setDelegate(page.get());
  scene->addChild(page.get());
  page.reset();                          // the scene alone holds it

  app.frames(10);
  for (const Point at : {Point{400, 100}, Point{100, 100}, Point{400, 300}, Point{400, 500}}) drag(app, at, at);
  // The first drag ends at 250, well off the button of height 80; the second stays inside the
  // table, from 20 to 170.
  for (const Point at : {Point{400, 100}, Point{100, 20}}) drag(app, at, at + Point{0, 150});
  // This touch is not lifted, so it ends by way of cancelAll.
  TouchDispatcher::get().began(1, {400, 100});
  TouchDispatcher::get().cancelAll();
  if (field->isRunning()) field->attach();
  // Both calls are static and are made whether or not the field could be attached.
  for (auto text : {"ab", "\n"}) TextField::type(text), TextField::erase();
  Keys::get().back();
  Layer::accelerate(2, 2, 2);
  if (table->isRunning()) table->scrollTo({0, -100}, 0.05f);
  app.frames(6);
  // Not guarded by isRunning: the table is still held here, while its data source and delegate may
  // be gone.
  table->setZoom(0.8f);
  table->reloadData();
  // Makes a page that is still there leave with its scene, so exit is also met when nothing has
  // ended it.
  Stage::get().replace(Scene::create());
  app.frames(2);
}

TEST(Ending, APageMayEndInAnyOfItsCalls) {
  TestFolder folder;
  // The sequence names itself as the next one, so its call and its end can come round more than
  // once.
  folder.write("moves.ccbi", R"(<layout><layer/><sequence name="a" length="0.05" next="a" auto="yes"><call at="0.02" name="c"/></sequence></layout>)");
  TestApp app(folder.path);
  // Later passes note into a set of their own, as names added to calls would lengthen the loop
  // running over it.
  std::set<std::string> calls, ignored;
  play(app, calls, "", nullptr);
  // Guards the passes below: a call that no longer came would otherwise go untested without a
  // sign.
  EXPECT_GE(calls.size(), 35u);
  // The last ending asks for another scene first, so the page closes with a scene change already
  // requested.
  void (*const endings[])(Page&) = {
      [](Page& page) { page.close(); },
      [](Page& page) { page.removeAllChildren(); },
      [](Page& page) { Stage::get().replace(Scene::create()), page.close(); }};
  for (auto end : endings)
    for (const std::string& last : calls) {
      SCOPED_TRACE(last);
      play(app, ignored, last, end);
    }
}

}
