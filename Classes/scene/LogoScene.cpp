/*
 * Loads what the game needs before its first layout, then waits for one menu item and hands over
 * to the main menu. The old picture is cut into tiles on the overlay, which outlasts the change of
 * scene, so the new menu appears piece by piece.
 */
#include "scene/LogoScene.h"
#include "Managers.h"
#include "engine/render/Shader.h"
#include "engine/scene/Actions.h"
#include "engine/scene/RenderTexture.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "scene/MainMenu.h"
#include "ui/GreyShader.h"
#include <cstring>

using engine::Sprite;
using engine::Stage;
namespace act = engine::act;

engine::Scene* CLogoScene::scene() { return engine::Scene::create(engine::created<CLogoScene>()); }

bool CLogoScene::init() {
  engine::Shaders::add("greysprite", makeGreyShader());
  engine::SheetSet sheets;
  for (const char* sheet : {"generals", "butt01", "dikuang02", "dikuang", "huasexuanze", "icon01", "menubar", "wenzi01", "xingxiang01", "gut01", "vesta01"})
    sheets.add(std::string("ccbResources/") + sheet + ".plist");
  AddPlist(sheets);
  makeManagers();
  addCentredLayout("LogoScene");
  return true;
}

engine::MenuCallback CLogoScene::onResolveCCBCCMenuItemSelector(engine::Object* target, const char* name) {
  // Other targets and names get an empty callback.
  if (target != this || std::strcmp(name, "itemStartGame") != 0) return {};
  return {this, &CLogoScene::startGame};
}

// What is on the screen stays on top of the next scene and goes tile by tile, in any order.
static void turnOffTiles(float seconds) {
  static constexpr int kColumns = 12, kRows = 16;
  const engine::Size window = Stage::get().size(), tile{window.width / kColumns, window.height / kRows};
  const engine::Ref<engine::RenderTexture> picture(engine::RenderTexture::create(int(window.width), int(window.height)));
  // Paints the running scene, so this must happen before it is replaced.
  picture->paint(Stage::get().scene());
  for (int i = 0; i < kColumns * kRows; ++i) {
    // Tiles are counted row by row: with 12 columns, i = 13 gives column 1 and row 1.
    const engine::Point corner{tile.width * float(i % kColumns), tile.height * float(i / kColumns)};
    Sprite* sprite = Sprite::create(picture->texture(), {corner, tile});
    sprite->setFlip(false, true);        // the picture is upside down
    sprite->setPosition(corner + tile.centre());
    const auto off = engine::NodeCallback::of(sprite, [](engine::Node* gone) { gone->removeFromParent(); });
    // drand48 stays below 1, so each tile is gone within the given seconds and removes itself.
    sprite->run(act::sequence({act::delay(seconds * float(drand48())), act::call(off)}));
    Stage::get().overlay()->addChild(sprite, -1);
  }
}

void CLogoScene::startGame(engine::Object*) {
  // Must come before replace, or the tiles would show the wrong scene.
  turnOffTiles(1);
  Stage::get().replace(CMainMenu::scene());
}
