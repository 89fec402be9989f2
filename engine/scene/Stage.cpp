/*
 * Scales the running scene to the window and changes scenes between frames. replace only notes the
 * next scene, changeScene swaps it in, and draw shows the scene, then the overlay, then the
 * statistics. The geometry rests on scale: viewport, visibleRect and toDesign all derive from it,
 * so they agree.
 */
#include "Stage.h"
#include "engine/platform/Window.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stats.h"
#include <algorithm>

namespace engine {

Stage& Stage::get() {
  static Stage stage;
  return stage;
}

Stage::Stage() = default;
Stage::~Stage() = default;

void Stage::setDesign(Size design) {
  if (design.width <= 0 || design.height <= 0) return;
  m_design = design;
  m_fitted = m_frame;
}

Size Stage::size() const { return m_design.width > 0 ? m_design : m_frame; }

float Stage::scale() const {
  const Size design = size();
  if (design.width <= 0 || m_frame.width <= 0) return 1;
  // Design 480 by 320 in a 1024 by 768 frame: across is 2.13, upwards 2.4. While the frame keeps
  // the shape it had in setDesign, 2.4 holds and 64 pixels are cut off at each side; after that
  // the smaller factor wins.
  const float across = m_frame.width / design.width, upwards = m_frame.height / design.height;
  const bool isFitted = m_frame.width * m_fitted.height == m_frame.height * m_fitted.width;
  return isFitted ? upwards : std::min(across, upwards);
}

Rect Stage::viewport() const {
  const Size drawn = size() * scale();
  return {{(m_frame.width - drawn.width) / 2, (m_frame.height - drawn.height) / 2}, drawn};
}

Rect Stage::visibleRect() const {
  const Size design = size(), frame = m_frame * (1 / scale()), seen{std::min(design.width, frame.width), std::min(design.height, frame.height)};
  return {{(design.width - seen.width) / 2, (design.height - seen.height) / 2}, seen};
}

Point Stage::toDesign(Point pixel) const { return (Point{pixel.x, m_frame.height - pixel.y} - viewport().origin) * (1 / scale()); }

void Stage::run(Scene* first) { replace(first); }

void Stage::replace(Scene* scene) {
  if (scene) m_next = scene;
}

void Stage::changeScene() {
  if (!m_next) return;
  if (m_scene) {
    m_scene->leave();
    m_scene->cleanup();
    m_scene.reset();
  }
  // m_next is emptied before the scene enters, so a replace called while entering stays for the
  // next change; keep holds the scene should a handler make the stage let go of it.
  m_scene = std::exchange(m_next, {});
  const Ref<Scene> keep(m_scene);
  keep->enter();
  keep->finishEntering();
}

Node* Stage::overlay() {
  if (!m_overlay) {
    m_overlay = make<Node>();
    m_overlay->enter();
    m_overlay->finishEntering();
  }
  return m_overlay.get();
}

void Stage::showStats(bool show) {
  // Asking for what is already so changes nothing, so a running count goes on.
  if (show != bool(m_stats)) m_stats = show ? std::make_unique<Stats>() : nullptr;
}

void Stage::draw() {
  Renderer& renderer = Renderer::get();
  renderer.beginFrame(size(), viewport());
  const Mat4 identity;
  for (Node* root : {static_cast<Node*>(m_scene.get()), m_overlay.get()})
    if (root) root->visit({identity, false, 1});
  if (m_stats) m_stats->draw();
  renderer.endFrame();
}

bool Stage::savePng(const std::string& file) {
  draw();
  return Window::get().savePng(file);
}

void Stage::close() {
  m_next.reset();
  for (Node* root : {static_cast<Node*>(m_scene.get()), m_overlay.get()}) {
    if (!root) continue;
    root->leave();
    root->cleanup();
  }
  m_scene.reset();
  m_overlay.reset();
  m_stats.reset();
  m_design = {};
  m_paused = m_ended = false;
}

}
