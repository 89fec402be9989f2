/*
 * Shows who holds the country's offices and how the war stands, and lets the player compete for an
 * office or take its pay. init asks for the offices; that reply fills the page and asks for the
 * war preview, whose phase decides the line about the war. Competing and taking pay both go
 * through a dialog, whose callback has no argument, so the chosen index waits in m_competedFor or
 * m_paidFor. Both replies load the offices again, which brings the page back to what the server
 * holds.
 */
#include "scene/sublayer/war/MyCountryInfo.h"
#include "engine/base/Text.h"
#include "engine/ui/Control.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TakenAward.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/reward/OfficialPackDialogView.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/dlg/war/VieCostDlg.h"
#include "scene/sublayer/fight/FightStart.h"
#include "scene/sublayer/war/WarDefaultView.h"
#include "strings/UiText.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"

using engine::format;

// kCompete and kTakePay count on from kMessage, so they are 4002 and 4003; a new entry between
// them would change what is sent.
enum { kPlayer = 1301, kOffices = 7100, kPreview = 7200, kMessage = 4001, kCompete, kTakePay };  // commands
enum { kPriceQuestion = 39, kAtPeace = 83, kAtWar = 85, kAlreadyMine = 88, kElected = 138, kDeclared = 336 };  // menu texts
static constexpr const char *kCompeteButtons = "ctrl_comp%d", *kPayButtons = "button_reward%d";

bool CMyCountryInfo::init() {
  addLayout("countrywar/MyCountryInfoView");
  // Runs before any reply has come, so the hours read 0:00-0:00 at first. The line about the war
  // stays hidden until UpdateDeclareState has a phase to tell.
  UpdateUI();
  showNode("label_warinfotip", false);
  LoadOfficalData();
  return true;
}

engine::ControlCallback CMyCountryInfo::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CMyCountryInfo;
  // The layout numbers its callbacks from 1, clickComp1 and clickReward1 being those of index 0.
  // All offices share two handlers, which find the office again from the sender.
  for (int id = 1; id <= CountryOffices::kCount; ++id) {
    const std::string compete = format("clickComp%d", id), pay = format("clickReward%d", id);
    if (name == compete) return engine::pick(this, target, name, {{compete.c_str(), &V::onBtnCompetition}});
    if (name == pay) return engine::pick(this, target, name, {{pay.c_str(), &V::onBtnReward}});
  }
  return {};
}

void CMyCountryInfo::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(SOUND_BEIJINGMAIN); }

// ---- requests

void CMyCountryInfo::LoadOfficalData() {
  RequestForm(this).command(kOffices).add("Country", player().dravik_GetCountryType()).common().type(kOffices).busy()
    .sendToArea("/kv_r_countrynew");
}

void CMyCountryInfo::LoadWarInfo() { CNetUser::get().LoadWarPreview(this, this)->busy(); }

// The server counts offices from 1, the page from 0: index 0 is sent as 1.
static void sendAbout(CMyCountryInfo* page, int office, int command) {
  RequestForm(page).command(command).add("Offical", office + 1).common().type(command).busy().sendToArea("/kv_w_countrynew");
}

void CMyCountryInfo::sendCompetition() { sendAbout(this, m_competedFor, kCompete); }
void CMyCountryInfo::DoGetReward() { sendAbout(this, m_paidFor, kTakePay); }

void CMyCountryInfo::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request, {kNoGold});
  if (reply.codeNumber() == kNoGold) return tellNoGold();
  if (!reply.succeeded()) return;
  const XmlElement root = reply.root();
  // Answers to the page's own requests and to those CNetUser makes with this page as delegate meet
  // here, told apart by command. A command without a case is dropped.
  switch (request->GetCMD()) {
    case kOffices: return readOffices(root);
    case kCompete: return readCompetition(root);
    case kTakePay: return readPay(root);
    case kPlayer:
      player().dravik_UpdatePlayerDataFromXML(root.child("user"));
      return MainMenuPort::get().refreshHeader();
    case kPreview:
      m_phase = WarPreview(root.child("preview")).phase;
      return UpdateDeclareState();
    case kMessage:
      MainMenuPort::get().ShowTextTip(root.attribute("message").text());
      return LoadWarInfo();
  }
}

