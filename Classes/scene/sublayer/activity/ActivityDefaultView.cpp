/*
 * Builds the activities page from a bar of buttons and a content node that holds the chosen
 * activity. A switch stores the name in m_current, empties the content and then runs the script of
 * that name or adds the lottery view. Live pages are listed in order of creation, so
 * GetActivityView can give the newest. The page is also the guide's delegate: onStepNext answers
 * steps that concern the menu, onStepNextForLua the one that points into an activity's list.
 */
#include "scene/sublayer/activity/ActivityDefaultView.h"
#include "Features.h"
#include "engine/ui/TableView.h"
#include "scene/MenuCreator.h"
#include "scene/sublayer/activity/ActivityList.h"
#include "scene/sublayer/activity/ActivityTopBarView.h"
#include "scene/sublayer/activity/LotteryView.h"
#include "script/LuaProxy/CCBProxy.h"
#include "script/LuaProxy/LuaEventHandler.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/CellScrollView.h"
#include "ui/MainMenuPort.h"
#include <algorithm>

static const MenuCreator<CActivityDefaultView> creator(E_ACTIVITYVIEW);

static CActivityDefaultView* pageAt(const char* activity) {
  auto* page = new CActivityDefaultView;
  page->SetCurrentActName(activity);
  return page;
}

static const Offer activities(features.activities, pageAt);
static const Offer pack(features.pack, [](const char* activity) {
  CActivityDefaultView* page = pageAt(activity);
  // The activity's name tells which button opened the page: loginPackActivity sets only the first
  // flag, upradePackActivity only the second, and other names leave both false.
  page->SetFromVondel(activity == std::string("loginPackActivity"));
  page->SetFromNan(activity == std::string("upradePackActivity"));
  return page;
});

// A new page may wait behind the door, or be given up, while an older one is shown.
static std::vector<CActivityDefaultView*> pages;
static engine::Weak<CActivityTopBarView> topBar;

CActivityDefaultView* GetActivityView() { return pages.empty() ? nullptr : pages.back(); }
CActivityTopBarView* GetActTopBarView() { return topBar.get(); }

CActivityDefaultView::CActivityDefaultView() { pages.push_back(this); }
// Pages need not go in the order they came, so each erases its own entry. With A and B listed, A
// is the newest again once B is given up.
CActivityDefaultView::~CActivityDefaultView() { pages.erase(std::find(pages.begin(), pages.end(), this)); }

bool CActivityDefaultView::init() {
  addLayout("activity/ActivityDefaultView");
  addTopBar();
  // Passes a copy, since SwitchToActivity assigns m_current from the pointer it is given.
  SwitchToActivity(std::string(m_current).c_str());
  CUserGuideManager::get().SetDelegate(this);
  return true;
}

void CActivityDefaultView::addTopBar() {
  engine::Node& place = members.at("node_groupview");
  const auto bar = engine::make<CActivityTopBarView>();
  bar->SetNameList(activityNameList);
  // The bar needs the page as its owner so that its cells can ask for the current index and switch
  // the activity.
  bar->SetCellOwner(this);
  bar->InitWithNode(place.contentSize(), members.at("node_topbar_cell").contentSize());
  bar->SetItemOffset(FindIndexByName(m_current.c_str()));
  place.addChild(bar.get());
  topBar = bar.get();
}

// ---- the chosen activity

int CActivityDefaultView::FindIndexByName(const char* name) const { return FindActivityIndex(name ? name : ""); }

int CActivityDefaultView::GetCurrentActIndex() const {
  const int index = FindActivityIndex(m_current);
  // An unknown name comes back as the size of the list, such as 5 for five activities, and is
  // turned into 0 here.
  return index < int(activityNameList.size()) ? index : 0;
}

void CActivityDefaultView::SwitchToActivity(const char* name) {
  engine::Node* content = GetNodeContent();
  // Checked before anything is cleared, so an unknown name leaves both the content and m_current
  // as they are.
  if (!content || FindIndexByName(name) >= int(activityNameList.size())) return;
  m_current = name;
  content->removeAllChildren();
  // For loginPackActivity this runs loginPackActivity.lua. The old content is gone by then, so the
  // new one does not pile up on it.
  if (m_current != "lotteryActivity") return void(LuaHelper::execLuaScript(m_current + ".lua"));
  CLotteryView* lottery = CLotteryView::create();
  if (!lottery) return;
  const engine::Size room = content->contentSize(), size = CLotteryView::kSize;
  // Centres the view: 700 wide in a room of 900, it starts at x = 100.
  lottery->setPosition({(room.width - size.width) / 2, (room.height - size.height) / 2});
  content->addChild(lottery);
}

// ---- the guide

enum { kChoose = 5, kExplain, kGoOn };   // its steps here

// The row of an activity's list to which it leads players of these levels.
static constexpr struct { int level; unsigned row; } kGuided[] = {{10, 0}, {20, 1}, {40, 3}};

// Gives the table entry for the step's level, or null for no step or another level: 20 leads to
// row 1, 25 to nothing. Callers may use the step once the result is not null.
static const auto* guidedBy(const GuideStep* step) {
  const auto found = std::find_if(std::begin(kGuided), std::end(kGuided),
                                  [=](const auto& each) { return step && step->level() == each.level; });
  return found == std::end(kGuided) ? nullptr : found;
}

void CActivityDefaultView::onStepNext() {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  if (!guidedBy(step)) return;
  const engine::Members& menu = MainMenuPort::get().GetMainMenuNodes();
  switch (step->condition.stepNo) {
    // Without closeMask nothing happens here, as the row to be marked is known only to
    // onStepNextForLua, which gets the list.
    case kChoose: return step->action.closeMask ? guide.CloseMask(step) : void();
    case kExplain: return guide.ShowTips(step);
    // If the menu lacks the named button there is nothing to point at, and the guide is cancelled
    // instead of waiting for a tap.
    case kGoOn: return menu.find(step->action.maskButtonName) ? guide.ShowOrCloseMask(step, menu) : guide.CancelUserGuide();
  }
}

void CActivityDefaultView::onStepNextForLua(engine::TableView* list) {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  const auto* guided = guidedBy(step);
  if (!guided || step->condition.stepNo != kChoose) return;
  if (step->action.closeMask) return guide.CloseMask(step);
  // Rows count from 0, so level 40 means the fourth. Without a list, a cell in that row or a proxy
  // in the cell, no mask is shown.
  const engine::Node* cell = list ? list->cellAtIndex(guided->row) : nullptr;
  const auto* proxy = cell ? engine::as<CCBProxy>(cell->childByTag(kCellViewTag)) : nullptr;
  if (proxy) guide.ShowOrCloseMask(step, proxy->getNode(step->action.borderNodeName.c_str()), list);
}
