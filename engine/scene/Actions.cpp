/*
 * Builds actions from small parts: curves, values of a node, callbacks and groups. Time reaches an
 * action through advance, which hands unused time back, and an interval turns it into progress for
 * step. Chain and Together pass time on to their parts in advance; under Eased they get progress
 * in step instead and translate it themselves. Progress is stored in the action, so one object can
 * run on only one node at a time. The act functions answer autoreleased objects.
 */
#include "Actions.h"
#include "engine/base/Log.h"
#include "engine/scene/Action.h"
#include "engine/scene/Node.h"
#include "engine/scene/ProgressBar.h"
#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

// ---- the ways from 0 to 1

static constexpr float kPi = 3.14159265358979f;

static float easeIn(float t, float rate) { return std::pow(t, rate); }
static float easeOut(float t, float rate) { return std::pow(t, 1 / rate); }
// Two mirrored halves that meet at 0.5: with rate 2, 0.25 gives 0.125 and 0.75 gives 0.875.
static float easeInOut(float t, float rate) {
  return t < 0.5f ? std::pow(2 * t, rate) / 2 : 1 - std::pow(2 - 2 * t, rate) / 2;
}
static float sineIn(float t, float) { return 1 - std::cos(t * kPi / 2); }
static float sineOut(float t, float) { return std::sin(t * kPi / 2); }
// Goes past the goal and returns: halfway in time it is already at about 1.09.
static float backOut(float t, float) {
  const float overshoot = 1.70158f, rest = t - 1;
  return rest * rest * ((overshoot + 1) * rest + overshoot) + 1;
}
static float bounce(float t, float) {
  // Each hop is a parabola that touches 1 at its ends; low is its deepest point, reached at
  // middle. 7.5625 is 2.75 squared, so the first hop reaches 1 at t = 1 / 2.75.
  static const struct { float until, middle, low; } hops[] = {
    {1 / 2.75f, 0, 0}, {2 / 2.75f, 1.5f / 2.75f, 0.75f}, {2.5f / 2.75f, 2.25f / 2.75f, 0.9375f}, {1, 2.625f / 2.75f, 0.984375f}};
  const auto* hop = hops;
  while (t > hop->until && hop != std::end(hops) - 1) ++hop;
  return 7.5625f * (t - hop->middle) * (t - hop->middle) + hop->low;
}
static float elastic(float t, float) {
  const float period = 0.3f;
  return std::pow(2.0f, -10 * t) * std::sin((t - period / 4) * 2 * kPi / period) + 1;
}

float eased(Ease way, float t, float rate) {
  // Indexed by the value of Ease, so the order here must follow the enum.
  static float (*const ways[])(float, float) = {easeIn, easeOut, easeInOut, sineIn, sineOut, backOut, bounce, elastic};
  // Makes both ends exact; elastic alone would end at about 1.0005. A rate of 0 or less counts as
  // 1, as easeOut divides by it.
  if (t <= 0 || t >= 1) return t <= 0 ? 0 : 1;
  return ways[int(way)](t, rate > 0 ? rate : 1);
}

