/*
 * Builds a shop row according to its kind, sends the server's answers to their handlers and
 * carries out purchases. InitUI takes the layout and the fill method from kinds. A purchase goes
 * from askToBuy to the confirm dialog, comes back in onBtnBuy as a request, and its answer reaches
 * packBought or goodsBought through onHttpRequestCompleted. Gift packs are handled here from the
 * filling of the row to the answer.
 */
#include "scene/sublayer/shop/ItemView.h"
#include "Saturate.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/shop/DialogShowBox_Store.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/shop/StoreItemsView.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include "utils/XmlReader.h"

static constexpr int kTextBought = 1, kTextNoSilver = 9;

static CTradeMgr& shop() { return CTradeMgr::get(); }

// ---- what all rows have in common

struct CItemView::Kind {
  const char* layout;
  void (CItemView::*fill)();
};

const CItemView::Kind CItemView::kinds[] = {  // by E_ITEM_TAB_TYPE
  {"store/StoreNinjaView", &CItemView::initPray},
  {"store/StorePacksView", &CItemView::initGiftPack},
  {"store/StoreGoodsView", &CItemView::initConsum},
};

void CItemView::SetItemsView(CStoreItemsView* page) { m_page = page; }

bool CItemView::init() {
  InitUI();
  return true;
}

void CItemView::InitUI() {
  const Kind& kind = kinds[m_kind];
  // A row reused for the same kind keeps its layout and is only filled anew.
  if (m_layoutKind != m_kind) {
    m_layoutKind = m_kind;
    clearLayout();
    // The timer goes with the layout it was started for, or it would run on in a row of another
    // kind.
    unschedule(&CItemView::UpdateTimeLabel);
    addLayout(kind.layout);
  }
  (this->*kind.fill)();
}

void CItemView::refresh() {
  if (m_page) m_page->Refresh();
}

void CItemView::showOffer(const ShopOffer& offer, const char* icon, const char* room) {
  setLabelText("label_name", offer.name);
  members.at<engine::TtfLabel>("label_desc").setDimensions({members.at(room).contentSize().width, 0});
  setLabelText("label_desc", offer.description);
  putIcon(icon, offer.icon());
}

void CItemView::onHttpRequestCompleted(CKVRequest* request) {
  const std::string reply = request->GetResponseData();
  const int id = request->GetRequestType();
  // The shop's answers are passed on as text, because CTradeMgr reads them itself; the others
  // arrive parsed.
  switch (request->GetCMD()) {
    case 1701: return packBought(reply, id);
    case 1700: return goodsBought(reply, id);
    case 1800: return goodsUsed(reply, id);
    case 1801: return chestOpened(reply, id);
    case 1900: return drawn(XmlReply(reply), id);
    case 2900: return protectionTold(XmlReply(reply));
    case 1901: return drawnTen(XmlReply(reply));
  }
}

// ---- buying

void CItemView::askToBuy(const ShopOffer& offer) {
  PlayEffectBySoundId(SOUND_BUTTON);
  if (!offer.isForSale()) return;
  // If at least one can be bought, the dialog takes over. Otherwise a price in gold leads to the
  // top-up. For silver, a pack first tries the dialog for kConsumableCoin, and the plain text
  // follows if that returns false; goods get the text at once.
  if (offer.mostFor(*CPlayerDataMgr::get().dravik_GetPlayerInfoData()) > 0) return CPurchaseConfirmDialogView::show(this, offer);
  if (offer.gold > 0) return offerTopUp();
  if (!offer.isPack() || !shop().ShowBuyDialog(kConsumableCoin)) CCommonDialogView::show(menuText(kTextNoSilver));
}

void CItemView::onBtnBuy(BUY_TYPE type, int id, int count) {
  // Packs are bought singly, whatever the count says, while goods need a count above 0. The id set
  // as request type is the one the answer's handler receives.
  if (type == kBuyGiftPack) shop().Purchase(id, CTradeMgr::BuyPack, this, 1)->SetRequestType(id)->busy();
  if (type == kBuyConsumable && count > 0) shop().Purchase(id, CTradeMgr::BuyGoods, this, count)->SetRequestType(id)->busy();
}

// ---- gift packs

void CItemView::initGiftPack() {
  Struct_Giftinfo pack;
  // Rows count from 1 and the shop's list from 0, so row 1 shows entry 0.
  shop().GetGiftByIndex(m_index - 1, pack);
  const ShopOffer offer(pack);
  showOffer(offer, "sprite_packagetype", "node_descframe");
  setFrame("sprite_goldicon", offer.coin());
  setLabelText("label_goldval", offer.price());
  setTouchAreas({{"sprite_btn_buyit", {this, &CItemView::buyGiftPack}}});
}

void CItemView::buyGiftPack() {
  Struct_Giftinfo pack;
  shop().GetGiftByIndex(m_index - 1, pack);
  askToBuy(ShopOffer(pack));
}

// Some packs hold one card, which comes out of a box.
void CItemView::packBought(const std::string& reply, int id) {
  if (!shop().UseGiftPackItem(reply)) return tellRefusal(XmlReply(reply));
  Struct_Giftinfo pack;
  shop().GetGiftByID(id, pack);
  const std::vector<CardNetData> cards = shop().boughtCards();
  // The box needs both a pack of one and a card that has arrived; otherwise a short text confirms
  // the purchase.
  if (saturate(pack.m_para2) == 1 && !cards.empty()) CDialogShowBox_Store::show(cards.front());
  else MainMenuPort::get().ShowTextTip(kTextBought);
  refresh();
}
