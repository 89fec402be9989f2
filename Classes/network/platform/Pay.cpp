/*
 * Takes a purchase from the server's order through the store to delivery. A purchase waits in a
 * map under the number that its requests carry; an answer takes it out, and only one that goes on
 * is put back. An order's answer opens the store, whose report either starts repeated checks or
 * leaves the rest to a receipt. Gold and month card share this path and differ in what delivery
 * does. Gold also redeems store receipts, kept apart by receipt id and sent again a limited number
 * of times.
 */
#include "network/platform/Pay.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/Stage.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/platform/JavaMethods.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerLogin.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "utils/JsonReader.h"
#include <algorithm>

// Answers of different requests arrive in the same handler; these command numbers tell them apart
// there.
static constexpr int kGetOrder = 2400, kCheckOrder = 2401, kRedeem = 100001, kPlayer = 1301;
static constexpr int kInProgress = 250006, kTooSoon = 250009;
static constexpr int kMostChecks = 20, kMostTries = 10;
static constexpr float kPause = 10;

// Another player may have logged in before an answer comes, or nobody.
static bool isOpen(const engine::Weak<MainMenuPort>& menu) { return menu && menu.get() == MainMenuPort::running(); }

// ---- the order

void Pay::pay(const std::string& fee, const std::string& gamesvr, const std::string& subject, const std::string& itemId,
              const std::string& type, const std::string& ptType, const engine::Callback<>& delivered) {
  // Kept beyond this purchase: pay(Order&) brings no callback and uses the one set last.
  m_delivered = delivered;
  begin({{"fee", fee}, {"gamesvr", gamesvr}, {"subject", subject}, {"itemId", itemId}, {"ptType", ptType}}, type);
}

// The order is copied, while the type refers to the caller's map and stays valid through the call.
void Pay::pay(Order& order) { begin(order, order["type"]); }

void Pay::begin(Order order, const std::string& type) {
  // Shared by all kinds of purchase, so a number isn't used twice within a run. Numbers rise,
  // which makes the map's order the order of beginning.
  static int begun = 0;
  GetOrder(type, order["ptType"], TextValue(order["itemId"].c_str()).number(), this)->SetRequestType(++begun)->busy();
  // The order is moved only now, after its entries were read for the request. The running menu is
  // noted so that an answer after a log-out can be recognised.
  m_purchases[begun] = {std::move(order), m_delivered, MainMenuPort::running()};
}

CKVRequest* Pay::GetOrder(const std::string& type, const std::string& ptType, int itemId, CKVNetDelegate* receiver) {
  return RequestForm(receiver, this).common().command(kGetOrder).add("Type", type.c_str()).add("PtType", ptType.c_str())
      .add("ItemId", itemId).sendToArea("/kv_w_tu_payorder");
}

void Pay::openStore(Purchases::node_type purchase, const std::string& orderNumber) {
  // Returning here ends the purchase, as the node is destroyed with the parameter.
  if (orderNumber.empty()) return;
  purchase.mapped().state = Purchase::InStore;
  purchase.mapped().order["dealseq"] = orderNumber;
  // The store gets a copy with its own type and the user's id. The kept order has only the order
  // number added, which the checks need later.
  Order order = purchase.mapped().order;
  // Back in the map before the store opens, because leaveStore() must find it when the store
  // reports.
  m_purchases.insert(std::move(purchase));
  order["type"] = orderType();
  order["uid"] = CNetUser::get().GetUserID();
  SDKHelper::sharedSDKHelper()->pay(order, this, CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level);
}

Pay::Purchases::node_type Pay::leaveStore() {
  // The store's report doesn't name a purchase, so the search runs from the highest number down.
  // With 3 in the store, 4 still ordered and 5 being checked, it takes 3.
  const auto newest = std::find_if(m_purchases.rbegin(), m_purchases.rend(), [](const auto& each) { return each.second.state == Purchase::InStore; });
  return newest == m_purchases.rend() ? Purchases::node_type() : m_purchases.extract(newest->first);
}

// ---- the check

