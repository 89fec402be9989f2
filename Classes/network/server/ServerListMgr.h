#pragma once
#include "Singleton.h"
#include <string>
#include <vector>

// One server environment of "baseconfig.json".
struct ServerConfig {
  std::string url, cgi, AccountURL;      // of the account server
  int cmd = 1, Pt = 1, GroupID = 0;
  int localCache = 0;                    // how many recently used areas are kept
  int Recommend = 0;                     // the para1 of the recommended area
  std::string AreaUrl, VersionURL;
  bool isShowAds = false;
};

// One game area.
struct ServerInfoData {
  int id = 0;
  std::string name, domain;              // an area that the server list lacks has no domain
  int areaid = 0;                        // never filled
  int busy = 0, para1 = 0, para2 = 0, payzoneid = 0;
};

// The server environments, the areas to play in and the ones used last.
class CServerListMgr : public Singleton<CServerListMgr> {
public:
  CServerListMgr() { m_config.localCache = 2; }

  ServerConfig LoadServerConfig();
  void SetSelectConfigByIndex(int index);
  int getServerIndex() const { return m_index; }
  ServerConfig GetServerConfig() const { return m_config; }
  std::string GetAreaUrl() const { return m_config.AreaUrl; }
  std::string GetVersionUrl() const { return m_config.VersionURL; }
  std::string GetGroupID() const { return m_groupID; }
  bool GetAds() const { return m_config.isShowAds; }

  void AddData(const ServerInfoData& area) { m_areas.push_back(area); }
  void ClearListData() { m_areas.clear(); }
  std::vector<ServerInfoData> GetServerList() const { return m_areas; }
  ServerInfoData GetRecommendServer() const;
  void SetSelectConfig(const ServerInfoData& area) { m_selected = area; }
  ServerInfoData GetSelectConfig() const { return m_selected; }
  ServerInfoData getServerData(int index);  // selects it too

  std::vector<ServerInfoData> GetChacheList() const;  // most recent first
  void AddCacheData(const ServerInfoData&);
  void AddOlderCacheData(const ServerInfoData&);  // behind the others, unless it is among them
  void ClearCacheData(const ServerInfoData&) { m_recent.clear(); }
  void PrecessCacheServer();
  void SaveCacheServer() const;

  void SetNoticeURL(const char* url) { m_noticeUrl = url ? url : ""; }
  std::string GetNoticeURL() const { return m_noticeUrl; }

private:
  size_t recentLimit() const { return size_t(m_config.localCache); }

  std::vector<ServerConfig> m_environments;
  ServerConfig m_config;
  int m_index = 0;
  std::string m_groupID, m_noticeUrl;
  std::vector<ServerInfoData> m_areas;
  std::vector<ServerInfoData> m_recent;  // with those that the list lacks today: they may come back
  ServerInfoData m_selected;
};
