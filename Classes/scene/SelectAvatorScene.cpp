/*
 * Lets a new player pick a country from a carousel of five, of which three are visible at a time.
 * The choice lives in the player's profile and not in the scene: steps change it there, and the
 * carousel is then laid out around it. Arrows and swipes both end in step(), which places the
 * newcomer outside the visible row and lets place() slide everything into the three slots.
 * Countries count from 0, the layout's items from 1, hence the many additions of 1.
 */
#include "scene/SelectAvatorScene.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/scene/Actions.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Touch.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "scene/SelectRoleAvatorScene.h"
#include "ui/ShowTipView.h"
#include <cstdlib>

using engine::Node;
using engine::Point;
namespace act = engine::act;

static constexpr int kCountries = 5;

// Wraps around at both ends: 4 and 1 give 0, 0 and -1 give 4. Adding kCountries first matters
// because % keeps the sign of a negative number.
static int neighbour(int country, int by) { return (country + by + kCountries) % kCountries; }
// A reference into the profile, so assigning to it is what stores the choice.
static int& chosenCountry() { return CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_countrytype; }

CSelectAvatorScene::CSelectAvatorScene() { setTouch(engine::TouchMode::Single); }
CSelectAvatorScene::~CSelectAvatorScene() = default;
CSelectAvatorScene* CSelectAvatorScene::create() { return engine::created<CSelectAvatorScene>(); }
engine::Scene* CSelectAvatorScene::scene() { return engine::Scene::create(create()); }

bool CSelectAvatorScene::init() {
  addCentredLayout("SelectorCountryAvatar");
  m_tip = engine::created<CShowTipView>();
  InitUI();
  const CNetUser& user = CNetUser::get();
  SDKHelper::sharedSDKHelper()->setDataeyeEvent("选择国家", user.GetUserID() + engine::format("服务器=%d", user.GetAreaID()));
  scheduleUpdate();
  return true;
}

void CSelectAvatorScene::InitUI() {
  m_previous = slot("pre"), m_centre = slot("now"), m_next = slot("next");
  int& country = chosenCountry();
  if (country < 1 || country >= kCountries) {  // 0 is also what a new profile has
    srand48(long(engine::Clock::now()));
    country = int(lrand48() % kCountries);
  }
  setAllMapVisible(country, kAtOnce);
}

CSelectAvatorScene::Slot CSelectAvatorScene::slot(const char* name) const {
  // The slots are marked by nodes of their own in the layout, apart from the numbered items, so
  // moving the items does not shift them.
  return {members.at(std::string("selector_country_iconMap_") + name).position(), members.at(std::string("selector_country_icon_") + name).position()};
}

// Not behind the door of the main menu, as its pages.
void CSelectAvatorScene::onEnterTransitionDidFinish() { ISubView::onEnterTransitionDidFinish(); }

void CSelectAvatorScene::update(float) { m_wait.update(); }

engine::ControlCallback CSelectAvatorScene::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnNext", &CSelectAvatorScene::onBtnNext}});
}

void CSelectAvatorScene::onBtnNext(engine::Object*, unsigned) { engine::Stage::get().replace(CSelectRoleAvatorScene::scene()); }

void CSelectAvatorScene::ShowErrorTips(int menuText, float y) { m_tip->show(this, 4, menuText, y); }

// ---- carousel

void CSelectAvatorScene::step(int by) {
  int& country = chosenCountry();
  country = neighbour(country, by);
  setAllMapVisible(country, by > 0 ? kForward : kBack);
}

void CSelectAvatorScene::setAllMapVisible(int country, int direction) {
  // The distance between two slots, cut to a whole number. The newcomer starts that far outside
  // the row. Going forward from country 1 to 2, item 4 is put to the right of the last slot; then
  // items 2, 3 and 4 slide into the three slots, while item 1 disappears.
  const Point width{float(int(m_centre.map.x - m_previous.map.x)), 0};
  if (direction == kForward) moveToPos(neighbour(country, 1) + 1, false, m_next.map + width, m_next.icon + width);
  if (direction == kBack) moveToPos(neighbour(country, -1) + 1, false, m_previous.map - width, m_previous.icon - width);
  place(country, direction != kAtOnce);
}

