#pragma once
#include "SampleData.h"
#include "engine/app/play/Driver.h"
#include "engine/render/Shader.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "tests/engine/TestFolder.h"
#include "ui/GreyShader.h"

struct OffscreenWindow {
  struct App : engine::Application {
    bool launched() override {
      engine::Stage::get().setDesign({686, 1220});
      engine::Stage::get().run(engine::Scene::create());
      return true;
    }
  };
  App app;
  TestFolder folder;
  engine::Driver d{app, {"game", SOURCE_DIR "/sample/res", folder.path, 540, 960, true}};

  OffscreenWindow() { d.frame(); }
};

// The sample world in a window without display, for tests of single views.
struct GameWindow : OffscreenWindow, SampleData {
  GameWindow() { engine::Shaders::add("greysprite", makeGreyShader()); }
  ~GameWindow() override { show(engine::Scene::create()); }  // views may need the managers to the end

  static engine::Node& scene() { return *engine::Stage::get().scene(); }
  void show(engine::Scene* scene) {
    engine::Stage::get().replace(scene);
    d.frame(2);
  }
  void expectPicture(const char* name) { EXPECT_TRUE(d.png(BINARY_DIR "/" + std::string(name) + ".png")); }

  // The first one of that class in the scene, or below another node.
  template<class View> static View* find(const engine::Node* from = &scene()) {
    for (const auto& child : from->children()) {
      if (auto* view = engine::as<View>(child.get())) return view;
      if (auto* view = find<View>(child.get())) return view;
    }
    return nullptr;
  }

  // Opened as pages open dialogs.
  template<class View, class... A> static View* open(engine::Node& holder, A&&... arguments) {
    const auto view = engine::make<View>(std::forward<A>(arguments)...);
    EXPECT_TRUE(view->init());
    holder.addChild(view.get(), 3);
    return view.get();
  }
};
