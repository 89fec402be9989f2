/*
 * Fills the home page and decides which of its buttons, tips and marks are visible. During init
 * the layout comes first, then the guide, the content and the request for the activities. Scripts
 * get their turn at the end of InitUI and again when the transition has finished, and they can
 * switch some buttons later. The activity mark and its flag stand outside the class, so that
 * RefreshActivityTips reaches them without being given a page.
 */
#include "scene/sublayer/home/DefaultMainMenu.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "engine/script/ScriptHost.h"
#include "engine/ui/Control.h"
#include "gameobj/NoticeDataMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TradeMgr.h"
#include "network/server/NetUser.h"
#include "scene/FeatureGate.h"
#include "scene/MainMenu.h"
#include "scene/MenuCreator.h"
#include "scene/sublayer/home/DefaultSLGMenu.h"
#include "scene/sublayer/home/TableGroupViewInfo.h"
#include "script/LuaProxy/LuaHelper.h"
#include "strings/UiText.h"

using engine::Node;

// Pages made by the creator below leave m_showsNews at false and so do not open the news in init.
static ISubMenu* withNews() {
  auto* page = new CDefaultMainMenu;
  page->SetNewsShow(true);
  return page;
}

static const MenuCreator<CDefaultMainMenu> creator(E_DEFAULTMENU);
static const Offer firstPage(features.firstPage, withNews);

// News among the activities: which node shows it, and whether scripts have told of any.
static engine::Weak<Node> activityMark;
static bool activityTips = false;

// The flag outlives a page, so a new one starts without what scripts had told before.
CDefaultMainMenu::CDefaultMainMenu() { activityTips = false; }
CDefaultMainMenu* CDefaultMainMenu::create() { return engine::created<CDefaultMainMenu>(); }
engine::Scene* CDefaultMainMenu::scene() { return engine::Scene::create(create()); }

bool CDefaultMainMenu::init() {
  addLayout("sub_ui/DefaultMainMenu");
  CUserGuideManager& guide = CUserGuideManager::get();
  guide.SetDelegate(this);
  onStepNext();
  InitUI();
  CNetUser::get().LoadActivityInfo();
  initMessager();
  CMainMenu* menu = GetMainMenu();
  // The guide and the news wait for level 3, and are skipped once the main menu has shown its
  // news. The guide is checked even if this page was not asked to show news.
  if (menu && !menu->HasShowdActivityNews() && profile().m_level > 2) {
    guide.CheckUserGuide();
    if (m_showsNews) menu->ShowActivityNews();
  }
  return true;
}

void CDefaultMainMenu::onEnterTransitionDidFinish() {
  if (auto* scripts = engine::ScriptHost::get()) scripts->callGlobal("initMainMenuActivityBtn");
  ISubMenu::onEnterTransitionDidFinish();
}

// ---- the content

void CDefaultMainMenu::InitUI() {
  activityMark = getNode("sprite_notify_activity");
  addTeam();
  addTown();
  schedule(&CDefaultMainMenu::UpdateWarNotify, 1);
  showCountry();
  InitNormalHeader();
  updateNoticeData();
  SetVondelOpened(player().dravik_GetVondelOpened());
  dravik_SetNanOpened(player().dravik_GetNanOpened());
  SetAwardCenterOpened(player().dravik_GetAwardCenterOpened());
  SetSevenDayOpened();
  for (const char* button : {"btn_roulette", "btn_mora"}) showButton(button, false);
  for (const char* news : {"sprite_activity_frame", "label_activity_news", "sprite_msg_frame", "label_msg_news"}) showNode(news, false);
  // Until here InitMsgCount returns at once, even though updateNoticeData has already registered
  // it as a callback.
  m_ready = true;
  showLevelTips();
  LuaHelper::callLuaScript("script/MenuBtnsView.lua", "InitMenuBtnsView", engine::typed(this, "ISubMenu"));
}

void CDefaultMainMenu::addTeam() {
  Node* place = getNode("node_viewgroup");
  const Node* cell = getNode("node_cardview");
  if (!place || !cell) return;
  // Takes the former list away first, so that another call replaces the team instead of laying a
  // second one over it.
  if (m_team) m_team->removeFromParent();
  const auto team = engine::make<CTableGroupViewInfo>();
  team->InitWithNode(place->contentSize(), cell->contentSize());
  place->addChild(team.get());
  m_team = team.get();
}

void CDefaultMainMenu::addTown() {
  Node* place = getNode("node_slgcontent");
  if (!place) return;
  const auto town = engine::make<CDefaultSLGMenu>();
  town->SetParentSize(place->contentSize());
  town->init();
  place->addChild(town.get());
}

void CDefaultMainMenu::showCountry() {
  const std::string country = CProfileData::dravik_GetCountryLayoutName(profile().m_countrytype);
  setFrame("node_country_bk", engine::Frames::get(country + "_bk.png"));
  setFrame("node_country_icon", engine::Frames::get(country + "_icon"));
  setFrame("node_country_halo", engine::Frames::get(country + "_halo"));
}

