/*
 * Puts two dialogs on top of each other and checks that only the newest takes touches. Touches go
 * straight to the dispatcher, while a pressed button is reported only with the next frame, so the
 * test makes its frames at chosen moments.
 */
#include "TestApp.h"
#include "engine/scene/Stage.h"
#include "engine/ui/SystemDialog.h"
#include <gtest/gtest.h>
using namespace engine;

TEST(SystemDialog, ReportsTheButtonOfTheUppermost) {
  TestApp app;
  std::vector<std::string> pressed;
  // Joins the dialog's name and the index of the button: Cancel is the second, so it gives
  // "exit1".
  const auto note = [&](const char* name) { return [&pressed, name](int i) { pressed.push_back(name + std::to_string(i)); }; };
  SystemDialog::show("", "tap to close", {}, note("none"));
  SystemDialog::show("退出游戏", "确定要离开忍者的世界吗？ All that is not saved will be lost.", {"Ok", "Cancel"}, note("exit"));
  app.frames(1);
  EXPECT_TRUE(Stage::get().savePng(std::string(BINARY_DIR) + "/dialog.png"));
  const auto drag = [&](Point from, Point to) {
    TouchDispatcher::get().began(0, from);
    TouchDispatcher::get().ended(0, to);
  };
  SystemDialog* exit = SystemDialog::newest();
  ASSERT_TRUE(exit && exit->button("Cancel") && !exit->button("No"));
  const auto middle = [&](const char* text) { return exit->button(text)->toWorld(exit->button(text)->contentSize().centre()); };
  const Point ok = middle("Ok"), cancel = middle("Cancel");
  // Three touches that must not close it: one beside the buttons, one that slides from Ok to
  // Cancel, and one that only ends on Ok.
  drag({1, 1}, {1, 1});
  drag(ok, cancel);
  drag({1, 1}, ok);
  EXPECT_EQ(SystemDialog::newest(), exit) << "only a tap on a button closes it";
  drag(cancel, cancel);
  EXPECT_TRUE(pressed.empty()) << "reported in the next frame";
  app.frames(1);
  EXPECT_EQ(pressed, std::vector<std::string>{"exit1"});
  ASSERT_TRUE(SystemDialog::newest());
  drag({1, 1}, {1, 1});
  app.frames(1);
  EXPECT_FALSE(SystemDialog::newest());
  EXPECT_EQ(pressed.size(), 1u) << "without buttons nothing is reported";
}
