/*
 * Lets the player choose cards to feed to another one and hands the choice to the process dialog.
 * m_materials holds the offered and the chosen cards; the list and the panel only mirror it, so
 * they have to be brought up to date after a change. Touches go through the cells, while the other
 * ways of choosing change m_materials first and then refresh the list. RefreshTable gathers the
 * offered cards anew when the player's cards have changed.
 */
#include "scene/sublayer/growth/UpgradeView.h"
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TradeMgr.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/growth/UpgradeProcessView.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/growth/UpgradeCardInfoView.h"
#include "scene/sublayer/growth/WayBack.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

static constexpr int kTextAtTop = 128, kTextNoPlainOnes = 130, kTextTooMany = 131, kTextNoneChosen = 137;

static const MenuCreator<CUpgradeView> creator(E_UPGRADEVIEW);
static const Offer upgrade(features.upgrade, [](IGameCardBase* card, SUBMENUTYPE back) {
  auto* page = new CUpgradeView;
  page->SetUpgradeCard(card);
  page->SetBackMenu(back);
  return page;
});

static void tell(int text) { MainMenuPort::get().ShowErrorTip(text); }

// ---- what it shows

bool CUpgradeView::init() {
  addLayout("upgrade/CardUpgradeView", 1);
  InitUI();
  CUserGuideManager::get().SetDelegate(this);
  onStepNext();
  return true;
}

void CUpgradeView::InitUI() {
  engine::Node& place = members.at("node_cardinfo");
  // The card has to be set before init, which draws it. Once added, the panel belongs to its place
  // in the layout, and m_panel merely watches it.
  const auto panel = engine::make<CUpgradeCardInfoView>();
  panel->SetParentSize(place.contentSize());
  panel->SetCardData(m_card);
  panel->init();
  place.addChild(panel.get());
  m_panel = panel.get();

  // Stands between the panel and the list for a reason: showChoice needs m_panel, and the list
  // asks for the cards that are gathered here.
  InitData();
  const engine::Size cell = members.at("node_cardcontent").contentSize(), inner = members.at("node_touchcontent").contentSize();
  m_list.show(this, {members.at("node_tablecontent"), cell, 4, inner},
              [this] { return m_materials.offered().size(); },
              [this](CMaterialCardView& cell, int index) {
                // Card and mark are read from m_materials whenever a cell is filled, so a refresh
                // is enough to show a changed choice.
                IGameCardBase* card = m_materials.offered()[size_t(index)];
                cell.SetCardData(card);
                cell.SetSelected(m_materials.isChosen(card));
              },
              [this](CMaterialCardView& cell, int, const engine::Point&) { touched(cell); });
}

void CUpgradeView::InitData() {
  m_materials.offerFor(m_card);
  showNode("node_no_material", m_materials.offered().empty());
  // The visibility of this mark is also the state that ToggleSelectAll reads. Hiding it makes the
  // next tap choose cards again.
  showNode("sprite_selectall", false);
  showNode("node_anim_tip", false);
  showChoice();
  InitNormalHeader();
}

void CUpgradeView::RefreshTable() {
  InitData();
  // Asks for the number of offered cards again, so InitData has to have gathered them before.
  m_list.reload();
  onStepNext();
}

void CUpgradeView::showChoice() {
  // The panel is missing until InitUI has built it, and then there is nothing to update.
  if (m_panel) m_panel->SetUpgradeInfo(m_materials.exp(), m_materials.silver());
}

void CUpgradeView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(); }

// ---- choosing

void CUpgradeView::touched(CMaterialCardView& cell) {
  // A full choice only stops further cards. One that is already selected can still be taken out.
  if (!cell.IsSelected() && m_materials.isFull()) return tell(kTextTooMany);
  cell.ToggleSelected();
  // The cell has been toggled by now, so IsSelected tells the new state: a cell that has just been
  // selected adds its card.
  cell.IsSelected() ? m_materials.add(cell.dravik_GetCard()) : m_materials.remove(cell.dravik_GetCard());
  showChoice();
  onStepNext();
}