CKVRequest* Pay::CheckOrder(const std::string& number, CKVNetDelegate* receiver) {
  return RequestForm(receiver, this).common().command(kCheckOrder).add("DealNo", number.c_str()).background().sendToArea("/kv_r_tu_checkorder");
}

void Pay::check(const Purchases::value_type& purchase) {
  const auto& [type, bought] = purchase;
  // A purchase gets to Checked only from the store, so "dealseq" is set and at() finds it. The
  // request carries the purchase's number, by which its answer finds the way back.
  if (bought.state == Purchase::Checked && isOpen(bought.menu)) CheckOrder(bought.order.at("dealseq"), this)->SetRequestType(type);
}

void Pay::ReCheckOrder(float) {
  for (const auto& purchase : m_purchases) check(purchase);
}

// A payment that is sure is followed by its receipt.
void Pay::didPayFinish(bool sure) {
  Purchases::node_type purchase = leaveStore();
  // The purchase has already left the map here: delivery comes with the receipt, and no checks are
  // made.
  if (sure) return MainMenuPort::get().ShowTextTip("Payment Success");
  if (!purchase) return;
  purchase.mapped().state = Purchase::Checked;
  // insert() returns the new position, so this purchase alone is checked, without the others.
  check(*m_purchases.insert(std::move(purchase)).position);
}

void Pay::onHttpRequestCompleted(CKVRequest* request) {
  // An answer whose number is no longer in the map gets an empty node and is dropped in the next
  // line.
  Purchases::node_type purchase = m_purchases.extract(request->GetRequestType());  // what goes on is put back
  if (!purchase || !isOpen(purchase.mapped().menu)) return;
  const bool isOrder = request->GetCMD() == kGetOrder;
  const XmlReply reply(request->GetResponseData());
  const int code = reply.codeNumber();
  // Success hands an order on to the store and finishes a checked purchase, which is not put back.
  if (reply.succeeded() && isOrder) openStore(std::move(purchase), reply.root().attribute("dealno").text());
  else if (reply.succeeded()) deliver(reply.root(), purchase.mapped().delivered);
  else if (!isOrder && (code == kInProgress || reply.isDamaged())) {
    // Compared before counting: the first such answer sees 0 and goes on, the twenty-first sees 20
    // and ends the purchase.
    if (purchase.mapped().checks++ == kMostChecks) return;
    // Must be back in the map before the timer fires, since ReCheckOrder() asks only for what it
    // finds there.
    m_purchases.insert(std::move(purchase));
    engine::Scheduler::get().once({this, &Pay::ReCheckOrder}, kPause);
  } else if (reply.root() && !(isOrder && explainsRefusal(code))) MainMenuPort::get().ShowErrorTip(code);
}

// ---- gold

GoldPay* GoldPay::shareGoldPay() {
  static GoldPay* const pay = new GoldPay();
  return pay;
}

static void showGold(const TextValue& gold) {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  // The present gold is handed along as the fallback, so an answer without a number doesn't change
  // it.
  player.dravik_SetGold(gold.number(player.dravik_GetPlayerInfoData()->m_gold));
  MainMenuPort::get().refreshHeader();
}

void GoldPay::loadPlayer() { CNetUser::get().LoadUserInfoData(this, CPlayerDataMgr::get().lifetime())->background(); }

void GoldPay::deliver(const XmlElement& reply, const engine::Callback<>& delivered) {
  // Shows the gold from this answer at once; the player's data loaded next also brings the VIP
  // level.
  showGold(reply.attribute("cash"));
  loadPlayer();
  delivered();
  MainMenuPort::get().ShowTextTip(182);
}

// ---- receipts

void GoldPay::redeem(const StoreReceipt& receipt) {
  // A new id creates an empty entry here. It has no menu, so the test below lets it pass.
  Redemption& redemption = m_redemptions[receipt.id];
  if (isOpen(redemption.menu)) return;   // is on its way
  // Also replaces an entry left from an earlier menu, which sets its tries back to 0.
  redemption = {receipt, MainMenuPort::running()};
  CKVRequest* request = send(receipt);
  MainMenuPort::get().ShowLoadingDlg();
  request->showLoadingDlg();
}

