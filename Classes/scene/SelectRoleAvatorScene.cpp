/*
 * Lets a new player choose a first ninja and a name, then registers the role with the country
 * already stored in the profile. The scene opens with a random ninja and asks the server for a
 * random name, both of which the player may change. Replies to the name and role requests arrive
 * in the same method and are told apart by their command. Only a successful role reply leads on to
 * loading the game; after a failure the player stays here and can try again.
 */
#include "scene/SelectRoleAvatorScene.h"
#include "StringHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/LoginReply.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/LoadInitInfoScene.h"
#include "scene/SelectAvatorScene.h"
#include "strings/UiText.h"
#include "ui/InputBox.h"
#include "ui/ShowTipView.h"
#include "ui/SoundMgr.h"
#include <cstdlib>

using engine::Stage;

// Choices run from 0 to 2 and are shifted for each use: choice 1 is member 004 in the layout and
// card 56 in the profile.
static constexpr int kChoices = 3, kFirstMember = 3, kFirstCard = 55;
static constexpr int kNameCommand = 1, kRoleCommand = 2100;

// Choice 2 with "desc" gives "selector_role_005_desc". The two fixed zeros suit one-digit numbers
// only.
static std::string member(int choice, const char* part) { return engine::format("selector_role_00%d_%s", choice + kFirstMember, part); }

CSelectRoleAvatorScene::CSelectRoleAvatorScene() = default;
CSelectRoleAvatorScene::~CSelectRoleAvatorScene() = default;
CSelectRoleAvatorScene* CSelectRoleAvatorScene::create() { return engine::created<CSelectRoleAvatorScene>(); }
engine::Scene* CSelectRoleAvatorScene::scene() { return engine::Scene::create(create()); }

bool CSelectRoleAvatorScene::init() {
  addCentredLayout("SelectorRoleAvatar");
  m_tip = engine::created<CShowTipView>();
  InitUI();
  scheduleUpdate();
  return true;
}

void CSelectRoleAvatorScene::InitUI() {
  m_name = addInputBox(members, "selector_role_inputName", "selector_role_nameFixNode", 50);
  m_name->setPlaceholder(menuText(270));
  m_name->setFont("Arial-BoldMT", 30);
  GenerateRandMsg();
}

void CSelectRoleAvatorScene::update(float) { m_wait.update(); }

engine::ControlCallback CSelectRoleAvatorScene::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnRole_003", &CSelectRoleAvatorScene::onBtnSelectNinja},
    {"BtnRole_004", &CSelectRoleAvatorScene::onBtnSelectNinja},
    {"BtnRole_005", &CSelectRoleAvatorScene::onBtnSelectNinja},
    {"selector_role_inputName", &CSelectRoleAvatorScene::onBtnInputName},
    {"BtnRollName", &CSelectRoleAvatorScene::onBtnRandName},
    {"BtnOk", &CSelectRoleAvatorScene::onBtnEnterGame},
    {"BtnBack", &CSelectRoleAvatorScene::onBtnBack2SelectCoutry},
  });
}

void CSelectRoleAvatorScene::ShowErrorTips(int menuText, float y) { m_tip->show(this, 4, menuText, y); }

// ---- ninja and name

void CSelectRoleAvatorScene::GenerateRandMsg() {
  requestName();
  srand48(long(engine::Clock::now()));
  // One ninja is selected from the start, so the player can go on without touching any of the
  // three.
  select(int(lrand48() % kChoices));
}

void CSelectRoleAvatorScene::requestName() {
  // The sign stays until onHttpRequestCompleted() takes it down, whether the request brings a name
  // or not.
  m_wait.showLoading();
  RequestForm(this).command(kNameCommand).beforeRole().background().sendToArea("/kv_r_randname");
}

void CSelectRoleAvatorScene::setAllObjVisible() {
  for (int choice = 0; choice < kChoices; ++choice)
    for (const char* part : {"btnSel", "desc"}) showNode(member(choice, part), false);
}

