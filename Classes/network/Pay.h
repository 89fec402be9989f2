#pragma once
#include "network/KVRequest.h"
#include "network/SDKDelegates.h"
#include <map>
#include <vector>

class XmlElement;

// Purchases with real money. The game server gives an order, with which the publisher's store opens; once the player has
// paid there, the server is asked again and again until it has delivered. See PayHelper.h for how to start one.
class Pay : public engine::Object, public CKVNetDelegate, public PayDelegate {
public:
  using Order = std::map<std::string, std::string>;  // "fee", "gamesvr", "subject", "itemId", "type" and "ptType"

  // `delivered` also hears of later purchases that bring none of their own.
  void pay(const std::string& fee, const std::string& gamesvr, const std::string& subject, const std::string& itemId,
           const std::string& type, const std::string& ptType, const engine::Callback<>& delivered);
  void pay(Order&);

  CKVRequest* GetOrder(const std::string& type, const std::string& ptType, int itemId, CKVNetDelegate*);
  CKVRequest* CheckOrder(const std::string& number, CKVNetDelegate*);
  virtual void ReCheckOrder(float);
  virtual void ReCheckTorvaneOrder(float);  // sends the waiting receipts again

  // What the store reports.
  void didLeavePlatform() override { forget(); }
  void didPayFaile(int) override { forget(); }
  void didPayFinish(bool sure) override;

  void onHttpRequestCompleted(CKVRequest*) override;

protected:
  virtual const char* orderType() const = 0;
  virtual bool explainsRefusal(int /*code*/) const { return false; }  // of an order, in its own words
  virtual void deliver(const XmlElement& reply, const engine::Callback<>& delivered) = 0;
  void retry(void (Pay::*)(float));      // in ten seconds, unless that has been done too often
  void forget();

  std::vector<engine::Ref<CKVRequest>> m_receipts;  // which wait to be sent again

private:
  void begin(const std::string& type);
  void openStore(const std::string& orderNumber);

  unsigned m_retries = 0;
  Order m_order;
  std::string m_buyer;
  engine::Callback<> m_delivered;
};

// What the store hands over for a payment. Neither it nor the signature may stand in a log.
struct StoreReceipt {
  std::string id, data, signature, extra, userId;
};

class GoldPay : public Pay {
public:
  static GoldPay* shareGoldPay();

  void redeem(const StoreReceipt&);      // at the game server; the store hears when that is done
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  const char* orderType() const override { return "0"; }
  void deliver(const XmlElement& reply, const engine::Callback<>& delivered) override;
  void redeemed(CKVRequest*);
};

class MonthCardPay : public Pay {
public:
  static MonthCardPay* shareMonthCardPay();

private:
  const char* orderType() const override { return "1"; }
  bool explainsRefusal(int code) const override;
  void deliver(const XmlElement& reply, const engine::Callback<>& delivered) override;
};
