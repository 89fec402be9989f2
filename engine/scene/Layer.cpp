/*
 * Connects nodes to touch and accelerometer input for as long as they are running. The settings
 * are stored in the layer at any time; onEnter() turns them into registrations and onExit()
 * withdraws these, while changes made during running take effect at once. Samples go through a
 * static list of weak references shared by all layers.
 */
#include "Layer.h"
#include "engine/scene/Stage.h"
#include <algorithm>

namespace engine {

static std::vector<Weak<Layer>> listeners;

// Also clears out entries whose layer has died.
static void stopListening(Layer* old) {
  listeners.erase(std::remove_if(listeners.begin(), listeners.end(), [&](auto& layer) { return !layer || layer.get() == old; }), listeners.end());
}

Layer::Layer() {
  setAnchor({0.5f, 0.5f});
  setIgnoreAnchor(true);
  setContentSize(Stage::get().size());
}

Layer* Layer::create() { return created<Layer>(); }

void Layer::setTouch(TouchMode mode, int priority, bool swallow) {
  m_mode = mode, m_priority = priority, m_swallow = swallow;
  // Before entering, storing the mode is enough, because onEnter() registers with it.
  if (!isRunning()) return;
  if (mode == TouchMode::Off) TouchDispatcher::get().remove(this);
  else registerWithTouchDispatcher();
}

void Layer::setTouchPriority(int priority) {
  m_priority = priority;
  TouchDispatcher::get().setPriority(this, priority);
}

void Layer::registerWithTouchDispatcher() {
  if (m_mode == TouchMode::All) TouchDispatcher::get().addAll(this, m_priority);
  else TouchDispatcher::get().add(this, m_priority, m_swallow);
}

void Layer::setAccelerometer(bool on) {
  m_accelerometer = on;
  // Taken out first in either case, so switching on twice doesn't deliver each sample twice.
  stopListening(this);
  if (on && isRunning()) listeners.push_back(this);
}

void Layer::accelerate(float x, float y, float z) {
  // A handler may switch listening on or off or remove layers, so the loop goes over a copy. Each
  // layer is then checked again, as an earlier handler may have ended its turn, and is kept alive
  // during its own call.
  const auto layers = listeners;
  for (const auto& layer : layers) {
    const Ref<Layer> keep(layer.get());
    if (keep && keep->m_accelerometer && keep->isRunning()) keep->onAcceleration(x, y, z);
  }
}

// Before the children, so that they are asked first.
void Layer::onEnter() {
  if (m_mode != TouchMode::Off) registerWithTouchDispatcher();
  if (m_accelerometer) listeners.push_back(this);
  Node::onEnter();
}

void Layer::onExit() {
  TouchDispatcher::get().remove(this);
  stopListening(this);
  Node::onExit();
}

Scene::Scene() {
  setAnchor({0.5f, 0.5f});
  setIgnoreAnchor(true);
  setContentSize(Stage::get().size());
}

Scene* Scene::create(Node* child) {
  Scene* scene = created<Scene>();
  if (child) scene->addChild(child);
  return scene;
}

}
