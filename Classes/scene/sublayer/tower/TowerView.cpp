/*
 * Builds the map of towers once the server has told the player's progress, and opens a dialog for
 * the tower that is touched. Each object in the map's layer becomes a sprite, whose number is its
 * place in m_towers plus one. The player's highest tower decides which sprites are open, and
 * ccTouchEnded passes over the others. The guide points at the first tower, so it can only start
 * after the map has been built.
 */
#include "scene/sublayer/tower/TowerView.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/TileMap.h"
#include "engine/ui/ScrollView.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TowerFloors.h"
#include "network/server/NetUser.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/tower/TowerFirstPassReward.h"
#include "scene/dlg/tower/TowerRankDlg.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

using engine::Size;

static const MenuCreator<CTowerView> creator(E_TOWERVIEW);

CTowerView::CTowerView() {
  // The page opens with the first answer instead of at once, since before it there are no towers
  // to show.
  m_openAtEnter = false;
  setTouch(engine::TouchMode::Single, 1);
}

bool CTowerView::init() {
  addLayout("sub_ui/TowerView");
  InitNormalHeader();
  CNetUser::get().LoadChapterList(this, this);
  CUserGuideManager::get().SetDelegate(this);
  return true;
}

void CTowerView::onExit() {
  ISubMenu::onExit();
  m_towers.clear();
}

void CTowerView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // The progress must be stored before InitUI, because addTower reads it from the player's data.
  if (reply.succeeded()) {
    CPlayerDataMgr::get().dravik_ReadChapterProcessFromXML(reply.root());
    InitUI();
    onStepNext();
  }
  // Also after a failure, or the page would never open.
  openAtFirstAnswer();
}

// ---- the map

void CTowerView::InitUI() {
  auto* scroll = members.need<engine::ScrollView>("scroll_tower");
  engine::TileMap* map = engine::TileMap::create("ccbResources/map.tmx");
  if (!scroll || !map) return;
  // Tower numbers come from the size of this list, so a second build has to start from an empty
  // one.
  m_towers.clear();
  Struct_Rushtower row;                  // one that is missing looks like the one before
  // The order of the objects in the map file decides the numbers: the first is tower 1.
  for (const engine::MapObject& place : map->group("o_layer_1")) {
    copyRow(int(m_towers.size()) + 1, row);
    addTower(*map, place, row.m_towername);
  }
  scroll->setContainer(map);
  // Starts at the upper edge of the map. With a view of 640 and a map of 2000 the offset is -1360.
  scroll->setContentOffset({0, scroll->viewSize().height - map->contentSize().height});
}

void CTowerView::addTower(engine::TileMap& map, const engine::MapObject& place, const std::string& towerName) {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  const int id = int(m_towers.size()) + 1, reached = player.dravik_GetMaxChapter();
  // If the player has reached tower 3, towers 1 to 3 are open and the rest locked. An open tower
  // counts as passed when its progress is beyond the last floor, that is 8 with seven floors.
  const bool isOpen = id <= reached, isPassed = player.dravik_GetChapterProcess(id) > kTowerFloors;
  const auto tower = engine::make<MySprite>();
  tower->setFrame(engine::Frames::get(!isOpen ? "lock_tower" : isPassed ? "pass_tower" : "level_tower"));
  tower->SetID(id);
  tower->SetCanClick(isOpen);
  // The map gives a corner and a size; the sprite is placed by the middle.
  tower->setPosition({float(place.x + place.width / 2), float(place.y + place.height / 2)});
  map.addChild(tower.get(), 1, id);
  m_towers.push_back(tower);

  const Size size = tower->contentSize();
  const char* font = id < reached ? "characters/text_24_04.fnt" : "characters/text_24_03.fnt";
  engine::BitmapLabel* name = engine::BitmapLabel::create(towerName, font);
  name->setPosition({size.width / 2, size.height + 20});
  tower->addChild(name, 1, 1);
  if (isOpen) CAnimLayer::show(tower.get(), "animations/ninja", "towerLevel");
  // Stays empty if the map has no tower with the reached number, hence the check in onStepNext.
  if (id == reached) m_hand = CAnimLayer::show(tower.get(), "animations/ninja_1", "towerUnFinish");
}

// ---- into a tower

void CTowerView::ccTouchEnded(engine::Touch* touch) {
  for (const auto& tower : m_towers) {
    if (!tower->IsCanClick() || !tower->containsWorld(touch->location())) continue;
    // A tower that has been scrolled out of the view still has a position on the screen and could
    // be hit there.
    if (engine::ScrollView::cutsOff(tower.get(), touch->location())) continue;
    return openTower(tower->GetID());
  }
}

void CTowerView::openTower(int id) {
  // The guide moves on before the dialog opens, and only for the tower it points at.
  if (id == 1) onStepNext();
  const auto dialog = engine::make<CTowerFirstPassReward>();
  dialog->setChpID(id);
  dialog->openInMenu();
}

void CTowerView::onStepNext() {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  if (!step || !step->is(30, 4)) return;
  // While the mask is up the page's own hand is hidden; it comes back when the step closes.
  if (m_hand) m_hand->setVisible(step->action.closeMask);  // the guide has a hand of its own
  if (step->action.closeMask || m_towers.empty()) return guide.CloseMask(step);
  const MySprite& first = *m_towers.front();
  // The opening is 20 larger than the tower in each direction, which leaves a rim of 10 around it.
  const Size around = first.contentSize() + Size{20, 20};
  // The position is relative to the map, so the map has to convert it; scrolling is thereby
  // included.
  guide.ShowMask(step, first.parent()->toWorld(first.position()), {0.5f, 0.5f}, around, this);
}

// ---- buttons

engine::ControlCallback CTowerView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnBack", &CTowerView::onBtnBack}, {"BtnRank", &CTowerView::onBtnRank}, {"BtnSweep", &CTowerView::onBtnSweep},
  });
}

void CTowerView::onBtnBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_DEFAULTMENU); }

void CTowerView::onBtnRank(engine::Object*, unsigned) {
  if (engine::Node* screen = MainMenuPort::get().GetModelLayer()) screen->addChild(CTowerRankDlg::create());
}

void CTowerView::onBtnSweep(engine::Object*, unsigned) { LuaHelper::execLuaScript("business_proxy/towerSweep_business.lua"); }
