/*
 * Shows the capital as a wheel of layers, turned by a hidden scroll view, and finds the building
 * that a tap hits. init loads the layout of the player's country; InitUI then measures the wheel,
 * because InitBtnFromXml places the buildings by their angle around its centre. A touch goes both
 * to the scroll view and to the hit test. The scroll view's offset comes back through
 * scrollViewDidScroll and becomes rotation, while a building that was hit waits in m_pressed until
 * the finger lifts, drags too far or is cancelled.
 */
#include "scene/sublayer/home/DefaultSLGMenu.h"
#include "Features.h"
#include "engine/platform/Files.h"
#include "engine/scene/Actions.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/FeatureGate.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include "utils/XmlReader.h"
#include <cmath>

using engine::Node;
using engine::Point;
using engine::Ref;
using engine::Touch;

static constexpr float kDegrees = 57.29578f;

// ---- the scene

bool CDefaultSLGMenu::init() {
  const int country = CPlayerDataMgr::get().dravik_GetCountryType();
  addLayout("sub_ui/" + CProfileData::dravik_GetCountryLayoutName(country) + "CountryDefaultMenu");
  InitUI();
  return true;
}

void CDefaultSLGMenu::InitUI() {
  const Node& wheel = members.at("node_radius");
  // The circle on which the buildings stand is wider than its node: a height of 500 gives a radius
  // of 600. BuildingCheckHit relies on this radius and on the centre.
  m_radius = wheel.contentSize().height * 1.2f;
  m_centre = wheel.position();
  InitBtnFromXml();
  CloudRun();
}

void CDefaultSLGMenu::CloudRun() {
  Node* clouds = getNode("layer_cloud");
  if (!clouds) return;
  // The sequence ends by calling this method again, so the direction flips with each run: 80
  // degrees one way, then 80 back. The clouds thus never drift away.
  m_cloudsForward = !m_cloudsForward;
  namespace act = engine::act;
  clouds->run(act::sequence({act::rotateBy(60, m_cloudsForward ? 80 : -80), act::call(this, &CDefaultSLGMenu::CloudRun)}));
}

void CDefaultSLGMenu::InitBtnFromXml() {
  m_buildings.clear();
  std::string text;
  engine::Files::read("home/firescene.xml", text);
  const XmlReply file(text);
  // Any other root counts as an empty scene: there are no buildings then, and the borders stay at
  // -30 and 50.
  const XmlElement scene = file.root().name() == "SceneLayers" ? file.root() : XmlElement();
  if (const XmlElement border = scene.child("Border")) {
    m_leftBorder = border.child("left").number(m_leftBorder);
    m_rightBorder = border.child("right").number(m_rightBorder);
  }
  for (const XmlElement& entry : scene.child("Btn_Building").children("btn")) {
    Node* icon = getNode(entry.child("iconname").text());
    const Node* place = getNode(entry.child("borderame").text());
    if (!icon || !place) continue;
    const Point way = place->position() - m_centre;
    // Only the direction from the centre is kept, not the distance: a place 100 to the right and
    // 100 up lies at 45 degrees. Half the height of its frame becomes the radius for taps.
    m_buildings[entry.child("name").text()] = {icon, std::atan2(way.y, way.x) * kDegrees, place->contentSize().height / 2,
                                               entry.child("open").number() != 0};
  }
  // Both this and the registration need the filled map: the scroller takes its width from the
  // number of buildings, and the handlers go into existing entries.
  addScroller();
  RegisterBuildingClickFunc();
  lightBorderFires();
}

void CDefaultSLGMenu::lightBorderFires() {
  Node* gate = getNode("node_borderWar");
  if (!gate) return;
  const auto fires = engine::make<CAnimLayer>();
  fires->SetCCBIFile("animations/bianjing_002");
  fires->SetParentSize(gate->contentSize());
  fires->init(false);
  gate->addChild(fires.get(), -1);
}

