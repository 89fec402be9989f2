#pragma once
#include "Rows.h"
#include "Singleton.h"
#include "engine/base/Callback.h"
#include "gameobj/ItemKinds.h"
#include "gameobj/ShopItems.h"
#include "network/server/KVRequest.h"
#include "utils/Lifetime.h"

class XmlElement;
class XmlReply;
struct CardNetData;

// The shop: what it sells, what the player owns of its consumables, and the requests that buy and use them.
// Whoever receives the reply of a buy or use request hands its text back, to have it applied.
class CTradeMgr : public Singleton<CTradeMgr>, public CKVNetDelegate {
public:
  enum Status { Loaded = 7, NotLoaded = 8 };

  // What is asked of the shop.
  enum Operation { ListAll, ListGoods, BuyPack, DrawNinja, BuyGoods, UseGoods, OpenChest };

  int GetStatus() const { return m_status; }
  void SetStatus(int status) { m_status = status; }
  int GetErrCode() const { return m_errorCode; }            // of the last refusal
  std::string GetErrorMessage() const { return m_errorMessage; }
  std::string GetUID() const;
  int GetCMD(int operation) const;                          // its command; anything else is its own

  // Requests; those that buy and use take an Operation.
  CKVRequest* LoadShopList();
  CKVRequest* LoadShopListForConsume();
  CKVRequest* UseConsume(int id, int operation, CKVNetDelegate*);
  CKVRequest* Purchase(int id, int operation, CKVNetDelegate*, int count);
  CKVRequest* BuyPray(int type, int free, int command, int twoStars, CKVNetDelegate*, int isSuperAct);
  CKVRequest* BuyTenPray(CKVNetDelegate*, int isSuperAct);

  // Replies; false when they were refused or damaged.
  void onHttpRequestCompleted(CKVRequest*) override;        // of the shop list
  bool LoadGiftPackInfo(const std::string& reply);
  bool LoadConsumInfo(const std::string& reply);
  bool LoadNinjaRecruitInfo(const std::string& reply);
  bool LoadTradeInfo(const std::string& reply);             // only reads
  bool TakeConsumeItem(const std::string& reply, int id);   // pays and adds the goods; one of `id` when it names none
  bool UseGiftPackItem(const std::string& reply);           // the same for a gift pack and what was in it
  bool LoadUseConsumeInfo(const std::string& reply, int id);  // only reads
  bool UseConsumeItemByIndex(const std::string& reply, int index);
  bool UseConsumeItemByID(const std::string& reply, int id);
  bool OpenConsumeItem(const std::string& reply, int id, CardNetData& found);  // of a chest; its m_dataid is 0 when it held no card
  std::vector<CardNetData> boughtCards() const;             // by the last purchase
  void GetRetObj(Struct_RetObj& purchase) const { purchase = m_purchase; }
  void GetUseConsume(Struct_Useconsume& use) const { use = m_use; }

  // Consumables and gift packs by index from 0 or by id. Unknown ones change nothing.
  int GetConsumCount() const { return int(m_consumables.size()); }
  int GetGiftPackCount() const { return int(m_giftPacks.size()); }
  void GetConsumByIndex(int index, ConsumeInfo&) const;
  void SetConsumByIndex(int index, const ConsumeInfo&);
  void GetConsumByID(int id, ConsumeInfo&) const;
  void SetConsumByID(int id, const ConsumeInfo&);
  ConsumeInfo* GetConsumByIDForLua(int id);                 // null for an unknown one; until the next shop list
  Struct_Giftinfo* GetGiftByIDForLua(int id);
  engine::Object* lifetime() const { return m_lifetime.get(); }  // of these two
  void GetGiftByIndex(int index, Struct_Giftinfo&) const;
  void GetGiftByID(int id, Struct_Giftinfo&) const;
  int GetComsumIndexFromID(int id) const;                   // 0 also for an unknown one
  int GetGiftIndexFromID(int id) const;
  bool GetConsumableItemTypeAndIndex(E_CONSUMABLE_ITEM_TYPE, int* list, int* index) const;  // a ShopItemClass; false: not in the shop

  // How many the player owns.
  bool HasConsumByIndex(int index) const;
  bool HasConsumByID(int id) const { return GetConsumItemCountByID(id) != 0; }
  int GetConsumItemCountByID(int id) const;
  void add(int id, int count);            // consumables of a reward
  void SetConsumItemCountByID(int id, int count);
  int GetConsumItemCountByIndex(int position) const;        // these two count from 1
  void SetConsumItemCountByIndex(int position, int count);

  // How often the player may use noodles and pills for duels today.
  int GetRemenLimitTotal() const { return m_noodles.total; }
  int GetRemenLimitRest() const { return m_noodles.rest; }
  void SetRemenLimitTotal(int total) { m_noodles.total = total; }
  void SetRemenLimitRest(int rest) { m_noodles.rest = rest < 0 ? 0 : rest; }
  int GetHyourouganLmtTotal() const { return m_pills.total; }
  int GetHyourouganLmtRest() const { return m_pills.rest; }
  void SetHyourouganLmtTotal(int total) { m_pills.total = total < 0 ? 0 : total; }
  void SetHyourouganLmtRest(int rest) { m_pills.rest = rest < 0 ? 0 : rest; }

  std::string getConsumInfoIcon(unsigned id) const;
  std::string getGiftInfoIcon(unsigned id) const;

  // False when the shop has no such thing.
  bool ShowBuyDialog(E_CONSUMABLE_ITEM_TYPE, const engine::Callback<>& bought = {}, const engine::Callback<>& cancelled = {}) const;

private:
  struct Limit { int total = 0, rest = 0; };

  void tryAgainLater();
  void pay();
  bool use(const std::string& reply, int id, ConsumeInfo*);
  void readLimits(const XmlElement&);
  bool accept(const XmlReply&);                             // remembers why not

  int m_status = NotLoaded;
  engine::TimerCallback m_again;         // asks for the list, one at a time
  int m_errorCode = -1;
  std::string m_errorMessage;
  Struct_RetObj m_purchase;
  Struct_Useconsume m_use;
  Lifetime m_lifetime;
  std::vector<ConsumeInfo> m_consumables;
  std::vector<Struct_Giftinfo> m_giftPacks;
  Limit m_noodles, m_pills;
};

bool MyLess(const ConsumeInfo&, const ConsumeInfo&);        // the order of the shop
