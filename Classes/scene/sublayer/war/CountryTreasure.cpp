/*
 * Runs the treasury of the player's country: handing in treasure, guarding it and snatching from
 * other countries. Everything shown comes from m_bank, which the server's answers fill, and
 * m_state is derived from it to say whether a snatch is ready, cooling down or used up. Buttons
 * and dialogs end in a request, its type selects the reader, and the reader updates m_bank and
 * redraws with InitContent. A snatch changes no counts itself but loads the bank again. The
 * cool-down also runs locally, by a timer that renews m_state when it reaches zero.
 */
#include "scene/sublayer/war/CountryTreasure.h"
#include "engine/base/Saturate.h"
#include "engine/base/Text.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/Button.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/fight/DialogFightResultView.h"
#include "scene/dlg/war/TreaureSnatchDialogView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "strings/UiText.h"
#include "ui/AnimLayer.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"

using engine::format;
using engine::Frames::get;

static const MenuCreator<CCountryTreasure> creator(E_COUNTRYTREASURE);

enum {                                   // menu texts
  kAskGuard = 107, kGuardNow = 108, kNothingToHandIn = 109, kNoSnatches = 110, kAskEndCoolDown = 111, kSnatched = 113,
  kUnguarded = 114, kGuardBeaten = 115, kGuardWon = 116, kNothingSnatched = 117, kIsGuard = 135
};
// Goes out with the type Snatch like a real snatch, so the command is what tells the two answers
// apart.
enum { kEndCoolDown = 13001 };           // command
enum { kCoolDownPrice = 25, kTreasureValue = 27 };  // tuning numbers

bool CCountryTreasure::init() {
  addLayout("countrywar/CountryTreasury");
  // Both numbers are needed by the time the first answer draws the page, so they are read before
  // the request.
  m_coolDownPrice = dravik_GetKVConfigValue(kCoolDownPrice);
  m_treasureValue = dravik_GetKVConfigValue(kTreasureValue);
  LoadMyBankInfo();
  return true;
}

engine::ControlCallback CCountryTreasure::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CCountryTreasure;
  return engine::pick(this, target, name, {{"clickToBeGuard", &V::onClickGuard}, {"clickHandIn", &V::onClickHandin},
                                           {"clickSnatch", &V::onClickSnatch}, {"clickBack", &V::onClickBack}});
}

// ---- requests

void CCountryTreasure::send(const char* path, int command, Request type) {
  // The type stays with the request and sorts the answer. The command could not do that: 12000 is
  // used for handing in as well as for the list of countries.
  RequestForm(this).type(type).command(command).common().busy().sendToArea(path);
}

void CCountryTreasure::LoadMyBankInfo() { send("/kv_r_tear", 10000, Bank); }
void CCountryTreasure::LoadTreasureSnatchInfo() { send("/kv_r_tearcountry", 12000, SnatchList); }
void CCountryTreasure::FightGuard() { send("/kv_w_tearguard", 11000, Guard); }

void CCountryTreasure::HandinTreasure() {
  // The dialog after a won snatch calls this directly, without the check in onClickHandin.
  if (m_bank.myTreasure > 0) send("/kv_w_tear", 12000, Handin);
}

void CCountryTreasure::FightCountry() {
  // Asked again here because the state may have changed since the list of countries was opened.
  if (m_state != kSnatchReady) return;
  RequestForm(this).type(Snatch).command(13000).add("ToCountry", m_selectedCountry).common().busy().sendToArea("/kv_w_tearcountry");
}

void CCountryTreasure::CancelFightCd() {
  // The cool-down may run out while the question is still open. Then nothing is sent and no gold
  // is spent.
  if (m_state == kSnatchCoolingDown) send("/kv_w_tearcountry", kEndCoolDown, Snatch);
}

// ---- replies

void CCountryTreasure::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // A failed answer leaves the bank, the state and the display as they were.
  if (!reply.succeeded()) return;
  switch (request->GetRequestType()) {
    case Bank: return readBank(reply.root());
    case Recount: {
      readBank(reply.root());
      // The tip waits for the new numbers and appears only if there is still no snatch left.
      return m_state == kNoSnatchLeft ? MainMenuPort::get().ShowErrorTip(kNoSnatches) : void();
    }
    case Handin: return readHandin(reply.root());
    case SnatchList: return readSnatchList(reply.root());
    case Snatch: return request->GetCMD() == kEndCoolDown ? coolDownEnded() : readSnatch(reply.root());
    case Guard: return readGuard(reply.root());
  }
}

void CCountryTreasure::readBank(const XmlElement& reply) {
  // If the bank cannot be read the old state is kept, but the page is drawn all the same.
  if (m_bank.readFromXml(reply.child("trea"))) m_state = m_bank.snatchState();
  InitContent();
}

