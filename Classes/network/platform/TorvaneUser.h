#pragma once
#include "network/server/KVRequest.h"
#include "Singleton.h"
#include "utils/Lifetime.h"

// The publisher's account service. Each operation first asks for an access token, and only with it
// sends what it is about. The callback gets the operation and the reply, or "" when there is none.
// Nothing uses it now.
class TorvaneUser : public Singleton<TorvaneUser>, public CKVNetDelegate {
public:
  enum Operation { Token, Registration, SignIn, PasswordChange };

  void Login(const std::string& account, const std::string& password, const NetCallBack&);
  void Register(const std::string& account, const std::string& password, const NetCallBack&);
  void ChangePWD(const std::string& account, const std::string& oldPassword, const std::string& newPassword, const NetCallBack&);
  void LoadAccessToken(const NetCallBack&) {}

  bool HasAccessToken() const { return !m_accessToken.empty(); }
  bool IsLogined() const { return !m_publisherID.empty(); }
  std::string GetUserName() const { return m_userName; }
  std::string GetPwd() const { return m_password; }
  std::string GetTorvaneID() const { return m_publisherID; }
  bool IsLoginTorvane() const { return m_justLogined; }  // until the next reply
  void SetIsLoginTorvane(bool logined) { m_justLogined = logined; }

  int GetLastLoginType() const;          // -1 none, 0 social, 1 any other
  void SetLastLoginType(const char* type);

  void InvokeCallBack(int operation, const char* text);
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  engine::Ref<CKVRequest> form(Operation, const char* path, const std::string& account);
  void askToken(const std::string& account, const engine::Ref<CKVRequest>& next);
  void forgetAccount();
  void saveLogin();
  void onToken(const std::string& token, CKVRequest* next);
  void onRegistered(bool success, const std::string& reply);
  void onLogined(const std::string& publisherID, const std::string& reply);
  void onPasswordChanged(bool success, const std::string& reply);

  std::string m_accessToken, m_userName, m_password, m_publisherID;
  NetCallBack m_callbacks[4];
  bool m_justLogined = false;
  Lifetime m_life;                       // owns the requests: without it no reply comes here
};
