#pragma once
#include "gameobj/ItemKinds.h"
#include <string>

struct ConsumeInfo;
struct CProfileData;
struct Struct_Giftinfo;
namespace engine { class Frame; }

// A thing of the shop as views show it, goods and gift packs alike.
struct ShopOffer {
  ShopOffer() = default;
  explicit ShopOffer(const ConsumeInfo&);
  explicit ShopOffer(const Struct_Giftinfo&);

  int list = kConsumableTypeItem;        // a ShopItemClass
  int id = 0;
  std::string name, description;
  int gold = 0, silver = 0;              // what it costs; the gold counts where it has both prices
  int owned = 0;                         // of packs none

  bool isPack() const { return list == kCosnuambleTypeGiftpack; }
  bool isForSale() const { return gold > 0 || silver > 0; }
  int price() const { return gold > 0 ? gold : silver; }
  int purse(const CProfileData&) const;  // what the player has of that currency
  int mostFor(const CProfileData&) const;  // how many the player can pay; 0 for what is not for sale
  engine::Frame* coin() const;           // the currency's sign
  engine::Frame* icon() const;           // may be null
};
