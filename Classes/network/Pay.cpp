/*
 * Sends the requests of a purchase and acts on their replies: an order's reply opens the store, a
 * check's reply delivers, or leads to another check. The order, its buyer, the callback and the
 * count of tries lie in the Pay object and serve all these steps, so a new purchase overwrites the
 * one before. GoldPay has a second way, in which a receipt from the store is redeemed by a request
 * of its own and sent again while it is refused.
 */
#include "network/Pay.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/Stage.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/JavaMethods.h"
#include "network/NetUser.h"
#include "network/RequestForm.h"
#include "network/SDKHelper.h"
#include "network/ServerLogin.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "utils/JsonReader.h"

static constexpr int kGetOrder = 2400, kCheckOrder = 2401, kRedeem = 100001;
static constexpr int kInProgress = 250006, kTooSoon = 250009;

// Another player may have logged in before an answer comes.
static std::string currentPlayer() { return CNetUser::get().GetUserID() + "@" + std::to_string(CNetUser::get().GetAreaID()); }

// ---- the order

void Pay::pay(const std::string& fee, const std::string& gamesvr, const std::string& subject, const std::string& itemId,
              const std::string& type, const std::string& ptType, const engine::Callback<>& delivered) {
  // Replaces the whole map, so the "dealseq" of an earlier order goes too.
  m_order = {{"fee", fee}, {"gamesvr", gamesvr}, {"subject", subject}, {"itemId", itemId}, {"ptType", ptType}};
  m_delivered = delivered;
  begin(type);
}

void Pay::pay(Order& order) {
  m_order = order;
  begin(m_order["type"]);
}

void Pay::begin(const std::string& type) {
  // Noted before the request goes out, since the replies and the timed checks are held against it.
  m_buyer = currentPlayer();
  GetOrder(type, m_order["ptType"], TextValue(m_order["itemId"].c_str()).number(), this)->busy();
}

CKVRequest* Pay::GetOrder(const std::string& type, const std::string& ptType, int itemId, CKVNetDelegate* receiver) {
  return RequestForm(receiver, this).common().command(kGetOrder).add("Type", type.c_str()).add("PtType", ptType.c_str())
      .add("ItemId", itemId).sendToArea("/kv_w_tu_payorder");
}

void Pay::openStore(const std::string& orderNumber) {
  if (orderNumber.empty()) return;
  // Kept in m_order because the checks need the number later. "type" and "uid" go into the copy
  // only, so m_order keeps the type its caller gave.
  m_order["dealseq"] = orderNumber;
  Order order = m_order;
  order["type"] = orderType();
  order["uid"] = CNetUser::get().GetUserID();
  SDKHelper::sharedSDKHelper()->pay(order, this, CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level);
}

// ---- the check

CKVRequest* Pay::CheckOrder(const std::string& number, CKVNetDelegate* receiver) {
  return RequestForm(receiver, this).common().command(kCheckOrder).add("DealNo", number.c_str()).sendToArea("/kv_r_tu_checkorder");
}

void Pay::ReCheckOrder(float) {
  // The player may have changed during the wait; the checks then simply end.
  if (m_buyer == currentPlayer()) CheckOrder(m_order["dealseq"], this);
}

// A payment that is sure is followed by its receipt.
void Pay::didPayFinish(bool sure) {
  if (sure) return MainMenuPort::get().ShowTextTip("Payment Success");
  // Gives the coming checks their full number of tries.
  forget();
  CheckOrder(m_order["dealseq"], this);
}

void Pay::onHttpRequestCompleted(CKVRequest* request) {
  if (m_buyer != currentPlayer()) return;
  const bool isOrder = request->GetCMD() == kGetOrder;
  const XmlReply reply(request->GetResponseData());
  const int code = reply.codeNumber();
  // Both kinds of reply arrive here. A successful order delivers nothing yet; only a successful
  // check does.
  if (reply.succeeded()) isOrder ? openStore(reply.root().attribute("dealno").text()) : deliver(reply.root(), m_delivered);
  else if (!isOrder && code == kInProgress) retry(&Pay::ReCheckOrder);
  else if (reply.root() && !(isOrder && explainsRefusal(code))) MainMenuPort::get().ShowErrorTip(code);
}

