#include "network/platform/TorvaneUser.h"
#include "engine/base/Log.h"
#include "engine/platform/Settings.h"
#include "network/files/ClientSettings.h"
#include "network/platform/SDKHelper.h"
#include "network/server/ServerLogin.h"
#include "utils/JsonReader.h"

static const char kLastLoginType[] = "last_login_type";

engine::Ref<CKVRequest> TorvaneUser::form(Operation operation, const char* path, const std::string& account) {
  const auto request = engine::make<CKVRequest>();
  request->SetURL(ClientSettings::load().publisherUrl + path);
  request->SetRequestType(operation)->SetDelegate(this, m_life.get());
  request->SetErrorCallBack(true);
  if (operation == Token) request->AddData("secret", ClientSettings::load().publisherSecret);
  request->AddData("account", account);
  return request;
}

void TorvaneUser::askToken(const std::string& account, const engine::Ref<CKVRequest>& next) {
  const auto request = form(Token, "/mb/getAccessToken", account);
  request->SetNextRequest(next.get());
  request->Start();
}

void TorvaneUser::Login(const std::string& account, const std::string& password, const NetCallBack& callback) {
  m_callbacks[SignIn] = callback;
  const auto request = form(SignIn, "/mb/login", account);
  request->AddData("password", password);
  request->AddData("rid", "1");
  askToken(account, request);
  m_userName = account, m_password = password;
}

void TorvaneUser::Register(const std::string& account, const std::string& password, const NetCallBack& callback) {
  m_callbacks[Registration] = callback;
  const auto request = form(Registration, "/mb/register", account);
  request->AddData("password", password);
  askToken(account, request);
  m_userName = account, m_password = password;
}

void TorvaneUser::ChangePWD(const std::string& account, const std::string& oldPassword, const std::string& newPassword,
                            const NetCallBack& callback) {
  m_callbacks[PasswordChange] = callback;
  const auto request = form(PasswordChange, "/mb/chpwd", m_userName);
  request->AddData("password", oldPassword);
  request->AddData("npassword", newPassword);
  askToken(account, request);
}

int TorvaneUser::GetLastLoginType() const {
  const std::string type = engine::Settings::text(kLastLoginType);
  return type.empty() ? -1 : type != "FB";
}

void TorvaneUser::SetLastLoginType(const char* type) { engine::Settings::setText(kLastLoginType, type ? type : ""); }

void TorvaneUser::InvokeCallBack(int operation, const char* text) {
  if (operation >= Token && operation <= PasswordChange) m_callbacks[operation](operation, text);
}

void TorvaneUser::forgetAccount() { m_userName = m_password = m_publisherID = ""; }

void TorvaneUser::saveLogin() {
  CServerLogin& login = CServerLogin::get();
  login.SetSession(m_accessToken.c_str());
  login.SetUserName(m_userName.c_str());
  login.SetUserID(m_publisherID.c_str());
  login.SetPwd(m_password.c_str());
  login.SaveLoginInfo();
}

void TorvaneUser::onHttpRequestCompleted(CKVRequest* request) {
  m_justLogined = false;
  const int operation = request->GetRequestType();
  CKVRequest* next = request->GetNextRequest();
  if (request->GetState() == CKVRequest::Failed) return InvokeCallBack(next ? next->GetRequestType() : operation, "");
  const std::string reply = request->GetResponseData();
  const JsonDocument document(reply);
  const JsonValue root = document.root();
  if (!root) {
    if (operation == Registration || operation == SignIn) m_userName = m_password = "";
    return InvokeCallBack(operation, "");
  }
  const bool success = root["is_success"].number() == 1;
  static const char* const asked[] = {"token", "register", "torvaneid", "changepwd"};
  if (!success && operation >= Token && operation <= PasswordChange)
    engine::log("get %s from torvane error", asked[operation]);  // the reply may hold a token
  const auto result = [&](const char* name) { return success ? root["msg"][name].text() : ""; };
  switch (operation) {
    case Token: return onToken(result("token"), next);
    case Registration: return onRegistered(success, reply);
    case SignIn: return onLogined(result("torvaneid"), reply);
    case PasswordChange: return onPasswordChanged(success, reply);
  }
}

void TorvaneUser::onToken(const std::string& token, CKVRequest* next) {
  if (token.empty()) return;             // the waiting form, which holds the password, goes with this request
  engine::log("got a token from torvane");
  if (!next) return void(m_accessToken = token);
  next->AddData("token", token);
  next->Start();
  if (next->GetRequestType() != PasswordChange) m_accessToken = token;
}

void TorvaneUser::onRegistered(bool success, const std::string& reply) {
  if (!success) {
    forgetAccount();
    saveLogin();
  }
  InvokeCallBack(Registration, reply.c_str());
}

void TorvaneUser::onLogined(const std::string& publisherID, const std::string& reply) {
  if (publisherID.empty()) {
    InvokeCallBack(SignIn, reply.c_str());
    return forgetAccount();
  }
  engine::log("get torvaneid from torvane:%s", publisherID.c_str());
  m_publisherID = publisherID;
  saveLogin();
  InvokeCallBack(SignIn, reply.c_str());
  m_justLogined = true;
  SDKHelper::sharedSDKHelper()->HasLoginFromCPP(m_userName.c_str(), m_publisherID.c_str(), m_accessToken.c_str());
}

void TorvaneUser::onPasswordChanged(bool success, const std::string& reply) {
  if (success) engine::log("change pwd success %s", "done");
  InvokeCallBack(PasswordChange, success ? reply.c_str() : "");
}
