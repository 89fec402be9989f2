#pragma once
#include "Singleton.h"
#include "network/server/KVRequest.h"
#include <map>
#include <set>
#include <string>

// A bulletin of the game server. Its times are the server's.
struct ADData {
  int beginTime = 0;
  int endTime = 0;
  int id = -1;               // -1: no bulletin
  int type = 0;              // 1: shown once to each account, 2: of the country war
  std::string content;
  int cycle = 0;
  int spare = 0;
};

// The bulletins, and which of them the account has seen for good: that is kept from run to run.
class CSystemADMgr : public Singleton<CSystemADMgr>, public CKVNetDelegate {
public:
  void LoadNotice();         // asks the server
  void onHttpRequestCompleted(CKVRequest*) override;
  int GetNoticeCount() const { return int(m_bulletins.size()); }
  void GetNotice(int position, ADData&) const;  // by rising id, from 0; no change past the end
  int GetLastServerTime() const { return m_serverTime; }

  void LoadLocalCache();
  void SaveLocalNotice(int id);
  void createDefault();      // the file, with nothing seen
  bool HasSaved(int id) const { return m_saved.count(id); }

  // In this run.
  void SetHasShowed(int id) { m_shown.insert(id); }
  bool IsHasShowed(int id) const { return m_shown.count(id); }

  void openProvokeNoticeLua();  // the tip of a war at the border

private:
  std::map<int, ADData> m_bulletins;
  int m_serverTime = 0;
  std::set<int> m_saved, m_shown;
};
