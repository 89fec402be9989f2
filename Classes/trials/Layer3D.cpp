/*
 * Draws a textured cube and MD2 models with one shader. update turns the angles, asks for the next
 * animation about every ten seconds and advances the models; draw sets a matrix before the cube
 * and another before the models, which then supply only vertex data. Attributes 0 and 2 are
 * enabled once around all of it.
 */
#include "trials/Layer3D.h"
#include "engine/render/Renderer.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include <GLES2/gl2.h>
#include <algorithm>

using engine::Mat4;

Layer3D::Layer3D() = default;
Layer3D::~Layer3D() = default;

bool Layer3D::init() {
  if (!Layer::init()) return false;
  m_cubeTexture = engine::Textures::load("HelloWorld.png");
  setShader(engine::Shaders::get("ShaderPositionTexture"));
  static const char* const files[][2] = {{"tris.md2", "abarlith.png"}, {"weapon.md2", "weapon.png"},
                                         {"terran.md2", "terran.png"}, {"terran_weapon.md2", "terran_weapon.png"}};
  for (int i = 0; i < 4; ++i) m_models[i].Load(files[i][0], files[i][1]);
  scheduleUpdate();
  return true;
}

void Layer3D::update(float dt) {
  // A long pause counts as one short step, at speed 80 at most 80 * 0.0167 = 1.3 degrees. The
  // timer adds the same capped time, so at 30 frames a second its ten seconds last about twenty.
  dt = std::min(dt, 0.0167f);
  for (float& angle : m_angles) angle += m_speed * dt;
  m_timer += dt;
  if (m_timer > 10) {
    m_timer = 0;
    m_animation = (m_animation + 1) % 16;
    for (CCMD2Model& model : m_models) model.SetState(m_animation);
  }
  for (CCMD2Model& model : m_models) model.Update(dt);
}

void Layer3D::draw() {
  engine::Renderer& renderer = engine::Renderer::get();
  if (!shader()) return;
  renderer.setDepthTest(true);
  for (const unsigned attribute : {0u, 2u}) glEnableVertexAttribArray(attribute);
  shader()->use();
  const auto place = [&](const Mat4& turn, engine::Vec3 at) {
    // Read from the right: turn about the object's own centre, then shift, then view and
    // projection. With turn and shift swapped the object would circle the origin.
    shader()->setMatrix("CC_MVPMatrix", renderer.projection() * renderer.modelView() * Mat4::translation(at) * turn);
  };
  place(Mat4::rotation(m_angles[0], m_angles[1], m_angles[2]), {240, 150, 220});
  drawCube();
  place(Mat4::rotation(0, -90, m_angles[2]), {210, 160, 220});  // models stand along their z
  // Body and weapon share the matrix above, which keeps them together.
  for (int i = 0; i < 2; ++i) m_models[i].Render();
  for (const unsigned attribute : {0u, 2u}) glDisableVertexAttribArray(attribute);
  renderer.setDepthTest(false);
  renderer.countDraws();
}

void Layer3D::drawCube() {
  // Each face with its corners in the order of a strip.
  static const signed char corners[6][4][3] = {
      {{-1, -1, 1}, {-1, 1, 1}, {1, -1, 1}, {1, 1, 1}},     {{1, -1, -1}, {1, 1, -1}, {-1, -1, -1}, {-1, 1, -1}},
      {{1, -1, 1}, {1, 1, 1}, {1, -1, -1}, {1, 1, -1}},     {{-1, -1, -1}, {-1, 1, -1}, {-1, -1, 1}, {-1, 1, 1}},
      {{-1, 1, 1}, {1, 1, 1}, {-1, 1, -1}, {1, 1, -1}},     {{-1, -1, -1}, {1, -1, -1}, {-1, -1, 1}, {1, -1, 1}}};
  static const float sides[] = {0, 1, 0, 0, 1, 1, 1, 0}, ends[] = {0, 0, 1, 0, 0, 1, 1, 1};
  constexpr float half = 8;
  engine::Renderer::get().bind(m_cubeTexture.get());
  for (int face = 0; face < 6; ++face) {
    float places[12];
    for (int i = 0; i < 12; ++i) places[i] = half * corners[face][i / 3][i % 3];
    // The pointer leads into a local array that OpenGL reads at the draw call, so the drawing must
    // happen before places goes out of scope.
    glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, 0, places);
    glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, 0, face < 4 ? sides : ends);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
  }
}
