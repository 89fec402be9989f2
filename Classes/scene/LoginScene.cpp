#include "scene/LoginScene.h"
#include "Features.h"
#include "engine/base/Log.h"
#include "engine/platform/Settings.h"
#include "engine/scene/Stage.h"
#include "engine/ui/EditBox.h"
#include "network/files/SecretSettings.h"
#include "network/platform/KVPlatForm.h"
#include "network/platform/SDKHelper.h"
#include "network/server/AreaList.h"
#include "network/server/LoginReply.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerLogin.h"
#include "scene/LoadInitInfoScene.h"
#include "scene/LoadScene.h"
#include "scene/SelectAvatorScene.h"
#include "scene/SelectLoginView.h"
#include "scene/SelectServerConfigScene.h"
#include "scene/ServerSelector.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/ShowTipView.h"
#include "ui/SoundMgr.h"
#include "update/UpdateProgressDialog.h"
#include "utils/XmlReader.h"
#include <algorithm>

using engine::Stage;

enum Reply : int {  // by request type; the game login has none and goes by its command
  kGameLogin = 2200,
  kVersions = 10000,
  kAreaList = 10005,
  kOwnSession = 10014,
  kGuestSession = 10015,
  kAccount = 10016,
};
static constexpr int kDialogs = 5;       // their z

static const Offer loginScene(features.loginScene, CLoginScene::scene);

static CServerLogin& account() { return CServerLogin::get(); }
static CServerListMgr& servers() { return CServerListMgr::get(); }
static CNetUser& user() { return CNetUser::get(); }
static SDKHelper& publisher() { return *SDKHelper::sharedSDKHelper(); }

CLoginScene::CLoginScene() { setTouch(engine::TouchMode::Single, 200); }
CLoginScene::~CLoginScene() = default;

CLoginScene* CLoginScene::create() { return engine::created<CLoginScene>(); }
engine::Scene* CLoginScene::scene() { return engine::Scene::create(create()); }

bool CLoginScene::init() {
  addCentredLayout("LoginView");
  selectRecommendedArea();
  setLabelByID("label_idname", 170);
  setLabelText("label_versioninfo", "V" + GetGameVersion());
  scheduleUpdate();
  return true;
}

void CLoginScene::selectRecommendedArea() {
  const ServerInfoData area = servers().GetRecommendServer();
  servers().SetSelectConfig(area);
  setLabelText("label_servername", area.name);
}

void CLoginScene::onEnterTransitionDidFinish() {
  ISubView::onEnterTransitionDidFinish();
  CSoundMgr::get().PlayBackgroundSound(SOUND_BEIJINGMAIN, true);
  LoadVersion();
}

void CLoginScene::onExit() {
  servers().SaveCacheServer();
  ISubView::onExit();
  clearLayout();
}

void CLoginScene::update(float) { m_wait.update(); }

engine::ControlCallback CLoginScene::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnLogin", &CLoginScene::onBtnLogin},
    {"BtnReg", &CLoginScene::onBtnRegist},
    {"BtnSelectServer", &CLoginScene::onBtnSelectServer},
  });
}

// ---- updates

void CLoginScene::LoadVersion() {
  m_wait.showLoading();
  user().UseSelectedServer();
  user().LoadForceUpdateVersion(user().GetAreaID(), user().GetPlatformID(), this, this)->background();
}

void CLoginScene::ParseForceUpdateVersion(const XmlElement& reply) {
  const XmlElement update = reply.child("updateversion"), notice = reply.child("notice");
  m_store.version = update.child("version").attribute("val").text();
  if (update) m_store.link = update.child("cdn").text();
  if (const XmlElement file = update.child("filelist").child("file")) {
    m_store.size = file.attribute("size").number();
    m_store.force = file.attribute("force").number();
  }
  if (notice) m_store.notice = notice.child("content").text();
  if (const XmlElement updatechip = reply.child("updatechip")) ParseVersion(updatechip);
}

void CLoginScene::ParseVersion(const XmlElement& updatechip) { m_resources.read(updatechip, {"filelist", "ptfilelist"}); }

