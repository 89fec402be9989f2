#pragma once
#include "GameWindow.h"
#include "scene/MainMenu.h"
#include "ui/AnimationView.h"

// The sample world with a main menu. Its first page is a plain one, which asks no server.
struct MenuWindow : GameWindow {
  MenuWindow() {
    CMainMenu::RegistCreator();
    features.firstPage.set(comingPage);
    openMenu();
  }
  ~MenuWindow() override {
    closeMenu();
    CAnimationView::deleteInstance();
  }
  void openMenu() { show(CMainMenu::scene()); }  // as after each login
  void closeMenu() { show(engine::Scene::create()); }

  static CMainMenu& menu() { return *GetMainMenu(); }
  void expectPicture(const char* name) { EXPECT_TRUE(d.png(BINARY_DIR "/" + std::string(name) + ".png")); }

private:
  void show(engine::Scene* scene) {
    engine::Stage::get().replace(scene);
    d.frame(2);
  }
};
