/*
 * Shows the backpack as ten tabs in two bags over a single list of rows. The list's callbacks read
 * m_tab anew, so a change of tab means setting m_tab first and then calling showTab and reloading.
 * SetViewType belongs before init, which sets up the list and the tabs from it. ReFreshData serves
 * changes in the player's data while the page is open, and also renews the dots that mark pieces
 * ready to merge.
 */
#include "scene/sublayer/bag/MyBackpackView.h"
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/MenuCreator.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/MainMenuPort.h"
#include "ui/Tabs.h"

static const MenuCreator<CMyBackpackView> creator(E_BACKPACKVIEW);
// The tab is set before the page is handed out, so that init already opens with it.
static const Offer offer(features.backpack, [](int tab) {
  auto* page = new CMyBackpackView;
  page->SetViewType(tab);
  return page;
});

// Null while another page is open, so callers have to test the result.
CMyBackpackView* getMyBackpackView() { return engine::as<CMyBackpackView>(MainMenuPort::get().GetCurrentSubMenu()); }

// By their kind.
static constexpr Tabs kTabs{"ctrl_ninja", "ctrl_weapon", "ctrl_armors", "ctrl_shipin", "ctrl_ninjutsu", "ctrl_marks",
                            "ctrl_ninja_piece", "ctrl_equip_piece", "ctrl_ninjutsu_piece", "ctrl_pet_piece"};
static constexpr Tabs kBags{"ctrl_backpack", "ctrl_piecebackpack"};

void CMyBackpackView::SetViewType(int tab) {
  // A number outside the ten kinds is ignored and the former tab stays. Otherwise it would reach
  // the tables that the rows index by kind without a check.
  if (tab >= 0 && tab <= e_obj_petpiece) m_tab = tab;
}

bool CMyBackpackView::init() {
  addLayout("backpack/MyBackpackView");
  m_list.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()},
              [this] { return CalcRowCount(); },
              [this](CMyBackpackCardView& row, int index) {
                row.SetIndex(index);
                row.SetViewType(E_TAB_TYPE(m_tab));
                row.SetBackpackView(this);
              });
  // Comes after show, as the list needs its rows before it can be scrolled.
  m_list.setScrolled({0, float(initData("offsety"))});  // to where the player left it
  InitUI();
  return true;
}

void CMyBackpackView::InitUI() {
  InitNormalHeader();
  showTab();
  showNotify();
}

// The last row has the tip.
unsigned CMyBackpackView::CalcRowCount() const { return unsigned(CPlayerDataMgr::get().dravik_GetObjCount(m_tab)) + 1; }

void CMyBackpackView::ReFreshData() {
  // Renews the rows of the same tab; a change of tab uses reload instead.
  m_list.refresh();
  showNotify();
}

// The tab and the bag that are open cannot be pressed.
void CMyBackpackView::showTab() {
  kTabs.choose(*this, m_tab);
  // The comparison gives the index of the bag: 0 for kinds up to the marks, 1 from
  // e_obj_ninjapiece on.
  const int bag = m_tab >= e_obj_ninjapiece;
  kBags.choose(*this, bag);
  showNode("node_backpack", bag == 0);
  showNode("node_piecebackpack", bag == 1);
}

void CMyBackpackView::showNotify() {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  const std::pair<const char*, bool> dots[] = {
    {"sprite_notify_ninja", player.dravik_getHasNinjaMerge()}, {"sprite_notify_equip", player.dravik_getHasEquipMerge()},
    {"sprite_notify_ninjutsu", player.dravik_getHasNinjutsuMerge()}, {"sprite_notify_pet", player.getHasPetMerge()}};
  bool any = false;
  // Runs to the end even after a hit, since each dot has to be either shown or hidden.
  for (const auto& [dot, canMerge] : dots) {
    showNode(dot, canMerge);
    any = any || canMerge;
  }
  // Sums up the four dots, so that it shows if even one kind of pieces can be merged.
  showNode("sprite_notify_backpack", any);
}

// ---- buttons

engine::ControlCallback CMyBackpackView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CMyBackpackView;
  // Tabs and bags share one handler, which tells them apart by the sender.
  return engine::pick<View>(this, target, name, {
    {"BtnNinja", &View::onBtnClick}, {"BtnWeapon", &View::onBtnClick}, {"BtnArmors", &View::onBtnClick},
    {"BtnAccessori", &View::onBtnClick}, {"Btnninjutsu", &View::onBtnClick}, {"BtnMarks", &View::onBtnClick},
    {"BtnNinjaPiece", &View::onBtnClick}, {"BtnEquipPiece", &View::onBtnClick}, {"BtnninjutsuPiece", &View::onBtnClick},
    {"BtnpetPiece", &View::onBtnClick}, {"BtnBackPack", &View::onBtnClick}, {"BtnPieceBackPack", &View::onBtnClick},
    {"BtnPurchase", &View::BtnPurchase}});
}

void CMyBackpackView::onBtnClick(engine::Object* sender, unsigned) {
  // pressed gives back its last argument when the sender is none of its own. A -1 thus means that
  // no bag was pressed, and kTabs is asked next, with m_tab kept if that finds nothing either.
  const int bag = kBags.pressed(*this, sender, -1);
  m_tab = bag < 0 ? kTabs.pressed(*this, sender, m_tab) : bag == 0 ? e_obj_ninja : e_obj_ninjapiece;  // a bag opens with its first tab
  // m_tab has its new value by now, which both the tabs and the list's callbacks go by.
  showTab();
  m_list.reload();
}

void CMyBackpackView::BtnPurchase(engine::Object*, unsigned) { LuaHelper::execLuaScript("business_proxy/purchase_business.lua"); }
