#pragma once
#include "gameobj/Countdown.h"
#include "gameobj/CountryOffices.h"
#include "gameobj/CountryWar.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"

// The player's country: who holds its offices, and whether it is at war. The player competes for an office here and
// takes its pay.
class CMyCountryInfo : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  CMyCountryInfo() { m_openAtEnter = m_runDoor = false; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onMenuCallBack(CUIMessger*) override;
  void onStepNext() override;

private:
  void LoadOfficalData();
  void LoadWarInfo();
  void sendCompetition();
  void DoGetReward();

  void readOffices(const XmlElement& reply);
  void readCompetition(const XmlElement& reply);
  void readPay(const XmlElement& reply);

  void UpdateUI();
  void showPayTime();
  void UpdateTimeText(float);
  void UpdateDeclareState();
  std::string ReadDeclareTip() const;

  int indexOf(const char* buttons, engine::Object* sender) const;  // -1 for none
  void onBtnCompetition(engine::Object* sender, unsigned);
  void onBtnReward(engine::Object* sender, unsigned);
  void Competition(int index);
  void GetReward(int index);

  CountryOffices m_offices;
  int m_competedFor = 0, m_paidFor = 0;  // indices
  Countdown m_payTime;                   // until the next pay
  int m_begin = 0, m_end = 0;            // of the war, in seconds after midnight
  WarPhase m_phase = kNoWar;
  CountryWarUnion m_allies, m_enemies;
};
