#pragma once
#include "ui/ISubMenu.h"

// The friends page: the player's friends, or the search for new ones.
class CFriendMainView : public ISubMenu {
public:
  CFriendMainView() { m_openAtEnter = false; }
  void changeToFriendList();
  void changeToSearchList();
  void MainOpen() { openAtFirstAnswer(); }  // for its lists, at each answer

  bool init() override;

private:
  template<class View> void show();
};
