/*
 * Turns the server's word about the war into what the page shows and sends the player's choices
 * back. Answers arrive in onHttpRequestCompleted, which picks a reader by command; the readers
 * change m_war and its flags, and UpdateUI draws the page from them. While the war is under way
 * UpdateUI also sets the timer for the next request, so the answers keep the polling alive. After
 * the first data the guide is held back until the last war's result has been seen, refused or
 * found missing.
 */
#include "scene/sublayer/war/WarInfoView.h"
#include "Features.h"
#include "engine/base/Saturate.h"
#include "engine/base/Text.h"
#include "engine/ui/Control.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TakenAward.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/war/DlgAutoFightBuy.h"
#include "scene/sublayer/fight/FightStart.h"
#include "scene/sublayer/war/CountryWarFightDataMgr.h"
#include "scene/sublayer/war/WarDefaultView.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

// The values after kPackage follow by counting, from 4101 for kRevival to 4104 for kClearCoolDown.
// They are sent to the server and compared with GetCMD(), so a new name put between them would
// shift the rest.
enum { kWar = 7200, kPackage = 4100, kRevival, kAttack, kAutoAttack, kClearCoolDown, kLastResult = 8100 };  // commands
enum { kNotBegun = 98, kNoLastWar = 176, kNoReview = 282, kNoRevival = 283 };  // menu texts

static void takeGold(int price) {
  player().dravik_AddGold(engine::negated(price));
  MainMenuPort::get().refreshHeader();
}

bool CWarInfoView::init() {
  addLayout("countrywar/WarInfoViewNew");
  m_war.country = player().dravik_GetCountryType();
  // Draws the page once from m_war as it stands before any answer. m_news and m_ownFights are
  // still empty here, which is why UpdateUI tests them.
  UpdateUI();
  m_news = engine::make<CScollWarMsg>();
  m_news->InitWithNode(members.at("node_content"), members.at("node_cellsize").contentSize());
  m_news->StartLoadMessage();
  LoadWarInfo();
  m_ownFights = engine::make<CCountryWarDescTable>();
  m_ownFights->InitWithNode(members.at("node_table_war_desc"), members.at("node_cell_war_desc").contentSize());
  m_ownFights->StartLoadMessage();
  return true;
}

engine::ControlCallback CWarInfoView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CWarInfoView;
  return engine::pick(this, target, name, {
    {"clickAttack", &V::onClickAttack}, {"clickVs", &V::onClickVs}, {"clickBuyReborn", &V::onClickBuyReborn},
    {"clickReadResult", &V::onClickReadResult}, {"clickReview", &V::onClickReview}, {"clickAutoAttack", &V::onClickBuyAutoAttack},
    {"clickAttackDetail", &V::onClickAttackDetail}, {"clickDefenseDetail", &V::onClickDefenseDetail}, {"BtnClearCd", &V::onClickBuyClearCd}});
}

// ---- requests

// Without its first data the page has nothing to show; later on, the next news come in any case.
void CWarInfoView::LoadWarInfo() {
  CKVRequest* request = RequestForm(this).command(kWar).common().type(kWar).sendToArea("/kv_r_warnew");
  if (!m_isFirstData) request->background();
}

void CWarInfoView::LoadWarResult() {
  RequestForm(this).command(kLastResult).common().type(kLastResult).busy().background().sendToArea("/kv_r_warresultnew");
}

static RequestForm action(CWarInfoView* page, int command) { return RequestForm(page).command(command).busy(); }
static void act(CWarInfoView* page, int command) { action(page, command).common().type(command).sendToArea("/kv_w_warnew"); }

void CWarInfoView::DoAttack() { act(this, kAttack); }
void CWarInfoView::BuyReborn() { act(this, kRevival); }
void CWarInfoView::DoBuyAutoAttack() { act(this, kAutoAttack); }
// The dialog calls this without an argument, so ShowPackageInfoDialog must have set m_package
// before.
void CWarInfoView::ExchangePackage() { action(this, kPackage).add("PackID", m_package).common().type(kPackage).sendToArea("/kv_w_warnew"); }

// An offer outside 1 to 3 sends nothing. The command is that of DoBuyAutoAttack, so readAutoWar
// takes the answer to both.
void CWarInfoView::onAutoFightBuy(int offer) {
  if (offer >= 1 && offer <= 3) action(this, kAutoAttack).add("AutoType", offer).common().sendToArea("/kv_w_warnew");
}