void CMyCountryInfo::readOffices(const XmlElement& reply) {
  m_payTime.set(reply.child("pack").child("resttime").number());
  m_offices.read(reply.child("officallist"));
  // Only the two sides are taken from this list; the phase comes later with the preview. They must
  // be stored before LoadWarInfo's reply, since UpdateDeclareState names them.
  const WarPreview declared(reply.child("decllist"));
  m_allies = declared.allies;
  m_enemies = declared.enemies;
  const XmlElement time = reply.child("timeinfo");
  m_begin = time.child("begin").number();
  m_end = time.child("end").number();
  LoadWarInfo();
  UpdateUI();
  CUserGuideManager::get().SetDelegate(this);
  // The guide's step is shown after UpdateUI, so it points at a page already filled. This happens
  // at each load of the offices, not just the first.
  onStepNext();
}

// A vacant office is the player's at once, another one after a fight. What it has cost only the server knows.
void CMyCountryInfo::readCompetition(const XmlElement& reply) {
  const XmlElement taken = reply.child("officaltake");
  const bool isFight = taken.attribute("direct").text() == "0";
  if (isFight) startFight(kFightOwnCountry, reply);
  else takeAward(reply.child("award"));
  // A reply without the officaltake element marks no office. Otherwise the office is shown as the
  // player's at once, without waiting for the reload below.
  if (taken && !isFight) {
    m_offices.take(m_competedFor);
    UpdateUI();
    MainMenuPort::get().ShowTextTip(kElected);
  }
  LoadOfficalData();
  CNetUser::get().LoadUserInfoData(this, this);
}

void CMyCountryInfo::readPay(const XmlElement& reply) {
  MainMenuPort::get().ShowCommonBox(takeAward(reply.child("award")));
  LoadOfficalData();
  MainMenuPort::get().refreshHeader();
  // Puts out the notice on the hub without asking the server again. There is no hub to tell when
  // another menu has been opened meanwhile.
  if (CWarDefaultView* hub = CWarDefaultView::current()) hub->refreshTip(false);
}

// ---- what is shown

static std::string timeOfDay(int seconds) {
  const int minutes = seconds / 60 % 60;
  return format(minutes ? "%d:%d" : "%d:0%d", seconds / 3600, minutes);
}

void CMyCountryInfo::UpdateUI() {
  setLabelText("label_tip_time", timeOfDay(m_begin) + "-" + timeOfDay(m_end));
  setFrame("sprite_country_boss", engine::Frames::get("cw_boss_" + CProfileData::dravik_GetCountryLayoutName(player().dravik_GetCountryType())));
  for (int i = 0; i < CountryOffices::kCount; ++i) {
    setLabelText(format("label_officailname%d", i + 1), m_offices.at(i).nick);
    // The time shows only at the player's own office, and only while some is left.
    showNode(format("label_pack_resttime%d", i + 1), m_offices.isMine(i) && m_payTime.left());
  }
  // Below 0 the player holds no office, so there is no label to count down in and a timer from an
  // earlier office has to stop.
  if (m_offices.held() < 0) return unschedule(&CMyCountryInfo::UpdateTimeText);
  showPayTime();
  schedule(&CMyCountryInfo::UpdateTimeText, 1);
}

void CMyCountryInfo::showPayTime() {
  setLabelText(format("label_pack_resttime%d", m_offices.held() + 1), player().dravik_GetTimeText(m_payTime.left()));
}

// Called once a second while an office is held. The tick that uses up the time still updates the
// label; the call after it enables the pay button, hides the label and ends the timer.
void CMyCountryInfo::UpdateTimeText(float) {
  if (m_payTime.left()) {
    m_payTime.tick();
    return showPayTime();
  }
  members.at<engine::Control>(format(kPayButtons, m_offices.held() + 1)).setEnabled(true);
  showNode(format("label_pack_resttime%d", m_offices.held() + 1), false);
  unschedule(&CMyCountryInfo::UpdateTimeText);
}

