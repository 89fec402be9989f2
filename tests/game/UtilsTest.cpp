#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "utils/CoolDownNode.h"
#include "utils/UserDefaultMgr.h"
#include <gtest/gtest.h>

TEST(UserDefaultMgr, KeepsTextsAndFalse) {
  engine::Files::setWritablePath(testing::TempDir() + "user-default-test");
  engine::Settings::reload();
  CUserDefaultMgr* settings = CUserDefaultMgr::newInstance();
  EXPECT_TRUE(settings->GetBoolForKey("effects", true));
  settings->SetBoolForKey("effects", false);
  settings->SetStringForKey("server", "火");
  EXPECT_FALSE(settings->GetBoolForKey("effects", true));
  EXPECT_EQ(settings->GetStringForKey("server", ""), "火");
  EXPECT_EQ(settings->GetStringForKey("other", "default"), "default");
  CUserDefaultMgr::deleteInstance();
}

TEST(CoolDownNode, CountsWholeSeconds) {
  const auto node = engine::make<CCoolDownNode>();
  node->Start(2.9f, 1);
  EXPECT_EQ(node->GetCurrtTime(), 2);
  node->updateTimer(0.5f);
  EXPECT_EQ(node->GetCurrtTime(), 1);
  EXPECT_FALSE(node->IsDone());
  node->updateTimer(5);
  EXPECT_TRUE(node->IsDone());
}
