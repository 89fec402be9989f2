/*
 * Checks how texts are broken into lines, cut to their box, painted and measured. Widths are not
 * written as pixels but taken from textWidth and lineHeight with the same style, so the cases hold
 * for whatever font is found. Each test first makes an App, which opens the application that texts
 * are measured and painted with.
 */
#include "engine/app/Application.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/TextField.h"
#include <climits>
#include <gtest/gtest.h>
using namespace engine;

namespace {

struct App : Application {
  App() { open({"labels", "", "", 540, 960, true}); }
  bool launched() override { return true; }
};

TEST(Labels, WrapWholeWordsAndNeverBeginALineWithAClosingMark) {
  App app;
  TextStyle style;
  // Room for four characters. Filled greedily, the second line would begin with the comma, so the
  // fourth character has to go down with it.
  style.box.width = textWidth("忍者学校", style) + 2;
  EXPECT_EQ(breakLines("忍者学校，今天", style), (std::vector<std::string>{"忍者学", "校，今天"}));
  style.box.width = textWidth("two words", style) + 2;
  EXPECT_EQ(breakLines("two words more", style), (std::vector<std::string>{"two words", "more"}));
  // An empty line stays a line, while the two bytes at the end, which begin a UTF-8 character of
  // three, are dropped.
  EXPECT_EQ(breakLines("a\n\nb\xe5\xbf", style), (std::vector<std::string>{"a", "", "b"}));
}

TEST(Labels, LeaveOutTheLinesThatTheirBoxHasNoRoomFor) {
  App app;
  TextStyle style;
  style.down = TextAlign::Middle;
  // One line high and three characters plus the ellipsis wide, so the six characters below must
  // come out as exactly that picture.
  style.box = {textWidth("忍者学…", style) + 2, lineHeight(style) + 4};
  EXPECT_EQ(paintText("忍者学校今天", style).rgba, paintText("忍者学…", style).rgba);
  // The line break at the end opens a second line that has no room, but nothing is lost with it,
  // so no ellipsis may appear.
  EXPECT_EQ(paintText("忍者\n", style).rgba, paintText("忍者", style).rgba);
  std::string endless = "忍者学校";       // a text of megabytes costs no more than what is seen of it
  while (endless.size() < 4000000) endless += endless;
  EXPECT_EQ(paintText(endless, style).rgba, paintText("忍者学…", style).rgba);
  TextField::create("", "Arial", 24)->setText(endless);
  BitmapLabel::create(endless, "")->setWidth(200);
}

TEST(Labels, OfAnAbsurdOutlineArePainted) {
  App app;
  TextStyle style;
  // The two ends of int, where doubling or negating the width would overflow.
  for (const int width : {INT_MAX, INT_MIN}) {
    style.outlineWidth = width;
    EXPECT_GT(paintText("忍者", style).width, 0);
  }
}

TEST(Labels, OfPicturesBreakAtSpacesOrAnywhere) {
  App app;
  BitmapLabel* label = BitmapLabel::create("two words", "");
  const Size line = label->contentSize();
  const auto lines = [&] { return label->contentSize().height / line.height; };
  // One less than the whole text needs, so it breaks at its space.
  label->setWidth(line.width - 1);
  EXPECT_EQ(lines(), 2);
  label->setText("two words andonemuchlonger");
  // A word wider than the label keeps a line to itself unbroken: two, words, andonemuchlonger.
  EXPECT_EQ(lines(), 3);
  label->setBreakAnywhere(true);
  EXPECT_GT(lines(), 3);
}

TEST(Labels, AreMeasuredAtOnceAndLookRight) {
  App app;
  auto page = make<Layer>();
  TtfLabel* wrapped = TtfLabel::create("每天清晨，山脚下的小镇都会被钟声唤醒。Good morning, ninja!", "Arial", 24);
  wrapped->setDimensions({300, 0});
  wrapped->setPosition({270, 700});
  EXPECT_EQ(wrapped->contentSize().width, 300);
  EXPECT_GT(wrapped->contentSize().height, 60);
  TtfLabel* outlined = TtfLabel::outlined("胜利", "Arial-BoldMT", 60, {255, 220, 80}, {90, 30, 0}, {}, 3);
  outlined->setPosition({270, 500});
  BitmapLabel* number = BitmapLabel::create("12345", "");
  const float before = number->contentSize().width;
  number->setText("123456789 等级");
  EXPECT_GT(number->contentSize().width, before);
  number->setPosition({270, 350});
  for (Node* each : std::initializer_list<Node*>{wrapped, outlined, number}) page->addChild(each);
  Stage::get().run(Scene::create(page.get()));
  app.frame(0.1);
  EXPECT_TRUE(Stage::get().savePng(std::string(BINARY_DIR) + "/labels.png"));
}

}
