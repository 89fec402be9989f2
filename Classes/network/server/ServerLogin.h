#pragma once
#include "Singleton.h"
#include <string>

// How the player signed in last.
enum LoginType { kGuestLogin, kOwnLogin, kPublisherLogin };

// How the session of this run was obtained.
enum LoginWay { kNoWay, kOwnWay, kGuestWay };

// Who the player is towards the account server.
class CServerLogin : public Singleton<CServerLogin> {
public:
  void SetUserID(const char* id) { m_userID = id ? id : ""; }
  std::string GetUserID() const { return m_userID; }
  void SetSession(const char* session) { m_session = session ? session : ""; }
  std::string GetSession() const { return m_session; }
  void SetUserName(const char* name) { m_userName = name ? name : ""; }
  std::string GetUserName() const { return m_userName; }
  void SetPwd(const char* password) { m_password = password ? password : ""; }

  // User name and password, for the next start.
  void SaveLoginInfo();
  std::string GetLastPwd() const;
  std::string GetLastName() const;

  void SetLoginType(int way) { m_loginWay = way; }
  int GetLoginType() const { return m_loginWay; }

  // Kept between runs.
  void setLastLoginType(const LoginType&);
  LoginType getLastLoginType() const;    // a guest's also when nobody has signed in yet
  bool wasGuest() const;                 // somebody has
  void setOtherAccountSession(const std::string&);  // of the publisher's login
  std::string getOtherAccountSession() const;
  void setOtherAccountUin(const std::string&);
  std::string getOtherAccountUin() const;

  void AddLoginLog();

private:
  std::string m_userID, m_session, m_userName, m_password;
  int m_loginWay = 0;
};
