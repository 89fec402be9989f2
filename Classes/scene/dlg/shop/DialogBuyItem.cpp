/*
 * Offers the item or gift pack that the player has run short of, to be used when owned and bought
 * otherwise. SetType turns the kind into m_offer, on which the display, the payment and the
 * requests all rest, so it has to come first. onBuy sends a request, and onHttpRequestCompleted
 * passes the reply on by its command. Bought goods are used at once with a second request, while a
 * pack is done with its purchase. A refusal closes the dialog after telling the reason.
 */
#include "scene/dlg/shop/DialogBuyItem.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "strings/UiText.h"
#include "ui/MainMenuPort.h"
#include "utils/XmlReader.h"

static constexpr int kTextBought = 1, kTextNotBought = 120, kTextShortOf = 121, kTextMaterial = 271;

static CTradeMgr& shop() { return CTradeMgr::get(); }

static const Offer buyItem(features.buyItem, [](E_CONSUMABLE_ITEM_TYPE kind, const engine::Callback<>& bought, const engine::Callback<>& cancelled) {
  const auto dialog = engine::make<CDialogBuyItem>();
  // Goes before the opening, because InitUI reads the offer that SetType fills.
  dialog->SetType(kind);
  dialog->SetConfirmCallbackFunc(bought);
  dialog->SetCancelCallbackFunc(cancelled);
  dialog->openInMenu();
  return true;
});

// ---- what it offers

// Whoever has only the big item of a kind is offered that; it stands right after the small one.
static ConsumeInfo ownedOne(int index) {
  ConsumeInfo goods, next;
  shop().GetConsumByIndex(index, goods);
  shop().GetConsumByIndex(index + 1, next);
  // With 0 small and 3 big ones the big one is offered; with none of either it is the small one,
  // which can then be bought. The type is compared because the next index may already belong to
  // another kind.
  return goods.m_bagnum == 0 && next.m_bagnum > 0 && next.m_consumetype == goods.m_consumetype ? next : goods;
}

void CDialogBuyItem::SetType(E_CONSUMABLE_ITEM_TYPE kind) {
  m_kind = kind;
  // The shop fills in both: which list the kind belongs to and its place there.
  int list = kConsumableTypeItem, index = 0;
  shop().GetConsumableItemTypeAndIndex(kind, &list, &index);
  if (list == kCosnuambleTypeGiftpack) {
    Struct_Giftinfo pack;
    shop().GetGiftByIndex(index, pack);
    m_offer = ShopOffer(pack);
  } else if (kind == kConsumableCoin) {
    // Coins are taken as they stand in the list, without the look at the next item that ownedOne
    // takes.
    ConsumeInfo goods;
    shop().GetConsumByIndex(index, goods);
    m_offer = ShopOffer(goods);
  } else {
    m_offer = ShopOffer(ownedOne(index));
  }
}

// ---- what it shows

bool CDialogBuyItem::init() {
  openDialog("dlg_ui/BuyItemDlg");
  InitUI();
  schedule(&CDialogBuyItem::UpdateTimer, 1);
  return true;
}

// Also runs after a purchase, when the number owned has changed; that number decides between the
// labels for use and for buying.
void CDialogBuyItem::InitUI() {
  for (const char* coin : {"sprite_store_goldicon", "sprite_my_goldicon"}) setFrame(coin, m_offer.coin());
  setLabelText("label_my_gold", m_offer.purse(*player().dravik_GetPlayerInfoData()));
  setLabelText("label_item_price", m_offer.price());
  setLabelText("label_item_count", m_offer.owned);
  for (const char* name : {"label_title", "label_item_name"}) setLabelText(name, m_offer.name);
  setLabelText("label_item_desc", m_offer.description);
  showNode("label_use", m_offer.owned > 0);
  showNode("label_buy", m_offer.owned == 0);
  putIcon("sprite_item_icon", m_offer.icon());
  ExtraInitUI();
}

void CDialogBuyItem::ExtraInitUI() {
  static constexpr int words[] = {122, 123, 124};  // what has run short, by the kind of goods
  const bool regenerates = m_kind == kConsumableEnergy || m_kind == kConsumablePkEnergy;
  // A pack has a word of its own, so m_kind serves as an index for goods alone and has to be 0 to
  // 2 there.
  const std::string lacking = menuText(m_offer.isPack() ? kTextMaterial : words[m_kind]);
  setLabelText("label_desc", engine::format(menuText(kTextShortOf), lacking, m_offer.name));
  showNode("label_desc", !regenerates);
  showNode("node_energy_desc_container", m_kind == kConsumableEnergy);
  showNode("node_pk_desc_container", m_kind == kConsumablePkEnergy);
  // Fills in the recovery times now, instead of a second later with the first tick.
  UpdateTimer(0);
}

