#pragma once
#include "gameobj/CountryWar.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/dlg/war/CountryWarProgressDialog.h"
#include "scene/dlg/war/WarAttackProgressDialog.h"
#include "scene/sublayer/war/WarMessageViews.h"
#include "ui/ISubMenu.h"

// The battle: who fights whom, when it begins or ends, and the player's part in it. While the war goes on, the page asks
// for news of it every five seconds.
class CWarInfoView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  CWarInfoView() { m_openAtEnter = m_runDoor = false; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onStepNext() override;

  // What no button leads to.
  void BuyReborn();
  void ShowPackageInfoDialog(int id);    // of a row of the war's settings; its button exchanges merit for the pack
  void DoBuyAutoAttack();                // as the server offers it
  void HideFriendCountryIcon(bool hide);
  void HideEnemyCountryIcon(bool hide);

private:
  void ExchangePackage();
  void LoadWarInfo();
  void LoadWarResult();
  void DoAttack();
  void onAutoFightBuy(int offer);

  void refused(int command, bool isDamaged);
  void readWar(const XmlElement& reply);
  void readResult(const XmlElement& reply);
  void readAutoWar(const XmlElement& reply);
  void readCoolDown(const XmlElement& reply);
  bool payFor(const XmlElement& reply);
  void welcome();
  void resultSeen();                     // or there is none: the guide goes on

  void UpdateUI();
  void showCountries();
  void showScores();
  void showTime();
  void showControls();
  void showButton(const char* member, bool shown);
  void showRestTime();
  void showCoolDown();
  void UpdateRestTime(float);
  void UpdateFightCdTime(float);
  void TimerLoadWarData(float);

  void onClickAttack(engine::Object*, unsigned);
  void onClickVs(engine::Object*, unsigned);
  void onClickBuyReborn(engine::Object* sender, unsigned event) { onClickVs(sender, event); }
  void onClickReadResult(engine::Object*, unsigned) { LoadWarResult(); }
  void onClickReview(engine::Object*, unsigned);
  void onClickBuyAutoAttack(engine::Object*, unsigned);
  void onClickAttackDetail(engine::Object*, unsigned) { ShowAttackProgressDialog(kWarAttacks); }
  void onClickDefenseDetail(engine::Object*, unsigned) { ShowAttackProgressDialog(kWarDefences); }
  void onClickBuyClearCd(engine::Object*, unsigned);
  void ShowProgressDialog(int enemy, COUNTRY_WAR_RESULT_STATE);
  void ShowAttackProgressDialog(COUNTRY_WAR_ATTACK_TYPE);

  bool isUnderWay() const { return m_war.phase == kWarUnderWay; }

  WarData m_war;
  bool m_isAutoShown = false;            // not while automatic attacks were begun elsewhere
  int m_package = 0;
  bool m_isResultAsked = false, m_isFirstData = true, m_guideWaits = false;
  engine::Ref<CScollWarMsg> m_news;
  engine::Ref<CCountryWarDescTable> m_ownFights;
};
