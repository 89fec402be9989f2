/*
 * SplashScene only holds a SplashLayer. The layer's init() places the picture and starts a timer
 * that fires once, and startGame() then replaces the whole scene.
 */
#include "scene/SplashScene.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "scene/LoadScene.h"

SplashLayer* SplashLayer::create() { return engine::created<SplashLayer>(); }

bool SplashLayer::init() {
  setColor({255, 255, 255});
  // If the picture can't be loaded the layer stays plain white, and the game still goes on, since
  // the timer doesn't depend on it.
  if (auto* picture = engine::Sprite::fromFile("splash/splash_01.png")) {
    picture->setPosition(engine::Stage::get().size().centre());
    addChild(picture);
  }
  scheduleOnce(&SplashLayer::startGame, 1);
  return true;
}

void SplashLayer::startGame(float) { engine::Stage::get().replace(CLoadScene::scene()); }

SplashScene* SplashScene::create() { return engine::created<SplashScene>(); }

bool SplashScene::init() {
  m_layer = SplashLayer::create();
  addChild(m_layer.get());
  return true;
}