// Energy and fight counts regenerate while the dialog is open, so they are read anew each second.
// For other kinds there is nothing to update.
void CDialogBuyItem::UpdateTimer(float) {
  const CProfileData& profile = *player().dravik_GetPlayerInfoData();
  if (m_kind == kConsumableEnergy) {
    setLabelText("label_current_energy", engine::format("%d/%d", profile.m_bodyvalue, player().dravik_GetMaxBodyValue()));
    setLabelText("label_next_energy_recover", player().dravik_GetEnergyRestTimeText());
    setLabelText("label_all_energy_recover", player().dravik_GetTimeText(player().dravik_GetTotalEnergyRestTime()));
  } else if (m_kind == kConsumablePkEnergy) {
    setLabelText("label_current_pk", engine::format("%d/%d", profile.m_fightcount, player().dravik_GetMaxAttackCount()));
    setLabelText("label_next_pk_recover", player().dravik_GetPkRestTimeText());
    setLabelText("label_all_pk_recover", player().dravik_GetTimeText(player().dravik_GetTotalPkRestTime()));
  }
}

// ---- buying and using

engine::ControlCallback CDialogBuyItem::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"clickDialogClose", &CDialogBuyItem::onClose},
    {"clickClose", &CDialogBuyItem::onClose},
    {"clickBuy", &CDialogBuyItem::onBuy},
  });
}

// What goods cost in one currency alone is left to the server to refuse.
static bool canPay(const ShopOffer& offer) {
  const CProfileData& profile = *player().dravik_GetPlayerInfoData();
  const bool inGold = profile.m_gold >= offer.gold, inSilver = profile.m_silver >= offer.silver;
  // A pack needs a currency in which it has a price and which the player has enough of. For goods
  // either currency will do, and a price of 0 is met by any purse: at 20 gold and 0 silver the
  // request goes out even if the player has 5 gold.
  return offer.isPack() ? (offer.gold > 0 && inGold) || (offer.silver > 0 && inSilver) : inGold || inSilver;
}

void CDialogBuyItem::onBuy(engine::Object*, unsigned) {
  // What is owned is used before anything is bought, so no price is checked in this case.
  if (m_offer.owned > 0) shop().UseConsume(m_offer.id, CTradeMgr::UseGoods, this);
  else if (canPay(m_offer)) shop().Purchase(m_offer.id, m_offer.isPack() ? CTradeMgr::BuyPack : CTradeMgr::BuyGoods, this, 1)->busy();
  else tellShort();
}

void CDialogBuyItem::tellShort() {
  // Keeps the dialog alive until its own removal at the end, whatever the messages in between do
  // with it.
  const engine::Ref<CDialogBuyItem> self(this);
  // A price in gold decides first; silver is offered only for things that have no gold price.
  if (m_offer.gold > 0) {
    tellNoGold();
  } else if (m_offer.silver > 0) {
    MainMenuPort::get().ShowErrorTip(kNoSilver);
    offerSilver();
  }
  remove();
}

void CDialogBuyItem::onHttpRequestCompleted(CKVRequest* request) {
  const std::string reply = request->GetResponseData();
  const int command = request->GetCMD();
  // The commands are asked of the shop, by the same actions with which onBuy sent the requests. A
  // reply to another command is ignored.
  if (command == shop().GetCMD(CTradeMgr::BuyGoods)) goodsBought(reply);
  else if (command == shop().GetCMD(CTradeMgr::BuyPack)) packBought(reply);
  else if (command == shop().GetCMD(CTradeMgr::UseGoods)) goodsUsed(reply);
}

void CDialogBuyItem::goodsBought(const std::string& text) {
  const XmlReply reply(text);
  if (!shop().TakeConsumeItem(text, m_offer.id)) {
    // Too little gold leads to the offer to buy some; other refusals are told with a text for
    // failed purchases as the fallback.
    if (reply.codeNumber() == kNoGold) tellNoGold();
    else tellRefusal(reply, kTextNotBought);
    return remove();
  }
  m_offer.owned = shop().GetConsumItemCountByID(m_offer.id);  // should the use fail, it is not bought again
  InitUI();
  // The dialog stays open until the reply to this second request arrives in goodsUsed.
  shop().UseConsume(m_offer.id, CTradeMgr::UseGoods, this);
}

void CDialogBuyItem::goodsUsed(const std::string& reply) {
  if (!shop().UseConsumeItemByID(reply, m_offer.id)) {
    tellRefusal(XmlReply(reply));
    return remove();
  }
  // Using the goods may have changed what the header shows, so it is refreshed before the dialog
  // goes.
  MainMenuPort::get().refreshHeader();
  confirmRemove();
}

void CDialogBuyItem::packBought(const std::string& reply) {
  // The reply to the purchase already holds the contents, so unlike goods a pack needs no request
  // for its use.
  if (!shop().UseGiftPackItem(reply)) {
    tellRefusal(XmlReply(reply));
    return remove();
  }
  MainMenuPort::get().ShowTextTip(kTextBought);
  confirmRemove();
}

void CDialogBuyItem::end(const engine::Callback<>& answer) {
  // The answer runs while the dialog is still in place and may itself remove it; the reference
  // keeps it valid for the line after.
  const engine::Ref<CDialogBuyItem> self(this);
  answer();
  removeFromParent();
}
