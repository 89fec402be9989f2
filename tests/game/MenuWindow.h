#pragma once
#include "GameWindow.h"
#include "network/GameHooks.h"
#include "scene/MainMenu.h"
#include "scene/MenuFeatures.h"
#include "ui/AnimationView.h"

// The sample world with a main menu on its home page.
struct MenuWindow : GameWindow {
  MenuWindow() {
    CMainMenu::RegistCreator();
    engine::Stage::get().replace(CMainMenu::scene());
    d.frame(2);
  }
  ~MenuWindow() override {
    engine::Stage::get().replace(engine::Scene::create());
    d.frame(2);
    CAnimationView::deleteInstance();
    gameHooks = {};
    menuFeatures = {};
  }
  static CMainMenu& menu() { return *GetMainMenu(); }
  void expectPicture(const char* name) { EXPECT_TRUE(d.png(BINARY_DIR "/" + std::string(name) + ".png")); }
};
