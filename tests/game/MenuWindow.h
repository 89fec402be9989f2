#pragma once
#include "GameWindow.h"
#include "network/GameHooks.h"
#include "scene/MainMenu.h"
#include "scene/MenuFeatures.h"
#include "ui/AnimationView.h"

// The sample world with a main menu. Its first page is a plain one, which asks no server.
struct MenuWindow : GameWindow {
  MenuWindow() {
    CMainMenu::RegistCreator();
    menuFeatures.firstPage = CComingPage::make;
    openMenu();
  }
  ~MenuWindow() override {
    closeMenu();
    CAnimationView::deleteInstance();
    gameHooks = hooks;
    menuFeatures = features;
  }
  void openMenu() { show(CMainMenu::scene()); }  // as after each login
  void closeMenu() { show(engine::Scene::create()); }
  const GameHooks hooks = gameHooks;     // tests may change them
  const MenuFeatures features = menuFeatures;

  static CMainMenu& menu() { return *GetMainMenu(); }
  void expectPicture(const char* name) { EXPECT_TRUE(d.png(BINARY_DIR "/" + std::string(name) + ".png")); }

private:
  void show(engine::Scene* scene) {
    engine::Stage::get().replace(scene);
    d.frame(2);
  }
};