void CSelectRoleAvatorScene::select(int choice) {
  // Clearing all three first leaves exactly one marked, whichever was chosen before. The card goes
  // straight into the profile, from where it is later checked and sent.
  setAllObjVisible();
  for (const char* part : {"btnSel", "desc"}) showNode(member(choice, part), true);
  profile().m_avatar = kFirstCard + choice;
}

void CSelectRoleAvatorScene::onBtnSelectNinja(engine::Object* sender, unsigned) {
  m_name->close();
  // The three buttons share this handler, so the sender is compared with each button's node to
  // find the choice.
  for (int choice = 0; choice < kChoices; ++choice)
    if (getNode(member(choice, "btn")) == sender) select(choice);
}

void CSelectRoleAvatorScene::onBtnInputName(engine::Object*, unsigned) { m_name->open(); }

void CSelectRoleAvatorScene::onBtnRandName(engine::Object*, unsigned) {
  m_name->close();
  requestName();
}

void CSelectRoleAvatorScene::onBtnBack2SelectCoutry(engine::Object*, unsigned) { Stage::get().replace(CSelectAvatorScene::scene()); }

// ---- role

bool CSelectRoleAvatorScene::CheckNickNameLength() const {
  const int length = StringHelper::UTF8Leng(m_name->text().c_str());
  // Both limits are included: names of 2 and of 20 pass.
  return length >= 2 && length <= 20;
}

bool CSelectRoleAvatorScene::CheckSelectorMsgComplete() {
  const int ninja = profile().m_avatar;
  // The first failing test decides the message: format, then length, then ninja. A well-formed
  // name of length 1 gives 147 even if the card is wrong too; cards 55 to 57 pass, and 0 stands
  // for no error.
  const int error = !CheckNickNameFormat() ? 146
                  : !CheckNickNameLength() ? 147
                  : ninja < kFirstCard || ninja >= kFirstCard + kChoices ? 145 : 0;
  if (error) ShowErrorTips(error, -1);
  return !error;
}

void CSelectRoleAvatorScene::onBtnEnterGame(engine::Object*, unsigned) {
  if (!CheckSelectorMsgComplete()) return;
  m_name->close();
  // Shown only after the checks, as no reply would come to remove it if they failed.
  m_wait.showLoading();
  CNetUser::get().RegistArea(profile().m_countrytype, profile().m_avatar, m_name->text().c_str(), this, this);
}

void CSelectRoleAvatorScene::onHttpRequestCompleted(CKVRequest* request) {
  const LoginReply reply(request->GetResponseData());
  const bool isRole = request->GetCMD() == kRoleCommand;
  // Leaves before the loading sign is taken down and hands the request over for another try. A
  // name reply gets no such offer, since the player can type a name or ask again.
  if (isRole && reply.tellsNothing()) return m_wait.offerRetry(request);
  m_wait.hideLoading();
  if (isRole) roleRead(reply);
  else nameRead(reply);
}

void CSelectRoleAvatorScene::nameRead(const XmlReply& reply) {
  const std::string name = reply.root().child("randname").child("name").text();
  // A failed or empty reply is passed over without a message, and the box keeps its text.
  if (reply.succeeded() && !name.empty()) m_name->setText(name);
}

void CSelectRoleAvatorScene::roleRead(const LoginReply& reply) {
  // Nothing has been changed up to here, so a refused role leaves the ninja, the name and the
  // music as they were.
  if (!reply.succeeded()) return ShowErrorTips(reply.codeNumber(), -1);
  CSoundMgr& sounds = CSoundMgr::get();
  sounds.StopAllEffect();
  sounds.StopBackgroundSound();
  // User and session are stored before the scene changes, so they are in place when the loading
  // scene is created.
  CNetUser::get().SetUserID(reply.login().child("userid").text().c_str());
  CNetUser::get().SetSessionID(reply.session());
  Stage::get().replace(CLoadInitInfoScene::scene());
}