void Pay::retry(void (Pay::*operation)(float)) {
  constexpr unsigned most = 20;
  // Counts 0 to 19 are let through, 20 is not. A check uses up one count a round. A receipt uses
  // two, as sending it again counts as well, so a single one is sent again ten times at most.
  if (m_retries++ < most) engine::Scheduler::get().once({this, operation}, 10);
  else m_receipts.clear();
}

// The store hands receipts that were not redeemed over again, when the game starts next time.
void Pay::forget() {
  m_retries = 0;
  m_receipts.clear();
}

void Pay::ReCheckTorvaneOrder(float) {
  ++m_retries;
  // The list is emptied first, so a receipt refused once more goes into a fresh list and not into
  // the one being walked through.
  for (const auto& receipt : std::exchange(m_receipts, {})) receipt->ReStart();
}

// ---- gold

GoldPay* GoldPay::shareGoldPay() {
  // Never deleted, so replies and timers that come late still find it.
  static GoldPay* const pay = new GoldPay();
  return pay;
}

void GoldPay::deliver(const XmlElement& reply, const engine::Callback<>& delivered) {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  // "cash" is the new total, not what was bought.
  player.dravik_SetGold(reply.attribute("cash").number(player.dravik_GetPlayerInfoData()->m_gold));
  MainMenuPort::get().refreshHeader();
  delivered();
  MainMenuPort::get().ShowTextTip(182);
}

void GoldPay::redeem(const StoreReceipt& receipt) {
  // A receipt with the user "0" is booked to whoever is logged in now.
  const std::string user = receipt.userId == "0" ? CServerLogin::get().GetUserID() : receipt.userId;
  CKVRequest* request = RequestForm(this, this).command(kRedeem)
      .add("inapp_purchase_data", receipt.data.c_str()).add("inapp_data_signature", receipt.signature.c_str())
      .add("app_extra1", receipt.extra.c_str()).add("app_extra2", receipt.id.c_str()).add("user_id", user.c_str())
      .add("sid", CNetUser::get().GetAreaID()).add("role_id", CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_uid.c_str())
      .send(GetConfigAeraURL() + "/kv_w_notify_gp_newkel2");
  // Stays with the request, also when it is sent again, so that redeemed() can tell the store
  // which receipt is done.
  request->SetExtraData(receipt.id);
  request->SetErrorCallBack(true);       // the signs below must not stay
  MainMenuPort::get().ShowLoadingDlg();
  request->showLoadingDlg();
}

void GoldPay::onHttpRequestCompleted(CKVRequest* request) {
  // Done for every command, before the reply is looked at, so the sign goes after failures too.
  if (engine::Node* scene = engine::Stage::get().scene()) scene->removeChildByTag(CKVRequest::kLoadingTag);
  if (request->GetCMD() != kRedeem) return Pay::onHttpRequestCompleted(request);
  MainMenuPort::get().CloseLoadding();
  // A request that got no reply is not queued for another try; only a refused one is.
  if (request->GetState() == CKVRequest::Replied) redeemed(request);
}

void GoldPay::redeemed(CKVRequest* request) {
  if (JsonDocument(request->GetResponseData()).root()["status"].text() == "success")
    return SdkMethods::TorvanePayFinish.call(request->GetExtraData());
  // The reference keeps the request alive until it is started again.
  m_receipts.emplace_back(request);
  retry(&Pay::ReCheckTorvaneOrder);
}

// ---- the month card

MonthCardPay* MonthCardPay::shareMonthCardPay() {
  static MonthCardPay* const pay = new MonthCardPay();
  return pay;
}

// True tells the caller that the player has been told, so no general error tip follows.
bool MonthCardPay::explainsRefusal(int code) const {
  if (code == kTooSoon) MainMenuPort::get().ShowTextTip(180);
  return code == kTooSoon;
}

void MonthCardPay::deliver(const XmlElement&, const engine::Callback<>& delivered) {
  // The reply itself isn't read; the card's state is loaded anew.
  CNetUser::get().LoadActivityInfo();
  MainMenuPort::get().ShowTextTip(181);
  delivered();
}
