#pragma once
#include "GameWindow.h"
#include "network/GameHooks.h"
#include "scene/MainMenu.h"
#include "scene/MenuFeatures.h"
#include "ui/AnimationView.h"

// The sample world with a main menu on its first page.
struct MenuWindow : GameWindow {
  MenuWindow() {
    CMainMenu::RegistCreator();
    openMenu();
  }
  ~MenuWindow() override {
    engine::Stage::get().replace(engine::Scene::create());
    d.frame(2);
    CAnimationView::deleteInstance();
    gameHooks = hooks;
    menuFeatures = features;
  }
  void openMenu() {                      // as after each login
    engine::Stage::get().replace(CMainMenu::scene());
    d.frame(2);
  }
  const GameHooks hooks = gameHooks;     // tests may change them
  const MenuFeatures features = menuFeatures;

  static CMainMenu& menu() { return *GetMainMenu(); }
  void expectPicture(const char* name) { EXPECT_TRUE(d.png(BINARY_DIR "/" + std::string(name) + ".png")); }
};
