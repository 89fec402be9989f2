#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/team/TeamRequests.h"
#include "ui/ISubMenu.h"
#include "ui/PageNumbers.h"

class CTableGroupViewInfo;
class XmlElement;
namespace engine { class TableView; }

// The home page: the player's capital, the active team and the way to everything else. Its buttons are in
// DefaultMainMenuButtons.cpp, its requests in DefaultMainMenuReplies.cpp.
class CDefaultMainMenu : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate, public TeamPage {
public:
  CDefaultMainMenu();
  static CDefaultMainMenu* create();
  static engine::Scene* scene();
  static CDefaultMainMenu* CreateMenu() { return new CDefaultMainMenu; }
  void SetNewsShow(bool show) { m_showsNews = show; }  // before init

  bool init() override;
  void onEnterTransitionDidFinish() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

  // Requests and their replies.
  void dravik_LoadUserInfo();
  void LoadRouletteInfo();
  void LoadAutoWar();
  void updateNoticeData();
  void onHttpRequestCompleted(CKVRequest*) override;
  void onTeamsChanged(Change) override;

  // What scripts and replies switch on and off.
  void InitMsgCount();
  void SetVondelOpened(bool open) { showButton("btn_vondel", open); }
  void dravik_SetNanOpened(bool open) { showButton("btn_nan", open); }
  void SetAwardCenterOpened(bool open) { showButton("btn_awardCenter", open); }
  void SetSevenDayOpened();

  void onStepNext() override;
  void onStepNextForLua(engine::TableView* activities, engine::Node* cell);

  // Ways without a button of their own.
  void onBtnRamen(engine::Object*, unsigned);
  void JumpToActivityView();             // the gifts for levels
  void JumpToActivityViewItem4();        // the same, farther down the list of activities

private:
  void InitUI();
  void initMessager();
  void addTeam();
  void addTown();
  void showCountry();
  void showLevelTips();
  void showButton(const char* member, bool open);
  void closeGaps();                      // that hidden signs leave among the activities
  bool areSevenDaysOver() const;
  void UpdateWarNotify(float);

  void refresh(const XmlElement& reply);
  void refreshHorn(const XmlElement& horn);
  void startAutoWar(const XmlElement& reply);

  void openGuided(int feature, SUBMENUTYPE);  // what the guide may lead to
  void onBtnNext(engine::Object*, unsigned);
  void onBtnPre(engine::Object*, unsigned);
  void onBtnExp(engine::Object*, unsigned);
  void onBtnPlunder(engine::Object*, unsigned);
  void onBtnTower(engine::Object*, unsigned);
  void onBtnNationWar(engine::Object*, unsigned);
  void onBtnArena(engine::Object*, unsigned);
  void onBtnStrength(engine::Object*, unsigned);
  void onBtnFight(engine::Object*, unsigned);
  void onBtnBook(engine::Object*, unsigned);
  void onBtnInformation(engine::Object*, unsigned);
  void onBtnFriends(engine::Object*, unsigned);
  void onBtnGroups(engine::Object*, unsigned);
  void onBtnSetting(engine::Object*, unsigned);
  void onBtnActivity(engine::Object*, unsigned);
  void onBtnOrg(engine::Object*, unsigned);
  void onClickAwardCenter(engine::Object*, unsigned);
  void onClickMora(engine::Object*, unsigned);
  void onBtnPay(engine::Object*, unsigned);
  void onBtnDailyTask(engine::Object*, unsigned);
  void onBtnSaveTime(engine::Object*, unsigned);
  void onBtnBuyFund(engine::Object*, unsigned);
  void onBtnSevenDay(engine::Object*, unsigned);
  void onClickVondel(engine::Object*, unsigned);
  void onClickNan(engine::Object*, unsigned);
  void onClickRoulette(engine::Object*, unsigned);
  void onBtnSkillFight(engine::Object*, unsigned) {}  // plain pictures that look like buttons
  void onBtnPlayerMsg(engine::Object*, unsigned) {}

  engine::Weak<CTableGroupViewInfo> m_team;
  bool m_ready = false, m_showsNews = false;
};

// For scripts: whether there is news among the activities.
void RefreshActivityTips(bool);
