/*
 * Shows the gold packs for sale and the present for the first purchase. init fills the present
 * from a local table and asks the server for the packs; the list is built only when they arrive. A
 * touched row becomes a payment order, while the present has a request of its own. Both replies
 * come to onHttpRequestCompleted.
 */
#include "scene/dlg/shop/PurchaseListView.h"
#include "engine/base/Text.h"
#include "gameobj/CardPictures.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "network/platform/PayHelper.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "ui/MainMenuPort.h"
#include "utils/XmlReader.h"

// Both requests are sent as command 1, so this type is what tells their replies apart.
enum { kTakeAward = 0, kListPacks = 1 };  // types of requests

bool CPurchaseListView::init() {
  openDialog("store/PurchaseListView");
  InitUI();
  StartRequestForPurchaseItemData();
  return true;
}

engine::ControlCallback CPurchaseListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnClose", &CPurchaseListView::onBtnBack}, {"BtnGetAward", &CPurchaseListView::onBtnGetAward}});
}

void CPurchaseListView::InitUI() {
  const auto* present = findRow<Struct_Firstpurchase>(1);
  // Without the row, labels and pictures stay as the layout has them.
  if (!present) return;
  const struct { const char *label, *slot; const std::string& text; Picture picture; } parts[] = {
    {"label_award1", "sprite_award1", present->m_dropdesc1, ninjaIcons.own(E_FRAMETYPE_SMALL, present->m_dropicon1)},
    {"label_award2", "sprite_award2", present->m_dropdesc2, equipIcons.own(E_FRAMETYPE_SMALL, present->m_dropicon2)},
    {"label_award3", "sprite_award3", present->m_dropdesc3, ninjutsuIcons.own(E_FRAMETYPE_SMALL, present->m_dropicon3)}};
  for (const auto& part : parts) {
    SetLabelText(part.label, part.text);
    // A picture that cannot be loaded leaves its slot as it is.
    if (engine::Frame* icon = part.picture.load()) putIcon(part.slot, icon);
  }
}

// ---- gold

CKVRequest* CPurchaseListView::StartRequestForPurchaseItemData() {
  return RequestForm(this).command(1).type(kListPacks).common().busy().sendToArea("/kv_r_readconf_new");
}

void CPurchaseListView::AddPurchaseItemDataFromXML(const XmlElement& reply) {
  const XmlElement list = reply.child("rechargelist");
  // A reply without the list keeps the packs there are. One with it replaces them, so a second
  // reply adds no duplicates.
  if (!list) return;
  m_packs.clear();
  for (const XmlElement& pack : list.children("recharge")) m_packs.push_back(PurchaseItemData::read(pack));
}

static void buy(const CPurchaseItemView& pack) {
  // The fee goes out as text with two decimals: a price of 600 hundredths becomes "6.00".
  Pay::Order order = {
    {"type", "0"}, {"itemId", std::to_string(pack.GetID())}, {"fee", engine::format("%.2f", pack.GetCost())},
    {"subject", pack.GetSubject()}, {"gamesvr", std::to_string(CNetUser::get().GetPayID())}};
  PayHelper::goldPay(order);
}

void CPurchaseListView::InitWithNode(engine::Node* area, const engine::Size& cell) {
  // The callbacks read m_packs through this whenever the list asks, so it must be filled before
  // and must not shrink behind the list's back.
  m_list.show(this, {*area, cell}, [this] { return m_packs.size(); },
              [this](CPurchaseItemView& row, int index) { row.dravik_SetData(m_packs[size_t(index)]); },
              [](CPurchaseItemView& row, int, const engine::Point&) { buy(row); });
  addDelegatesIn(area);
}

// ---- the present

CKVRequest* CPurchaseListView::StartGetAwardRequest() {
  return RequestForm(this).command(1).type(kTakeAward).common().busy().sendToArea("/kv_w_paypack");
}

void CPurchaseListView::takeAward(const XmlElement& reply) {
  const XmlElement award = reply.child("award");
  // A reply can succeed without an award; then nothing is given or shown.
  if (!award) return;
  dravik_AddRewardData(award);
  CalcFirstTopupAward();
}

void CPurchaseListView::CalcFirstTopupAward() {
  // The cards enter the player's data before the box presents them. An award without cards opens
  // no box.
  for (const CardNetData& card : m_award.m_carddatas) CPlayerDataMgr::get().dravik_AddObjFromNetCardData(card);
  if (RewardEntry::holds(m_award, kRewardsCards)) CDialogShowBox::show(m_award, kRewardsCards, 4);
}

void CPurchaseListView::onHttpRequestCompleted(CKVRequest* request) {
  // Pairs a reply code with the menu text that explains it: code 250010 shows text 188. Other
  // codes give no tip here.
  constexpr struct { int code, text; } refusals[] = {{250010, 188}, {250011, 185}};
  const XmlReply reply(request->GetResponseData());
  if (request->GetRequestType() == kListPacks && reply.succeeded()) {
    // The packs must be read before the list is built from them. If this request fails, no list is
    // built.
    AddPurchaseItemDataFromXML(reply.root());
    InitWithNode(&members.at("node_content"), members.at("node_cellsize").contentSize());
  } else if (request->GetRequestType() == kTakeAward) {
    if (reply.succeeded()) takeAward(reply.root());
    for (const auto& refusal : refusals)
      if (reply.codeNumber() == refusal.code) MainMenuPort::get().ShowErrorTip(refusal.text);
  }
}
