#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/shop/PurchaseConfirmDialogView.h"
#include "ui/CellView.h"

class CStoreItemsView;
class XmlElement;
class XmlReply;

enum E_ITEM_TAB_TYPE { kTabRecruits = 0, kTabPacks = 1, kTabGoods = 2 };

// A row of the shop: a recruit, a gift pack or goods. Each kind has its layout and a source file of its own.
// Requests carry the id of what they are about as their type: the row may show something else at the answer.
class CItemView : public CellView, public CKVNetDelegate, public CPurchaseConfirmDelegate {
public:
  void SetIndex(int index) { m_index = index; }  // from 1: the recruit's id, or the place in the shop list
  void SetViewType(E_ITEM_TAB_TYPE kind) { m_kind = kind; }
  void SetItemsView(CStoreItemsView*);

  bool init() override;
  void InitUI();
  void initPray();
  void initGiftPack();
  void initConsum();

  void onHttpRequestCompleted(CKVRequest*) override;
  void onBtnBuy(BUY_TYPE, int id, int count) override;

  // For a recruit with conditions of its own: first the server tells the draws up to the sure one.
  void StartRequestForRecruitProtect();

private:
  struct Kind;
  static const Kind kinds[];

  void refresh();                        // the page, after something has changed
  void showOffer(const ShopOffer&, const char* icon, const char* room);  // as wide as the description may be
  void askToBuy(const ShopOffer&);

  // Gift packs.
  void buyGiftPack();
  void packBought(const std::string& reply, int id);

  // Goods.
  void buyConsum();
  void onBtnUseIt();
  void use(const ConsumeInfo&);
  void send(const ConsumeInfo&, int operation);
  void goodsBought(const std::string& reply, int id);
  void goodsUsed(const std::string& reply, int id);
  void chestOpened(const std::string& reply, int id);

  // Recruits.
  void UpdateTimeLabel(float);
  void buyPray();
  void draw(bool free);
  void onBtnContinueRecruit();
  void openRecruit(int protection);      // the draws up to the sure one; -1: not known yet
  void onPrayOneDone();
  void onPrayTenDone();
  void drawn(const XmlReply&, int recruit);
  void payDraw(const XmlElement& told, int recruit);
  void onAdvancedPray();
  void onTenPray();
  void protectionTold(const XmlReply&);
  void drawnTen(const XmlReply&);

  int m_index = 1;
  E_ITEM_TAB_TYPE m_kind = kTabRecruits;
  int m_layoutKind = -1;                 // whose layout is shown
  engine::Weak<CStoreItemsView> m_page;
};
