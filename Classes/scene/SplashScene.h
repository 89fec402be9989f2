#pragma once
#include "engine/scene/ColorLayer.h"

// A picture on white, after a second followed by the loading scene. Nothing opens it now.
class SplashLayer : public engine::ColorLayer {
public:
  static SplashLayer* create();
  bool init() override;

private:
  void startGame(float);
};

class SplashScene : public engine::Scene {
public:
  static SplashScene* create();
  bool init() override;

private:
  engine::Ref<SplashLayer> m_layer;
};