void CMyCountryInfo::UpdateDeclareState() {
  setLabelText("label_warinfotip", ReadDeclareTip());
  showNode("label_warinfotip", true);
}

static std::string GetCountryText(const CountryWarUnion& side) {
  std::string names;
  // Entries below 0 are skipped and leave no stray comma: 2, -1, 4 gives two names with one comma
  // between them.
  for (const int country : side.countries)
    if (country >= 0) names += (names.empty() ? "" : ",") + CProfileData::dravik_GetRealCountryName(country);
  return names;
}

std::string CMyCountryInfo::ReadDeclareTip() const {
  // Each phase other than kNoWar and kWarDeclared reads as being at war. The names are needed only
  // for a declared war, allies first.
  if (m_phase != kWarDeclared) return menuText(m_phase == kNoWar ? kAtPeace : kAtWar);
  return format(menuText(kDeclared), GetCountryText(m_allies), GetCountryText(m_enemies));
}

// ---- buttons

int CMyCountryInfo::indexOf(const char* buttons, engine::Object* sender) const {
  // Compares the sender with each button of the pattern, where index 0 is the node numbered 1.
  for (int i = 0; i < CountryOffices::kCount; ++i)
    if (getNode(format(buttons, i + 1)) == sender) return i;
  return -1;
}

void CMyCountryInfo::onBtnCompetition(engine::Object* sender, unsigned) {
  if (const int index = indexOf(kCompeteButtons, sender); index >= 0) Competition(index);
}

void CMyCountryInfo::onBtnReward(engine::Object* sender, unsigned) {
  const int index = indexOf(kPayButtons, sender);
  // Pressing the first office's pay button also moves the guide on, before the dialog opens.
  if (index == 0) onStepNext();
  if (index >= 0) GetReward(index);
}

void CMyCountryInfo::Competition(int index) {
  if (m_offices.isMine(index)) return MainMenuPort::get().ShowTextTip(kAlreadyMine);
  // Kept for sendCompetition, which runs only when the dialog calls its delegate; nothing is sent
  // before that.
  m_competedFor = index;
  const auto dialog = engine::make<CVieCostDlg>();
  dialog->SetText(format(menuText(kPriceQuestion), CountryOffices::priceOf(index)));
  dialog->SetDelegate({this, &CMyCountryInfo::sendCompetition});
  dialog->openInMenu();
}

void CMyCountryInfo::GetReward(int index) {
  m_paidFor = index;
  const auto dialog = engine::make<COfficialPackDialogView>();
  // The dialog opens for each office, so the player can see what the others pay, but only the
  // player's own can be collected from.
  dialog->SetCanGet(m_offices.isMine(index));
  dialog->SetTitle(CountryOffices::titleOf(index, player().dravik_GetCountryType()));
  if (!m_offices.isMine(index)) dialog->HideDescContent();
  dialog->SetContent(CountryOffices::payOf(index));
  dialog->SetRestTime(m_payTime.left());
  dialog->SetConfirmCallbackFunc(this, &CMyCountryInfo::DoGetReward);
  dialog->openInMenu();
}

// The last step leads on to another tab.
void CMyCountryInfo::onStepNext() {
  using Step = GuidedStep;
  const GuideStep* step = CUserGuideManager::get().CheckUserGuide();
  // The nodes of step 35, 8 are looked up in the hub's layout, as the tabs belong to it and not to
  // this page. Without a hub the page's own nodes serve.
  const CWarDefaultView* hub = step && step->is(35, 8) ? CWarDefaultView::current() : nullptr;
  showGuidedStep({{35, 4, Step::Tip}, {35, 5, Step::Page}, {35, 7, Step::Tip}, {35, 8, Step::Page}}, hub ? hub->members : members);
}
