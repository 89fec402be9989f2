#pragma once
#include "ui/ISubMenu.h"

// The friends page: the player's friends, or the search for new ones.
class CFriendMainView : public ISubMenu {
public:
  CFriendMainView() { m_openAtEnter = false; }
  void changeToFriendList();
  void changeToSearchList();
  void MainOpen();                       // at each reply; the first one opens the door

  bool init() override;

private:
  template<class View> void show();

  bool m_isOpen = false;
};