namespace {

template<class T, class... A> Action* pooled(A&&... arguments) {
  return autoreleased(make<T>(std::forward<A>(arguments)...));
}

// ---- values of a node

template<class V> struct Property {
  V (*get)(const Node&);
  void (*set)(Node&, V);
};

const Property<Point> position{[](const Node& node) { return node.position(); }, [](Node& node, Point p) { node.setPosition(p); }};
const Property<Point> scale{[](const Node& node) { return Point{node.scaleX(), node.scaleY()}; },
                            [](Node& node, Point s) { node.setScaleX(s.x), node.setScaleY(s.y); }};
const Property<float> rotation{[](const Node& node) { return node.rotation(); }, [](Node& node, float r) { node.setRotation(r); }};
// Eases can go beyond 255 or below 0, which would wrap around in a byte; adding 0.5 rounds.
const Property<float> opacity{[](const Node& node) { return float(node.opacity()); },
                              [](Node& node, float o) { node.setOpacity(uint8_t(std::clamp(o, 0.0f, 255.0f) + 0.5f)); }};
// On a node that is no ProgressBar it reads 0 and sets nothing.
const Property<float> percent{[](const Node& node) {
  const auto* bar = as<const ProgressBar>(&node);
  return bar ? bar->percent() : 0;
}, [](Node& node, float p) {
  if (auto* bar = as<ProgressBar>(&node)) bar->setPercent(p);
}};

template<class V> class To : public IntervalAction {
public:
  To(const Property<V>& property, float seconds, V to) : m_to(to), m_property(property) { initWithDuration(seconds); }
  void start(Node* node) override {
    IntervalAction::start(node);
    // Read at the start, not at creation, so in a sequence it begins where the earlier parts left
    // the node.
    m_from = m_property.get(*node);
  }
  void step(float progress) override { m_property.set(*target(), m_from + (m_to - m_from) * progress); }

protected:
  V m_from{}, m_to;

private:
  const Property<V>& m_property;
};

// Adds to what is there, so that several may run at once.
template<class V> class By : public IntervalAction {
public:
  By(const Property<V>& property, float seconds, V by) : m_by(by), m_property(property) { initWithDuration(seconds); }
  void start(Node* node) override {
    IntervalAction::start(node);
    m_done = 0;
  }
  void step(float progress) override {
    // Adds only the share since the last step: for a move by 100, progress 0.25 and then 0.6 adds
    // 25 and 35. When an ease falls back from 1.1 to 1, it takes 10 away.
    m_property.set(*target(), m_property.get(*target()) + m_by * (progress - m_done));
    m_done = progress;
  }
  Action* reversed() const override { return pooled<By>(m_property, duration(), m_by * -1); }

private:
  V m_by;
  float m_done = 0;
  const Property<V>& m_property;
};

// The goal passed to To is a placeholder until start multiplies the scale found there. Steps set
// absolute values, so two of these at once overwrite each other, unlike By.
class ScaleBy : public To<Point> {
public:
  ScaleBy(float seconds, float factor) : To(scale, seconds, {}), m_factor(factor) {}
  void start(Node* node) override {
    To::start(node);
    m_to = m_from * m_factor;
  }
  Action* reversed() const override { return m_factor != 0 ? pooled<ScaleBy>(duration(), 1 / m_factor) : nullptr; }

private:
  float m_factor;
};

class Fade : public To<float> {
public:
  Fade(float seconds, bool in) : To(opacity, seconds, in ? 255.0f : 0.0f), m_in(in) {}
  void start(Node* node) override {
    To::start(node);
    // Fading in begins at 0 whatever the node shows; fading out begins at the current opacity.
    if (m_in) m_from = 0;
  }
  Action* reversed() const override { return pooled<Fade>(duration(), !m_in); }

private:
  bool m_in;
};

class Delay : public IntervalAction {
public:
  explicit Delay(float seconds) { initWithDuration(seconds); }
  Action* reversed() const override { return pooled<Delay>(duration()); }
};

class Call : public Action {
public:
  explicit Call(NodeCallback callback) : m_callback(std::move(callback)) {}
  // The callback may stop the very action it belongs to, which clears the targets; the groups
  // therefore test target() after each part.
  void step(float) override { m_callback(target()); }
  Action* reversed() const override { return pooled<Call>(m_callback); }

private:
  NodeCallback m_callback;
};

// ---- actions made of actions

using Actions = std::vector<Ref<Action>>;

class Group : public Action {
public:
  explicit Group(Actions actions) : m_actions(std::move(actions)) {}
  // Passed down to the parts, so nested groups notice the stop too.
  void forget() override {
    Action::forget();
    for (auto& action : m_actions) action->forget();
  }

protected:
  Actions reversedParts() const {
    Actions back;
    for (auto& action : m_actions) back.push_back(act::reverse(action.get()));
    return back;
  }
  Actions m_actions;
};

// One after the other, for a number of rounds.
class Chain : public Group {
public:
  static constexpr int kForever = -1;
  // The base has already taken the vector, so m_actions is tested, not the argument. Without parts
  // there are 0 rounds, and advance never indexes the empty list.
  Chain(Actions actions, int rounds) : Group(std::move(actions)), m_rounds(m_actions.empty() ? 0 : rounds) {
    for (auto& action : m_actions) m_roundTime += action->duration();
  }