void CLoginScene::versionRead(const XmlElement& reply) {
  ParseForceUpdateVersion(reply);
  if (!updateStarted()) autoRequestSession();
}

// A store update that may wait is only offered: the player is signed in behind the question.
bool CLoginScene::updateStarted() {
  if (!m_store.version.empty() && ForceUpdateManager(m_store).checkUpdate() && m_store.force) return true;
  if (m_resources.version.empty() || m_resources.files.empty()) return false;
  m_update = CDialogUpdateProgressView::create();
  m_update->setConfig(m_resources, false, false);
  m_update->setCancelled({this, &CLoginScene::autoRequestSession});
  return m_update->update();
}

// ---- the account

static bool hasStoredLogin() { return !account().GetLastName().empty() || !account().GetLastPwd().empty(); }

void CLoginScene::autoRequestSession() {
  switch (account().getLastLoginType()) {
    case kPublisherLogin: return ShowAccount();
    case kGuestLogin: return account().wasGuest() ? requestGuestSession() : showChooser();
    case kOwnLogin: return hasStoredLogin() ? requestOwnSession() : offerAccounts();
  }
}

void CLoginScene::showChooser() {
  SelectLoginVIew* chooser = SelectLoginVIew::create();
  chooser->setLoginSceneDelegate(this);
  addChild(chooser);
}

void CLoginScene::offerAccounts() {
  if (!publisher().isLogined()) showChooser();
  publisher().openUserCenter();
}

static void requestSession(RequestForm& form, int type) {
  const ServerConfig config = servers().GetServerConfig();
  form.device().add("Pt", config.Pt)
      .type(type).send(config.url + "/" + config.cgi);
}

void CLoginScene::requestOwnSession() {
  m_wait.showLoading();
  // They are saved again with the player's id after the game login.
  account().SetUserName(account().GetLastName().c_str());
  account().SetPwd(account().GetLastPwd().c_str());
  RequestForm form(this);
  form.command(4).add("UserName", account().GetLastName()).add("Password", account().GetLastPwd());
  requestSession(form, kOwnSession);
}

void CLoginScene::requestGuestSession() {
  m_wait.showLoading();
  RequestSessionByGuest(this, this);
}

void CLoginScene::RequestSessionByGuest(CKVNetDelegate* receiver, engine::Object* owner) {
  user().UseSelectedServer();
  RequestForm form(receiver, owner);
  form.command(5);
  requestSession(form, kGuestSession);
}

static void readAccount(const XmlElement& login) {
  account().SetUserID(login.child("userid").text().c_str());
  account().SetSession(login.child("session").text().c_str());
}

// What the player used last on this device counts, not the list in the reply.
void CLoginScene::ownSessionRead(const XmlElement& reply) {
  const XmlElement login = reply.child("login_info");
  account().setLastLoginType(kOwnLogin);
  account().SetLoginType(kOwnWay);
  readAccount(login);
  if (login.child("svrlist")) {
    servers().PrecessCacheServer();
    selectRecommendedArea();
  }
  ShowAccount();
}

void CLoginScene::readGuest(const XmlElement& reply) {
  const std::vector<ServerInfoData> areas = servers().GetServerList();
  for (const XmlElement& played : reply.child("svrlist").children("svr"))
    for (const ServerInfoData& area : areas)
      if (area.id == played.child("id").number()) servers().AddOlderCacheData(area);
  selectRecommendedArea();
  const XmlElement login = reply.child("login_info");
  readAccount(login);
  if (const XmlElement name = login.child("username")) account().SetUserName(name.text().c_str());
}

void CLoginScene::guestSessionRead(const XmlElement& reply) {
  account().setLastLoginType(kGuestLogin);
  account().SetLoginType(kGuestWay);
  readGuest(reply);
  ShowAccount();
}

// Whoever asks through the chooser has another account and keeps it.
void CLoginScene::guestRefused(int code) {
  if (!account().wasGuest()) return;
  showChooser();
  showTip(code);
}

void CLoginScene::accountRead(const XmlElement& reply) {
  readGuest(reply);
  LoginBySession();
}

