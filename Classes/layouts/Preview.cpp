/*
 * Builds a scene with a single layout on a plain background, or saves a picture of it.
 * firstScene() is where both ways meet: run() gets there as in the game, savePicture() through a
 * driver of its own.
 */
#include "layouts/Preview.h"
#include "Managers.h"
#include "engine/app/play/Driver.h"
#include "engine/layout/CCBICache.h"
#include "engine/layout/LayoutFile.h"
#include "engine/platform/Window.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Stage.h"
#include "ui/LayoutView.h"

using engine::Object;
using engine::Size;
using engine::Stage;

namespace {

struct Page : LayoutView {
  void show(const std::string& layout, Size size) {
    setContentSize(size);
    engine::Node* root = addLayout(layout, size);
    if (!root->ignoreAnchor()) root->setPosition(size.centre());
  }
  engine::ControlCallback onResolveCCBCCControlSelector(Object*, const char*) override {
    return engine::ControlCallback::of(this, [](Object*, unsigned) {});
  }
  engine::MenuCallback onResolveCCBCCMenuItemSelector(Object*, const char*) override {
    return engine::MenuCallback::of(this, [](Object*) {});
  }
};

// No screen is as small, or wider than high.
bool isCell(Size window) { return window.width < 500 || window.width > window.height; }

}

engine::Scene* Preview::firstScene() {
  // Checked before the managers are made, as without a root there is nothing to show.
  if (!engine::CCBICache::Instance()->layout(engine::LayoutFile::fileName(m_layout))->root) return nullptr;  // the log says why
  makeManagers();
  const Size window = engine::Window::get().size();
  // Must come before the stage's size is read below, which depends on the design.
  if (isCell(window)) Stage::get().setDesign(window);
  // A 480x800 window gives a page as wide as the screen. Otherwise the page is 768 wide and
  // centred: on a screen 1024 wide it starts at 128.
  const Size screen = Stage::get().size(), size{isCell(window) ? screen.width : 768, screen.height};
  engine::Scene* scene = engine::Scene::create(engine::ColorLayer::create({111, 145, 138, 255}, screen));
  const auto page = engine::make<Page>();
  page->show(m_layout, size);
  page->setPosition({(screen.width - size.width) / 2, 0});
  scene->addChild(page.get());
  return scene;
}

int Preview::savePicture(const engine::Config& config, const std::string& file) {
  engine::Driver driver(*this, config);
  driver.step(1);
  const bool saved = Stage::get().scene() && driver.png(file);
  driver.close();
  // 0 needs a scene, a written picture and a run without mistakes, as fits an exit status.
  return saved && driver.mistakes().empty() ? 0 : 1;
}
