// The part of CItemView that shows goods, sells and uses them.
#include "Features.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/CardNetData.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/shop/DialogShowBox_Store.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/shop/ItemView.h"
#include "scene/sublayer/shop/StoreItemsView.h"
#include "script/LuaProxy/LuaHelper.h"
#include "strings/UiText.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include "utils/XmlReader.h"

// What goods do when they are used, by their m_consumetype.
enum GoodsFunction {
  // These numbers are compared with m_consumetype and must not be shifted. A type without a name
  // here, such as 11 or 17, ends in the default branch of use.
  kRestoresEnergy = 1, kRestoresSpirit = 2, kGivesSilver = 3, kIsCollected = 4, kReincarnates = 5, kChest = 6, kStrengthens = 7,
  kChangesCountry = 8, kRareChest = 9, kWorksAtOnce = 10, kTrainsPotential = 12, kRecruits = 13, kOpensSecretShop = 14,
  kGivesAtOnce = 15, kTurnsAttributes = 16, kAddsAtOnce = 18, kIsUsedElsewhere = 19,
};

static CTradeMgr& shop() { return CTradeMgr::get(); }

static ConsumeInfo goodsAt(int index) {
  ConsumeInfo goods;
  // Rows count from 1 and the list from 0: row 3 reads entry 2. The goods are fetched anew for
  // each filling and each tap, so the count is the current one.
  shop().GetConsumByIndex(index - 1, goods);
  return goods;
}

void CItemView::initConsum() {
  const ConsumeInfo goods = goodsAt(m_index);
  const ShopOffer offer(goods);
  showOffer(offer, "sprite_goodstype", "node_descsize");
  setLabelText("label_havecount", offer.owned);
  showNode("node_price", offer.isForSale());
  showNode("label_notsell", !offer.isForSale());
  setFrame("sprite_iconframe", offer.coin());
  setLabelText("label_priceval", offer.price());
  // Grey is only the look; what reacts is decided by the touch areas below. The two conditions
  // have to stay in step: with 0 owned the use button is grey and gets no area.
  showGrey("sprite_btn_buyit", !offer.isForSale());
  showGrey("sprite_btn_useit", offer.owned == 0);

  std::vector<TouchArea> buttons;        // what is grey does not react
  if (offer.owned > 0) buttons.push_back({"sprite_btn_useit", {this, &CItemView::onBtnUseIt}});
  if (offer.isForSale()) buttons.push_back({"sprite_btn_buyit", {this, &CItemView::buyConsum}});
  setTouchAreas(std::move(buttons));
}

void CItemView::buyConsum() { askToBuy(ShopOffer(goodsAt(m_index))); }

void CItemView::goodsBought(const std::string& reply, int id) {
  constexpr int bought = 1, notBought = 120;  // menu texts
  // A refusal leaves the row as it is; only a purchase that was taken in has the page refreshed.
  if (!shop().TakeConsumeItem(reply, id)) return tellRefusal(XmlReply(reply), notBought);
  refresh();
  MainMenuPort::get().ShowTextTip(bought);
}

// ---- using

void CItemView::onBtnUseIt() {
  PlayEffectBySoundId(SOUND_BUTTON);
  const ConsumeInfo goods = goodsAt(m_index);
  // The button was set up when the row was filled, and the last piece may have been used since, so
  // the count is checked again.
  if (goods.m_bagnum > 0) use(goods);
}

