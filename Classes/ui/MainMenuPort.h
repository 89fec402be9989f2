#pragma once
#include "engine/base/Geometry.h"
#include "ui/PageNumbers.h"
#include <string>

class CUIMessger;
class ISubMenu;
struct FightReward;
namespace engine { class Members; class Node; }

// What the rest of the game asks of the main menu; before there is one, nothing happens. What a feature opens or does
// stands in Features.h.
class MainMenuPort {
public:
  static MainMenuPort& get();            // never fails
  static MainMenuPort* running();        // null without a main menu
  static void setRunning(MainMenuPort*);  // held weakly
  virtual ~MainMenuPort() = default;

  virtual void AddDialog(engine::Node*, int /*z*/ = 3) {}
  virtual void ClearDialogLayer() {}
  virtual engine::Node* GetModelLayer() { return nullptr; }  // where effects over the whole screen go
  virtual engine::Members& GetMainMenuNodes();  // of its layout, for the guide
  virtual engine::Node* GetSubContentNode() const { return nullptr; }  // where the pages stand
  virtual engine::Point ConvertToMainMenuSpace(const engine::Point& inContent) const { return inContent; }

  virtual void ChangeToSub(SUBMENUTYPE) {}
  virtual void ChangeToSub(ISubMenu*, SUBMENUTYPE);  // takes over the caller's reference
  void ChangeToSub(SUBMENUTYPE, CUIMessger* with);
  virtual ISubMenu* CreateSubMenu(SUBMENUTYPE) const { return nullptr; }  // not initialised, the caller's; null for a number without a page
  virtual void ChangeToLoadData() {}     // installs the page that was asked for
  virtual void ChangeToSubView() {}      // shows a page that was installed hidden
  virtual ISubMenu* GetCurrentSubMenu() { return nullptr; }
  virtual SUBMENUTYPE GetCurrentSubMenuType() { return E_SUBMENUNULL; }
  // Of the page in front, if there is one.
  void refreshHeader();                  // at once: with the next frame it follows the player anyway
  void showPage(bool visible);
  void playPageMusic();

  // The busy sign. Requests show it by themselves (RequestForm::busy); the two are for other waits. What requests still
  // wait for stays covered.
  virtual void ShowLoadingDlg() {}
  virtual void CloseLoadding() {}
  virtual void UpdateBusySign() {}       // the number of busy requests has changed
  virtual void ShowUnvisibleLoadingDlg() {}
  virtual void ShowSpecialLoading() {}
  virtual void CloseSpecialLoading() {}
  virtual void ShowTextTip(const char* /*text*/, float /*y*/ = -1) {}
  void ShowTextTip(const std::string& text) { ShowTextTip(text.c_str()); }
  void ShowTextTip(int menuText);
  virtual void ShowErrorTip(int /*id*/, float /*y*/ = -1) {}

  virtual void ShowCommonBox(const FightReward*) {}
  void ShowCommonBox(const FightReward& reward) { ShowCommonBox(&reward); }
  virtual bool getNeedShowShopNotify() const { return false; }
  virtual std::string getHornFlag() const { return {}; }  // what the server gave with the scrolling message
  virtual void LogOut() {}
  virtual void SetInFight(bool) {}
  virtual void ResetNoTouchTime() {}
};
