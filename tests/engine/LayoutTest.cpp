/*
 * Feeds layout texts to LayoutReader and checks the node tree, the members and events that the
 * owner receives, and the lines that are logged. Most texts go straight into the cache under the
 * name of ShopView; files in the test folder serve where includes, file names or reading once
 * matter. Mistakes in a layout must not stop it: the reader logs them with file and line, puts
 * defaults in place and still returns a node.
 */
#include "TestApp.h"
#include "TestFolder.h"
#include "engine/base/Hooks.h"
#include "engine/base/Log.h"
#include "engine/layout/CCBICache.h"
#include "engine/layout/LayoutReader.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>
using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Receives what the reader hands out: members, a call per loaded node, and questions about click
// names. It has a handler for BtnGo alone, so another click name shows what happens without one.
struct Owner : Layer, ScriptOwner {
  std::string events;
  void onClick(Object*, unsigned event) { events += "click" + std::to_string(event) + " "; }
  void nodeLoaded(Node* node) override { events += "loaded:" + node->memberName() + " "; }
  ControlCallback onResolveCCBCCControlSelector(Object*, const char* name) override {
    return std::string(name) == "BtnGo" ? ControlCallback(this, &Owner::onClick) : ControlCallback();
  }
};

// The cache, the log sink and the hooks are shared by the whole process, so they are reset here
// around each test, and no test sees what another left behind.
struct Layouts : testing::Test {
  TestApp app;
  TestFolder folder;
  std::vector<std::string> logged;
  Ref<Owner> owner = make<Owner>();

  Layouts() {
    CCBICache::Instance()->ClearAllData();
    setLogSink([this](const std::string& line) { logged.push_back(line); });
  }
  ~Layouts() {
    // The sink writes into this object's list and has to go before the list does.
    setLogSink(nullptr);
    hooks = {};
    CCBICache::Instance()->ClearAllData();
  }
  // Reads the text as if it were the file of ShopView. The cache is cleared first because a view
  // that was read once is not read again. The size given, 400 by 200, is what percentages of the
  // outermost node refer to.
  Node* read(const char* text) {
    CCBICache::Instance()->ClearAllData();
    CCBICache::Instance()->AddData("dlg_ui/ShopView.ccbi", make<Data>(text).get());
    owner->members.clear();
    return LayoutReader().read("dlg_ui/ShopView", owner.get(), {400, 200});
  }
  Node& node(const char* name) { return owner->members.at(name); }
};

TEST_F(Layouts, ValuesRepeatsAndModels) {
  Node* root = read(R"(<layout color="#102030" ttf="Thonburi 20"><layer>
    <node name="half" size="50%,100%-60" pos="50%+60,10" anchor="1,0" scale="2" z="3" tag="7" opacity="40"/>
    <layer name="turned" anchor="0.5,0.5"/>
    <ttf name="a" text="x\ny" pos="5,5"/>
    <ttf name="b" like="a" pos="7,5" font="Arial 12"/>
    <repeat n="3" from="1" step="30,0"><node name="cell{i}" size="10,10" pos="5,0"><node name="inner{i}" pos="50%,0"/></node></repeat>
    <scroll name="list" size="100,100" content="100%,300"><node name="low" pos="0,100%"/></scroll>
  </layer></layout>)");
  EXPECT_EQ(logged, std::vector<std::string>());
  EXPECT_EQ(root->contentSize(), (Size{400, 200}));
  EXPECT_TRUE(root->ignoreAnchor());
  EXPECT_FALSE(node("turned").ignoreAnchor());
  Node& half = node("half");
  // 50% of 400 is 200, and 100%-60 of 200 is 140.
  EXPECT_EQ(half.contentSize(), (Size{200, 140}));
  EXPECT_EQ(half.position(), (Point{260, 10}));
  EXPECT_EQ(half.scaleY(), 2);
  EXPECT_EQ(half.opacity(), 40);
  EXPECT_EQ(root->childByTag(7), &half);
  // Written first but with z 3, so it is sorted behind its siblings.
  EXPECT_EQ(root->children().back().get(), &half);
  const TtfLabel &a = owner->members.at<TtfLabel>("a"), &b = owner->members.at<TtfLabel>("b");
  // The raw string holds a backslash and an n, which the reader turns into a line break; b got the
  // text through like.
  EXPECT_EQ(b.text(), "x\ny");
  // The first takes its font from the ttf default of the layout, while the second names its own.
  EXPECT_EQ(a.font() + b.font(), "ThonburiArial");
  EXPECT_EQ(b.color(), (Color{16, 32, 48}));
  EXPECT_EQ(b.position(), (Point{7, 5}));
  // Counting starts at 1, so cell3 is the third and is moved by two steps: 5 + 2 * 30 = 65.
  EXPECT_EQ(node("cell3").position(), (Point{65, 0}));
  // Half of the cell's width of 10; the step moves the cell and not what lies in it.
  EXPECT_EQ(node("inner3").position(), (Point{5, 0}));
  EXPECT_EQ(owner->members.at<ScrollView>("list").viewSize(), (Size{100, 100}));
  // Inside a scroll view percentages refer to the content, 300 high, and not to the view of 100.
  EXPECT_EQ(node("low").position(), (Point{0, 300}));
}