void CDefaultMainMenu::showLevelTips() {
  // The number is the ending of the node names and is independent of the feature: feature 2 uses
  // label_leveltip3 and node_leveltip3, feature 22 those ending in 4.
  static constexpr struct { int feature; const char* number; } tips[] = {{2, "3"}, {1, "1"}, {5, "2"}, {22, "4"}, {10, "5"}};
  const std::string pattern = menuText(272);
  for (const auto& [feature, number] : tips) {
    const auto* row = findRow<Struct_Functionconfig>(feature);
    // A feature without a row is skipped, and its nodes stay as they are.
    if (!row) continue;
    setLabelText(getNode(std::string("label_leveltip") + number), engine::format(pattern, row->m_needlevel, row->m_needlevel));
    showNode(std::string("node_leveltip") + number, !FeatureGate::isOpen(feature));
  }
}

void CDefaultMainMenu::showButton(const char* member, bool open) {
  showNode(member, open);
  if (auto* button = members.find<engine::Control>(member)) button->setEnabled(open);
  // Showing or hiding one sign moves those behind it, so the places are given out again after each
  // change.
  closeGaps();
}

void CDefaultMainMenu::closeGaps() {
  static constexpr const char* kSigns[] = {"BtnActivity", "BtnPay", "BtnDailyTask", "btn_sevenDay", "BtnBuyFund", "btn_awardCenter", "btn_vondel", "btn_nan"};
  // The distance is measured from the first two signs at each call, so BtnActivity has to stay
  // visible. If it were hidden, BtnPay would move to its place and the next call would measure a
  // step of zero.
  const engine::Point first = members.at("BtnActivity").position(), step = members.at("BtnPay").position() - first;
  int place = 0;
  // The order of the names is the order on the page, and hidden signs use up no place. If only
  // btn_sevenDay is hidden, BtnBuyFund gets place 3 instead of 4.
  for (const char* name : kSigns)
    if (engine::Node& sign = members.at(name); sign.isVisible()) sign.setPosition(first + step * float(place++));
}

bool CDefaultMainMenu::areSevenDaysOver() const {
  // The level field of row 13 is compared with login days here. With 7 in it, the seventh day
  // still counts and the eighth is over. If row 12 or 13 is missing, the days are never over and
  // the button stays.
  const auto* days = findRow<Struct_Functionconfig>(13);
  return days && findRow<Struct_Functionconfig>(12) && unsigned(player().dravik_GetTotalLoginDay()) > days->m_needlevel;
}

void CDefaultMainMenu::SetSevenDayOpened() { showButton("btn_sevenDay", !areSevenDaysOver()); }

// ---- marks

// Looks at one bulletin a second: the mark is on while its event lasts.
void CDefaultMainMenu::UpdateWarNotify(float) {
  // Static, so the round through the bulletins goes on where it was when the page is opened anew.
  static int next = 0;
  const auto& bulletins = CSystemADMgr::get();
  if (!FeatureGate::isOpen(4)) return showNode("sprite_notify_war", false);
  // Begins again after the last one, and also when the list has become shorter than the place
  // reached.
  if (next >= bulletins.GetNoticeCount()) next = 0;
  ADData bulletin;
  bulletins.GetNotice(next++, bulletin);
  const int now = bulletins.GetLastServerTime();
  // Both ends are excluded: an event from 100 to 200 counts from 101 to 199. News told by scripts
  // keeps the mark on whatever the bulletin says.
  showNode("sprite_notify_war", activityTips || (bulletin.beginTime < now && now < bulletin.endTime));
}

void RefreshActivityTips(bool news) {
  activityTips = news;
  // The mark is a weak reference and is null when its page is gone; the flag is stored even then.
  if (activityMark) activityMark->setVisible(player().dravik_GetActivityNewsNum() > 0);
}

void CDefaultMainMenu::updateNoticeData() {
  // The callback is registered before the request, so that it is in place when the notices arrive.
  CNoticeDataMgr::get().setCountDisplay({this, &CDefaultMainMenu::InitMsgCount});
  CNoticeDataHelper().requestAllNoticeInfo();
}

void CDefaultMainMenu::InitMsgCount() {
  constexpr int reincarnationBall = 11, enoughBalls = 80;
  auto* scripts = engine::ScriptHost::get();
  if (!m_ready || !scripts) return;
  if (const int messages = CNoticeDataMgr::get().GetNewMsgCount(); messages > 0) scripts->callGlobal("SetMessageCount", std::to_string(messages));
  const int balls = CTradeMgr::get().GetConsumItemCountByID(reincarnationBall);
  // The scripts hear of the balls from 80 on; with 79 there is no call.
  if (balls >= enoughBalls) scripts->callGlobal("SetReincarnationCount", balls);
}
