/*
 * Moves a container behind a clipping view, by finger, by its own momentum or by a timed action. A
 * drag runs from ccTouchBegan() through startDrag() to ccTouchMoved(), while flow() measures its
 * speed once a frame; after lift() the same flow() lets the content glide and spring back until it
 * rests. Travel serves scrollTo() instead, and stopMotion() ends either before another takes over.
 * Each of these steps goes through moveTo(), which sets the container's position and then calls
 * didScroll().
 */
#include "ScrollView.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Action.h"
#include "engine/ui/Control.h"
#include "engine/ui/Menu.h"
#include <algorithm>
#include <cmath>

namespace engine {

static constexpr float kDragDistance = 10;
static constexpr float kReach = 0.2f;                    // of the view
static constexpr float kFriction = 3, kBrake = 12, kSpring = 10;  // per second
static constexpr float kSlow = 15;                       // units per second that nobody sees
static unsigned unlocked = 1;

static float length(Point way) { return std::hypot(way.x, way.y); }

// Brings the content to a place and reports its arrival.
class ScrollView::Travel : public IntervalAction {
public:
  Travel(Point to, float seconds) : m_to(to) { initWithDuration(seconds); }
  void start(Node* container) override {
    IntervalAction::start(container);
    m_from = container->position();
  }
  void step(float progress) override {
    const Ref<ScrollView> view(as<ScrollView>(target()->parent()));
    if (!view) return;
    // The last step takes m_to itself, so that no rounding error remains. The delegate hears of
    // the move and may stop this action, hence the new look at target() before the arrival is
    // reported.
    view->moveTo(progress < 1 ? m_from + (m_to - m_from) * progress : m_to);
    const Ref<Object> keep(view->m_delegate.object());
    if (progress >= 1 && target() && view->m_delegate) view->m_delegate->scrollAnimationEnded(view.get());
  }

private:
  Point m_from, m_to;
};

ScrollView::ScrollView() {
  setTouch(TouchMode::Single, 0, false);
  // Creates an empty container; from here on m_container is never null, which the other methods
  // rely on.
  setContainer(nullptr);
  updateInsets();
}

ScrollView::~ScrollView() = default;

ScrollView* ScrollView::create(Size view, Node* container) {
  const Ref<ScrollView> scroll = make<ScrollView>();
  return scroll->initWithViewSize(view, container) ? autoreleased(scroll) : nullptr;
}

bool ScrollView::initWithViewSize(Size view, Node* container) {
  // Named with its class, as the call below, so that an override in a subclass does not run before
  // init().
  ScrollView::setViewSize(view);
  if (container) setContainer(container);
  else ScrollView::setContentSize(view);
  return init();
}

// ---- content

void ScrollView::addChild(Node* child, int z, int tag) { m_container->addChild(child, z, tag); }
void ScrollView::removeAllChildren(bool cleanup) { m_container->removeAllChildren(cleanup); }
Node* ScrollView::childByTag(int tag) const { return m_container->childByTag(tag); }

void ScrollView::removeChild(Node* child, bool cleanup) {
  if (child && child == m_container.get()) setContainer(nullptr);
  else m_container->removeChild(child, cleanup);
}

void ScrollView::setContainer(Node* container) {
  if (container && container == m_container.get()) return;
  const Ref<Node> old = m_container, next = container ? Ref<Node>(container) : make<Node>();
  if (old) {
    // Must come before m_container changes, because the travel action runs on the old container.
    stopMotion();
    Node::removeChild(old.get());
  }
  m_container = next;
  next->setIgnoreAnchor(false);
  next->setAnchor({});
  next->setPosition({});
  Node::addChild(next.get());
  if (next->parent() != this) setContainer(nullptr);  // the view lies in it
}

void ScrollView::setViewSize(Size size) {
  Node::setContentSize(size);
  updateInsets();
}

void ScrollView::setContentSize(Size size) { m_container->setContentSize(size); }

void ScrollView::setBounces(bool bounces) {
  m_bounces = bounces;
  updateInsets();
}

void ScrollView::updateInsets() { m_reach = m_bounces ? viewSize() * kReach : Size{}; }

Point ScrollView::minOffset() const {
  // A view 200 high on a content of 500 gives -300 at zoom 1 and -800 at zoom 2. The result is
  // positive when the content is smaller than the view.
  const Size free = viewSize() - contentSize() * zoom();
  return {free.width, free.height};
}

// ---- moving

bool ScrollView::moves(Direction axis) const { return m_direction == axis || m_direction == Direction::Both; }

Point ScrollView::along(Point way) const {
  return {moves(Direction::Horizontal) ? way.x : 0, moves(Direction::Vertical) ? way.y : 0};
}

Point ScrollView::resting(Point offset) const {
  const Point low = minOffset();
  // Short content lies at the left and at the top.
  if (moves(Direction::Horizontal)) offset.x = low.x < 0 ? std::clamp(offset.x, low.x, 0.0f) : 0;
  // In a view 200 high, a content of 500 may rest between -300 and 0; one of 120 has only 80,
  // where its top meets that of the view. An empty one rests at 0. An axis that does not scroll
  // keeps its offset.
  if (moves(Direction::Vertical)) offset.y = low.y < 0 ? std::clamp(offset.y, low.y, 0.0f) : contentSize().height > 0 ? low.y : 0;
  return offset;
}

void ScrollView::moveTo(Point offset) {
  const Ref<ScrollView> self(this);
  m_container->setPosition(offset);
  didScroll();
}

void ScrollView::stopMotion() {
  unschedule(&ScrollView::flow);
  m_speed = {};
  m_unsettled = false;
  m_container->stopAction(m_travel.get());
}

void ScrollView::setContentOffset(Point offset) {
  stopMotion();
  moveTo(offset);
}

void ScrollView::scrollTo(Point offset, float seconds) {
  stopMotion();
  // Takes the finger out of its drag: it must cover the drag distance again before it can stop the
  // travel.
  grip();
  m_travel = make<Travel>(offset, seconds);
  m_container->run(m_travel.get());
}

void ScrollView::setZoom(float zoom) {
  // Written this way round to turn away NaN as well as zero and negative values.
  if (!(zoom > 0)) return;
  const Ref<ScrollView> self(this);
  // The content's point in the middle of the view stays there. With the middle at 100 and an
  // offset of -50, zoom 1 shows point 150; zoom 2 then needs 100 - 150 * 2 = -200.
  const Point middle = viewSize().centre(), shown = (middle - contentOffset()) * (1 / this->zoom());
  m_container->setScale(zoom);
  setContentOffset(middle - shown * zoom);
  didZoom();
}

void ScrollView::didScroll() {
  const Ref<Object> keep(m_delegate.object());
  if (m_delegate) m_delegate->scrollViewDidScroll(this);
}

void ScrollView::didZoom() {
  const Ref<Object> keep(m_delegate.object());
  if (m_delegate) m_delegate->scrollViewDidZoom(this);
}

// Beyond its ends the content goes no farther than it can be pulled.
Point ScrollView::bounded(Point to) const {
  const Point from = contentOffset(), held = from - resting(from), rest = resting(to);
  const auto bound = [](float to, float rest, float reach, float held) {
    // Content already farther out than the reach, say 90 with a reach of 60, keeps 90 as its
    // limit. It would otherwise jump inwards at the first step.
    const float limit = std::max(reach, std::abs(held));
    return std::clamp(to, rest - limit, rest + limit);
  };
  return {bound(to.x, rest.x, m_reach.width, held.x), bound(to.y, rest.y, m_reach.height, held.y)};
}

// Runs once a frame in two roles. Under a drag it only measures, mixing 30 % of the old speed with
// 70 % of the new, so a finger that rests before it lifts throws hardly at all. Otherwise it moves
// the content; the exponentials make the glide nearly independent of the frame rate, and a speed
// of 600 carries about 600 / 3 = 200 units.
void ScrollView::flow(float dt) {
  if (dt <= 0) return;
  if (m_dragging) {
    m_speed = m_speed * 0.3f + m_moved * (0.7f / dt);
    m_moved = {};
    return;
  }
  const Point at = bounded(contentOffset() + m_speed * dt), rest = resting(at), out = at - rest;
  const auto slowed = [&](float speed, float out) { return speed * std::exp(-(out == 0 ? kFriction : kBrake) * dt); };
  m_speed = {slowed(m_speed.x, out.x), slowed(m_speed.y, out.y)};
  // setContentOffset() calls stopMotion(), which unschedules this method and clears m_unsettled.
  if (length(m_speed) < kSlow && length(out) < 0.5f) setContentOffset(rest);
  else moveTo(rest + out * std::exp(-kSpring * dt));
}

// ---- drawing

// A clip follows the design's axes; a turned view needs a stencil.
void ScrollView::visit(const DrawPass& pass) {
  if (!isVisible()) return;
  const DrawPass own = beginVisit(pass);
  if (!m_clips) return visitChildren(own);
  Renderer& renderer = Renderer::get();
  const Mat4& world = own.parent;
  if (world.flat() && world.m[1] == 0 && world.m[4] == 0) {
    // The corners may change places under a negative scale, hence min and abs.
    const Point a = world.apply({}), b = world.apply({viewSize().width, viewSize().height});
    renderer.pushClip({{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::abs(b.x - a.x), std::abs(b.y - a.y)}});
    visitChildren(own);
    return renderer.popClip();
  }
  renderer.beginStencil(false);
  renderer.quad(Textures::white(), {}, {{}, viewSize()}, world, {}, {});
  renderer.endStencil();
  visitChildren(own);
  renderer.popStencil();
}

// ---- touches

ScrollView* ScrollView::cutsOff(const Node* node, Point world) {
  // Starts at the parent, so a view does not cut off itself; views that do not clip are passed
  // over.
  for (Node* above = node->parent(); above; above = above->parent()) {
    ScrollView* view = as<ScrollView>(above);
    if (view && view->m_clips && !view->containsWorld(world)) return view;
  }
  return nullptr;
}

ScrollView* ScrollView::cutsOff(const Node* node) { return cutsOff(node, node->toWorld(node->contentSize().centre())); }

void ScrollView::setTouchEnabled(bool enabled) { setTouch(enabled ? TouchMode::Single : TouchMode::Off, touchPriority(), false); }
// A view is locked while m_lock equals unlocked. Switched off at 1 it stores 1;
// restoreScrollByTouch() raises unlocked to 2, and all older locks cease to match without a list
// of views.
void ScrollView::setScrollByTouch(bool on) { m_lock = on ? 0 : unlocked; }
void ScrollView::restoreScrollByTouch() { ++unlocked; }

bool ScrollView::holds(const Touch* touch) const {
  return std::any_of(m_fingers.begin(), m_fingers.end(), [&](auto& finger) { return finger.get() == touch; });
}

void ScrollView::onEnter() {
  Layer::onEnter();
  // onExit() drops the fingers and the speed but leaves m_unsettled, so content that left the
  // stage while pulled out springs back now.
  if (m_unsettled) schedule(&ScrollView::flow, 0);
}

void ScrollView::onExit() {
  m_fingers.clear();
  grip();
  Layer::onExit();
}

bool ScrollView::ccTouchBegan(Touch* touch) {
  if (holds(touch)) return true;
  const Point at = touch->location();
  if (!visibleOnStage() || !containsWorld(at) || cutsOff(this, at)) return false;
  // m_unsettled stays as it is, so that lift() can start the spring again after a mere tap.
  unschedule(&ScrollView::flow);         // a finger holds what glides
  m_fingers.push_back(touch);
  grip();
  return true;
}

// Goes past overrides of ccTouchBegan(): a subclass takes the finger for dragging without its own
// reaction to a press.
bool ScrollView::dragBegan(Touch* touch) { return ScrollView::ccTouchBegan(touch); }

// After every change of the fingers; only a single one drags.
void ScrollView::grip() {
  m_dragging = false;
  m_moved = m_speed = {};
  if (m_fingers.size() == 1) m_pressedAt = m_fingerAt = toLocal(m_fingers[0]->location());
}

// Whoever drags first has the finger for itself.
static void cancelBelow(Node* node, Touch* touch) {
  for (auto& entry : node->children()) {
    Node* child = entry.get();
    if (as<Control>(child) || as<Menu>(child) || as<ScrollView>(child)) as<TouchReceiver>(child)->ccTouchCancelled(touch);
    cancelBelow(child, touch);
  }
}

static void cancelAbove(Node* node, Touch* touch) {
  // Gathered before the first cancel, since what that sets off could change the chain of parents.
  std::vector<Ref<ScrollView>> views;
  while ((node = node->parent()))
    if (ScrollView* view = as<ScrollView>(node)) views.push_back(view);
  for (auto& view : views) view->ccTouchCancelled(touch);
}

bool ScrollView::startDrag(Touch* touch, Point at) {
  const Point way = at - m_pressedAt;
  const float distance = length(along(way));
  if (distance <= kDragDistance) return false;
  stopMotion();
  m_dragging = true;
  // The drag starts where the threshold was crossed. Pressed at 100 and now at 130, the finger
  // counts from 110, so the content moves by 20 and does not jump by 30.
  m_fingerAt = m_pressedAt + way * (kDragDistance / distance);
  cancelBelow(this, touch);
  cancelAbove(this, touch);
  // Handlers called by the cancelling may have ended the drag, for instance through scrollTo().
  return m_dragging;
}

void ScrollView::ccTouchMoved(Touch* touch) {
  if (m_fingers.size() != 1 || !holds(touch) || m_lock == unlocked) return;
  const Ref<ScrollView> self(this);
  const Point at = toLocal(touch->location());
  if (!m_dragging && !startDrag(touch, at)) return;
  const Point way = along(at - m_fingerAt), from = contentOffset(), to = from + way;
  m_fingerAt = at;
  // Several moves can come within one frame; flow() takes their sum and clears it.
  m_moved = m_moved + way;
  m_unsettled = true;
  schedule(&ScrollView::flow, 0);        // measures the speed
  // A step that ends beyond the resting range counts half: from offset 0, a pull of 20 outwards
  // moves the content by 10.
  moveTo(bounded(to == resting(to) ? to : from + way * 0.5f));
}

void ScrollView::ccTouchEnded(Touch* touch) { lift(touch, true); }
void ScrollView::ccTouchCancelled(Touch* touch) { lift(touch, false); }

void ScrollView::lift(Touch* touch, bool thrown) {
  const auto finger = std::find_if(m_fingers.begin(), m_fingers.end(), [&](auto& held) { return held.get() == touch; });
  if (finger == m_fingers.end()) return;
  // Read before grip() clears it. A cancelled touch leaves no speed, yet content pulled out still
  // springs back.
  const Point speed = thrown && m_dragging ? m_speed : Point{};
  m_fingers.erase(finger);
  grip();
  if (!m_fingers.empty() || !m_unsettled) return;
  m_speed = speed;
  schedule(&ScrollView::flow, 0);
}

}
