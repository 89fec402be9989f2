#include "scene/AccountDialogs.h"
#include "StringHelper.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/LoginReply.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"
#include "scene/LoginScene.h"
#include "ui/InputBox.h"
#include "ui/ShowTipView.h"
#include <algorithm>

using engine::EditBox;

static constexpr int kAccountForm = 1000;

static CServerLogin& account() { return CServerLogin::get(); }
static bool isGoodLength(size_t length) { return length >= 6 && length < 30; }

AccountDialog::AccountDialog() = default;
AccountDialog::~AccountDialog() = default;

void AccountDialog::openForm(const std::string& layout) {
  openDialog(layout);
  m_name = addBox("sprite_name", 50, false);
  m_password = addBox("sprite_pwd", 30, true);
  m_tip = engine::created<CShowTipView>();
}

engine::Ref<EditBox> AccountDialog::addBox(const char* mark, int maxLength, bool password) {
  const auto box = addInputBox(members, mark, "fix_node", maxLength);
  box->setPassword(password);
  addDelegate(box.get());
  return box;
}

void AccountDialog::ShowErrorTips(int menuText, float y) { m_tip->show(this, 4, menuText, y); }
void AccountDialog::ShowTextTip(const char* text, float y) { m_tip->show(this, 4, text, y); }

bool AccountDialog::CheckInputFormat(const std::string& text) {
  const auto isPlain = [](char c) { return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
  return !text.empty() && std::all_of(text.begin(), text.end(), isPlain);
}

int AccountDialog::inputError() const {
  if (!CheckInputLength(m_name->text())) return 142;
  if (!KVPlatForm::CheckEmailFormat(m_name->text().c_str())) return 171;
  if (!CheckInputFormat(m_password->text())) return 141;
  if (!CheckInputLength(m_password->text())) return 143;
  return 0;
}

void AccountDialog::sendForm(int command, const char* path) {
  if (const int error = inputError()) return ShowErrorTips(error);
  EditBox::closeAll();                   // what is sent is what will be saved
  m_wait.showLoading();
  const ServerConfig config = CServerListMgr::get().LoadServerConfig();
  RequestForm(this).command(command).device()
      .add("UserName", m_name->text()).add("Password", m_password->text()).type(kAccountForm).send(config.AccountURL + path);
}

void AccountDialog::onHttpRequestCompleted(CKVRequest* request) {
  if (request->GetRequestType() != kAccountForm) return m_wait.hideLoading();
  const LoginReply reply(request->GetResponseData());
  if (reply.tellsNothing()) m_wait.offerRetry(request);
  else answered(reply);
}

void AccountDialog::signIn(const XmlElement& login) {
  account().SetLoginType(kOwnWay);
  account().SetUserID(login.child("userid").text().c_str());
  account().SetSession(login.child("session").text().c_str());
  account().SetUserName(m_name->text().c_str());
  account().SetPwd(m_password->text().c_str());
  account().SaveLoginInfo();
  account().setLastLoginType(kOwnLogin);  // last: alone it leads nowhere
}

// ---- sign in

void CBindAccountScene::open(CLoginScene& scene) {
  const auto dialog = engine::make<CBindAccountScene>();
  dialog->SetUserInfo(account().GetLastName(), account().GetLastPwd());
  dialog->init();
  dialog->SetCallBack(&scene);
  scene.addChild(dialog.get(), 5);
}

bool CBindAccountScene::init() {
  openForm("BindAccountView");
  m_name->setText(m_presetName);
  m_password->setText(m_presetPassword);
  return true;
}

engine::ControlCallback CBindAccountScene::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnClose", &CBindAccountScene::onBtnClose},
    {"BtnLogin", &CBindAccountScene::onBtnBindAccount},
    {"BtnRegist", &CBindAccountScene::onBtnBack},
  });
}

bool CBindAccountScene::CheckInputLength(const std::string& text) const { return isGoodLength(StringHelper::UTF8Leng(text.c_str())); }
void CBindAccountScene::onBtnBindAccount(engine::Object*, unsigned) { sendForm(4, "/zt_w_login"); }

void CBindAccountScene::onBtnBack(engine::Object*, unsigned) {
  if (auto* scene = dynamic_cast<CLoginScene*>(m_receiver.get())) {
    const auto dialog = engine::make<CRegistScene>();
    dialog->init();
    dialog->SetCallBack(scene);
    scene->addChild(dialog.get(), 5);
  }
  removeFromParent();
}

// The areas used last stay those of this device, whatever the reply lists.
void CBindAccountScene::answered(const LoginReply& reply) {
  if (!reply.succeeded()) {
    if (!account().wasGuest()) account().setLastLoginType(kOwnLogin);  // a guest must find back
    m_wait.hideLoading();
    return ShowErrorTips(reply.codeNumber());
  }
  signIn(reply.login());
  CServerListMgr::get().PrecessCacheServer();
  if (m_receiver) m_receiver->OnBind(m_name->text().c_str(), this);
}

// ---- registration

bool CRegistScene::init() {
  openForm("RegisterView");
  m_passwordAgain = addBox("sprite_pwd1", 30, true);
  return true;
}

engine::ControlCallback CRegistScene::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnReg", &CRegistScene::onBtnRegist},
    {"BtnClose", &CRegistScene::onBtnBack},
    {"BtnBack", &CRegistScene::onBtnBack},
  });
}

bool CRegistScene::CheckInputLength(const std::string& text) const { return isGoodLength(text.size()); }

int CRegistScene::inputError() const {
  if (const int error = AccountDialog::inputError()) return error;
  return m_passwordAgain->text() == m_password->text() ? 0 : 172;
}

void CRegistScene::onBtnRegist(engine::Object*, unsigned) { sendForm(1, "/zt_w_reg"); }

void CRegistScene::answered(const LoginReply& reply) {
  m_wait.hideLoading();
  const std::string reason = reply.root().attribute("message").text();
  if (!reply.succeeded()) return reason.empty() ? ShowErrorTips(reply.codeNumber()) : ShowTextTip(reason.c_str());
  signIn(reply.login());
  CNetUser::get().UseSelectedServer();
  if (m_receiver) m_receiver->OnReg(m_name->text().c_str(), this);
}