void CWarInfoView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return refused(request->GetCMD(), reply.isDamaged());
  const XmlElement root = reply.root();
  switch (request->GetCMD()) {
    case kWar: return readWar(root);
    // The lambda refers to root in this frame, so startFight has to call it before this method
    // returns.
    case kAttack: return startFight(FT_COUNTRYWAR, root, [&](CFightResultData& fight) { addWarFeats(fight, root); });
    case kAutoAttack: return readAutoWar(root);
    case kClearCoolDown: return readCoolDown(root);
    case kLastResult: return readResult(root);
    case kRevival: {
      constexpr int price = 15;          // in the general settings
      takeGold(CConfigMgr::dravik_GetValue(price));
      return LoadWarInfo();
    }
    case kPackage: {
      MainMenuPort::get().ShowCommonBox(takeAward(root.child("award")));
      return LoadWarInfo();
    }
  }
}

void CWarInfoView::refused(int command, bool isDamaged) {
  if (command == kLastResult) resultSeen();
  // With a declared war at zero seconds, or a damaged answer, the request is repeated in five
  // seconds; without this no answer would come to set the timer again. Another refusal, say with
  // 40 seconds left, starts no new try here.
  const bool isDue = m_war.phase == kWarDeclared && !m_war.restTime.left();
  if (command == kWar && (isDue || isDamaged)) schedule(&CWarInfoView::TimerLoadWarData, 5);  // it has begun or goes on all the same
}

void CWarInfoView::readWar(const XmlElement& reply) {
  m_war.read(reply);
  if (reply.child("user")) player().dravik_GetPlayerInfoData()->m_warpower = m_war.curPower;
  if (m_war.autoWar) features.startAutoWar();
  // Automatic attacks already on in the first data are shown; those that turn up in a later answer
  // are not, unless this page began them. With autoWar true the first data gives true && (false ||
  // true), a later answer true && (false || false). So m_isFirstData must keep its old value until
  // the last line.
  m_isAutoShown = m_war.autoWar && (m_isAutoShown || m_isFirstData);
  // The exchange runs only when there is a preview and no war, so an answer during the war leaves
  // the flag free for a later one. It has to come before welcome(), which reads m_isResultAsked.
  if (reply.child("preview") && !isUnderWay() && !std::exchange(m_isResultAsked, true)) LoadWarResult();
  UpdateUI();
  if (std::exchange(m_isFirstData, false)) welcome();
}

void CWarInfoView::welcome() {
  CUserGuideManager::get().SetDelegate(this);
  // Set before resultSeen(), which does nothing unless the guide waits. If a result was asked for,
  // its answer, its refusal or the closing of its dialog calls resultSeen() later.
  m_guideWaits = true;
  if (!m_isResultAsked) resultSeen();
  if (isUnderWay() && m_war.autoWar && !m_war.restAlive) CCommonDialogView::show(menuText(kNoRevival));
}

void CWarInfoView::readResult(const XmlElement& reply) {
  const XmlElement last = reply.child("lastres");
  if (!last) return resultSeen();
  if (!last.child("open").number()) {
    MainMenuPort::get().ShowTextTip(kNoLastWar);
    return resultSeen();
  }
  // Equal kills count as a win: 10 against 10 gives kCountryWon.
  const bool isWon = last.child("mycountrykill").number() >= last.child("oppecountrykill").number();
  ShowProgressDialog(reply.child("oppecountry").child("oppecountryid").number(m_war.enemies.first()), isWon ? kCountryWon : kCountryLost);
}

// False without a price: then nothing was bought.
bool CWarInfoView::payFor(const XmlElement& reply) {
  const TextValue price = reply.child("preview").attribute("cost_cash");
  if (price) takeGold(price.number());
  return bool(price);
}

void CWarInfoView::readAutoWar(const XmlElement& reply) {
  if (!payFor(reply)) return;
  m_war.autoWar = m_isAutoShown = true;
  features.startAutoWar();
  UpdateUI();
}

void CWarInfoView::readCoolDown(const XmlElement& reply) {
  if (!payFor(reply)) return;
  m_war.coolDown.set(0);
  UpdateUI();
}

// ---- what is shown

void CWarInfoView::UpdateUI() {
  showCountries();
  showScores();
  showTime();
  showControls();
  // What follows is for the war only, so the polling ends with the first answer that reports
  // another phase. StartLoadMessage may be called at each answer, as it acts once.
  if (!isUnderWay()) return;
  schedule(&CWarInfoView::TimerLoadWarData, 5);
  if (m_news) m_news->StartLoadMessage();
  if (m_ownFights) m_ownFights->StartLoadMessage();
}