// The type decides whether the goods are sent to the server, lead to another page or go to a
// script. What send asks for is answered later in onHttpRequestCompleted, so nothing is counted
// down here.
void CItemView::use(const ConsumeInfo& goods) {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  const CProfileData& profile = *player.dravik_GetPlayerInfoData();
  const bool isFull = profile.m_bodyvalue >= player.dravik_GetMaxBodyValue();
  const bool isKeen = profile.m_fightcount >= player.dravik_GetMaxAttackCount();
  MainMenuPort& menu = MainMenuPort::get();
  switch (goods.m_consumetype) {
    // Refused before anything is sent, so the goods are not wasted: 100 of 100 shows the tip, 99
    // of 100 sends the request. The next case does the same with the fight count.
    case kRestoresEnergy: return isFull ? menu.ShowErrorTip(5) : send(goods, CTradeMgr::UseGoods);
    case kRestoresSpirit: return isKeen ? menu.ShowErrorTip(6) : send(goods, CTradeMgr::UseGoods);
    case kGivesSilver: case kWorksAtOnce: case kGivesAtOnce: case kAddsAtOnce: return send(goods, CTradeMgr::UseGoods);
    case kChest: case kRareChest: return send(goods, CTradeMgr::OpenChest);
    // Nothing happens on use, not even a tip.
    case kIsCollected: return;
    case kIsUsedElsewhere: return menu.ShowErrorTip(321);
    case kReincarnates: return menu.ChangeToSub(E_REINCARNATIONVIEW);
    case kTrainsPotential: return menu.ChangeToSub(E_POTENTIALVIEW);
    // Exactly 1 in m_para1 picks the small stone, every other value the big one.
    case kStrengthens: return features.strengthenWith(goods.m_para1 == 1 ? SMALL_STONE_ITEM_ID : BIG_STONE_ITEM_ID, E_STOREITEMSVIEW);
    case kOpensSecretShop: return features.activityScript("ShowSecretShopView", nullptr);
    case kTurnsAttributes: return features.activityScript("ShowAttributeDanView", nullptr);
    // The page is held weakly and may be gone; then there is no tab to change.
    case kRecruits: return m_page ? m_page->ChangeToTab(kTabRecruits) : void();
    case kChangesCountry:
      return LuaHelper::callLuaScript("script/switchCountry.lua", "ShowSwitchCountryDialog", goods.m_id, engine::typed(this, "CItemView"));
    default:
      // The script also gets the type, which the calls above leave out, because many types can end
      // up here.
      LuaHelper::callLuaScript("script/itemScriptManager.lua", "useItemHandler", goods.m_id, engine::typed(this, "CItemView"),
                               goods.m_consumetype);
  }
}

void CItemView::send(const ConsumeInfo& goods, int operation) {
  // The id travels with the request, so the answer finds its goods even if m_index has changed by
  // then.
  shop().UseConsume(int(goods.m_id), operation, this)->SetRequestType(int(goods.m_id));
}

// The menu text that tells what a use has brought.
static int usedText(unsigned function) {
  // Only types with an amount worth telling have a text. For the rest goodsUsed looks up number 0
  // and stays silent if that text is empty.
  switch (function) {
    case kRestoresEnergy: return 3;
    case kRestoresSpirit: return 4;
    case kGivesSilver: return 2;
    case kGivesAtOnce: case kAddsAtOnce: return 316;
    default: return 0;
  }
}

void CItemView::goodsUsed(const std::string& reply, int id) {
  // The shop takes in the reply first; the refresh and the tip follow only if it accepts it.
  if (!shop().UseConsumeItemByID(reply, id)) return tellRefusal(XmlReply(reply));
  refresh();
  ConsumeInfo goods;
  // Looked up by the id from the request and not through goodsAt, which would read whatever the
  // row shows now.
  shop().GetConsumByID(id, goods);
  const std::string text = menuText(usedText(goods.m_consumetype));
  // The text has a place for the amount, which comes from m_para1 of the goods and not from the
  // reply.
  if (!text.empty()) MainMenuPort::get().ShowTextTip(engine::format(text, saturate(goods.m_para1)));
}

void CItemView::chestOpened(const std::string& reply, int id) {
  CardNetData found;
  if (!shop().OpenConsumeItem(reply, id, found)) return tellRefusal(XmlReply(reply));
  // A data id of 0 means that no card came out. The box is skipped then, but the page is still
  // refreshed, as the chest has been opened.
  if (found.m_dataid) CDialogShowBox_Store::show(found);
  refresh();
}