// The guid is looked up among the objects of the same kind as the given card. Without that card
// there is no kind to search, and the result is null.
static IGameCardBase* cardOf(const IGameCardBase* like, int guid) {
  return like ? CPlayerDataMgr::get().dravik_GetObjectByID(guid, like->dravik_GetObjType()) : nullptr;
}

void CUpgradeView::AddSelectedCard(int guid) {
  m_materials.add(cardOf(m_card, guid));
  // No cell was touched here, so the marks change only through this refresh.
  m_list.refresh();
  showChoice();
}

void CUpgradeView::DelSelectedCard(int guid) {
  m_materials.remove(cardOf(m_card, guid));
  m_list.refresh();
  showChoice();
}

void CUpgradeView::ToggleSelectAll() {
  const bool on = !members.at("sprite_selectall").isVisible();
  // Clears in both directions, so cards picked by hand are dropped as well, whether the plain ones
  // are added next or not.
  m_materials.clear();
  if (on) m_materials.addPlainOnes();
  m_list.refresh();
  showChoice();
  // If there are no plain cards, the mark still goes on, together with the hint. The next tap then
  // turns both off.
  const bool nothing = on && m_materials.chosen().empty();
  showNode("sprite_selectall", on);
  showNode("node_anim_tip", nothing);
  if (nothing) tell(kTextNoPlainOnes);
}

// ---- its buttons

engine::ControlCallback CUpgradeView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnBack", &CUpgradeView::onBtnBack}, {"BtnUpgrade", &CUpgradeView::onBtnUpgrade},
    {"BtnSelectALL", &CUpgradeView::onBtnSelectAll}, {"BtnBuyItem", &CUpgradeView::onBtnBuyItem}});
}

void CUpgradeView::onBtnBack(engine::Object*, unsigned) {
  goBack(m_back, m_card ? m_card->dravik_GetObjType() : e_obj_ninja, E_UPGRADEVIEW, m_initMessage.get());
}

void CUpgradeView::onBtnUpgrade(engine::Object*, unsigned) {
  // Asked first, so without materials neither the level nor the silver is looked at.
  if (m_materials.chosen().empty()) return tell(kTextNoneChosen);
  if (m_card->dravik_GetLevel() >= m_card->dravik_GetMaxLevel()) return tell(kTextAtTop);
  if (m_materials.silver() >= CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_silver) {
    CUserGuideManager::get().CancelUserGuide();
    return offerSilver();
  }
  CUpgradeProcessView::open(m_card, m_materials);
  onStepNext();
}

void CUpgradeView::onBtnBuyItem(engine::Object*, unsigned) {
  // The kind of the card is the index, so the packs have to stay in the order of the object types.
  static constexpr E_CONSUMABLE_ITEM_TYPE packs[] = {kGiftpackNinja, kGiftpackWeapon, kGiftpackArmor, kGiftpackDecoration,
                                                     kGiftpackSkill, kGiftpackMark};  // by kind
  const int kind = m_card ? m_card->dravik_GetObjType() : e_obj_ninja;
  // A kind beyond the marks has no pack and opens nothing. RefreshTable goes along as the
  // callback, which offers the new cards in the list.
  if (kind <= e_obj_marks) CTradeMgr::get().ShowBuyDialog(packs[kind], {this, &CUpgradeView::RefreshTable});
}

// ---- the guide of the fifth level

void CUpgradeView::onStepNext() {
  using Step = GuidedStep;
  // The step that points at a row depends on there being a card in the list.
  const bool hasMaterials = !m_materials.offered().empty();
  showGuidedStep({{5, 7, Step::Tip}, {5, 8, Step::Row, hasMaterials, 0, 11}, {5, 9, Step::Page}, {5, 10, Step::Tip}, {5, 11, Step::Bar}},
                 members, m_list.view());
}