void CSelectAvatorScene::place(int country, bool animate) {
  // Hides all five, since moveToPos() shows again just the three it places. This takes away the
  // item that has left the row.
  for (int item = 1; item <= kCountries; ++item)
    for (Node* node : itemNodes(item)) node->setVisible(false);
  moveToPos(neighbour(country, -1) + 1, animate, m_previous.map, m_previous.icon);
  moveToPos(country + 1, animate, m_centre.map, m_centre.icon);
  moveToPos(neighbour(country, 1) + 1, animate, m_next.map, m_next.icon);
}

std::array<Node*, 2> CSelectAvatorScene::itemNodes(int item) const {
  return {&members.at(engine::format("selector_country_iconMap_0%d", item)), &members.at(engine::format("selector_country_icon_0%d", item))};
}

void CSelectAvatorScene::moveToPos(int item, int animate, Point map, Point icon) {
  const Point targets[] = {map, icon};
  for (size_t i = 0; i < 2; ++i) {
    Node* node = itemNodes(item)[i];
    // A slide still running would otherwise go on pulling the node away from its new target.
    node->stopAllActions();
    node->setVisible(true);
    if (animate) node->run(act::ease(engine::Ease::SineOut, act::moveTo(0.5f, targets[i])));
    else node->setPosition(targets[i]);
  }
}

// ---- touches

bool CSelectAvatorScene::ccTouchBegan(engine::Touch* touch) {
  // During the lock the touch is accepted but not remembered, so its moves and its end do not
  // shift the carousel.
  if (m_busy) return true;
  m_dragging = touch;
  for (auto [arrow, by] : {std::pair("spr_preC", 1), std::pair("spr_nextC", -1)}) {
    Node& sprite = members.at(arrow);
    if (!sprite.containsWorld(touch->location())) continue;
    step(by);
    sprite.setScale(1.1f);
    m_busy = true;
    // Forgetting the touch keeps a finger that slides off the arrow from dragging the row or
    // counting as a swipe as well.
    m_dragging = {};
    // The lock of 0.6 seconds outlasts the slide of 0.5, so a second tap cannot start a step
    // halfway through.
    run(act::sequence({act::delay(0.6f), act::call(this, &CSelectAvatorScene::doDelayAnim)}));
    break;
  }
  return true;
}

void CSelectAvatorScene::ccTouchMoved(engine::Touch* touch) {
  if (m_dragging.get() == touch) drag(float(int(touch->location().x - touch->previous().x)));
}

void CSelectAvatorScene::drag(float dx) {
  const int country = chosenCountry();
  for (const int shown : {neighbour(country, -1), country, neighbour(country, 1)})
    for (Node* node : itemNodes(shown + 1)) {
      // The finger takes over from a slide in progress. Only the three visible countries follow
      // it.
      node->stopAllActions();
      node->setPosition(node->position() + Point{dx, 0});
    }
}

void CSelectAvatorScene::ccTouchEnded(engine::Touch* touch) {
  // Done before the touch is checked, because a touch that hit an arrow is no longer the dragging
  // one and would leave it enlarged.
  for (const char* arrow : {"spr_preC", "spr_nextC"}) members.at(arrow).setScale(1);
  if (m_dragging.get() != touch) return;
  m_dragging = {};
  const float way = touch->location().x - touch->start().x;
  // Measured from where the touch began. From 300 to 360 is 60 and steps back one country; from
  // 300 to 340 is 40, too short, and the row slides back into its slots.
  if (way > 50) onBtnPreCountry();
  else if (way < -50) onBtnNextCountry();
  else place(chosenCountry(), true);
}
