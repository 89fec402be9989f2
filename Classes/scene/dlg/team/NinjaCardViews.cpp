/*
 * Shows a ninja straight from its table row, in full or in short. The full card builds a temporary
 * player ninja from the row and lets the shared dialog code draw it, so the row must be set before
 * init. The short one works the other way round: init opens the layout, and SetNinja then stores
 * the row and fills it.
 */
#include "scene/dlg/team/NinjaCardViews.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerNinja.h"
#include "ui/CardParts.h"

static const Offer offer(features.ninjaCard, [](const Struct_Ninjainfo& row) {
  return preparedDialog<CGameCardNinja>([&](CGameCardNinja& dialog) { dialog.SetNinja(row); });
});

// showCombins has six rows, so the short view, which starts from an empty list, leaves at least
// the last one blank.
static constexpr size_t kMostCombins = 5;

CGameCardNinja* CGameCardNinja::create() { return engine::created<CGameCardNinja>(); }
engine::Scene* CGameCardNinja::scene() { return engine::Scene::create(create()); }
int CGameCardNinja::GetZhuanshengAdd(int value, int life) { return CPlayerNinja::GetZhuanshengAdd(value, life); }

void CGameCardNinja::GetAllCombination(std::vector<Struct_Ninjamatch>& list) const {
  CPlayerNinja::appendCombins(m_row.m_id, kMostCombins, list);
}

bool CGameCardNinja::init() {
  openDialog("dlg_ui/NinjaDetailView");
  InitUI();
  return true;
}

void CGameCardNinja::InitUI() {
  // It can live on the stack, since showNinja reads it during the call and the dialog keeps no
  // pointer to it.
  CPlayerNinja ninja;
  ninja.dravik_InitWithData(m_row);
  showNinja(ninja);
  // Must follow showNinja, which sets up the element badge that is hidden here.
  for (const char* member : {"label_current_attack_plus", "label_current_defense_plus", "label_current_chakra_plus", "sprite_ninjacamp",
                             "ctrl_upgrade", "ctrl_upgrade1", "ctrl_upgradere", "ctrl_upgradepo", "ctrl_change"}) showNode(member, false);
  showNode("ctrl_close2", true);
  scrollToTop("layer_scollview");
}

// ---- in short

bool CNinjasuDetailView::init() {
  openDialog("dlg_ui/NinjasuDetailView");
  return true;
}

void CNinjasuDetailView::SetNinja(const Struct_Ninjainfo& row) {
  m_row = row;
  InitUI();
}

void CNinjasuDetailView::GetAllCombination(std::vector<Struct_Ninjamatch>& list) const {
  CPlayerNinja::appendCombins(m_row.m_id, kMostCombins, list);
}

void CNinjasuDetailView::InitUI() {
  setLabelText("label_name", m_row.m_ninjaname);
  showRange("label_attack", int(m_row.m_attackmin), int(m_row.m_attackmax));
  showRange("label_defense", int(m_row.m_defensemin), int(m_row.m_defensemax));
  showRange("label_charkra", int(m_row.m_chakrasmin), int(m_row.m_chakrasmax));
  showStars(*this, int(m_row.m_quality));
  showDescription(m_row.m_ninjadesc);
  setFrame("sprite_iconframe", CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_LARGE, int(m_row.m_quality)));
  putIcon("layer_icon", CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_LARGE, m_row.m_ninjaicon));
  std::vector<Struct_Ninjamatch> combins;
  GetAllCombination(combins);
  showCombins(combins);
  showPromises(m_row);
  // showPromises fills lives 1 to 3, so the second labels of lives 4 to 8 are hidden here.
  for (int life = 4; life <= 8; ++life) showNode(engine::format("label_zhuansheng%d_0", life), false);
  scrollToTop("layer_scollview");
}
