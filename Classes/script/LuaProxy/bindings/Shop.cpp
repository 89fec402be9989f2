/*
 * Exposes the shop to scripts: its item and gift records, the dialog and item views, the payment
 * helper and the trade manager. bindShop is the entry and binds the records first, then the
 * dialog, then the remaining classes. ConsumeInfo and Struct_Giftinfo are tied to the lifetime of
 * the trade manager through shopLifetime, and the two result records are not.
 */
#include "gameobj/TradeMgr.h"
#include "network/platform/PayHelper.h"
#include "scene/dlg/shop/CommonPrayDialogView.h"
#include "scene/sublayer/shop/ItemView.h"
#include "script/LuaProxy/bindings/Bindings.h"

// Passed to endsWith() as a function, so the trade manager is looked up at each call and not once
// while the bindings are made.
static engine::Object* shopLifetime() {
  const CTradeMgr* shop = CTradeMgr::instance();
  // Without a trade manager there is no lifetime object to name, and the null result says so
  // instead of reading through a null pointer.
  return shop ? shop->lifetime() : nullptr;
}

static void bindRecords(engine::Binder& b) {
  using C = ConsumeInfo;
  // The five m_para fields are bound as separate entries, so scripts cannot index them; a loop
  // over them has to spell out the names.
  b.cls<C>("ConsumeInfo").endsWith(shopLifetime).make<>().var("m_id", &C::m_id).var("m_namestr", &C::m_namestr).var("m_icon", &C::m_icon)
    .var("m_needgold", &C::m_needgold).var("m_needsilver", &C::m_needsilver).var("m_consumedesc", &C::m_consumedesc)
    .var("m_consumetype", &C::m_consumetype).var("m_bagnum", &C::m_bagnum).var("m_para1", &C::m_para1).var("m_para2", &C::m_para2)
    .var("m_para3", &C::m_para3).var("m_para4", &C::m_para4).var("m_para5", &C::m_para5);
  using G = Struct_Giftinfo;
  // Unlike ConsumeInfo, this record has four m_para fields, so m_para5 exists on one and not on
  // the other.
  b.cls<G>("Struct_Giftinfo").endsWith(shopLifetime).make<>().var("m_id", &G::m_id).var("m_giftname", &G::m_giftname).var("m_icon", &G::m_icon)
    .var("m_price_gold", &G::m_price_gold).var("m_price_silver", &G::m_price_silver).var("m_giftdesc", &G::m_giftdesc)
    .var("m_gifttype", &G::m_gifttype).var("m_para1", &G::m_para1).var("m_para2", &G::m_para2).var("m_para3", &G::m_para3)
    .var("m_para4", &G::m_para4);
  using U = Struct_Useconsume;
  // This record and Struct_RetObj are bound without endsWith(), so no link to the trade manager is
  // set up for them here.
  b.cls<U>("Struct_Useconsume").make<>().var("m_remainConsume", &U::m_remainConsume).var("m_addSilver", &U::m_addSilver)
    .var("m_addAp", &U::m_addAp).var("m_addSp", &U::m_addSp);
  using R = Struct_RetObj;
  b.cls<R>("Struct_RetObj").make<>().var("m_retType", &R::m_retType).var("m_costGold", &R::m_costGold)
    .var("m_costSilver", &R::m_costSilver).var("m_retID", &R::m_retID).var("m_retCount", &R::m_retCount);
}

static void bindRecruits(engine::Binder& b) {
  using P = CCommonPrayDialogView;
  // CModalLayer is named as the base, and its own script methods are bound in Views.cpp. iface()
  // adds CKVNetDelegate, a second base, under a name of its own. The four callback setters come in
  // two pairs, one for doing a single or tenfold pray and one for when it is done.
  asReader(b.cls<P, CModalLayer>("CCommonPrayDialogView")).iface<CKVNetDelegate>("__CKVNetDelegate__")
    .make<>().destroyable().fn("create", &P::create).fn("init", &P::init).fn("initView", &P::initView)
    .fn("SetDoPrayOneCallbackForScript", &P::SetDoPrayOneCallbackForScript).fn("SetDoPrayTenCallbackForScript", &P::SetDoPrayTenCallbackForScript)
    .fn("SetPrayOneDoneCallbackForScript", &P::SetPrayOneDoneCallbackForScript)
    .fn("SetPrayTenDoneCallbackForScript", &P::SetPrayTenDoneCallbackForScript)
    .fn("SetProtectComing", &P::SetProtectComing).fn("SetPrayoneCost", &P::SetPrayoneCost).fn("SetPrayFree", &P::SetPrayFree)
    .fn("SetPrayCmd", &P::SetPrayCmd).fn("SetIsCostPray", &P::SetIsCostPray).fn("RefreshProtectComing", &P::RefreshProtectComing);
}

