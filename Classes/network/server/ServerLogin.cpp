#include "network/server/ServerLogin.h"
#include "engine/platform/Settings.h"
#include "network/files/SecretSettings.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerListMgr.h"

namespace Settings = engine::Settings;

static const char kLastLoginType[] = "lastLoginType";
static const char kOtherSession[] = "lastOtherAccountSession";
static const char kOtherUin[] = "lastOtherAccountUin";

void CServerLogin::SaveLoginInfo() {
  KVPlatForm::savePassword(m_password.c_str());
  KVPlatForm::saveLoginName(m_userName.c_str());
}

std::string CServerLogin::GetLastPwd() const {
  std::string password;
  KVPlatForm::readPassword(password);
  return password;
}

std::string CServerLogin::GetLastName() const {
  std::string name;
  KVPlatForm::readLoginName(name);
  return name;
}

void CServerLogin::setLastLoginType(const LoginType& type) {
  Settings::setInteger(kLastLoginType, type);
  Settings::flush();
}

LoginType CServerLogin::getLastLoginType() const {
  const int type = Settings::integer(kLastLoginType);
  return type == kOwnLogin || type == kPublisherLogin ? LoginType(type) : kGuestLogin;
}

bool CServerLogin::wasGuest() const { return !Settings::text(kLastLoginType).empty() && getLastLoginType() == kGuestLogin; }

void CServerLogin::setOtherAccountSession(const std::string& session) {
  SecretSettings::setText(kOtherSession, session);
  Settings::flush();
}

std::string CServerLogin::getOtherAccountSession() const { return SecretSettings::text(kOtherSession); }

void CServerLogin::setOtherAccountUin(const std::string& uin) {
  Settings::setText(kOtherUin, uin);
  Settings::flush();
}

std::string CServerLogin::getOtherAccountUin() const { return Settings::text(kOtherUin); }

void CServerLogin::AddLoginLog() {
  const CServerListMgr& servers = CServerListMgr::get();
  const ServerConfig config = servers.GetServerConfig();
  RequestForm(nullptr, nullptr).command(1).add("Area", servers.GetSelectConfig().id).add("Uid", m_userID).add("Session", m_session)
      .add("Pt", config.Pt).send(config.url + "/zt_w_dir");
}
