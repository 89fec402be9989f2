/*
 * Implements the scene tree: children, their entering and leaving, transforms, drawing order,
 * timers and actions. Adding to a running parent enters the child at once; otherwise it enters
 * when the parent does. Setters only mark the node as moved; matrices are computed when asked for,
 * and visit() carries position and fade from parent to child. Callbacks may change the tree at
 * nearly any point, so loops that call them go over copies of the child list, and checks are
 * repeated after each call.
 */
#include "Node.h"
#include "engine/render/Renderer.h"
#include "engine/render/Shader.h"
#include "engine/scene/Action.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Scheduler.h"
#include <algorithm>
#include <cmath>

namespace engine {

// Shared by all nodes and only rising; it orders siblings of equal z by when they came.
static int lastArrival;

Node::Node() = default;

// Children and actions may be held elsewhere and live on, so their pointers back to this node are
// cleared.
Node::~Node() {
  if (m_listed) ActionRunner::remove(this);
  for (auto& entry : m_actions) entry.action->forget();
  for (auto& child : m_children) child->m_parent = nullptr;
}

// ---- coming and going

void Node::enter() {
  if (!m_running) onEnter();
}

void Node::finishEntering() {
  // Told once per stay: m_finished stays set until onExit() clears it.
  if (m_running && !std::exchange(m_finished, true)) onEnterTransitionDidFinish();
}

// It may have gone again from its own call, and told its base only then.
void Node::enterChild(Node& child) {
  child.enter();
  if (!child.m_parent || !child.m_parent->m_running) child.leave();
}

void Node::leave() {
  // A node that removes itself from within onExit() comes here again; m_leaving ends that second
  // round. addChild() also refuses a node in this state.
  if (!m_running || std::exchange(m_leaving, true)) return;
  onExit();
  m_leaving = false;
}

void Node::onEnter() {
  m_running = true;
  if (m_children.empty()) return;
  // A copy, as a child's onEnter() may add or remove siblings. Those that have gone to another
  // parent meanwhile are skipped, and the rest too once this node has itself left.
  for (auto& child : children())
    if (m_running && child->m_parent == this) enterChild(*child);
}

void Node::onEnterTransitionDidFinish() {
  if (m_children.empty()) return;
  for (auto& child : children())
    if (m_running && child->m_parent == this) child->finishEntering();
}

void Node::onExit() {
  if (!m_children.empty())
    for (auto& child : children())
      if (child->m_parent == this) child->leave();
  // Cleared only after the children have left, so during their onExit() this node still counts as
  // running.
  m_running = m_finished = false;
}

void Node::addChild(Node* child, int z, int tag) {
  if (!child || child == this || child->m_leaving) return;
  for (Node* above = m_parent; above; above = above->m_parent)
    if (above == child) return;          // a ring would never end
  const Ref<Node> keep(child), self(this);
  // Without cleanup, so actions and timers survive a move from one parent to another.
  child->removeFromParent(false);
  child->m_parent = this;
  child->m_z = z;
  if (tag != -1) child->m_tag = tag;
  child->m_arrival = ++lastArrival;
  child->markMoved();
  // The newcomer has the latest arrival, so the list stays in order unless the last child has a
  // higher z: after z 0 and 2, adding 2 needs no sorting, adding 1 does.
  if (!m_children.empty() && m_children.back()->m_z > z) m_unsorted = true;
  m_children.push_back(child);
  if (!m_running) return;
  enterChild(*child);
  // Does nothing if the child left again during enterChild(), since it is then no longer running.
  child->finishEntering();
}

void Node::removeChild(Node* child, bool cleanup) {
  if (!child || child->m_parent != this) return;
  const Ref<Node> keep(child), self(this);
  child->leave();
  if (cleanup) child->cleanup();
  // Searched only now, because onExit() or cleanup() may have changed the list or already removed
  // the child.
  const auto found = std::find_if(m_children.begin(), m_children.end(), [&](auto& entry) { return entry.get() == child; });
  if (found == m_children.end()) return;
  child->m_parent = nullptr;
  m_children.erase(found);
}

void Node::removeAllChildren(bool cleanup) {
  for (auto& child : children()) removeChild(child.get(), cleanup);
}

void Node::removeFromParent(bool cleanup) {
  if (m_parent) m_parent->removeChild(this, cleanup);
}

void Node::removeChildByTag(int tag, bool cleanup) { removeChild(childByTag(tag), cleanup); }

Node* Node::childByTag(int tag) const {
  for (auto& child : sortedChildren())
    if (child->m_tag == tag) return child.get();
  return nullptr;
}

// Sorting waits until the order is needed, so many changes of z cost one sort. Removing a child
// keeps the order intact.
const std::vector<Ref<Node>>& Node::sortedChildren() const {
  if (std::exchange(m_unsorted, false)) {
    std::stable_sort(m_children.begin(), m_children.end(), [](auto& a, auto& b) {
      return a->m_z != b->m_z ? a->m_z < b->m_z : a->m_arrival < b->m_arrival;
    });
  }
  return m_children;
}

std::vector<Ref<Node>> Node::children() const { return sortedChildren(); }

// Ends all that runs on its own in this subtree: actions, timers and the animator's sequence. The
// children stay attached.
void Node::cleanup() {
  stopAllActions();
  unscheduleAll();
  if (m_animator) m_animator->stop();
  if (!m_children.empty())
    for (auto& child : children()) child->cleanup();
}

void Node::setAnimator(Animator* animator) { m_animator = animator; }

// ---- place and looks

void Node::setPosition(Point position) {
  if (position == m_position) return;
  m_position = position;
  markMoved();
}
void Node::setAnchor(Point anchor) { m_anchor = anchor, markMoved(); }
void Node::setIgnoreAnchor(bool ignore) { m_ignoreAnchor = ignore, markMoved(); }
void Node::setContentSize(Size size) {
  if (size == m_size) return;
  m_size = size;
  markMoved();
}
void Node::setScaleX(float scale) { m_scaleX = scale, markMoved(); }
void Node::setScaleY(float scale) { m_scaleY = scale, markMoved(); }
void Node::setRotation(float degrees) { m_rotation = degrees, markMoved(); }
void Node::setSkew(Point degrees) { m_skew = degrees, markMoved(); }
void Node::setVertexZ(float z) { m_vertexZ = z, markMoved(); }
void Node::setShader(Shader* shader) { m_shader = shader; }

void Node::setVisible(bool visible) {
  m_visible = visible;
  m_moved = true;                        // a hidden subtree misses the moves of its ancestors
}

// Takes a new arrival even when z is unchanged, which brings the node in front of its siblings of
// equal z.
void Node::setZ(int z) {
  m_z = z;
  setArrival(++lastArrival);
}

void Node::setArrival(int arrival) {
  m_arrival = arrival;
  if (m_parent) m_parent->m_unsorted = true;
}

// Made on first use; localMatrix() skips the camera step for nodes that never asked for one.
Camera& Node::camera() {
  if (!m_camera) m_camera = std::make_unique<Camera>(*this);
  return *m_camera;
}

void Camera::setEye(Vec3 eye) {
  m_eye = eye;
  m_node.markMoved();
}

bool Node::visibleOnStage() const {
  for (const Node* node = this; node; node = node->m_parent)
    if (!node->m_visible) return false;
  return true;
}

const Mat4& Node::localMatrix() const {
  if (!std::exchange(m_localDirty, false)) return m_local;
  // Scale, skew and rotation turn about the anchor, which lands on place. With an anchor point of
  // (50, 20), position (100, 100) and scale 2, the origin comes to (0, 60). When the anchor is
  // ignored, place is shifted by it, so an unscaled, unturned node has its lower left corner on
  // the position.
  const Point turn = anchorPoint();
  const Point place = m_ignoreAnchor ? m_position + turn : m_position;
  // Negated so that positive degrees turn clockwise.
  const float angle = -m_rotation * kRadians, c = std::cos(angle), s = std::sin(angle);
  const float kx = std::tan(m_skew.x * kRadians), ky = std::tan(m_skew.y * kRadians);
  m_local = Mat4();
  m_local.m[0] = (c - s * ky) * m_scaleX, m_local.m[1] = (s + c * ky) * m_scaleX;
  m_local.m[4] = (c * kx - s) * m_scaleY, m_local.m[5] = (s * kx + c) * m_scaleY;
  m_local.m[12] = place.x - m_local.m[0] * turn.x - m_local.m[4] * turn.y;
  m_local.m[13] = place.y - m_local.m[1] * turn.x - m_local.m[5] * turn.y;
  m_local.m[14] = m_vertexZ;
  if (m_camera) {
    const Vec3 eye = m_camera->eye();
    if (eye.x != 0 || eye.y != 0) {      // only the direction turns the picture
      Mat4 view = Mat4::lookAt(eye, {}, {0, 1, 0});
      // Dropping the translation leaves a pure rotation, which the next line applies about the
      // anchor point.
      view.m[12] = view.m[13] = view.m[14] = 0;
      m_local = m_local * Mat4::translation({turn.x, turn.y, 0}) * view * Mat4::translation({-turn.x, -turn.y, 0});
    }
  }
  return m_local;
}

// Multiplies the local matrices up to the root instead of using m_world, which is only brought up
// to date by a visit. The result is therefore right between frames too.
Mat4 Node::worldMatrix() const {
  Mat4 world = localMatrix();
  for (const Node* node = m_parent; node; node = node->m_parent) world = node->localMatrix() * world;
  return world;
}

// Lies in the parent's space. All four corners are needed, since after a turn or skew any of them
// can be the outermost.
Rect Node::bounds() const {
  const Mat4& local = localMatrix();
  Point low = local.apply({0, 0}), high = low;
  for (const Point corner : {Point{m_size.width, 0}, Point{0, m_size.height}, Point{m_size.width, m_size.height}}) {
    const Point p = local.apply(corner);
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  }
  return {low, {high.x - low.x, high.y - low.y}};
}

Point Node::toWorld(Point point) const { return worldMatrix().apply(point); }
Point Node::toLocal(Point point) const { return worldMatrix().inverse().apply(point); }

bool Node::containsWorld(Point point) const {
  const Mat4 world = worldMatrix();
  // The determinant is 0 here, so there is no inverse to bring the point into node space.
  if (world.m[0] * world.m[5] == world.m[1] * world.m[4]) return false;  // shrunk to a line or to nothing
  return Rect{{}, m_size}.contains(world.inverse().apply(point));
}

// ---- drawing

Color4 Node::drawColor() const {
  // The colour is premultiplied: white with opacity 128 and a fade of 0.5 gives 64 in all four
  // channels. Adding 0.5 rounds to the nearest value.
  const float alpha = m_opacity * m_fade / 255;
  return {uint8_t(m_color.r * alpha + 0.5f), uint8_t(m_color.g * alpha + 0.5f), uint8_t(m_color.b * alpha + 0.5f), uint8_t(alpha * 255 + 0.5f)};
}

DrawPass Node::beginVisit(const DrawPass& pass) {
  // The flag travels down with the pass, so a moved node makes its whole visible subtree recompute
  // m_world, while unmoved branches keep theirs.
  const bool moved = std::exchange(m_moved, false) || pass.moved;
  if (moved) m_world = pass.parent * localMatrix();
  // Holds only what the ancestors contribute, because drawColor() multiplies by the node's own
  // opacity. Children get that opacity in their pass only if m_cascade is set.
  m_fade = pass.fade;
  return {m_world, moved, m_cascade ? pass.fade * m_opacity / 255 : pass.fade};
}

// Children with negative z are drawn behind the node's own picture, the others in front. The list
// is walked by reference, so drawing must not add or remove children here.
void Node::visitChildren(const DrawPass& pass, bool withOwnPicture) {
  const auto& nodes = sortedChildren();
  size_t i = 0;
  for (; i < nodes.size() && nodes[i]->m_z < 0; ++i) nodes[i]->visit(pass);
  if (withOwnPicture) {
    Renderer::setModelView(m_world);
    draw();
  }
  for (; i < nodes.size(); ++i) nodes[i]->visit(pass);
}

void Node::visit(const DrawPass& pass) {
  if (m_visible) visitChildren(beginVisit(pass));
}

void Node::drawAlone() {
  const Mat4 identity;
  // Drawn as if it were a root: no ancestor's place or fade counts, and moved is true so that the
  // subtree recomputes its matrices.
  visit({identity, true, 1});
  m_moved = true;                        // the stage sees it elsewhere
}

// ---- time

void Node::every(TimerCallback callback, float interval) {
  m_timers = true;
  Scheduler::get().add(std::move(callback), this, Scheduler::Kind::Every, interval, -1, 0);
}
void Node::once(TimerCallback callback, float delay) {
  m_timers = true;
  Scheduler::get().add(std::move(callback), this, Scheduler::Kind::Once, delay, -1, 0);
}
void Node::stop(const TimerCallback& callback) {
  if (m_timers) Scheduler::get().stop(callback);
}
bool Node::runs(const TimerCallback& callback) const { return m_timers && Scheduler::get().runs(callback); }

void Node::scheduleUpdate(int priority) {
  m_timers = true;
  Scheduler::get().add(TimerCallback(this, &Node::update), this, Scheduler::Kind::Frame, 0, -1, priority);
}
// No handle is kept: an equal callback, built anew, identifies the timer.
void Node::unscheduleUpdate() { stop(TimerCallback(this, &Node::update)); }

void Node::unscheduleAll() {
  if (std::exchange(m_timers, false)) Scheduler::get().stopAll(this);
}

Action* Node::run(Action* action) {
  if (!action) return nullptr;
  stopAction(action);                    // once at a time
  m_actions.push_back({action, Scheduler::get().frame(), false});
  // The runner lists a node once, however many actions it has.
  if (!std::exchange(m_listed, true)) ActionRunner::add(this);
  return action;
}

void Node::stopAction(Action* action) {
  const auto found = std::find_if(m_actions.begin(), m_actions.end(), [&](auto& entry) { return entry.action.get() == action; });
  if (found == m_actions.end()) return;
  // Held until the end, as the erased entry may have been the last reference and forget() is still
  // to be called.
  const Ref<Action> keep = found->action;
  m_actions.erase(found);
  keep->forget();
}

void Node::stopActionByTag(int tag) { stopAction(actionByTag(tag)); }

void Node::stopAllActions() {
  std::vector<RunningAction> ended;      // their destructors may run new ones
  // Actions started while the old ones are being let go land in the emptied list and keep running.
  ended.swap(m_actions);
  for (auto& entry : ended) entry.action->forget();
}

// With several of the same tag the one started first is found, so stopActionByTag() ends just that
// one.
Action* Node::actionByTag(int tag) const {
  for (auto& entry : m_actions)
    if (entry.action->tag() == tag) return entry.action.get();
  return nullptr;
}

unsigned Node::runningActions() const { return unsigned(m_actions.size()); }

}