void CDefaultSLGMenu::addScroller() {
  // The Ref keeps the node alive after it leaves its parent, as its size and position are still
  // read below.
  const Ref<Node> surface = getNode("node_container");
  if (!surface) return;
  surface->removeFromParent();
  const engine::Size size = surface->contentSize();
  const auto content = engine::make<Node>();
  // Half a surface width for each building: 6 buildings on a surface of 640 give 1920. Up to two
  // buildings the content is no wider than the surface.
  content->setContentSize({size.width * float(m_buildings.size()) / 2, size.height});
  auto* scroller = engine::ScrollView::create(size, content.get());
  scroller->setDirection(engine::Direction::Horizontal);
  scroller->setPosition(surface->position());
  scroller->setDelegate(this);
  scroller->setTouchEnabled(false);      // the town hands its touches on
  addChild(scroller);
  m_scroller = scroller;
}

// ---- turning

float CDefaultSLGMenu::RetrictToBorder(float dx) const {
  const Node* buildings = getNode("layer_building");
  if (!buildings || dx == 0) return 0;
  const float turned = buildings->rotation();
  // What is left up to the border. At a rotation of 20 with borders -30 and 50, this gives 30 for
  // a positive dx and -50 for a negative one. Beyond a border only the way back is open.
  if (dx > 0) return turned > m_rightBorder ? 0 : m_rightBorder - turned;
  return turned < m_leftBorder ? 0 : m_leftBorder - turned;
}

void CDefaultSLGMenu::UpdatePosition(float dx) {
  if (!m_turns || RetrictToBorder(dx) == 0) return;
  static constexpr struct { const char* layer; float speed; } layers[] = {
    {"layer_building", 1}, {"layer_near", 1}, {"layer_mid", 0.4f}, {"layer_bg", 0.05f}};
  // Far layers turn more slowly, which gives depth: a drag of 100 turns the buildings by 10
  // degrees, layer_mid by 4 and layer_bg by half a degree.
  for (const auto& [layer, speed] : layers)
    if (Node* node = getNode(layer)) node->setRotation(node->rotation() + dx / 10 * speed);
}

void CDefaultSLGMenu::scrollViewDidScroll(engine::ScrollView* scroller) {
  const Point offset = scroller->contentOffset();
  UpdatePosition(offset.x - m_lastOffset.x);
  // Kept up to date even when the wheel did not turn, so that a refused movement is not made up
  // for later.
  m_lastOffset = offset;
}

// ---- touches

void CDefaultSLGMenu::onEnterTransitionDidFinish() {
  ISubView::onEnterTransitionDidFinish();
  // Touches are taken only once the page has finished entering, and given up again in onExit.
  setTouch(engine::TouchMode::Single, 0, false);
}

void CDefaultSLGMenu::onExit() {
  ISubView::onExit();
  setTouch(engine::TouchMode::Off);
}

bool CDefaultSLGMenu::BuildingCheckHit(const CMenuBuilding& building, Point at) const {
  const Node* wheel = getNode("layer_building");
  // The stored angle never changes; the wheel's rotation is taken off here. A building at 90
  // degrees on a wheel turned by 30 is looked for at 60.
  const float angle = (building.angle - (wheel ? wheel->rotation() : 0)) / kDegrees;
  const Point off = at - m_centre - Point{std::cos(angle), std::sin(angle)} * m_radius;
  return std::hypot(off.x, off.y) < building.radius;
}

static void grow(const CMenuBuilding& building, float scale) {
  if (building.icon) building.icon->run(engine::act::scaleTo(0.05f, scale));
}

// Does nothing if no building is pressed, so callers need not check.
void CDefaultSLGMenu::letGo() {
  if (m_pressed) grow(*m_pressed, 1);
  m_pressed = nullptr;
}

bool CDefaultSLGMenu::ccTouchBegan(Touch* touch) {
  letGo();
  // Off before the offset is put back to the middle: that jump may then change m_lastOffset, but
  // it must not turn the wheel.
  m_turns = false;
  if (m_scroller) {
    // Every drag starts in the middle of the surface, so that it can go as far to either side.
    if (!m_scroller->touchCount()) m_scroller->setContentOffset({std::min(0.f, m_scroller->minOffset().x / 2), 0});
    m_scroller->ccTouchBegan(touch);
  }
  const Node* town = getNode("node_touch_container");
  m_turns = town && town->containsWorld(touch->location());
  // The map is sorted by name, so where two buildings overlap the first name wins.
  for (auto& [name, building] : m_buildings) {
    if (!BuildingCheckHit(building, toLocal(touch->location()))) continue;
    // Points into m_buildings, so the map must not be rebuilt while a building is pressed.
    m_pressed = &building;
    grow(building, 1.1f);
    break;
  }
  return true;
}

