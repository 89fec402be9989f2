/*
 * Plays written step lists against a small shop and checks the effects as well as the failure
 * report. The fixture writes the steps to road.txt in the test's folder and hands them with the
 * app to play(), which gives 0 when the steps succeed and 1 when one fails. The shop records
 * purchases and shakes in its own fields, which are compared after the run. The last test needs no
 * steps and lets time pass through a Driver instead.
 */
#include "TestFolder.h"
#include "engine/app/play/Driver.h"
#include "engine/app/play/Play.h"
#include "engine/net/HttpClient.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "engine/test/LoopbackServer.h"
#include "engine/ui/Button.h"
#include "engine/ui/TableView.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

// A shop whose list shows four of its forty rows.
struct Shop : Layer, TableDataSource {
  std::string bought;
  int shaken = 0;

  bool init() override {
    addChild(TableView::create(this, {500, 400}));
    setAccelerometer(true);
    return true;
  }
  Size cellSizeForTable(TableView*) override { return {500, 100}; }
  unsigned numberOfCellsInTableView(TableView*) override { return 40; }
  // Builds a new cell on each call and reuses none, so a row made anew starts at "0" again.
  TableCell* tableCellAtIndex(TableView*, unsigned index) override {
    const std::string name = "item " + std::to_string(index);
    TableCell* cell = TableCell::create();
    addLabel(cell, "label_name", name, 60);
    TtfLabel* count = addLabel(cell, "label_count", "0", 250);
    const auto button = make<Button>();
    button->setLayoutNames("ctrl_buy", "ShopCell");
    button->setContentSize({120, 80});
    button->setPosition({400, 50});
    button->setTitle(ButtonState::Normal, "buy");
    // With this setting the step "hold ctrl_buy 1" buys twice, which is why item 5 stands twice in
    // the expected purchases.
    button->setLongClick(0.4f);
    // name and count are copied because these locals are gone when the button is pressed.
    button->addHandler(ControlCallback::of(cell, [=](Object*, unsigned) {
      bought += name + "; ";
      count->setText("sold");
    }), ControlEvent::UpInside);
    cell->addChild(button.get());
    return cell;
  }
  // The member name is what a step looks for, as in "expect label_count sold".
  static TtfLabel* addLabel(Node* cell, const char* member, const std::string& text, float x) {
    TtfLabel* label = TtfLabel::create(text, "Arial", 24);
    label->setLayoutNames(member, "ShopCell");
    label->setPosition({x, 50});
    cell->addChild(label);
    return label;
  }
  void onAcceleration(float x, float, float) override { shaken += x > 13; }
};

struct ShopApp : Application {
  // Keeps the shop readable after play() has returned.
  Ref<Shop> shop;
  bool launched() override {
    shop = make<Shop>();
    shop->init();
    Stage::get().run(Scene::create(shop.get()));
    return true;
  }
};

struct Play : testing::Test {
  TestFolder folder;
  ShopApp app;
  int run(const std::string& steps) { return play(app, {"shop", "", folder.path, 540, 960, true}, folder.write("road.txt", steps)); }
};

TEST_F(Play, ActsInTheRowThatShowsAText) {
  // Four rows of 100 fit into the height of 400, so item 37 is not in view at first and must be
  // scrolled to.
  EXPECT_EQ(run("tap ctrl_buy in item 37\n"
                "expect label_count sold in item 37\n"
                "tap \"buy\" in item 2\n"
                "expect label_count 0 in item 3\n"
                "absent ctrl_sell in item 39\n"
                "drag 50 10 50 40\n"
                "drag label_name 50 40 in item 20\n"
                "hold ctrl_buy 1 in item 5\n"
                "shake\n"), 0);
  EXPECT_EQ(app.shop->bought, "item 37; item 2; item 5; item 5; ");
  EXPECT_EQ(app.shop->shaken, 1);
}

TEST_F(Play, SaysWhichStepFailedAndWhatWasToBeRead) {
  // The failures here are wanted, so the shared hook is emptied and put back at the end.
  const auto report = std::exchange(Driver::onFailure, {});
  for (const char* step : {"jump", "expect label_count sold in item 3"}) {
    testing::internal::CaptureStderr();
    EXPECT_EQ(run(std::string("tap ctrl_buy in item 1\n") + step), 1) << step;
    const std::string told = testing::internal::GetCapturedStderr();
    EXPECT_NE(told.find(std::string("road.txt:2: cannot do: ") + step), std::string::npos) << told;
    EXPECT_NE(told.find("item 1 | sold | buy"), std::string::npos) << told;
  }
  Driver::onFailure = report;
}

struct News : Layer {
  bool opened = false;
  void answered(Object*, HttpResponse*) { scheduleOnce(&News::open, 0.5f); }
  void open(float) { opened = true; }
};

TEST_F(Play, TimeGoesOnBetweenReplies) {
  LoopbackServer server;
  server.on("/news", [](const Request&) { return Reply{200, "", 0.1}; });
  HttpClient::get().allowPlainHttp(true);
  // Must come before app.shop is used, since launched() creates the shop.
  Driver d(app, {"news", "", folder.path, 540, 960, true});
  const auto news = make<News>();
  app.shop->addChild(news.get());
  HttpRequest* request = HttpRequest::create(server.url() + "/news", false);
  request->setReply(news.get(), &News::answered);
  HttpClient::get().send(request);
  // The 0.5 of scheduleOnce() begins only when the reply has arrived.
  d.wait(0.6);
  EXPECT_TRUE(news->opened);
}

}
