#pragma once
#include "GameWindow.h"
#include "SampleServer.h"
#include "engine/test/LoopbackServer.h"
#include "scene/MainMenu.h"

struct PlainPage : ISubMenu {
  bool init() override {
    addLayout("sub_ui/PlayerHeader");
    InitNormalHeader();
    return true;
  }
};
inline ISubMenu* plainPage() { return new PlainPage; }

// The main menu, for a player of the sample world's server. This is where pages are tested:
//   TEST_F(MenuWindow, TheTowerHasAWayBack) {
//     open(E_TOWERVIEW);
//     d.tap("btn_back");
//     EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
//   }
// Behind them stands a plain page in place of the home page.
struct MenuWindow : Served<GameWindow> {
  explicit MenuWindow(bool withHome = false) {
    if (!withHome) features.firstPage.set(plainPage);
    enter();
  }
  ~MenuWindow() override { settle(); }   // nothing is left for the next test's server

  void enter() { login(), openMenu(); }
  void enterAsNewPlayer() { loginAsNewPlayer(), openMenu(); }
  void openMenu() { show(CMainMenu::scene()), settle(); }
  void closeMenu() { show(engine::Scene::create()); }

  using GameWindow::open;
  void open(SUBMENUTYPE page, CUIMessger* message = nullptr) {
    menu().ChangeToSub(page, message);
    d.step(0.6);                         // the door
    settle();
  }
  void settle() {                        // also what the replies ask for
    for (int i = 0; i < 4; ++i) d.settle();
  }

  static CMainMenu& menu() { return *GetMainMenu(); }
};

// The same with the real home page.
struct HomeWindow : MenuWindow {
  HomeWindow() : MenuWindow(true) {}
};

// A window whose game asks another server from the first answer on that the test gives it.
template<class Window = MenuWindow> struct Answered : Window {
  ~Answered() override { Window::settle(); }

  void answer(const std::string& path, const engine::Reply& reply) {
    other.on(path, [reply](const engine::Request&) { return reply; });
    CNetUser::get().SetDomain(other.url().c_str());
  }
  void answer(const std::string& path, const std::string& body) { answer(path, engine::Reply{200, body}); }
  int sent(const std::string& path) const {  // how often it was asked for
    int count = 0;
    for (const engine::Request& request : other.requests()) count += request.path == path;
    return count;
  }

  engine::LoopbackServer other;
};
