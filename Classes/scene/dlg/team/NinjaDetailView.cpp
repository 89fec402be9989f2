/*
 * Shows one of the player's ninjas and turns its buttons into messages to the opener or into
 * visits to other pages. The active combinations go in before the ninja, because SetNinja draws at
 * once. Change, upgrade and strengthening are left to the opener, while reincarnation and
 * potential open their page from here and remove the dialog. Several of these steps also report to
 * the new-player guide.
 */
#include "scene/dlg/team/NinjaDetailView.h"
#include "Features.h"
#include "engine/scene/Stage.h"
#include "gameobj/PlayerNinja.h"
#include "ui/GuidePort.h"
#include "ui/MainMenuPort.h"

static const Offer offer(features.ninjaDetail, [](CPlayerNinja* ninja, const std::vector<int>& combins, NinjaDetailDelegate* delegate) {
  const auto dialog = engine::make<CNinjaDetailView>();
  dialog->init();
  dialog->SetCombin(combins);
  dialog->SetNinja(ninja);
  dialog->SetDelegate(delegate, engine::as<engine::Node>(delegate));
  return engine::autoreleased(dialog);
});

CNinjaDetailView* CNinjaDetailView::create() { return engine::created<CNinjaDetailView>(); }
engine::Scene* CNinjaDetailView::scene() { return engine::Scene::create(create()); }
int CNinjaDetailView::GetZhuanshengAdd(int value, int life) { return CPlayerNinja::GetZhuanshengAdd(value, life); }

bool CNinjaDetailView::init() {
  openDialog("dlg_ui/NinjaDetailView");
  return true;
}

void CNinjaDetailView::SetNinja(CPlayerNinja* ninja) {
  m_ninja = ninja;
  InitUI();
  onStepNext();
}

void CNinjaDetailView::InitUI() {
  if (m_ninja) showNinja(*m_ninja, m_combins);
  scrollToTop("layer_scollview");
}

void CNinjaDetailView::onStepNext() {
  static constexpr int steps[][2] = {{5, 6}, {30, 11}, {40, 9}};  // of the guides for these levels
  // All three pairs are reported on every call; choosing the one that applies is left to the guide
  // port.
  for (const auto& [level, step] : steps) GuidePort::get().onStepNext(members, level, step);
}

// ---- its buttons

engine::ControlCallback CNinjaDetailView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CNinjaDetailView;
  return engine::pick<View>(this, target, name, {{"BtnClose", &View::onBtnClose}, {"BtnChange", &View::onBtnChange},
    {"BtnUpgrade", &View::onBtnUpgrade}, {"BtnUpgrade1", &View::onBtnStrength}, {"BtnUpgradeRe", &View::onBtnReincarnation},
    {"BtnUpgradePo", &View::onBtnPotential}, {"BtnClose2", &View::onBtnClose}});
}

void CNinjaDetailView::onBtnClose(engine::Object*, unsigned) {
  m_opener.tell(&NinjaDetailDelegate::onClose, this);
  removeFromParent();
}

void CNinjaDetailView::onBtnChange(engine::Object*, unsigned) { m_opener.tell(&NinjaDetailDelegate::onBtnChange, this); }

void CNinjaDetailView::onBtnUpgrade(engine::Object*, unsigned) {
  // Checked before the guide step, so that a press without an opener or a ninja does not report
  // progress.
  if (!m_opener || !m_ninja) return;
  onStepNext();
  m_opener.tell(&NinjaDetailDelegate::onBtnUpgrade, this);
}

void CNinjaDetailView::onBtnStrength(engine::Object*, unsigned) {
  if (!m_opener || !m_ninja) return;
  onStepNext();
  m_opener.tell(&NinjaDetailDelegate::onBtnStrength, this);
}

// Where the next page leads back to. Pages that nobody can make by their number lead to the team.
static SUBMENUTYPE pageBehind() {
  const SUBMENUTYPE page = MainMenuPort::get().GetCurrentSubMenuType();
  // From E_GAMEOBJLISTVIEW, for example, the way back is E_GAMEGROUPVIEW, while a page other than
  // these two leads back to itself.
  return page == E_GAMEOBJLISTVIEW || page == E_ACTIVITYSUBMENUVIEW ? E_GAMEGROUPVIEW : page;
}

void CNinjaDetailView::onBtnReincarnation(engine::Object*, unsigned) {
  constexpr int notGrownUp = 306;
  if (!m_opener || !m_ninja) return;
  // Below the top level the tip appears and the dialog stays open: level 39 of 40 is refused, 40
  // goes on.
  if (m_ninja->dravik_GetLevel() < m_ninja->dravik_GetMaxLevel()) return MainMenuPort::get().ShowErrorTip(notGrownUp);
  features.reincarnate(m_ninja, pageBehind());
  removeFromParent();
}

void CNinjaDetailView::onBtnPotential(engine::Object*, unsigned) {
  // Unlike in the upgrade handlers above, the guide hears of this press before the checks, even if
  // they then stop it.
  onStepNext();
  if (!m_opener || !m_ninja) return;
  features.trainPotential(m_ninja, pageBehind());
  removeFromParent();
}
