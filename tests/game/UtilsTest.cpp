/*
 * Checks small helpers: stored settings, a countdown, and label texts written through one helper
 * into two kinds of label. The label test puts a text row into the sample data first, because the
 * lookup by id reads it from there.
 */
#include "SampleData.h"
#include "engine/app/Application.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/TtfLabel.h"
#include "utils/CoolDownNode.h"
#include "utils/LabelHelper.h"
#include "utils/UserDefaultMgr.h"
#include <climits>

TEST(UserDefaultMgr, KeepsTextsAndFalse) {
  // The path must be set before the reload, so that settings are read from this test's own folder.
  engine::Files::setWritablePath(testing::TempDir() + "user-default-test");
  engine::Settings::reload();
  CUserDefaultMgr settings;
  EXPECT_TRUE(settings.GetBoolForKey("effects", true));
  settings.SetBoolForKey("effects", false);
  settings.SetStringForKey("server", "火");
  EXPECT_FALSE(settings.GetBoolForKey("effects", true));
  EXPECT_EQ(settings.GetStringForKey("server", ""), "火");
  EXPECT_EQ(settings.GetStringForKey("other", "default"), "default");
}

TEST(CoolDownNode, CountsWholeSeconds) {
  const auto node = engine::make<CCoolDownNode>();
  node->Start(2.9f, 1);
  EXPECT_EQ(node->GetCurrtTime(), 2);
  // After 0.5 the node tells 1, though 2.9 - 0.5 would leave 2.4, so the result is not a plain
  // subtraction from the start value.
  node->updateTimer(0.5f);
  EXPECT_EQ(node->GetCurrtTime(), 1);
  EXPECT_FALSE(node->IsDone());
  node->updateTimer(5);
  EXPECT_TRUE(node->IsDone());
}

struct App : engine::Application {
  App() { open({"labels", "", "", 540, 960, true}); }
  bool launched() override { return true; }
};

template<class Label> static void expectTexts(Label* label) {
  // INT_MIN has no positive counterpart in an int, so its sign cannot be handled by negating it.
  const std::pair<int, const char*> cases[] = {{5, "+5"}, {-5, "-5"}, {0, "0"}, {INT_MIN, "-2147483648"}};
  for (auto& [value, text] : cases) {
    LabelHelper::setIntegerVal(label, value);
    EXPECT_EQ(label->text(), text);
  }
  LabelHelper::setLabelText(label, 5);
  EXPECT_EQ(label->text(), "5");
  LabelHelper::setLabelByID(label, 170);
  EXPECT_EQ(label->text(), "注册提示");
  // An id without a row empties the label instead of leaving the old text.
  LabelHelper::setLabelByID(label, 1795);
  EXPECT_EQ(label->text(), "");
}

TEST_F(SampleData, LabelsOfEitherKindOfLabel) {
  App app;
  Struct_String_Menu row;
  row.m_id = 170;
  row.m_text = "注册提示";
  put(row);
  expectTexts(engine::TtfLabel::create("", "Arial", 20));
  expectTexts(engine::BitmapLabel::create("", ""));
  LabelHelper::setLabelText(engine::make<engine::Node>().get(), "ignored");
  LabelHelper::setLabelText(nullptr, "ignored");
}