TEST_F(Layouts, TextsAndSelectorsAreAskedInOrder) {
  hooks.labelText = [](const char* key) { return std::string("[") + key + "]"; };
  hooks.buttonText = [](const char* key) { return std::string("<") + key + ">"; };
  folder.write("in/Inner.v2.ccbi", R"(<layout><layer><ttf name="label" text="old"/></layer></layout>)");
  // The percent sign marks where the flags go, so that one layout is read with and without a
  // script.
  const char* text = R"(<layout %><layer name="">
    <ttf name="label_title"/><bmf name="gold" text="1"/><ttf text="free" tag="1"/><ttf name="at_root" target="root"/>
    <button name="ctrl" click="BtnGo" title="" titleOff="off" size="10,10"/><button click="Unknown" size="10,10" title="old"/>
    <include file="in/Inner.v2.ccbi"/>
  </layer></layout>)";
  const auto layout = [&](const char* flags) { return std::string(text).replace(std::string(text).find('%'), 1, flags); };
  Node* root = read(layout("").c_str());
  // A name that begins with label makes the key: the name, an underscore and the file name.
  EXPECT_EQ(owner->members.at<TtfLabel>("label_title").text(), "[label_title_ShopView]");
  // The key ends in the name of the included file, without folder and with just the last extension
  // taken off; the text old gives way to the hook's answer.
  EXPECT_EQ(owner->members.at<TtfLabel>("label").text(), "[label_Inner.v2]");
  EXPECT_EQ(owner->members.at<BitmapLabel>("gold").text(), "1");
  EXPECT_EQ(as<TtfLabel>(root->childByTag(1))->text(), "free");
  EXPECT_EQ(owner->members.find("at_root"), nullptr);  // offered for the root, which takes none
  Button& button = owner->members.at<Button>("ctrl");
  // The title is asked under two keys joined together, that of the click and that of the name,
  // each with the view's name at its end.
  EXPECT_EQ(as<TtfLabel>(button.titleLabel(ButtonState::Disabled))->text(), "<BtnGo_ShopViewctrl_ShopView>");
  EXPECT_EQ(button.titleLabel(ButtonState::Selected), nullptr);
  // Without a handler the button is still made and keeps its key. It is the sixth child, as
  // at_root is in the tree even though it is no member.
  EXPECT_EQ(as<Button>(root->children()[5].get())->GetCacheKey(0), std::string("Unknown_ShopView"));
  EXPECT_THAT(owner->events, HasSubstr("loaded:label_title loaded:gold "));

  root = read(layout("script='yes'").c_str());
  // For a script the nodes are not entered as members; they merely carry their names.
  EXPECT_EQ(owner->members.find("label_title"), nullptr);
  EXPECT_EQ(root->children()[0]->memberName(), "label_title");
  EXPECT_EQ(as<Button>(root->children()[4].get())->GetCacheKey(0), std::string("BtnGo_ShopView"));
}