void CCountryTreasure::readHandin(const XmlElement& reply) {
  const int coin = reply.child("award").attribute("coin").number();
  // The silver is added before InitContent, which also shows the header.
  player().dravik_AddSilver(coin);
  // What the player had moves to the country in one step: 3 of his own and 40 of the country's
  // become 0 and 43.
  m_bank.countryTreasureCount += std::exchange(m_bank.myTreasure, 0);
  InitContent();
  engine::Frame* silver = get("experience_16");
  // Without the picture the reward sign is left out; the silver has been credited by then.
  if (!silver) return;
  if (CAnimLayer* sign = CAnimLayer::show(getNode("layer_anim"), "animations/ShowRewardAnim", "showreward", true)) {
    sign->setFrame("sprite_rewardtype", silver);
    sign->setLabelText("label_rewardvalue", coin);
  }
}

void CCountryTreasure::readSnatchList(const XmlElement& reply) {
  // The colons call the free function of the same name and not this method.
  m_countries = ::readSnatchList(reply, profile().m_countrytype);
  const auto dialog = engine::make<CTreaureSnatchDialogView>();
  dialog->SetDialogOnwer(this);
  dialog->SetData(m_countries);
  dialog->openInMenu();
}

void CCountryTreasure::readSnatch(const XmlElement& reply) {
  const std::string country = CProfileData::dravik_GetRealCountryName(m_selectedCountry);
  // There are three cases: 1 means that nobody stood guard, another number that there was a fight,
  // and a missing value that no result is shown.
  const TextValue direct = reply.child("tear").attribute("direct");
  if (direct && direct.number() == 1) {
    showSnatched(format(menuText(kUnguarded), country.c_str()), true, false);
  } else if (direct) {
    const std::string guard = reply.child("oppe").attribute("nick").text();
    // The function refers to local variables, so startFight has to call it before this method
    // returns.
    startFight(kFightCountryTreasury, reply, [&](CFightResultData& fight) {
      const bool won = fight.dravik_IsWin();
      showSnatched(format(menuText(won ? kGuardBeaten : kGuardWon), country.c_str(), guard.c_str()), won, true);
    });
  }
  // In all three cases, since the treasure won, the snatches left and the waiting time come from
  // the bank's answer.
  LoadMyBankInfo();
}

// After a fight the dialog waits below the playback.
void CCountryTreasure::showSnatched(const std::string& description, bool won, bool fought) {
  const auto dialog = engine::make<CDialogFightResultView>();
  // Teams are compared only if there was a fight; an unguarded treasury has no opponent to show.
  dialog->ShowTeamCompare(fought);
  dialog->IsFightResultWin(won);
  dialog->SetDescription(description);
  dialog->SetContent(won ? format(menuText(kSnatched), m_treasureValue) : menuText(kNothingSnatched));
  if (won) {
    dialog->SetRightBtnSpriteByName("Handin_ch6");
    // The button for another fight serves to hand in at once. It depends on the bank's answer,
    // because HandinTreasure sends nothing while myTreasure is 0.
    dialog->SetCallBackFunc_FightAgain(this, &CCountryTreasure::HandinTreasure);
  }
  dialog->openInMenu();
}

void CCountryTreasure::readGuard(const XmlElement& reply) {
  const TextValue direct = reply.child("guard").attribute("direct");
  if (!direct) return;
  if (direct.number() == 1) {
    m_bank.isGuard = true;
    MainMenuPort::get().ShowErrorTip(kGuardNow);
  } else {
    // A lost fight does not take away a guard's post: the result is joined by "or" with what was
    // there.
    startFight(kFightCountryTreasury, reply, [this](CFightResultData& fight) { m_bank.isGuard |= fight.dravik_IsWin(); });
  }
  // After a defeat nothing on the page has changed, so it is not redrawn.
  if (m_bank.isGuard) InitContent();
}

void CCountryTreasure::coolDownEnded() {
  // The time has to be zero before the state is derived, or the snatch would still count as
  // cooling down.
  m_bank.restTime.set(0);
  m_state = m_bank.snatchState();
  // The price is taken off locally, by adding it as a negative amount; InitContent then shows the
  // new gold.
  player().dravik_AddGold(engine::negated(m_coolDownPrice));
  InitContent();
}

// ---- what is shown

void CCountryTreasure::InitContent() {
  for (const auto& [label, value] : {std::pair{"label_country_treasure", m_bank.countryTreasureCount}, {"label_handin_silver", m_treasureValue},
                                     {"label_my_treasure", m_bank.myTreasure}, {"label_resttime", m_bank.restAttackCount}})
    setLabelText(label, value);
  InitNormalHeader();
  setFrame("sprite_country_label", get(CProfileData::dravik_GetCountryLabel(profile().m_countrytype)));
  setFrame("sprite_country_icon", get(CProfileData::dravik_GetCountryIcon(profile().m_countrytype)));
  showDefeats();
  showGuardButton();
  showCoolDown();
}