void CLoginScene::ShowAccount() {
  if (account().getLastLoginType() == kPublisherLogin) return setLabelText("label_idname", account().getOtherAccountUin());
  if (account().GetLoginType() == kGuestWay) return setLabelText("label_idname", "Guest");
  if (account().GetLoginType() == kNoWay) return;
  if (hasStoredLogin()) setLabelText("label_idname", account().GetLastName());
  else offerAccounts();
}

void CLoginScene::didLogined() {
  const std::string name = publisher().nickName(), session = publisher().session();
  account().SetUserID(name.c_str());
  account().SetSession(session.c_str());
  account().SetUserName(name.c_str());
  account().SetPwd("");
  account().SaveLoginInfo();
  account().setOtherAccountSession(session);
  account().setOtherAccountUin(name);
  account().setLastLoginType(kPublisherLogin);
  setLabelText("label_idname", name);
  LoginByOther(session, name);
}

void CLoginScene::OnReg(const char*, engine::Layer* dialog) {
  ShowAccount();
  dialog->removeFromParent();
}

void CLoginScene::OnBind(const char* userName, engine::Layer* dialog) { OnReg(userName, dialog); }

void CLoginScene::onBtnRegist(engine::Object*, unsigned) {
  if (!publisher().isLogined()) showChooser();
}

void CLoginScene::RecordUserDefault() {
  const std::string name = members.at<engine::EditBox>("username").text(), password = members.at<engine::EditBox>("password").text();
  if (name.empty() || password.empty()) return;
  engine::Settings::setText("username", name);
  SecretSettings::setText("password", password);
}

// ---- into the game

void CLoginScene::onBtnLogin(engine::Object*, unsigned) {
  const bool throughPublisher = account().getLastLoginType() == kPublisherLogin, guest = account().GetLoginType() == kGuestWay;
  if (account().GetSession().empty()) {
    if (guest && !throughPublisher) return FuncBtnLogin();
    if (!guest && !publisher().isLogined()) return publisher().login(this);
  }
  if (throughPublisher) LoginByOther(account().getOtherAccountSession(), account().getOtherAccountUin());
  else LoginBySession();
}

void CLoginScene::FuncBtnLogin() {
  user().UseSelectedServer();
  showChooser();
}

void CLoginScene::LoginBySession() { LoginByOther(account().GetSession(), account().GetUserID()); }

void CLoginScene::LoginByOther(const std::string& session, const std::string& uin) {
  if (servers().GetSelectConfig().domain.empty()) return Stage::get().replace(CLoadScene::scene());  // there may be areas by now
  user().UseSelectedServer();
  m_wait.showLoading();
  RequestForm(this).add("Uin", uin).add("Session", session).add("Pt", user().GetPlatformID())
      .add("ServerID", user().GetAreaID()).add("GroupID", user().GetGroupID()).command(kGameLogin).sendToArea("/kv_w_login2");
}

void CLoginScene::gameLoginRead(const XmlElement& reply) {
  const XmlElement login = reply.child("login_info"), userId = login.child("userid"), first = login.child("first_login");
  const ServerInfoData area = servers().GetSelectConfig();
  servers().AddCacheData(area);
  if (first) user().SetFirstLogin(first.number() == 1);
  const bool hasRole = login.child("hasreg").number() != 0;
  if (hasRole || userId.number() != 0) {
    account().SetUserID(userId.text().c_str());
    account().SaveLoginInfo();
  }
  if (!hasRole) return ToSelectCountryScene();
  user().SetSessionID(login.child("session").text());
  user().SetUserID(userId.text().c_str());
  publisher().setRoleInfo(std::to_string(area.id).c_str(), userId.text().c_str());
  Stage::get().replace(CLoadInitInfoScene::scene());
}

void CLoginScene::ToSelectCountryScene() { Stage::get().replace(CSelectAvatorScene::scene()); }

// ---- servers

template<class Dialog, class Receiver> static void openDialog(CLoginScene* scene, Receiver* receiver) {
  const auto dialog = engine::make<Dialog>();
  dialog->init();
  dialog->SetCallBack(receiver);
  scene->addChild(dialog.get(), kDialogs);
}