TEST_F(Layouts, MistakesAreLoggedWithTheirLineAndLeftOut) {
  // The line breaks count here, as the messages name the line of each mistake.
  Node* root = read("<layout>\n<layer wide='1'>\n<what/>\n<node pos='5'/>\n<sprite frame='none'/><node like='nobody'>\n"
                    "<anim in='gone' pos='0 0,0'/></node></layer></layout>");
  // The unknown tag makes no node. The node without a readable position, the sprite without its
  // frame and the node without its model stay.
  EXPECT_EQ(root->childCount(), 3u);
  EXPECT_THAT(logged, ElementsAre(HasSubstr("ShopView.ccbi:2: unknown attribute \"wide\""), HasSubstr(":3: unknown tag <what>"),
                                  HasSubstr(":4: cannot read \"pos=5\""), HasSubstr(":5: no earlier node \"nobody\""),
                                  HasSubstr(":6: unknown sequence \"gone\""), "ERROR: SpriteFrame NULL", "when loading [ShopView]",
                                  "mistake: dlg_ui/ShopView.ccbi:5: no frame \"none\""));
  logged.clear();
  // Unclosed, empty and with a wrong outer tag: each gives one message and an empty node whose
  // animator can be asked as usual.
  for (const char* broken : {"<layout><layer>", "", "<other/>"}) {
    root = read(broken);
    EXPECT_EQ(root->childCount(), 0u);
    EXPECT_FALSE(root->animator()->running().size());
  }
  EXPECT_EQ(logged.size(), 3u);
  LayoutReader reader;
  EXPECT_NE(reader.read("missing/View"), nullptr);
  EXPECT_EQ(logged.size(), 4u);
  // A failed read leaves no entry in the cache.
  EXPECT_EQ(CCBICache::Instance()->GetData("missing/View.ccbi"), nullptr);
  logged.clear();
  // Nested, this would make close to a hundred million nodes. The reader has to give up early, and
  // with a single message.
  read("<layout><layer><repeat n='9999'><repeat n='9999'/></repeat></layer></layout>");
  EXPECT_THAT(logged, ElementsAre(HasSubstr("too many nodes")));
  // Includes itself, so the test ends only if the reader limits how deep it goes.
  folder.write("Loop.ccbi", "<layout><include file='Loop'/></layout>");
  EXPECT_NE(reader.read("Loop"), nullptr);
}

TEST_F(Layouts, WhatCannotBeReadTakesItsDefault) {
  Node* root = read("<layout>\n<gradient size='?' from='red' to='blue' direction='down'>\n<ttf font='Arial' text='a'/>\n"
                    "<repeat n='2' step='10,0'><node pos='5'/></repeat></gradient></layout>");
  // An unreadable size counts as the full size that was given to read.
  EXPECT_EQ(root->contentSize(), (Size{400, 200}));
  EXPECT_EQ(as<TtfLabel>(root->children()[0].get())->fontSize(), 24);
  // The second of the repeated nodes: its position falls back to zero, but the step of 10 is still
  // added.
  EXPECT_EQ(root->children()[2]->position(), (Point{10, 0}));
  // The node with the bad position is made twice, yet its mistake is logged once.
  EXPECT_THAT(logged, ElementsAre(HasSubstr(":2: cannot read \"size=?\""), HasSubstr("from=red"), HasSubstr("to=blue"), HasSubstr("direction=down"),
                                  HasSubstr(":3: cannot read \"font=Arial\""), HasSubstr("pos=5")));
  logged.clear();
  read("<layout><sequence name='a'/><sprite><anim in='a' frame='none.png' rotation='soon 5'/></sprite></layout>");
  EXPECT_THAT(logged, ElementsAre(HasSubstr("cannot read key \"none.png\""), HasSubstr("cannot read key \"soon 5\"")));
}

