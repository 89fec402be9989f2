#pragma once
#include "scene/menu/MenuBusySigns.h"
#include "scene/menu/MenuMarks.h"
#include "scene/menu/MenuNews.h"
#include "scene/menu/MenuPages.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"

class CDlgDelegate;
class CPlayerNinja;
class CShowTipView;
class CTimeOutDlg;
class CTimeOutMsg;
class MenuHorn;
struct FightReward;
namespace engine { class ClipNode; class Sprite; }

// The hub of the game after login: one page at a time above the bar, dialogs, tips and rewards over it, and what
// runs every second whatever the player looks at. The parts that have a state of their own lie in menu/.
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

  // Pages.
  using MainMenuPort::ChangeToSub;
  ISubMenu* CreateSubMenu(SUBMENUTYPE) const override;
  void ChangeToSub(SUBMENUTYPE number) override { ChangeToSub(CreateSubMenu(number), number); }
  void ChangeToSub(ISubMenu* page, SUBMENUTYPE number) override { m_pages.change(page, number); }
  void ChangeToLoadData() override;
  void ChangeToSubView() override { m_pages.show(); }
  void ChangeToActivity(const char* name);
  void ChangeToActivitySubMenu(const char* function, const char* argument = nullptr);
  ISubMenu* GetCurrentSubMenu() override { return m_pages.current(); }
  SUBMENUTYPE GetCurrentSubMenuType() override { return m_pages.number; }
  void SetCurrentSubMenuType(SUBMENUTYPE type) { m_pages.number = type; }
  SUBMENUTYPE GetPreSubMenuType() const { return m_pages.previousNumber; }
  void SetPreSubMenuType(SUBMENUTYPE type) { m_pages.previousNumber = type; }
  ISubMenu* GetActivityMenu() const { return m_pages.activities(); }
  ISubMenu* GetActivitySubMenuView() const { return m_pages.activityPage(); }

  // Dialogs and signs over the page. A change of pages closes the dialogs.
  void AddDialog(engine::Node*, int z = 3) override;
  void ClearDialogLayer() override;
  void ShowNinjaDetail(CPlayerNinja*);
  void OnShowUserInfo();
  void ShowArenaView(const char* xml);   // plays the fight of a reply
  void ShowLoadingDlg() override { m_busy.wait(); }
  void ShowSpecialLoading() override { m_busy.showSpecial(); }
  void ShowUnvisibleLoadingDlg() override { m_busy.block(); }
  void CloseLoadding() override { m_busy.close(); }
  void UpdateBusySign() override { m_busy.update(); }
  void CloseSpecialLoading() override { m_busy.closeSpecial(); }
  void ShowTextTip(const char* text, float y = -1) override;
  void ShowErrorTip(int code, float y = -1) override;
  void ShowTimeOutDlg(CTimeOutMsg*);
  void ShowDlg(CDlgDelegate*, int) {}    // a stage run asks for its dialogs here; the menu has none for it

  // Rewards and news.
  void ShowCommonBox(const FightReward*) override;
  void ShowCommonBoxForCallBack(const FightReward*, int handler);  // a script function, called at the end
  void ShowSystemNotice(float);
  void ShowActivityNews() { m_news.showActivities(); }
  bool HasShowdActivityNews() const { return m_news.activitiesShown(); }
  void showAd();

  // The message that scrolls over the page.
  void setHornInfo(const char* text);
  void setHornFlag(const char* flag);    // saves both
  std::string getHornFlag() const override;
  void InitAnnounceMsg();                // shows it from its beginning

  // Marks on the bar.
  void showMianPackNotify(bool waits) { m_marks.showPack(waits); }
  void showShopNotify() { m_marks.showShop(); }
  bool getNeedShowShopNotify() const override { return m_marks.shopWaits(); }

  void onStepNext();                     // the guide's part in the bar
  void SetInFight(bool) override;        // new levels then wait, and what loads covers nothing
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

private:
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

  void pageShown();
  void UpdateGlobalSecTimer(float);
  void updateNotify(float) { m_marks.showNews(); }

  MenuPages m_pages{[this] { pageShown(); }};
  bool m_inFight = false, m_firstLoad = true;
  MenuBusySigns m_busy{*this, m_inFight};
  MenuMarks m_marks{*this};
  MenuNews m_news;
  engine::Ref<MenuHorn> m_horn;
  engine::Ref<engine::Layer> m_dialogs;
  engine::Weak<engine::Node> m_levelUp;  // the new level that is being told
  engine::Ref<CShowTipView> m_tip;
  engine::Ref<CTimeOutDlg> m_timeOut;
};

inline CMainMenu* GetMainMenu() { return CMainMenu::GetMainMenu(); }
