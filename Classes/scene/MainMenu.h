#pragma once
#include "scene/MenuCreator.h"
#include "ui/MainMenuPort.h"

class CAnimLayer;
class CDlgDelegate;
class CModalLoadingLayer;
class CPlayerNinja;
class CShowTipView;
class CTimeOutDlg;
class CTimeOutMsg;
struct FightReward;
namespace engine { class ClipNode; class Sprite; class TtfLabel; }

// The hub of the game after login: one page at a time above the bar, dialogs, tips and rewards over it, and what
// runs every second whatever the player looks at.
class CMainMenu : public ISubView, public MainMenuPort {
public:
  CMainMenu();
  ~CMainMenu() override;
  static CMainMenu* create();
  static engine::Scene* scene();
  static CMainMenu* GetMainMenu();       // null without one

  engine::Members& GetMainMenuNodes() override { return members; }
  engine::Node* GetModelLayer() override { return this; }
  engine::Node* GetSubContentNode() const override { return getNode("node_content"); }  // where the pages stand
  engine::Point ConvertToMainMenuSpace(const engine::Point& inContent) const override;

  // Pages. One that waits for its data is current only when it opens its door; its number is so at once.
  using MainMenuPort::ChangeToSub;
  ISubMenu* CreateSubMenu(SUBMENUTYPE) const override;
  void ChangeToSub(SUBMENUTYPE) override;
  void ChangeToSub(ISubMenu* page, SUBMENUTYPE) override;
  void ChangeToLoadData() override;
  void ChangeToSubView() override;
  void ChangeToActivity(const char* name);
  void ChangeToActivitySubMenu(const char* function, const char* argument = nullptr);
  ISubMenu* GetCurrentSubMenu() override { return m_page.get(); }
  SUBMENUTYPE GetCurrentSubMenuType() override { return m_currentType; }
  void SetCurrentSubMenuType(SUBMENUTYPE type) { m_currentType = type; }
  SUBMENUTYPE GetPreSubMenuType() const { return m_previousType; }
  void SetPreSubMenuType(SUBMENUTYPE type) { m_previousType = type; }
  ISubMenu* GetActivityMenu() const { return m_pageType == E_ACTIVITYVIEW ? m_page.get() : nullptr; }
  ISubMenu* GetActivitySubMenuView() const { return m_activityPage.get(); }  // the one opened last, while it lives

  // Dialogs and signs over the page. A change of pages closes the dialogs.
  void AddDialog(engine::Node*, int z = 3) override;
  void ClearDialogLayer() override;
  void ShowNinjaDetail(CPlayerNinja*);
  void OnShowUserInfo();
  void ShowArenaView(const char* xml);   // plays the fight of a reply
  void ShowLoadingDlg() override;
  void ShowSpecialLoading() override;
  void ShowUnvisibleLoadingDlg() override;  // each needs a CloseLoadding of its own
  void CloseLoadding() override;
  void UpdateBusySign() override;
  void CloseSpecialLoading() override;
  void ShowTextTip(const char* text, float y = -1) override;
  void ShowErrorTip(int code, float y = -1) override;
  void ShowTimeOutDlg(CTimeOutMsg*);
  void ShowDlg(CDlgDelegate*, int) {}    // a stage run asks for its dialogs here; the menu has none for it

  // Rewards and news.
  void ShowCommonBox(const FightReward*) override;
  void ShowCommonBoxForCallBack(const FightReward*, int handler);  // a script function, called at the end
  void ShowSystemNotice(float);
  void ShowActivityNews();
  bool HasShowdActivityNews() const { return m_newsShown; }
  void showAd();

  // The message that scrolls over the page, kept from run to run with the server's flag.
  void initHorn();
  void setHornInfo(const char* text) { m_hornText = text ? text : ""; }
  void setHornFlag(const char* flag);
  std::string getHornFlag() const override { return m_hornFlag; }
  void InitAnnounceMsg();

  // Marks on the bar.
  void showMianPackNotify(bool);
  void showShopNotify();
  bool getNeedShowShopNotify() const override { return m_shopMarked; }

  void onStepNext();                     // the guide's part in the bar
  void SetInFight(bool inFight) override { m_inFight = inFight; }  // events then wait
  void setFirstLoad(bool first) { m_firstLoad = first; }
  bool getFirstLoad() const { return m_firstLoad; }
  void SetNinjalistNeedtoReLoad(bool);   // always marks the active team
  void ShowPurchasList();
  void doPromoter();
  engine::ClipNode* getCircleClipNode(float radius, engine::Sprite*) const;
  void LogOut() override;

  bool init() override;
  void update(float dt) override;
  void onExit() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void completedAnimationSequenceNamed(const char* name) override;

private:
  friend class MenuCreatorBase;
  inline static const MenuCreatorBase* m_creators[E_SUBMENUCOUNT] = {};

  void InitUI();
  void InitTopInfo();
  void openFromBar(SUBMENUTYPE);
  void onBtnDefault(engine::Object*, unsigned);
  void onBtnExp(engine::Object*, unsigned);
  void onBtnMyTeam(engine::Object*, unsigned);
  void onBtnBackpack(engine::Object*, unsigned);
  void onBtnFight(engine::Object*, unsigned);
  void onBtnStore(engine::Object*, unsigned);
  void onBtnFriends(engine::Object*, unsigned);
  void onBtnMessage(engine::Object*, unsigned);

  void dropPending();
  void showPending();
  void markBar();
  void ChangeToPlaySound();

  void UpdateGlobalSecTimer(float);
  void UpdateTopAnnounce(float);
  void updateNotify(float);

  engine::Ref<ISubMenu> m_page, m_pending;
  SUBMENUTYPE m_pageType = E_SUBMENUNULL, m_pendingType = E_SUBMENUNULL;
  SUBMENUTYPE m_currentType = E_SUBMENUNULL, m_previousType = E_SUBMENUNULL;
  bool m_pendingLoaded = false;          // it stands hidden behind the door
  engine::Weak<ISubMenu> m_activityPage;

  engine::Ref<engine::Layer> m_dialogs;
  engine::Ref<CShowTipView> m_tip;
  engine::Ref<CTimeOutDlg> m_timeOut;
  engine::Ref<CModalLoadingLayer> m_loading, m_specialLoading;

  engine::Weak<engine::TtfLabel> m_announcement;
  float m_announcementX = 0;
  engine::Weak<CAnimLayer> m_bulletin;
  std::string m_hornText, m_hornFlag;
  bool m_newsShown = false, m_shopMarked = false, m_inFight = false, m_firstLoad = true;
  bool m_waits = false;                  // for something else than a request
};

inline CMainMenu* GetMainMenu() { return CMainMenu::GetMainMenu(); }