  // An infinite duration makes act::ease leave the chain as it is.
  float duration() const override {
    return m_rounds == kForever ? std::numeric_limits<float>::infinity() : m_rounds == 0 ? 0 : m_roundTime * float(m_rounds);
  }
  void start(Node* node) override {
    Action::start(node);
    m_current = 0, m_done = 0, m_time = 0, m_started = false;
  }
  // Time left by one part goes to the next in the same call: with parts of 0.3 and 0.5 seconds, a
  // dt of 0.4 ends the first and gives the second 0.1.
  float advance(float dt) override {
    while (m_done != m_rounds) {
      const Ref<Action>& action = m_actions[m_current];
      if (!std::exchange(m_started, true)) action->start(target());
      const float left = action->advance(dt);
      if (left < 0 || !target()) return -1;  // goes on, or its own call has stopped it
      dt = left;
      m_started = false;
      if (++m_current < m_actions.size()) continue;
      m_current = 0;
      if (m_rounds == kForever) {
        if (m_roundTime < kShortestRound) return -1;  // one for each frame: it would never use up its time
      } else ++m_done;
    }
    return dt;
  }
  // Under an ease: on to that moment; a chain cannot run backwards.
  void step(float progress) override {
    const float time = progress * duration(), dt = time - m_time;
    // When an ease swings back, the chain waits until it passes the furthest moment reached. At
    // progress 1 even a dt of 0 goes on, so that calls at the very end still happen.
    if (dt < 0 || (dt == 0 && progress < 1)) return;
    m_time = time;
    advance(progress < 1 ? dt : dt + kShortestRound);  // rounding must not leave out the end
  }
  // Both the parts and their order are reversed: a move and then a delay becomes the delay and
  // then the move back.
  Action* reversed() const override {
    Actions back = reversedParts();
    std::reverse(back.begin(), back.end());
    return pooled<Chain>(std::move(back), m_rounds);
  }

private:
  static constexpr float kShortestRound = 0.001f;
  const int m_rounds;
  float m_roundTime = 0, m_time = 0;
  size_t m_current = 0;
  int m_done = 0;
  bool m_started = false;
};

class Together : public Group {
public:
  explicit Together(Actions actions) : Group(std::move(actions)) {
    for (auto& action : m_actions) m_duration = std::max(m_duration, action->duration());
  }

