#pragma once
#include "AppDelegate.h"
#include "SampleWorldServer.h"
#include "engine/app/play/Driver.h"
#include "engine/platform/Window.h"
#include "engine/scene/Stage.h"
#include "engine/ui/SystemDialog.h"
#include "network/server/ServerAddress.h"
#include "scene/MainMenu.h"
#include "tests/engine/TestFolder.h"
#include <GLES2/gl2.h>
#include <ctime>

// The whole program, with a grown player in front of the home page.
struct RunningGame {
  SampleWorldServer server;
  TestFolder folder;
  AppDelegate app;
  engine::Driver d{app, config()};

  RunningGame() {
    d.until([] { return engine::SystemDialog::newest(); });
    d.systemButton("关闭");
    for (const char* button : {"ctrl_login_account", "ctrl_create"}) tap(button);
    const struct { const char *field, *text; } account[] = {
      {"sprite_name", "reed@example.com"}, {"sprite_pwd", "Umbrella7"}, {"sprite_pwd1", "Umbrella7"}};
    for (const auto& [field, text] : account) tap(field, "RegisterView"), d.type(text);
    tap("ctrl_reg"), tap("BtnSelectServer");
    d.wait(0.3);
    const engine::Size window = engine::Stage::get().size();
    d.tapAt({window.width * 0.3f, window.height * 0.55f});  // the list's first row
    for (const char* button : {"BtnLogin", "BtnNext", "selector_role_okBtn"}) tap(button);
    d.wait(2);
    tap("closeButton");                  // of the news
    d.wait(1);
  }
  ~RunningGame() {
    d.close();
    setServerAddress("");
  }

  // Without a graphics card most of a frame's time goes into its pixels. A tiny picture leaves the rest.
  static void paintTiny(bool tiny) { engine::Stage::get().setFrame(engine::Window::get().size() * (tiny ? 0.05f : 1)); }

  static CMainMenu& menu() { return *GetMainMenu(); }

  // Seconds of the main thread, with all that the picture costs. Waiting costs nothing.
  template<class Work> static double cost(Work&& work) {
    const double start = now();
    work();
    glFinish();
    return now() - start;
  }

private:
  engine::Config config() const {
    setServerAddress(server.url());
    return {"bench", SOURCE_DIR "/sample/res:" BINARY_DIR "/sample", folder.path, 540, 960, true};
  }
  void tap(const char* button, const char* layout = "") {
    d.tap({button, layout});
    d.settle();
  }
  static double now() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
  }
};
