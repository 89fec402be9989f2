/*
 * Brings goods and gift packs into one shape and works out what the player can pay. A gold price
 * above 0 decides the currency for price, purse and coin alike, so all three must keep the same
 * test. The icon is not copied but looked up by id, in the table that list selects.
 */
#include "gameobj/ShopOffer.h"
#include "Saturate.h"
#include "engine/render/Frames.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/ProfileData.h"
#include "gameobj/ShopItems.h"
#include "gameobj/TableRow.h"

ShopOffer::ShopOffer(const ConsumeInfo& goods)
    : id(int(goods.m_id)), name(goods.m_namestr), description(goods.m_consumedesc), gold(saturate(goods.m_needgold)),
      silver(saturate(goods.m_needsilver)), owned(saturate(goods.m_bagnum)) {}

ShopOffer::ShopOffer(const Struct_Giftinfo& pack)
    : list(kCosnuambleTypeGiftpack), id(int(pack.m_id)), name(pack.m_giftname), description(pack.m_giftdesc),
      gold(saturate(pack.m_price_gold)), silver(saturate(pack.m_price_silver)) {}

int ShopOffer::purse(const CProfileData& player) const { return gold > 0 ? player.m_gold : player.m_silver; }
// isForSale keeps a price of 0 out of the division. With 250 gold and a price of 100 the result is
// 2.
int ShopOffer::mostFor(const CProfileData& player) const { return isForSale() ? purse(player) / price() : 0; }
engine::Frame* ShopOffer::coin() const { return engine::Frames::get(gold > 0 ? "com_gold_icon" : "com_silver_icon"); }

engine::Frame* ShopOffer::icon() const {
  const std::string name = isPack() ? tableRow<Struct_Giftinfo>(id).m_icon : tableRow<Struct_Consumeinfo>(id).m_icon;
  return CGameObjElement::dravik_GetConsumeIcon(E_FRAMETYPE_SMALL, name);
}
