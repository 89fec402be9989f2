/*
 * Buys through the desktop store and checks that a paid receipt stays in a file until the server
 * has credited it, and that it is credited once. A purchase writes the receipt; coming back to the
 * menu sends what is left over.
 */
#include "MenuWindow.h"
#include "engine/base/WholeFile.h"
#include "network/platform/PayHelper.h"
#include "network/platform/SDKHelper.h"
#include "network/platform/desktop/Desktop.h"
#include "network/server/ServerAddress.h"
#include "network/server/ServerListMgr.h"
#include <gmock/gmock.h>

namespace {

// The desktop's store, for a player of the sample server.
struct DesktopStore : MenuWindow {
  DesktopStore() {
    desktop::provide();
    enterAsNewPlayer();
  }
  ~DesktopStore() override { setServerAddress(""); }

  // Not called by the constructor, so a test can pay first while no server is reachable.
  void reachServer() {
    setServerAddress(server.url());
    CServerListMgr::get().LoadServerConfig();
  }
  void comeBack() {
    closeMenu();
    enter();
    SDKHelper::sharedSDKHelper()->setRoleInfo();
    settle();
  }
  void buy(const char* pack = "1") {
    PayHelperForLua::goldPay("6.00", "1", "60元宝", pack, "0", "", {});
    settle();
    d.systemButton("购买");
    settle();
  }
  std::string receipts() const {
    std::string bytes;
    engine::readFile(folder.path + "/receipts", bytes);
    return bytes;
  }
};

}

TEST_F(DesktopStore, KeepsReceiptsUntilTheServerHasDelivered) {
  const int gold = profile().m_gold;
  buy();                                 // the receipt reaches nobody
  const std::string paid = receipts();
  EXPECT_NE(paid, "");
  // Neither the unreadable line nor the other player's receipt may be dropped when this player's
  // own is delivered.
  const std::string others = "spoilt\n2\tanother\t77\t1\n";
  folder.write("receipts", others + paid);
  reachServer();
  comeBack();
  EXPECT_EQ(profile().m_gold, gold + 62);
  EXPECT_EQ(receipts(), others);

  folder.write("receipts", paid);        // as if the server's answer had been lost
  // The server already knows this receipt: it adds no gold, but the receipt is still removed.
  comeBack();
  EXPECT_EQ(profile().m_gold, gold + 62);
  EXPECT_EQ(receipts(), "");
}

TEST_F(DesktopStore, WhatANewVipLevelBringsIsThereAtOnce) {
  reachServer();
  const struct { SUBMENUTYPE page; const char *pack, *label, *before, *after; } cases[] = {
    {E_ARENAVIEW, "1", "label_remain_times", "5/5", "6/6"}, {E_MONEYTREEVIEW, "2", "label_times", "7", "9"}};
  // The page stays open during the purchase and must refresh itself. Both cases use one player, so
  // the second starts with what the first bought.
  for (const auto& each : cases) {
    open(each.page);
    EXPECT_EQ(d.text(each.label), each.before);
    buy(each.pack);
    d.step(0.1);
    settle();
    EXPECT_EQ(d.text(each.label), each.after);
    d.systemButton("关闭");
  }
}

TEST_F(DesktopStore, TakesNoMoneyWithoutAPlaceForTheReceipt) {
  reachServer();
  const int gold = profile().m_gold;
  // A directory of that name makes the receipt file impossible to write.
  std::filesystem::create_directory(folder.path + "/receipts");
  buy();
  comeBack();
  EXPECT_EQ(profile().m_gold, gold);
}
