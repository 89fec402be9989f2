/*
 * Gives scripts the server records, the server list manager, the network user and the login
 * manager. bindServers binds the list with its records first and then the two managers that hold
 * user and login data. The records expose plain fields, while the managers are reached through
 * their methods only.
 */
#include "network/server/NetUser.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"
#include "script/LuaProxy/bindings/Bindings.h"

static void bindServerList(engine::Binder& b) {
  using I = ServerInfoData;
  // Script names and members differ here: m_state reads busy, m_payid reads payzoneid, and the
  // others gain an m_ prefix. Scripts know only the strings.
  b.cls<I>("ServerInfoData").var("m_id", &I::id).var("m_name", &I::name).var("m_domain", &I::domain).var("m_areaid", &I::areaid)
    .var("m_state", &I::busy).var("m_para1", &I::para1).var("m_para2", &I::para2).var("m_payid", &I::payzoneid).make<>();
  using C = ServerConfig;
  b.cls<C>("ServerConfig").var("m_url", &C::url).var("m_cgi", &C::cgi).var("m_accounturl", &C::AccountURL).var("m_cmd", &C::cmd)
    .var("m_platform", &C::Pt).var("m_groupid", &C::GroupID).make<>();
  // The list type is declared by name alone, without methods for walking through it.
  b.declare<std::vector<I>>("vector<ServerInfoData>");

  using L = CServerListMgr;
  // Of the three managers bound in this file, this is the one that also gets make<>().
  bindManager<L>(b, "CServerListMgr", "Singleton<CServerListMgr>").make<>()
    .fn("LoadServerConfig", &L::LoadServerConfig).fn("GetServerConfig", &L::GetServerConfig).fn("GetAreaUrl", &L::GetAreaUrl)
    .fn("GetVersionUrl", &L::GetVersionUrl).fn("GetGroupID", &L::GetGroupID)
    .fn("AddData", &L::AddData).fn("GetServerList", &L::GetServerList).fn("GetRecommendServer", &L::GetRecommendServer)
    .fn("SetSelectConfig", &L::SetSelectConfig).fn("GetSelectConfig", &L::GetSelectConfig)
    .fn("GetChacheList", &L::GetChacheList).fn("AddCacheData", &L::AddCacheData).fn("ClearCacheData", &L::ClearCacheData)
    .fn("PrecessCacheServer", &L::PrecessCacheServer).fn("SaveCacheServer", &L::SaveCacheServer)
    .fn("SetNoticeURL", &L::SetNoticeURL).fn("GetNoticeURL", &L::GetNoticeURL);
}

void bindServers(engine::Binder& b) {
  bindServerList(b);
  using U = CNetUser;
  // The session, user, platform and area ids and the domain are bound for reading only; the pay id
  // and the group id can also be set.
  bindManager<U>(b, "CNetUser", "Singleton<CNetUser>")
    .fn("GetSessionID", &U::GetSessionID).fn("GetUserID", &U::GetUserID).fn("GetPlatformID", &U::GetPlatformID)
    .fn("GetAreaID", &U::GetAreaID).fn("GetServerDomain", &U::GetServerDomain).fn("SetPayID", &U::SetPayID).fn("GetPayID", &U::GetPayID)
    .fn("SetGroupID", &U::SetGroupID).fn("GetGroupID", &U::GetGroupID);
  using A = CServerLogin;
  // SetPwd has no matching GetPwd among these entries; the getter bound for a password is
  // GetLastPwd.
  bindManager<A>(b, "CServerLogin", "Singleton<CServerLogin>")
    .fn("SetUserID", &A::SetUserID).fn("GetUserID", &A::GetUserID).fn("SetSession", &A::SetSession).fn("GetSession", &A::GetSession)
    .fn("SetUserName", &A::SetUserName).fn("GetUserName", &A::GetUserName).fn("SetPwd", &A::SetPwd)
    .fn("SaveLoginInfo", &A::SaveLoginInfo).fn("GetLastName", &A::GetLastName).fn("GetLastPwd", &A::GetLastPwd)
    .fn("SetLoginType", &A::SetLoginType).fn("GetLoginType", &A::GetLoginType).fn("AddLoginLog", &A::AddLoginLog);
}