TEST_F(Layouts, NamesThatDoNotFitTheViewAreMistakes) {
  folder.write("names/Row.ccbi", R"(<layout><layer><ttf name="label_sliver"/><ttf name="label_gold"/>
    <node name="sprite_moves"/><node name="node_row1"/><node name="label_title"/>
    <button click="BtnGone"/></layer></layout>)");
  LayoutReader().read("names/Row", owner.get());
  const Members& members = owner->members;
  // Asked twice, so that a name sought in vain is not reported twice. Nothing is logged at this
  // point, since find may well come back empty.
  for (int again = 0; again < 2; ++again)
    for (const char* name : {"label_silver", "label_gold", "sprite_move", "node_row2", "node_header"}) members.find(name);
  members.at("label_price");
  // The node exists but is a plain one, which counts the same as having none.
  members.need<TtfLabel>("label_title");
  EXPECT_THAT(logged, ElementsAre("mistake: names/Row.ccbi:3: no handler for \"BtnGone\"",
                                  "mistake: names/Row.ccbi: no node \"label_price\" of the expected kind",
                                  "mistake: names/Row.ccbi: no node \"label_title\" of the expected kind"));
  logged.clear();
  // Names in the layout that nobody asked for are compared with those sought in vain when the
  // application closes, since until then they might still be asked for. The pair node_row1 and
  // node_row2 is not reported, although it differs in one character too.
  app.close();
  EXPECT_THAT(logged, ElementsAre("mistake: names/Row.ccbi:1: the game does not know \"label_sliver\", but \"label_silver\"",
                                  "mistake: names/Row.ccbi:2: the game does not know \"sprite_moves\", but \"sprite_move\""));
}

TEST_F(Layouts, FilesAreReadOnce) {
  folder.write("a/View.ccbi", "<layout><node tag='1'/></layout>");
  LayoutReader reader;
  EXPECT_EQ(reader.read("a/View")->tag(), 1);
  // Changes nothing, because the view is in the cache by now; with or without its extension the
  // name leads to the same entry.
  folder.write("a/View.ccbi", "<layout><node tag='2'/></layout>");
  EXPECT_EQ(reader.read("a/View.ccbi")->tag(), 1);
  EXPECT_EQ(reader.GetCCBIFileName(), "View");
}

TEST_F(Layouts, KeysMoveTheirNodes) {
  // Static, so that the hook can reach it without a capture, and therefore emptied first.
  static std::vector<int> sounds;
  sounds.clear();
  hooks.playSound = [](int id) { sounds.push_back(id); };
  Node* root = read(R"(<layout><layer>
    <repeat n="2" step="0,100"><node name="n{i}" pos="10,0">
      <anim in="go" pos="0 50%,0; 0.5 0,0 hold; 1 10,0" visible="0 yes; 0.25 no" color="0 #000000; 1 #ffffff"/>
    </node></repeat></layer>
    <sequence name="go" auto="yes"><sound at="0.5" id="6"/></sequence></layout>)");
  EXPECT_EQ(root->animator()->running(), "go");
  // Reading starts the sequence marked auto and applies its first keys before a frame has run: 50%
  // of 400 is 200, and the step adds 100 to y.
  EXPECT_EQ(node("n1").position(), (Point{200, 100}));
  Stage::get().run(Scene::create(root));
  app.frames(16);                        // the first only brings the scene on stage
  // Half of the way from 200 to 0, with about one frame's movement allowed as error.
  EXPECT_NEAR(node("n1").position().x, 100, 7);
  EXPECT_FALSE(node("n1").isVisible());
  // The key at 0.25 is past. It must not be applied again in later frames, or it would hide the
  // node once more.
  node("n1").setVisible(true);
  app.frames(30);
  // Between 0.5 and 1 the key marked hold keeps its position instead of gliding on to 10.
  EXPECT_EQ(node("n0").position(), (Point{0, 0}));
  EXPECT_TRUE(node("n1").isVisible());
  // The sound belongs to the sequence, so it plays once although two nodes move.
  EXPECT_THAT(sounds, ElementsAre(6));
  app.frames(16);
  EXPECT_EQ(node("n1").position(), (Point{10, 100}));
  EXPECT_EQ(node("n1").color(), (Color{255, 255, 255}));
  EXPECT_EQ(root->animator()->running(), "");
}

}
