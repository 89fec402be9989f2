/*
 * Covers the screen while one page is swapped for another. A close request loads one of three
 * loading layouts, plays it and, half a second later, has the main menu change the page; an open
 * request takes the door off its parent. The door is a shared instance that a parent may hold as
 * well.
 */
#include "ui/AnimationView.h"
#include "Features.h"
#include "engine/scene/Scheduler.h"
#include "gameobj/PlayerDataMgr.h"
#include "ui/MainMenuPort.h"
#include <cstdlib>

using engine::Node;
using engine::Scheduler;

template<> void Singleton<CAnimationView>::deleteInstance() {
  // The shared pointer is cleared first, so nothing that runs during the removal finds the old
  // door through it.
  CAnimationView* door = s_instance;
  s_instance = nullptr;
  if (!door) return;
  door->removeFromParent();
  door->release();
}

CAnimationView* CAnimationView::create() { return engine::created<CAnimationView>(); }
engine::Scene* CAnimationView::scene() { return engine::Scene::create(create()); }

void CAnimationView::PlayAnimation(E_ANIMATION_TYPE type) {
  if (type == E_ANIMATION_OPEN) return removeFromParent();
  if (type != E_ANIMATION_CLOSE) return;
  LoadCCBI();
  play("runloading");
  // Not a timer of the node: an opening meanwhile would stop it, and the page that was asked for never come.
  const engine::TimerCallback changePage(this, &CAnimationView::UpdateChangeData);
  // A second close within the half second restarts the wait, so the page changes once.
  Scheduler::get().stop(changePage);
  Scheduler::get().once(changePage, 0.5f);
}

void CAnimationView::UpdateChangeData(float) { MainMenuPort::get().ChangeToLoadData(); }

void CAnimationView::LoadCCBI() {
  static constexpr const char* layouts[] = {"animations/talverinloading", "animations/broskelloading", "animations/perindaloading"};
  clearLayout();
  // drand48() stays below 1: 0.99 gives int(2.97) = 2, the last index.
  addCentredLayout(layouts[int(drand48() * 3)]);
  InitUI();
}

void CAnimationView::InitUI() {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  const bool firstDay = player.dravik_GetContinueLoginDays() == 0 && player.dravik_GetTotalLoginDay() == 1;
  Node* place = getNode("node_adlayer");
  Node* advertisement = firstDay && place ? features.banner(place->contentSize()) : nullptr;
  if (!advertisement) return;
  advertisement->setAnchor({0.5f, 0.5f});
  advertisement->setPosition(place->contentSize().centre());
  place->addChild(advertisement);
}
