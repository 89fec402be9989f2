/*
 * Sells nine packs for merit. Each cell finds its pack by its index and passes the pack's id to
 * the shop when its button is pressed; the shop sends the purchase. A purchase that succeeds gives
 * its award and then loads the merit again, so the score shown is the server's and not one
 * reckoned here.
 */
#include "scene/sublayer/war/ScoreShopView.h"
#include "Rows.h"
#include "engine/base/Text.h"
#include "gameobj/CountryOffices.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TakenAward.h"
#include "network/server/RequestForm.h"
#include "scene/sublayer/war/WarDefaultView.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

enum { kMerit = 7200, kBuy = 4100 };     // commands
static constexpr unsigned kPacks = 9;

// ---- a pack

CScoreShopCell::CScoreShopCell() { setTouchAreas({{"btn_exchange", {this, &CScoreShopCell::buy}}}); }
void CScoreShopCell::SetTableView(CScoreShopView* shop) { m_shop = shop; }

bool CScoreShopCell::init() {
  addLayout("countrywar/CountryScoreShopCell");
  for (const char* limit : {"label_total_exchange", "label_today_exchange", "label_exchange_count"}) showNode(limit, false);
  setLabelByID("label_name_exchange", 335);
  InitUI();
  return true;
}

// SetIndex only stores the index, so this has to run after it for the cell to show another pack.
void CScoreShopCell::InitUI() {
  const Struct_Warconfig* row = findMeritPack(m_index);
  // An index without a row shows an empty pack whose id 0 makes buy do nothing.
  const Struct_Warconfig pack = row ? *row : Struct_Warconfig();
  m_package = int(pack.m_id);
  setLabelText("label_popularity_exchange", int(pack.m_param2));
  setLabelText("label_desc", tableRow<Struct_Dropinfo>(int(pack.m_param3)).m_dropdesc);
  // Pictures are numbered from 1, so index 0 takes cw_box_1; a pack without a picture of its own
  // gets cw_box_5.
  engine::Frame* box = engine::Frames::get(engine::format("cw_box_%d", m_index + 1));
  setFrame("sprite_box_icon", box ? box : engine::Frames::get("cw_box_5"));
}

void CScoreShopCell::buy() {
  // The shop is held weakly, so a cell does not keep it alive and must test it first.
  if (m_shop && m_package) m_shop->ExchangePackage(m_package);
}

// ---- the shop

bool CScoreShopView::init() {
  addLayout("countrywar/CountryScoreShop");
  m_list.show(this, {members.at("node_table"), members.at("node_cell").contentSize()}, [] { return kPacks; },
              [this](CScoreShopCell& cell, int index) { cell.SetIndex(index), cell.SetTableView(this); });
  LoadMeritInfo();
  return true;
}

void CScoreShopView::LoadMeritInfo() { RequestForm(this).command(kMerit).common().type(kMerit).busy().sendToArea("/kv_r_warnew"); }

void CScoreShopView::ExchangePackage(int id) {
  RequestForm(this).command(kBuy).add("PackID", id).common().type(kBuy).busy().sendToArea("/kv_w_warnew");
}

void CScoreShopView::showMerit(int merit) {
  // The player's data is updated with the label, so that other readers of it see the same merit.
  CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_warpower = merit;
  setLabelText("label_own_score", merit);
}

void CScoreShopView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  if (request->GetCMD() == kMerit) {
    // A reply without curpower leaves the old score standing instead of showing 0.
    if (const XmlElement merit = reply.root().child("user").child("curpower")) showMerit(merit.number());
    return;
  }
  MainMenuPort::get().ShowCommonBox(takeAward(reply.root().child("award")));
  LoadMeritInfo();
}
