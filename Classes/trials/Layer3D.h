#pragma once
#include "engine/scene/Layer.h"
#include "trials/MD2Model.h"

namespace engine { class Texture; }

// A spinning cube and an animated model, for trying out models.
class Layer3D : public engine::Layer {
public:
  Layer3D();
  ~Layer3D() override;
  bool init() override;
  void update(float dt) override;
  void draw() override;

private:
  void drawCube();

  engine::Ref<engine::Texture> m_cubeTexture;
  float m_speed = 80, m_angles[3] = {0, 90, 0};  // degrees: yaw, pitch, roll
  CCMD2Model m_models[4];                // bodies with their weapons
  int m_animation = 0;
  float m_timer = 0;                     // seconds since it began
};
