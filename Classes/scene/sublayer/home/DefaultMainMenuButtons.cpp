/*
 * Turns taps on the main page into sub pages, dialogs, Lua scripts and activity views, and shows
 * the tutorial steps that belong to this page. One table binds the layout's button names to
 * handlers. A handler opens its page through open, in some cases after a feature gate, or hands
 * over to a script or to features. openGuided and onBtnActivity also call onStepNext, which reads
 * the current step from CUserGuideManager and has it shown. Steps that point at a row of the
 * activities table are finished in onStepNextForLua, where the table and the cell are known.
 */
#include "Features.h"
#include "engine/ui/TableView.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/TableRow.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "scene/FeatureGate.h"
#include "scene/MainMenu.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/home/GameSettingView.h"
#include "scene/sublayer/home/DefaultMainMenu.h"
#include "scene/sublayer/home/TableGroupViewInfo.h"
#include "script/LuaProxy/LuaHelper.h"

using engine::Node;
using engine::Object;
using Page = CDefaultMainMenu;

engine::ControlCallback Page::onResolveCCBCCControlSelector(Object* target, const char* name) {
  // The strings are the names the layout asks for, so a rename has to be made in both places. They
  // don't always match the handler: BtnRound leads to onBtnExp and BtnDFight to onBtnFight.
  return pick(this, target, name, {
    {"BtnNextView", &Page::onBtnNext}, {"BtnPreView", &Page::onBtnPre}, {"BtnRound", &Page::onBtnExp},
    {"BtnPlunder", &Page::onBtnPlunder}, {"BtnTower", &Page::onBtnTower}, {"BtnNationWar", &Page::onBtnNationWar},
    {"BtnArena", &Page::onBtnArena}, {"BtnStrength", &Page::onBtnStrength}, {"BtnDFight", &Page::onBtnFight},
    {"BtnBook", &Page::onBtnBook}, {"BtnInformation", &Page::onBtnInformation}, {"BtnFriends", &Page::onBtnFriends},
    {"BtnGroups", &Page::onBtnGroups}, {"BtnSetting", &Page::onBtnSetting}, {"BtnActivity", &Page::onBtnActivity},
    {"BtnOrg", &Page::onBtnOrg}, {"BtnAwardCenter", &Page::onClickAwardCenter}, {"BtnMora", &Page::onClickMora},
    {"BtnPay", &Page::onBtnPay}, {"BtnDailyTask", &Page::onBtnDailyTask}, {"BtnSaveTime", &Page::onBtnSaveTime},
    {"BtnBuyFund", &Page::onBtnBuyFund}, {"BtnSevenDay", &Page::onBtnSevenDay}, {"BtnVondel", &Page::onClickVondel},
    {"BtnNan", &Page::onClickNan}, {"BtnRoulette", &Page::onClickRoulette},
    {"BtnSkillFight", &Page::onBtnSkillFight}, {"BtnPlayerMsg", &Page::onBtnPlayerMsg}});
}

static void open(SUBMENUTYPE page) { MainMenuPort::get().ChangeToSub(page); }

// ---- the team

void Page::onBtnNext(Object*, unsigned) {
  // Without a team strip the arrows do nothing.
  if (m_team) m_team->MoveToNext();
}

void Page::onBtnPre(Object*, unsigned) {
  if (m_team) m_team->MoveToPre();
}

// ---- pages

void Page::onBtnExp(Object*, unsigned) { features.chapters(CChapterMgr::get().dravik_GetCurrentChapter()); }

// The gate comes first: behind a closed feature the page never opens, so the guide is cancelled
// instead of waiting for it. When the gate lets the player in, the guide's step is handled before
// the page changes.
void Page::openGuided(int feature, SUBMENUTYPE page) {
  if (!FeatureGate::enter(feature)) return CUserGuideManager::get().CancelUserGuide();
  onStepNext();
  open(page);
}

void Page::onBtnPlunder(Object*, unsigned) { openGuided(2, E_MARKLSTVIEW); }
void Page::onBtnTower(Object*, unsigned) { openGuided(1, E_TOWERVIEW); }
void Page::onBtnNationWar(Object*, unsigned) { openGuided(4, E_COUNTRYWARDEFAULT); }
void Page::onBtnArena(Object*, unsigned) { openGuided(5, E_ARENAVIEW); }

void Page::onBtnStrength(Object*, unsigned) {
  // No guide here: a closed gate just leaves the player on this page, and a running guide is
  // neither shown a step nor cancelled by this method.
  if (FeatureGate::enter(10)) open(E_STRENGTHVIEW);
}

void Page::onBtnRamen(Object*, unsigned) {
  if (FeatureGate::enter(8)) open(E_RAMENVIEW);
}

void Page::onBtnFight(Object*, unsigned) { open(E_FIGHTLISTEVIEW); }
void Page::onBtnBook(Object*, unsigned) { open(E_GAMEBOOKLISTVIEW); }
void Page::onBtnInformation(Object*, unsigned) { open(E_INFORMATIONVIEW); }
void Page::onBtnFriends(Object*, unsigned) { open(E_FRIENDLISTVIEW); }
void Page::onBtnGroups(Object*, unsigned) { open(E_REINCARNATIONVIEW); }
void Page::onClickRoulette(Object*, unsigned) { open(E_ROULETTEVIEW); }

