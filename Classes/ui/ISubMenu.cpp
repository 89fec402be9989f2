/*
 * Keeps a page's header in step with the player and moves the page through the door animation.
 * Once the page has entered, followPlayer compares the player's values with its last copy in each
 * frame and has InitNormalHeader refill labels and bars when one differs. The door opens either on
 * entering or at the first answer, depending on m_openAtEnter. On exit the layout goes, and the
 * bars made from its sprites are forgotten with it.
 */
#include "ui/ISubMenu.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/Control.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "ui/AnimationView.h"
#include "ui/MainMenuPort.h"
#include "ui/UIMessger.h"
#include <algorithm>

using engine::Node;
using engine::ProgressBar;
using engine::Sprite;
using engine::as;

ISubMenu::ISubMenu() = default;
ISubMenu::~ISubMenu() = default;

void ISubMenu::SetInitMessager(CUIMessger* message) { m_initMessage = message; }
int ISubMenu::initData(const std::string& name) const { return m_initMessage ? m_initMessage->dravik_GetData(name) : 0; }

// ---- header

static std::string outOf(int value, int maximum) { return engine::format("%d/%d", value, maximum); }
// The division is done in double, as whole numbers would give 0 for 30 of 120 instead of 0.25. A
// maximum of 0 gives an empty bar.
static float ratio(int value, int maximum) { return maximum > 0 ? float(double(value) / maximum) : 0; }

void ISubMenu::InitNormalHeader() {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  // These three labels mark a page with the common header; if one is missing, nothing is filled.
  if (!getNode("label_level") || !getNode("label_goldval") || !getNode("label_silverval")) return;
  const CProfileData& profile = *player.dravik_GetPlayerInfoData();
  const int maxEnergy = player.dravik_GetMaxBodyValue(), maxAttacks = player.dravik_GetMaxAttackCount();

  setLabelText("label_level", profile.m_level);
  setLabelText("label_goldval", profile.m_gold);
  setLabelText("label_silverval", profile.m_silver);
  setLabelText("label_curexp", outOf(profile.m_exp, player.dravik_GetNextLevelExp()));
  setLabelText("label_bodyval", outOf(profile.m_bodyvalue, maxEnergy));
  setLabelText("label_attackval", outOf(profile.m_fightcount, maxAttacks));
  setLabelText("label_name", profile.m_name);
  // Only the home page and the map of the story have these.
  setLabelText(getNode("label_maxattack"), engine::format("%d-%d", profile.m_attactlow, profile.m_attacthigh));
  setLabelText(getNode("label_maxdefense"), engine::format("%d-%d", profile.m_defenselow, profile.m_defensehigh));
  setLabelText(getNode("label_maxhonor"), profile.m_meritexp);
  SetProgress(m_levelBar, player.dravik_GetLevelRatio(), getNode("sprite_levelstate"));
  SetProgress(m_energyBar, ratio(profile.m_bodyvalue, maxEnergy), getNode("sprite_bodyratio"));
  SetProgress(m_attackBar, ratio(profile.m_fightcount, maxAttacks), getNode("sprite_attackratio"));
  setFrame("sprite_vipinfo", CGameObjElement::vipBadge(profile.m_viplevel));
  setFrame("sprite_playermedal", engine::Frames::get(player.dravik_GetMeritIcon()));

  if (auto* button = members.find<engine::Control>("ctrl_btnplayermsg")) {
    const engine::ControlCallback show(this, &ISubMenu::OnShowUserInfo);
    // The header is filled many times, so the handler is taken off before it is added; otherwise
    // one press would call it repeatedly.
    button->removeHandler(show, engine::ControlEvent::Down);
    button->addHandler(show, engine::ControlEvent::Down);
  }
}

void ISubMenu::followPlayer(float) {
  using P = CProfileData;
  const P& now = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  static constexpr int P::*shown[] = {&P::m_gold, &P::m_silver, &P::m_bodyvalue, &P::m_fightcount, &P::m_level, &P::m_exp,
                                      &P::m_viplevel, &P::m_meritlevel, &P::m_meritexp, &P::m_attactlow, &P::m_attacthigh,
                                      &P::m_defenselow, &P::m_defensehigh};
  const auto isSame = [&](int P::*value, int before) { return now.*value == before; };
  // The copy is empty at first, so the lengths differ and the first call always fills the header.
  if (std::equal(std::begin(shown), std::end(shown), m_followed.begin(), m_followed.end(), isSame)) return;
  m_followed.clear();
  for (int P::*value : shown) m_followed.push_back(now.*value);
  InitNormalHeader();
  // Starts at -1, so the first pass reports nothing: -1 to 3 is silent, 3 to 4 calls
  // onNewVipLevel.
  const int before = std::exchange(m_vipLevel, now.m_viplevel);
  if (before >= 0 && before != now.m_viplevel) onNewVipLevel();
}

void ISubMenu::OnShowUserInfo(engine::Object*, unsigned) { features.playerInfo(); }

void ISubMenu::SetProgress(engine::Weak<ProgressBar>& bar, float ratio, Node* sprite) {
  // The bar is made when there is none yet; without a sprite that has a parent it stays null and
  // nothing is drawn.
  if (!bar && as<Sprite>(sprite) && sprite->parent()) {
    ProgressBar* made = ProgressBar::create(as<Sprite>(sprite));
    made->setAnchor({0, 0.5f});
    // Midpoint and rate let the bar grow from its left edge in width alone.
    made->setMidpoint({0, 0.5f});
    made->setRate({1, 0});
    made->setPosition(sprite->position());
    sprite->parent()->addChild(made, sprite->z());
    made->setArrival(sprite->arrival());  // under the texts that lie on the sprite
    sprite->setVisible(false);
    bar = made;
  }
  if (bar) bar->setPercent(ratio * 100);
}

// ---- changing pages

void ISubMenu::RunCloseDoor() {
  Node* menu = MainMenuPort::get().GetModelLayer();
  // With no door wanted or no layer to put it on, the next page is installed at once.
  if (!m_runDoor || !menu) return MainMenuPort::get().ChangeToLoadData();
  CAnimationView& door = CAnimationView::get();
  // The door is one shared node, which must leave its old parent before it can be added to this
  // one.
  door.removeFromParent();
  menu->addChild(&door, 3);
  door.PlayAnimation(E_ANIMATION_CLOSE);
}

void ISubMenu::RunOpenDoor() {
  if (m_runDoor) CAnimationView::get().PlayAnimation(E_ANIMATION_OPEN);
  // A page that waits for its first answer was installed hidden and has to be shown now.
  if (!m_openAtEnter) MainMenuPort::get().ChangeToSubView();
}

bool ISubMenu::openAtFirstAnswer() {
  // exchange returns the old flag: false at the first answer, which opens the door, and true at
  // later ones.
  if (std::exchange(m_hasAnswer, true)) return false;
  RunOpenDoor();
  return true;
}

void ISubMenu::onEnterTransitionDidFinish() {
  ISubView::onEnterTransitionDidFinish();
  // An interval of 0 means once every frame.
  schedule(&ISubMenu::followPlayer, 0);
  if (m_openAtEnter) RunOpenDoor();
}

void ISubMenu::onExit() {
  ISubView::onExit();
  clearLayout();
  // Cleared so that SetProgress makes new bars if a layout is read again.
  m_levelBar = m_energyBar = m_attackBar = {};
}
