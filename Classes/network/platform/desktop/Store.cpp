#include "network/platform/desktop/Desktop.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/ui/SystemDialog.h"
#include "network/platform/JavaMethods.h"
#include "network/platform/SDKCallbacks.h"
#include "ui/MainMenuPort.h"
#include <algorithm>
#include <sstream>

namespace Files = engine::Files;
using desktop::Arguments;
using desktop::text;
using engine::SystemDialog;
using engine::java::Value;

static const char* const kClose = "关闭";

// ---- what was paid and has not reached the game server yet

struct Receipt { std::string area, user, order, item; };

// A line each, with tabs between its fields. Lines that cannot be read are left as they are.
static std::string file() { return Files::writablePath() + "receipts"; }

static bool readLines(std::vector<std::string>& lines) {
  std::string bytes, line;
  if (Files::exists(file()) && !Files::read(file(), bytes)) return false;
  for (std::istringstream all(bytes); std::getline(all, line);) lines.push_back(line);
  return true;
}

static bool writeLines(const std::vector<std::string>& lines) {
  std::string bytes;
  for (const std::string& line : lines) bytes += line + '\n';
  return Files::write(file(), bytes);
}

static Receipt receiptIn(const std::string& line) {
  Receipt receipt;
  std::istringstream fields(line);
  for (std::string* field : {&receipt.area, &receipt.user, &receipt.order, &receipt.item}) std::getline(fields, *field, '\t');
  return receipt;
}

static bool keep(const Receipt& receipt) {
  std::vector<std::string> lines;
  if (!readLines(lines)) return false;
  lines.push_back(receipt.area + '\t' + receipt.user + '\t' + receipt.order + '\t' + receipt.item);
  return writeLines(lines);
}

static Value finish(const Arguments& arguments) {
  std::vector<std::string> lines;
  if (!readLines(lines)) return {};
  const auto done = [order = text(arguments, 0)](const std::string& line) { return receiptIn(line).order == order; };
  lines.erase(std::remove_if(lines.begin(), lines.end(), done), lines.end());
  writeLines(lines);
  return {};
}

// ---- the player

static struct { std::string area, user; } player;

// Each player gets only what they have paid for themselves, once they are in the game.
static void handOver() {
  std::vector<std::string> lines;
  if (!MainMenuPort::running() || !readLines(lines)) return;
  for (const std::string& line : lines) {
    const Receipt receipt = receiptIn(line);
    if (receipt.area != player.area || receipt.user != player.user || receipt.item.empty()) continue;
    Java_com_zantu_kovaris_sdk_SDKCallbacks_StartGetGoldFromTorvane(receipt.order, "{\"productId\": \"" + receipt.item + "\"}", "", "", "0", "");
  }
}

static Value setRole(const Arguments& arguments) {
  player = {text(arguments, 0), text(arguments, 1)};
  engine::java::post(handOver);
  return {};
}

// ---- buying

// Everything is paid at once, but the game server needs the receipt. Without a place for that nothing is paid.
static void buy(const Receipt& receipt) {
  if (!keep(receipt)) {
    Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFaile(1);
    return SystemDialog::show("付款失败", "没有扣款，请稍后再试。", {kClose}, nullptr);
  }
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(false);
  handOver();
  SystemDialog::show("付款成功", "商品正在送来的路上，请稍候片刻。", {kClose}, nullptr);
}

static Value pay(const Arguments& arguments) {
  const std::string price = engine::format("%s  %.2f", text(arguments, 2), std::get<float>(arguments[5]));
  const Receipt receipt{player.area, player.user, text(arguments, 0), text(arguments, 1)};
  SystemDialog::show("购买", price, {"购买", "取消"}, [receipt](int button) {
    if (button == 0) buy(receipt);
    else Java_com_zantu_kovaris_sdk_SDKCallbacks_didLeavePlatform();
  });
  return {};
}

void desktop::provideStore() {
  SdkMethods::setRoleInfo.provide(setRole);
  SdkMethods::pay.provide(pay);
  SdkMethods::TorvanePayFinish.provide(finish);
}