void CWarInfoView::showCountries() {
  const auto show = [this](const char* side, const std::array<int, 3>& countries) {
    for (int i = 0; i < 3; ++i) {
      const std::string icon = CProfileData::dravik_GetCountryIcon(countries[size_t(i)]);
      showBadge(engine::format(side, i + 1), countries[size_t(i)] < 0 ? nullptr : engine::Frames::get(icon));
    }
  };
  const std::array<int, 3>& allies = m_war.allies.countries;
  // The player's own country comes first and two allies follow: with country 2 and allies 4 and 7
  // the icons show 2, 4, 7, and a third ally has no place. Without allies the array is shown as it
  // is. A negative entry gets a null frame.
  show("sprite_my_country_icon_%d", m_war.allies.isEmpty() ? allies : std::array<int, 3>{m_war.country, allies[0], allies[1]});
  show("sprite_enemy_country_icon_%d", m_war.enemies.countries);
}

void CWarInfoView::HideFriendCountryIcon(bool hide) {
  for (int i = 1; i <= 3; ++i) showNode(engine::format("sprite_my_country_icon_%d", i), !hide);
}

void CWarInfoView::HideEnemyCountryIcon(bool hide) {
  for (int i = 1; i <= 3; ++i) showNode(engine::format("sprite_enemy_country_icon_%d", i), !hide);
}

void CWarInfoView::showScores() {
  static constexpr struct { const char* label; int WarData::*value; } scores[] = {
    {"label_mycountrykills", &WarData::myCountryKills}, {"label_enemykills", &WarData::enemyKills}, {"label_total_score", &WarData::score},
    {"label_total_rank", &WarData::scoreRank}, {"label_attack_score", &WarData::kills}, {"label_attack_rank", &WarData::killRank},
    {"label_defense_score", &WarData::attacked}, {"label_defense_rank", &WarData::attackedRank},
    {"label_ninja_merit", &WarData::attackedMerit}};
  for (const auto& each : scores) setLabelText(each.label, isUnderWay() ? m_war.*each.value : 0);
  setLabelText("label_war_merit", m_war.curPower);
  setLabelText("label_cd_gold", m_war.coolDownPrice);
}

void CWarInfoView::showTime() {
  if (isUnderWay()) m_war.countToEnd();
  if (m_war.phase == kNoWar) m_war.restTime.set(0);
  showNode("label_country_state", !isUnderWay());
  showNode("sprite_declare_cd", m_war.phase == kWarDeclared);
  showNode("sprite_war_cd", isUnderWay());
  showRestTime();
  if (m_war.restTime.left()) schedule(&CWarInfoView::UpdateRestTime, 1);
}

void CWarInfoView::showControls() {
  // During the war the page is ready, cooling or automatic. With 30 seconds of cool-down and no
  // automatic attacks, btn_attack is hidden and both cool-down nodes show. Automatic attacks begun
  // elsewhere, autoWar without m_isAutoShown, keep the clock but take away the button that clears
  // it.
  const bool isCooling = isUnderWay() && m_war.coolDown.left();
  showButton("btn_attack", isUnderWay() && !isCooling && !m_isAutoShown);
  showButton("btn_result", !isUnderWay());
  showNode("label_result_name", !isUnderWay());
  showNode("node_attack_cd", isCooling && !m_isAutoShown);
  showNode("node_cd_clear", isCooling && !m_war.autoWar);
  showNode("node_auto_attacted", isUnderWay() && m_isAutoShown);
  showNode("node_cancel_container", !isUnderWay() || !m_isAutoShown);
  showNode("label_join_auto_attack", m_war.phase == kWarDeclared && m_isAutoShown);
  if (!isCooling) return;
  showCoolDown();
  schedule(&CWarInfoView::UpdateFightCdTime, 1);
}

void CWarInfoView::showButton(const char* member, bool shown) {
  showNode(member, shown);
  members.at<engine::Control>(member).setEnabled(shown);
}

void CWarInfoView::showRestTime() {
  showNode("label_resttime", m_war.restTime.left());
  setLabelText("label_resttime", player().dravik_GetTimeText(m_war.restTime.left()));
}

void CWarInfoView::showCoolDown() { setLabelText("label_fight_cd_time", player().dravik_GetTimeText(m_war.coolDown.left())); }