// Replaces the header of the base class for this page and shows just gold and silver.
void CCountryTreasure::InitNormalHeader() {
  setLabelText("label_gold", profile().m_gold);
  setLabelText("label_silver", profile().m_silver);
}

// As many as the layout has places for.
void CCountryTreasure::showDefeats() {
  int place = 0;
  for (const CCountryDefeatInfo& each : m_bank.defeats) {
    // The number goes up once for each country and is kept in the function, so the first one gets
    // "label_defeat_count1", the second "label_defeat_count2".
    const auto member = [place = ++place](const char* name) { return name + std::to_string(place); };
    // The first number without a label ends the list; further countries are not shown.
    if (!getNode(member("label_defeat_count"))) return;
    engine::Frame* icon = get(CProfileData::dravik_GetCountryIcon(each.country));
    setFrame(member("sprite_defeat_country"), icon);
    setFrame(member("sprite_snatch_country"), icon);
    setLabelText(member("label_defeat_count"), each.defenceCount);
    setLabelText(member("label_snatch_count"), each.attackCount);
  }
}

void CCountryTreasure::showGuardButton() {
  engine::Node& holder = members.at("node_guard_container");
  const engine::Size size = holder.contentSize();
  const engine::Point middle{size.width / 2, size.height / 2};
  // The button is built anew at each redraw, so the previous one has to go first.
  holder.removeAllChildren();
  engine::NineSlice* picture = engine::NineSlice::fromFrame(m_bank.isGuard ? "treasury_guard" : "treasury_11");
  if (!picture) return;
  engine::Button* button = engine::Button::create(picture);
  button->setPreferredSize(size);
  button->setAnchor({0.5f, 0.5f});
  button->setPosition(middle);
  button->addHandler({this, &CCountryTreasure::onClickGuard}, engine::ControlEvent::Down);
  holder.addChild(button);
  // A guard sees the other picture without the word. The button stays active and then only gives
  // the tip in onClickGuard.
  engine::Frame* word = m_bank.isGuard ? nullptr : get("treasury_02");
  if (!word) return;
  engine::Sprite* title = engine::Sprite::create(word);
  title->setPosition(middle);
  holder.addChild(title, 1);
}

void CCountryTreasure::showCoolDown() {
  // In the other states the labels are hidden and a timer that is still running is stopped.
  if (m_state != kSnatchCoolingDown) return CancelTimer();
  // Shown at once, as the timer changes the label only after its first second.
  setLabelText("label_cdtimer", player().dravik_GetTimeText(m_bank.restTime.left()));
  for (const char* label : {"label_cdtimer", "label_cd"}) showNode(label, true);
  schedule(&CCountryTreasure::TimerUpdate, 1);
}

void CCountryTreasure::TimerUpdate(float) {
  setLabelText("label_cdtimer", player().dravik_GetTimeText(m_bank.restTime.tick()));
  // At zero the state is derived anew, so the next click on snatch works without another answer
  // from the server.
  if (!m_bank.restTime.left()) CancelTimer();
}

void CCountryTreasure::CancelTimer() {
  for (const char* label : {"label_cdtimer", "label_cd"}) showNode(label, false);
  unschedule(&CCountryTreasure::TimerUpdate);
  // Comes from m_bank alone, so restTime has to be up to date before this is called.
  m_state = m_bank.snatchState();
}

// ---- buttons

void CCountryTreasure::onClickGuard(engine::Object*, unsigned) {
  if (m_bank.isGuard) return MainMenuPort::get().ShowErrorTip(kIsGuard);
  CCommonDialogView::show(menuText(kAskGuard), {this, &CCountryTreasure::FightGuard});
}

void CCountryTreasure::onClickHandin(engine::Object*, unsigned) {
  m_bank.myTreasure > 0 ? HandinTreasure() : MainMenuPort::get().ShowErrorTip(kNothingToHandIn);
}

void CCountryTreasure::onClickSnatch(engine::Object*, unsigned) {
  // The same button does three things. With no snatch left it asks the server again, when ready it
  // fetches the countries, and during the cool-down it offers to end the wait.
  switch (m_state) {
    case kNoSnatchLeft: return send("/kv_r_tear", 10000, Recount);  // perhaps a new day has begun
    case kSnatchReady: return LoadTreasureSnatchInfo();
    case kSnatchCoolingDown:
      // The price named here is the one that coolDownEnded later takes off.
      CCommonDialogView::show(format(menuText(kAskEndCoolDown), m_coolDownPrice), {this, &CCountryTreasure::CancelFightCd});
  }
}

void CCountryTreasure::onClickBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_DEFAULTMENU); }

void CCountryTreasure::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(); }