void bindShop(engine::Binder& b) {
  bindRecords(b);
  bindRecruits(b);
  b.cls<PayHelperForLua>("PayHelperForLua").fn("goldPay", &PayHelperForLua::goldPay).fn("monthCardPay", &PayHelperForLua::monthCardPay);
  using I = CItemView;
  // Declared before CItemView, which names this delegate as one of its interfaces in the next
  // statement.
  b.declare<CPurchaseConfirmDelegate>("CPurchaseConfirmDelegate");
  // The view gets no make<>() or create entry here; scripts are offered only the three init
  // methods, one for each kind of content.
  asReader(b.cls<I, ISubView>("CItemView")).iface<CKVNetDelegate>("__CKVNetDelegate__")
    .iface<CPurchaseConfirmDelegate>("__CPurchaseConfirmDelegate__").fn("initPray", &I::initPray).fn("initGiftPack", &I::initGiftPack).fn("initConsum", &I::initConsum);
  using T = CTradeMgr;
  // UseConsumeItemByID keeps the C++ order, with the reply string before the id.
  // ShowBuyDialogForLua is a script name only: it calls ShowBuyDialog with two callbacks, one for
  // a purchase and one for a cancellation, in that order. Consumables can be addressed by ID or by
  // index; the two are different keys, so an ID must not be passed to a ByIndex method.
  bindManager<T>(b, "CTradeMgr", "Singleton<CTradeMgr>").iface<CKVNetDelegate>("__CKVNetDelegate__")
    .fn("GetStatus", &T::GetStatus).fn("SetStatus", &T::SetStatus).fn("GetUID", &T::GetUID).fn("GetCMD", &T::GetCMD)
    // The reply comes back as a second result.
    .fn("UseConsumeItemByID", [](T* me, std::string& reply, int id) { return me->UseConsumeItemByID(reply, id); })
    .fn("UseGiftPackItem", [](T* me, std::string& reply) { return me->UseGiftPackItem(reply); })
    .fn("GetRetObj", &T::GetRetObj).fn("GetUseConsume", &T::GetUseConsume)
    .fn("ShowBuyDialogForLua", [](T* me, E_CONSUMABLE_ITEM_TYPE item, engine::Callback<> bought, engine::Callback<> cancelled) {
      // Swapping the two callbacks would still compile, since both have the same type.
      return me->ShowBuyDialog(item, bought, cancelled); })

    .fn("GetConsumCount", &T::GetConsumCount).fn("GetConsumByID", &T::GetConsumByID).fn("SetConsumByID", &T::SetConsumByID)
    .fn("GetConsumByIDForLua", &T::GetConsumByIDForLua).fn("GetComsumIndexFromID", &T::GetComsumIndexFromID)
    .fn("GetGiftPackCount", &T::GetGiftPackCount).fn("GetGiftByID", &T::GetGiftByID)
    .fn("GetGiftByIDForLua", &T::GetGiftByIDForLua).fn("GetGiftIndexFromID", &T::GetGiftIndexFromID)
    .fn("HasConsumByIndex", &T::HasConsumByIndex).fn("HasConsumByID", &T::HasConsumByID)
    .fn("GetConsumItemCountByIndex", &T::GetConsumItemCountByIndex).fn("SetConsumItemCountByIndex", &T::SetConsumItemCountByIndex)
    .fn("GetConsumItemCountByID", &T::GetConsumItemCountByID).fn("SetConsumItemCountByID", &T::SetConsumItemCountByID)

    .fn("GetRemenLimitTotal", &T::GetRemenLimitTotal).fn("SetRemenLimitTotal", &T::SetRemenLimitTotal)
    .fn("GetRemenLimitRest", &T::GetRemenLimitRest).fn("SetRemenLimitRest", &T::SetRemenLimitRest)
    .fn("GetHyourouganLmtTotal", &T::GetHyourouganLmtTotal).fn("SetHyourouganLmtTotal", &T::SetHyourouganLmtTotal)
    .fn("GetHyourouganLmtRest", &T::GetHyourouganLmtRest).fn("SetHyourouganLmtRest", &T::SetHyourouganLmtRest);
}
