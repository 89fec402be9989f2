/*
 * Page of the country's treasury that holds the player's bank, the list of countries to rob and
 * the state of the current robbery. Each kind of request has its own entry in Request, and replies
 * arrive in onHttpRequestCompleted. Callers choose a country with SetSelectedCountry and then call
 * FightCountry, which takes no argument and so depends on that choice.
 */
#pragma once
#include "gameobj/Treasury.h"
#include "network/server/KVRequest.h"
#include "ui/ISubMenu.h"

class XmlElement;

// The country's treasury: the player guards it, robs those of other countries and hands in what that brought.
class CCountryTreasure : public ISubMenu, public CKVNetDelegate {
public:
  // Returns the page's own vector, not a copy, so references to its elements must not be kept
  // across a change of the list.
  const std::vector<CCountrySnatchInfo>& GetSnatchInfo() const { return m_countries; }
  void SetSelectedCountry(int country) { m_selectedCountry = country; }
  void SetFightState(TREASURE_FIGHT_STATE state) { m_state = state; }
  TREASURE_FIGHT_STATE GetFightState() const { return m_state; }
  void FightCountry();                   // robs the selected one
  void CancelFightCd();                  // for gold
  void HandinTreasure();

  bool init() override;
  void InitUI() { InitContent(); }
  void InitNormalHeader() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onMenuCallBack(CUIMessger*) override;

private:
  // send takes one of these besides the command number, so the kind of request is named apart from
  // the command.
  enum Request { Bank = 0, Handin = 1, SnatchList = 2, Snatch = 3, Guard = 4, Recount = 5 };

  void send(const char* path, int command, Request);
  void LoadMyBankInfo();
  void LoadTreasureSnatchInfo();
  void FightGuard();

  void readBank(const XmlElement& reply);
  void readHandin(const XmlElement& reply);
  void readSnatchList(const XmlElement& reply);
  void readSnatch(const XmlElement& reply);
  void readGuard(const XmlElement& reply);
  void coolDownEnded();
  void showSnatched(const std::string& description, bool won, bool fought);

  void InitContent();
  void showDefeats();
  void showGuardButton();
  void showCoolDown();
  void TimerUpdate(float);
  void CancelTimer();

  void onClickGuard(engine::Object*, unsigned);
  void onClickHandin(engine::Object*, unsigned);
  void onClickSnatch(engine::Object*, unsigned);
  void onClickBack(engine::Object*, unsigned);

  CMyBankInfo m_bank;
  std::vector<CCountrySnatchInfo> m_countries;
  TREASURE_FIGHT_STATE m_state = kNoSnatchLeft;
  // -1 stands for no country chosen yet.
  int m_selectedCountry = -1;
  int m_coolDownPrice = 0, m_treasureValue = 0;
};