void CLoginScene::onBtnSelectServer(engine::Object*, unsigned) { openDialog<CServerSelector>(this, this); }

void CLoginScene::OnSelect(const ServerInfoData& area, engine::Layer* dialog) {
  servers().SetSelectConfig(area);
  servers().AddCacheData(area);
  setLabelText("label_servername", area.name);
  dialog->removeFromParent();
}

// Three taps on the left place, then three on the right one, open the choice of environments.
bool CLoginScene::ccTouchBegan(engine::Touch* touch) {
  if (members.at("ctrl_left_server").containsWorld(touch->location())) {
    if (m_rightTaps || m_leftTaps > 2) m_leftTaps = m_rightTaps = 0;
    else ++m_leftTaps;
  }
  if (members.at("ctrl_right_server").containsWorld(touch->location())) {
    const bool opened = m_leftTaps == 3 && ++m_rightTaps == 3;
    if (m_leftTaps != 3 || opened) m_leftTaps = m_rightTaps = 0;
    if (opened) openDialog<CSelectServerConfigScene>(this, this);
  }
  return true;
}

// Updates belong to one environment: those of the other are removed.
static void forgetUpdates() {
  const std::string version = engine::Settings::text("current-version-code");
  engine::Settings::setText("current-version-code", GetGameVersion());
  const std::string major = majorVersion(version);
  if (major.empty()) return;
  const std::string folder = LuaHelper::getStoragePath() + "kovaris" + major;
  if (!KVPlatForm::removePathName(folder.c_str())) engine::log("can not remove path %s", folder.c_str());
}

void CLoginScene::OnRefreshServer(const char*, engine::Layer* dialog) {
  dialog->removeFromParent();
  const std::string index = std::to_string(servers().getServerIndex());
  if (engine::Settings::text("last-server-index", "0") == index) return;
  engine::Settings::setText("last-server-index", index);
  forgetUpdates();
  m_wait.showLoading();
  requestAreaList(kAreaList, this, this);
}

void CLoginScene::areaListRead(const XmlElement& reply) {
  readAreaList(reply);
  setLabelText("label_servername", servers().getServerData(0).name);
  Stage::get().replace(CLoadScene::scene());
}

// ---- replies

void CLoginScene::onHttpRequestCompleted(CKVRequest* request) {
  static const struct Known {
    int kind;
    bool (LoginReply::*isUseless)() const;  // and has to be asked for again
    void (CLoginScene::*read)(const XmlElement&);
    void (CLoginScene::*refused)(int code);
  } kReplies[] = {
    {kVersions, nullptr, &CLoginScene::versionRead, &CLoginScene::versionRefused},
    {kAreaList, &LoginReply::isDamaged, &CLoginScene::areaListRead, nullptr},
    {kGuestSession, &LoginReply::tellsNothing, &CLoginScene::guestSessionRead, &CLoginScene::guestRefused},
    {kOwnSession, &LoginReply::tellsNothing, &CLoginScene::ownSessionRead, &CLoginScene::showTip},
    {kAccount, &LoginReply::tellsNothing, &CLoginScene::accountRead, nullptr},
    {kGameLogin, &LoginReply::tellsNoRole, &CLoginScene::gameLoginRead, &CLoginScene::showTip},
  };
  const int kind = request->GetRequestType() == -1 ? request->GetCMD() : request->GetRequestType();
  const auto known = std::find_if(std::begin(kReplies), std::end(kReplies), [&](const Known& each) { return each.kind == kind; });
  if (known == std::end(kReplies)) return m_wait.hideLoading();
  const LoginReply reply(request->GetResponseData());
  if (known->isUseless && (reply.*known->isUseless)()) return m_wait.offerRetry(request);
  m_wait.hideLoading();
  if (reply.succeeded()) (this->*known->read)(reply.root());
  else if (known->refused) (this->*known->refused)(reply.codeNumber());
}

void CLoginScene::showTip(int menuText) {
  engine::created<CShowTipView>()->show(this, 3, menuText);
}