void CDefaultSLGMenu::ccTouchMoved(Touch* touch) {
  if (m_scroller) m_scroller->ccTouchMoved(touch);
  // Beyond 30 sideways from its start the touch is a drag and no longer a tap. Moving up or down
  // does not count.
  if (std::abs(touch->location().x - touch->start().x) > 30) letGo();
}

void CDefaultSLGMenu::ccTouchEnded(Touch* touch) {
  if (m_scroller) m_scroller->ccTouchEnded(touch);
  // Offset changes after the release no longer turn the wheel.
  m_turns = false;
  // Copied before letGo forgets it. The click itself comes last, when the touch is fully dealt
  // with, as it may change the page.
  const CMenuBuilding* building = m_pressed;
  letGo();
  if (!building) return;
  if (!building->open) tellNotOpenYet();
  else if (building->click) (this->*building->click)();
}

void CDefaultSLGMenu::ccTouchCancelled(Touch* touch) {
  if (m_scroller) m_scroller->ccTouchCancelled(touch);
  m_turns = false;
  letGo();
}

// ---- what the buildings open

void CDefaultSLGMenu::RegisterBuildingClickFunc() {
  static constexpr struct { const char* name; void (CDefaultSLGMenu::*click)(); } handlers[] = {
    {"btn_treasure", &CDefaultSLGMenu::ClickTreasure}, {"btn_ninja", &CDefaultSLGMenu::ClickNinja},
    {"btn_energy", &CDefaultSLGMenu::ClickBase}, {"btn_tree", &CDefaultSLGMenu::ClickTree},
    {"btn_secretshop", &CDefaultSLGMenu::ClickSecretShop}, {"btn_borderWar", &CDefaultSLGMenu::ClickBoderWar}};
  for (const auto& [name, click] : handlers) {
    // Looked up with find, since the index operator would add an empty building for each name the
    // scene file lacks.
    const auto building = m_buildings.find(name);
    if (building != m_buildings.end()) building->second.click = click;
  }
}

static void runActivity(const char* function) { features.activityScript(function, nullptr); }

void CDefaultSLGMenu::ClickTreasure() {
  PlayEffectBySoundId(SOUND_BUTTON);
  MainMenuPort::get().ChangeToSub(E_RAMENVIEW);
}

void CDefaultSLGMenu::ClickRamen() {
  PlayEffectBySoundId(SOUND_BUTTON);
  if (FeatureGate::enter(6)) MainMenuPort::get().ChangeToSub(E_COUNTRYTREASURE);
}

void CDefaultSLGMenu::ClickNinja() {
  PlayEffectBySoundId(SOUND_BUTTON);
  runActivity("ShowMultiBattleView");
}

void CDefaultSLGMenu::ClickBase() {
  PlayEffectBySoundId(SOUND_BUTTON);
  LuaHelper::callLuaScript("activitySubmenHelper.lua", "showBase");
}

void CDefaultSLGMenu::ClickTree() {
  PlayEffectBySoundId(SOUND_BUTTON);
  // The sound comes before the gate, so the tap is heard even if the feature is closed.
  if (FeatureGate::enter(7)) MainMenuPort::get().ChangeToSub(E_MONEYTREEVIEW);
}

void CDefaultSLGMenu::ClickSecretShop() {
  PlayEffectBySoundId(SOUND_BUTTON);
  runActivity("ShowSecretShopView");
}

void CDefaultSLGMenu::ClickBoderWar() {
  PlayEffectBySoundId(SOUND_BUTTON);
  if (FeatureGate::enter(11)) runActivity("ShowBorderWarView");
}
