#pragma once
#include "network/platform/SDKDelegates.h"
#include "network/server/KVRequest.h"
#include <map>

class MainMenuPort;
class XmlElement;

// Purchases with real money. The game server gives an order, with which the publisher's store opens; once the player has
// paid there, the server is asked again and again until it has delivered. Several may be under way; a log-out ends them,
// and what was paid then comes with the store's receipt. See PayHelper.h for how to start one.
class Pay : public engine::Object, public CKVNetDelegate, public PayDelegate {
public:
  using Order = std::map<std::string, std::string>;  // "fee", "gamesvr", "subject", "itemId", "type" and "ptType"

  // `delivered` also hears of later purchases that bring none of their own.
  void pay(const std::string& fee, const std::string& gamesvr, const std::string& subject, const std::string& itemId,
           const std::string& type, const std::string& ptType, const engine::Callback<>& delivered);
  void pay(Order&);

  CKVRequest* GetOrder(const std::string& type, const std::string& ptType, int itemId, CKVNetDelegate*);
  CKVRequest* CheckOrder(const std::string& number, CKVNetDelegate*);
  virtual void ReCheckOrder(float);      // all that the store was not sure of

  // What the store reports, of the purchase that it was opened for last.
  void didLeavePlatform() override { leaveStore(); }
  void didPayFaile(int) override { leaveStore(); }
  void didPayFinish(bool sure) override;

  void onHttpRequestCompleted(CKVRequest*) override;

protected:
  virtual const char* orderType() const = 0;
  virtual bool explainsRefusal(int /*code*/) const { return false; }  // of an order, in its own words
  virtual void deliver(const XmlElement& reply, const engine::Callback<>& delivered) = 0;

private:
  struct Purchase {
    Order order;
    engine::Callback<> delivered;
    engine::Weak<MainMenuPort> menu;     // in which it began
    enum { Ordered, InStore, Checked } state = Ordered;
    int checks = 0;
  };
  using Purchases = std::map<int, Purchase>;  // by the type of their requests, in the order in which they began

  void begin(Order, const std::string& type);
  void openStore(Purchases::node_type, const std::string& orderNumber);
  void check(const Purchases::value_type&);
  Purchases::node_type leaveStore();     // empty when none was there

  Purchases m_purchases;
  engine::Callback<> m_delivered;
};

// What the store hands over for a payment. Neither it nor the signature may stand in a log.
struct StoreReceipt {
  std::string id, data, signature, extra, userId;
};

class GoldPay : public Pay {
public:
  static GoldPay* shareGoldPay();

  // At the game server. The store hears when that is done; until then it may hand the same receipt over again.
  void redeem(const StoreReceipt&);
  void ReCheckTorvaneOrder(float);       // sends the waiting receipts again
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  const char* orderType() const override { return "0"; }
  void deliver(const XmlElement& reply, const engine::Callback<>& delivered) override;
  CKVRequest* send(const StoreReceipt&);
  void loadPlayer();                     // for the gold, and the VIP level that it raises
  void redeemed(const std::string& receipt);
  void refused(const std::string& receipt);

  struct Redemption {
    StoreReceipt receipt;
    engine::Weak<MainMenuPort> menu;     // of the player who gets it
    int tries = 0;
  };
  std::map<std::string, Redemption> m_redemptions;  // by the receipt's id
};

class MonthCardPay : public Pay {
public:
  static MonthCardPay* shareMonthCardPay();

private:
  const char* orderType() const override { return "1"; }
  bool explainsRefusal(int code) const override;
  void deliver(const XmlElement& reply, const engine::Callback<>& delivered) override;
};