  float duration() const override { return m_duration; }
  void start(Node* node) override {
    Action::start(node);
    // Unlike in Chain, all parts start at once, so each reads its initial value before any has
    // moved.
    m_ended.assign(m_actions.size(), false);
    for (auto& action : m_actions) action->start(node);
  }
  float advance(float dt) override {
    // The smallest remainder belongs to the part that ended last: for parts of 0.2 and 0.4
    // seconds, a dt of 0.5 leaves 0.3 and 0.1, so 0.1 is handed on. An empty group hands back all
    // of dt.
    float rest = dt;
    bool all = true;
    for (size_t i = 0; i < m_actions.size(); ++i) {
      if (m_ended[i]) continue;
      const float left = m_actions[i]->advance(dt);
      if (!target()) return -1;
      if (left < 0) all = false;
      else m_ended[i] = true, rest = std::min(rest, left);
    }
    return all ? rest : -1;
  }
  // Under an ease; only the longest parts follow it beyond their end.
  void step(float progress) override {
    for (size_t i = 0; i < m_actions.size() && target(); ++i) {
      if (m_ended[i]) continue;
      const float own = m_actions[i]->duration();
      const bool shorter = own < m_duration;
      // Rescales to the part's own length: in a group of 4 seconds, a part of 1 second is at 0.8
      // when progress is 0.2 and ends at 0.25. A part of length 0 gets its 1 in the first step,
      // and m_ended keeps it from running twice.
      const float at = shorter ? std::min(own > 0 ? progress * m_duration / own : 1, 1.0f) : progress;
      m_ended[i] = shorter && at == 1;
      m_actions[i]->step(at);
    }
  }
  // The reversed parts again start together; a shorter one is not moved to the end.
  Action* reversed() const override { return pooled<Together>(reversedParts()); }

private:
  float m_duration = 0;
  std::vector<bool> m_ended;
};

// Keeps the time itself and drives the inner action through step alone, never advance. The inner
// action needs a finite duration, which act::ease checks before making one.
class Eased : public IntervalAction {
public:
  Eased(Ease way, Action* action, float rate) : m_way(way), m_rate(rate), m_action(action) { initWithDuration(action->duration()); }
  void start(Node* node) override {
    IntervalAction::start(node);
    m_action->start(node);
  }
  void step(float progress) override { m_action->step(eased(m_way, progress, m_rate)); }
  void forget() override {
    IntervalAction::forget();
    m_action->forget();
  }
  // The curve stays the same, so the way back also begins as the curve does.
  Action* reversed() const override { return pooled<Eased>(m_way, act::reverse(m_action.get()), m_rate); }

private:
  Ease m_way;
  float m_rate;
  Ref<Action> m_action;
};

// Null entries are skipped, so callers may pass optional parts.
Actions present(const std::vector<Action*>& actions) {
  Actions found;
  for (Action* action : actions)
    if (action) found.push_back(action);
  return found;
}

}

namespace act {

Action* moveTo(float seconds, Point to) { return pooled<To<Point>>(position, seconds, to); }
Action* moveBy(float seconds, Point by) { return pooled<By<Point>>(position, seconds, by); }
Action* scaleTo(float seconds, float to) { return scaleTo(seconds, to, to); }
Action* scaleTo(float seconds, float x, float y) { return pooled<To<Point>>(scale, seconds, Point{x, y}); }
Action* scaleBy(float seconds, float factor) { return pooled<ScaleBy>(seconds, factor); }
Action* rotateTo(float seconds, float degrees) { return pooled<To<float>>(rotation, seconds, degrees); }
Action* rotateBy(float seconds, float degrees) { return pooled<By<float>>(rotation, seconds, degrees); }
Action* fadeTo(float seconds, uint8_t to) { return pooled<To<float>>(opacity, seconds, float(to)); }
Action* fadeIn(float seconds) { return pooled<Fade>(seconds, true); }
Action* fadeOut(float seconds) { return pooled<Fade>(seconds, false); }
Action* progressTo(float seconds, float to) { return pooled<To<float>>(percent, seconds, to); }
Action* delay(float seconds) { return pooled<Delay>(seconds); }
Action* call(NodeCallback callback) { return pooled<Call>(std::move(callback)); }

Action* sequence(const std::vector<Action*>& actions) { return pooled<Chain>(present(actions), 1); }
Action* together(const std::vector<Action*>& actions) { return pooled<Together>(present(actions)); }
// Negative counts become 0, because -1 would mean forever. A null action gives an empty chain that
// ends at once.
Action* repeat(Action* action, int times) { return pooled<Chain>(present({action}), std::max(times, 0)); }
Action* forever(Action* action) { return pooled<Chain>(present({action}), Chain::kForever); }

// Null and endless actions come back unchanged, as progress cannot be mapped onto an infinite
// time.
Action* ease(Ease way, Action* action, float rate) {
  return action && std::isfinite(action->duration()) ? pooled<Eased>(way, action, rate) : action;
}

Action* reverse(Action* action) {
  if (!action) return nullptr;
  if (Action* back = action->reversed()) return back;
  warn("an action to a fixed value cannot be reversed");
  // A pause of the same length keeps the timing of the other parts in a reversed sequence.
  return delay(action->duration());
}

}

}
