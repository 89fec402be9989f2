#pragma once
#include "Singleton.h"
#include "gameobj/FightResultData.h"
#include "network/server/KVRequest.h"
#include <memory>

// What the screens after a fight of the war tell: the reply has the kills in a row.
void addWarFeats(CFightResultData&, const XmlElement& reply);

// Fights in the war for a player who has bought automatic attacks, whatever page is shown. It gives the player what
// each fight brings, and keeps the last one for the war's page to show.
class CCountryWarFightDataMgr : public Singleton<CCountryWarFightDataMgr>, public CKVNetDelegate {
public:
  void Activate() { m_isActive = true; }
  void Inactivate() { m_isActive = false; }
  void TimerUpdate(float = 0);           // each second; every sixth one attacks
  void SendRequest();
  void onHttpRequestCompleted(CKVRequest*) override;

  // The fight being read stays whole while the next one is written.
  void LockWriteData() { m_isWriting = true; }
  void UnlockWriteData() { m_isWriting = false; }
  CFightResultData* GetWriteData();
  const CFightResultData* GetReadData();  // null before the first fight

  int GetAutoWinCount() const { return m_wins; }
  int GetAutoLoseCount() const { return m_losses; }
  const std::string& GetPlayerName() const { return m_enemy; }  // of the last opponent

private:
  void readFight(const XmlElement& reply);

  std::shared_ptr<CFightResultData> m_read, m_written;
  engine::Ref<CKVRequest> m_attack;      // the last one
  bool m_isWriting = false, m_isActive = false;
  int m_ticks = 0;
  int m_wins = 0, m_losses = 0;
  std::string m_enemy;
};