void CWarInfoView::UpdateRestTime(float) {
  m_war.restTime.tick();
  showRestTime();
  // At zero the clock stops itself. For a declared war the news is fetched, and a refusal now
  // meets isDue in refused(), which tries again.
  if (m_war.restTime.left()) return;
  unschedule(&CWarInfoView::UpdateRestTime);
  if (m_war.phase == kWarDeclared) LoadWarInfo();  // it begins
}

void CWarInfoView::UpdateFightCdTime(float) {
  // The turn that counts down to zero still shows it; the next one finds nothing left, stops the
  // timer and lets showControls bring back the attack button.
  if (m_war.coolDown.left()) {
    m_war.coolDown.tick();
    return showCoolDown();
  }
  unschedule(&CWarInfoView::UpdateFightCdTime);
  showControls();
}

void CWarInfoView::TimerLoadWarData(float) {
  // Stops itself, so it acts once each time it is scheduled. The answer sets it again through
  // UpdateUI or refused(), so a slow answer delays the next request.
  unschedule(&CWarInfoView::TimerLoadWarData);
  LoadWarInfo();
}

// ---- buttons

void CWarInfoView::onClickAttack(engine::Object*, unsigned) { isUnderWay() ? DoAttack() : MainMenuPort::get().ShowTextTip(kNotBegun); }

void CWarInfoView::onClickVs(engine::Object*, unsigned) {
  isUnderWay() ? ShowProgressDialog(m_war.enemies.first(), kCountryFights) : MainMenuPort::get().ShowTextTip(kNotBegun);
}

void CWarInfoView::onClickReview(engine::Object*, unsigned) {
  const CFightResultData* fight = CCountryWarFightDataMgr::get().GetReadData();
  fight ? reviewFight(*fight) : MainMenuPort::get().ShowTextTip(kNoReview);
}

void CWarInfoView::onClickBuyAutoAttack(engine::Object*, unsigned) {
  const auto dialog = engine::make<CDlgAutoFightBuy>();
  dialog->SetAutoBuyInfo(m_war.autoBuy);
  dialog->SetOneEquipConfirCallBack({this, &CWarInfoView::onAutoFightBuy});
  dialog->openInMenu();
}

void CWarInfoView::onClickBuyClearCd(engine::Object*, unsigned) {
  if (m_war.coolDown.left() && !m_war.autoWar) act(this, kClearCoolDown);
}

void CWarInfoView::ShowProgressDialog(int enemy, COUNTRY_WAR_RESULT_STATE state) {
  const auto dialog = engine::make<CCountryWarProgressDialog>();
  dialog->SetMyCountryId(player().dravik_GetCountryType());
  dialog->SetEnemyCountryId(enemy);
  dialog->SetCountryWarResultState(state);
  // A dialog opened by onClickVs reports here too; resultSeen() ignores it unless the guide is
  // waiting.
  dialog->onClosed({this, &CWarInfoView::resultSeen});
  dialog->openInMenu();
}

void CWarInfoView::ShowAttackProgressDialog(COUNTRY_WAR_ATTACK_TYPE type) {
  const auto dialog = engine::make<CWarAttackProgressDialog>();
  dialog->SetMyCountryId(m_war.country);
  dialog->SetEnemyCountryId(m_war.enemies.first());
  dialog->SetAttackType(type);
  dialog->openInMenu();
}

void CWarInfoView::ShowPackageInfoDialog(int id) {
  constexpr int title = 169;             // menu text
  m_package = id;
  const auto dialog = engine::make<CCommonPackDialogView>();
  dialog->SetTitle(menuText(title));
  // Two tables are chained: m_param3 in the row of the war's settings is the id of the drop row
  // whose description is shown.
  dialog->SetContent(tableRow<Struct_Dropinfo>(int(tableRow<Struct_Warconfig>(id).m_param3)).m_dropdesc);
  dialog->SetCanGet(true);
  dialog->SetConfirmCallbackFunc(this, &CWarInfoView::ExchangePackage);
  dialog->openInMenu();
}

// ---- the guide

void CWarInfoView::resultSeen() {
  // The exchange lets the guide go on once, however many results and dialogs end later.
  if (std::exchange(m_guideWaits, false)) onStepNext();
}

// During the war this page is the first to open, and the offices wait.
void CWarInfoView::onStepNext() {
  showGuidedStep({{35, 4, GuidedStep::Tip, false, 0, 9}, {35, 9, GuidedStep::Tip}, {35, 10, GuidedStep::Bar}}, members);
}