void Page::onBtnSetting(Object*, unsigned) {
  MainMenuPort::get().AddDialog(CGameSettingView::create());
}

// ---- scripts

void Page::onBtnActivity(Object*, unsigned) {
  onStepNext();
  LuaHelper::callLuaScript("business_proxy/activityPopup_business.lua", "initactivityPopupLayer");
}

void Page::onBtnOrg(Object*, unsigned) { LuaHelper::callLuaScript("activitySubmenHelper.lua", "ShowOrgView"); }
void Page::onClickAwardCenter(Object*, unsigned) { LuaHelper::callLuaScript("script/activitySubmenHelper.lua", "ShowAwardCenter"); }

void Page::onClickMora(Object*, unsigned) {
  const Node* content = MainMenuPort::get().GetSubContentNode();
  // The script is told how much room it has: the size of the sub content if there is one, else
  // that of the parent. Fractions are cut off, so a width of 640.5 arrives as 640.
  const engine::Size room = content ? content->contentSize() : parentSize();
  LuaHelper::callLuaScript("script/moraView.lua", "ShowMoraView", int(room.width), int(room.height));
}

void Page::onBtnPay(Object*, unsigned) { LuaHelper::execLuaScript("business_proxy/purchase_business.lua"); }
void Page::onBtnDailyTask(Object*, unsigned) { LuaHelper::execLuaScript("business_proxy/dailyTask_business.lua"); }
void Page::onBtnSaveTime(Object*, unsigned) { LuaHelper::execLuaScript("business_proxy/saveTime_business.lua"); }

// ---- activities

void Page::onBtnBuyFund(Object*, unsigned) { features.activities("business_proxy/growthfund_b"); }

void Page::onBtnSevenDay(Object*, unsigned) {
  const auto* days = findRow<Struct_Functionconfig>(13);
  // Once the seven days are over the button only explains itself with the tip of row 13, and gate
  // 12 is not asked any more.
  if (areSevenDaysOver()) MainMenuPort::get().ShowTextTip(days->m_tipinfo);
  else if (!days || FeatureGate::enter(12)) features.activities("business_proxy/sevenDay_business");
}

void Page::onClickVondel(Object*, unsigned) { features.pack("loginPackActivity"); }
void Page::onClickNan(Object*, unsigned) { features.pack("upradePackActivity"); }

void Page::JumpToActivityView() { features.activities("upradePackActivity"); }

void Page::JumpToActivityViewItem4() {
  // The scroll target is handed over before the view is opened. onStepNext asks for the same
  // target in step 40, 4.
  features.scrollActivities(4);
  JumpToActivityView();
}

// ---- the guide

// A list begins with the way from where the level was reached. Whoever left the game then is here already.
static bool isHereAlready(const GuideStep& step) {
  // All three must hold. A first step that points elsewhere, or one that only closes the mask,
  // still has to be shown.
  return step.condition.stepNo == 1 && step.action.borderNodeName == "btn_mainpage" && !step.action.closeMask;
}

void Page::onStepNext() {
  using Step = GuidedStep;
  if (const GuideStep* step = CUserGuideManager::get().CheckUserGuide()) {
    // The return matters: the guide moves on here, so the checks below must not go on with the
    // step that was read before.
    if (isHereAlready(*step)) return CUserGuideManager::get().dravik_NextStep();
    // Reported for step 1, 1 alone, with the user's id in front of the label.
    if (step->is(1, 1)) SDKHelper::sharedSDKHelper()->setDataeyeEvent("新手引导", CNetUser::get().GetUserID() + "引导1-1");
    if (step->is(40, 4) && step->action.closeMask) features.scrollActivities(4);
  }
  // Each entry holds the two numbers of a step and the way it is shown. The Row entries 10, 4 and
  // 20, 4 and 40, 4 must agree with the test in onStepNextForLua: a Row step added only here would
  // be dropped there.
  showGuidedStep({
    {1, 1, Step::Tip}, {1, 2, Step::Bar}, {20, 1, Step::Bar}, {5, 2, Step::Tip}, {5, 3, Step::Tip}, {5, 4, Step::Bar},
    {10, 2, Step::Tip}, {10, 3, Step::Page}, {10, 4, Step::Row}, {10, 8, Step::Page},  // rows: see onStepNextForLua
    {20, 2, Step::Tip}, {20, 3, Step::Page}, {20, 4, Step::Row}, {25, 2, Step::Tip}, {25, 3, Step::Page},
    {30, 2, Step::Tip}, {30, 3, Step::Page}, {35, 2, Step::Tip}, {35, 3, Step::Page},
    {40, 2, Step::Tip}, {40, 3, Step::Page}, {40, 4, Step::Row}}, members);
}

void Page::onStepNextForLua(engine::TableView* activities, Node* cell) {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  // Called for rows in general, so whatever is not one of the three Row steps leaves the guide and
  // the table untouched.
  if (!step || !(step->is(10, 4) || step->is(20, 4) || step->is(40, 4))) return;
  // Asked before the null check, since closing the mask needs neither table nor cell.
  if (step->action.closeMask) return guide.CloseMask(step);
  // With nothing to point at, the guide ends rather than laying a mask without a target.
  if (!activities || !cell) return guide.CancelUserGuide();
  guide.ShowMask(step, cell, activities);
  // The marked row has to stay where the mask shows it, so the finger may not scroll the table
  // away.
  activities->setScrollByTouch(false);
}