CKVRequest* GoldPay::send(const StoreReceipt& receipt) {
  // "0" stands for a receipt without a user of its own; the logged-in one takes its place.
  const std::string user = receipt.userId == "0" ? CServerLogin::get().GetUserID() : receipt.userId;
  CKVRequest* request = RequestForm(this).command(kRedeem)
      .add("inapp_purchase_data", receipt.data.c_str()).add("inapp_data_signature", receipt.signature.c_str())
      .add("app_extra1", receipt.extra.c_str()).add("app_extra2", receipt.id.c_str()).add("user_id", user.c_str())
      .add("sid", CNetUser::get().GetAreaID()).add("role_id", CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_uid.c_str())
      .send(GetConfigAeraURL() + "/kv_w_notify_gp_newkel2");
  // The answer is matched to its receipt by this id alone.
  request->SetExtraData(receipt.id);
  request->SetErrorCallBack(true);       // the signs over the screen must not stay
  return request;
}

void GoldPay::ReCheckTorvaneOrder(float) {
  // Sends for the current menu only; entries of an earlier one stay untouched until the store
  // hands them over again.
  for (const auto& [id, redemption] : m_redemptions)
    if (isOpen(redemption.menu)) send(redemption.receipt);
}

void GoldPay::onHttpRequestCompleted(CKVRequest* request) {
  // Done before the kinds of answer part, so that the loading sign goes away whatever came back.
  if (engine::Node* scene = engine::Stage::get().scene()) scene->removeChildByTag(CKVRequest::kLoadingTag);
  if (request->GetCMD() == kPlayer) {
    const XmlReply reply(request->GetResponseData());
    const XmlElement user = reply.root().child("user");
    CPlayerDataMgr& player = CPlayerDataMgr::get();
    player.dravik_SetVipLevel(user.child("viplevel").number(player.dravik_GetVipLevel()));  // gold raises it
    return showGold(user.child("cash"));
  }
  // Orders and their checks are left to the base class, which finds the purchase by its number.
  if (request->GetCMD() != kRedeem) return Pay::onHttpRequestCompleted(request);
  MainMenuPort::get().CloseLoadding();
  // Without a reply nothing is decided: the receipt is neither finished nor counted as refused.
  if (request->GetState() != CKVRequest::Replied) return;
  if (JsonDocument(request->GetResponseData()).root()["status"].text() == "success") redeemed(request->GetExtraData());
  else refused(request->GetExtraData());
}

// Its purchase may have begun in an earlier run: the gold is asked for in any case.
void GoldPay::redeemed(const std::string& receipt) {
  m_redemptions.erase(receipt);
  SdkMethods::TorvanePayFinish.call(receipt);
  // A purchase still being checked may be the one just paid, so those are asked about at once. The
  // argument is not used.
  ReCheckOrder(0);
  if (MainMenuPort::running()) loadPlayer();
}

void GoldPay::refused(const std::string& receipt) {
  const auto found = m_redemptions.find(receipt);
  // An earlier answer for the same receipt may have removed it.
  if (found == m_redemptions.end()) return;
  // The menu is tested first, so a try is counted only for the player still there. Refusals one to
  // ten see 0 to 9 and plan another sending; the eleventh sees 10 and drops the receipt.
  if (isOpen(found->second.menu) && found->second.tries++ < kMostTries) engine::Scheduler::get().once({this, &GoldPay::ReCheckTorvaneOrder}, kPause);
  else m_redemptions.erase(found);       // the store hands it over again when the player is back
}

// ---- the month card

MonthCardPay* MonthCardPay::shareMonthCardPay() {
  static MonthCardPay* const pay = new MonthCardPay();
  return pay;
}

bool MonthCardPay::explainsRefusal(int code) const {
  if (code == kTooSoon) MainMenuPort::get().ShowTextTip(180);
  // True keeps the caller from showing its general error tip on top of this one; other codes are
  // left to it.
  return code == kTooSoon;
}

void MonthCardPay::deliver(const XmlElement&, const engine::Callback<>& delivered) {
  // The answer itself isn't read; the card's effect is fetched with the activity data.
  CNetUser::get().LoadActivityInfo();
  MainMenuPort::get().ShowTextTip(181);
  delivered();
}
