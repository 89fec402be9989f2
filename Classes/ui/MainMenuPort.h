#pragma once
#include "ui/PageNumbers.h"
#include <string>

namespace engine { class Node; }
class ISubMenu;

// What views and dialogs ask of the main menu, so that they also work before there is one: nothing happens then.
class MainMenuPort {
public:
  static MainMenuPort& get();            // never fails
  static MainMenuPort* running();        // null without a main menu
  static void setRunning(MainMenuPort*);  // held weakly
  virtual ~MainMenuPort() = default;

  virtual void AddDialog(engine::Node*, int /*z*/ = 3) {}
  virtual void ClearDialogLayer() {}
  virtual engine::Node* GetModelLayer() { return nullptr; }  // where effects over the whole screen go

  virtual void ChangeToSub(SUBMENUTYPE) {}
  virtual void ChangeToSub(ISubMenu*, SUBMENUTYPE) {}  // takes over the caller's reference
  virtual void ChangeToLoadData() {}     // installs the page that was asked for
  virtual void ChangeToSubView() {}      // shows a page that was installed hidden
  virtual ISubMenu* GetCurrentSubMenu() { return nullptr; }
  virtual SUBMENUTYPE GetCurrentSubMenuType() { return E_SUBMENUNULL; }

  // The busy sign. Requests show it by themselves (RequestForm::busy); the two are for other waits. What requests still
  // wait for stays covered.
  virtual void ShowLoadingDlg() {}
  virtual void CloseLoadding() {}
  virtual void UpdateBusySign() {}       // the number of busy requests has changed
  virtual void ShowUnvisibleLoadingDlg() {}
  virtual void ShowSpecialLoading() {}
  virtual void CloseSpecialLoading() {}
  virtual void ShowTextTip(const char* /*text*/, float /*y*/ = -1) {}
  virtual void ShowErrorTip(int /*id*/, float /*y*/ = -1) {}

  virtual void OnShowUserInfo() {}
  virtual std::string getHornFlag() const { return {}; }  // what the server gave with the scrolling message
  virtual void LogOut() {}
  virtual void SetInFight(bool) {}
  virtual void ResetNoTouchTime() {}
};
