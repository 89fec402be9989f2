#include "Animator.h"
#include "engine/base/Hooks.h"
#include "engine/base/Log.h"
#include "engine/scene/Node.h"
#include "engine/scene/Timeline.h"

namespace engine {

// The time of a running sequence, an action of the layout's root. It stays one until its end has
// been reported, so that stopping the root's actions in the same frame still prevents the report.
class Animator::Clock : public Action {
public:
  Clock(Animator* owner, std::string name) : m_owner(owner), m_name(std::move(name)) {}
  float advance(float dt) override;
  void forget() override {
    Action::forget();
    m_live = false;
  }
  bool ticks() const { return m_live && target() && target()->isRunning(); }
  bool reached(float time) const { return m_elapsed + 1e-5f >= time; }

  Weak<Animator> m_owner;
  const std::string m_name;
  size_t m_cue = 0;                      // the next one
  bool m_live = true;

private:
  float m_elapsed = 0;
};

static std::vector<Ref<Action>> ticked;

float Animator::Clock::advance(float dt) {
  m_elapsed += dt;
  ticked.push_back(this);
  return -1;
}

Animator::Animator(Node* root) : m_root(root) {}
Animator::~Animator() = default;

void Animator::add(Sequence sequence) { m_sequences.push_back(std::move(sequence)); }

const Sequence* Animator::find(const std::string& name) const {
  for (const Sequence& sequence : m_sequences)
    if (sequence.name == name) return &sequence;
  return nullptr;
}

const std::string& Animator::running() const {
  static const std::string none;
  return m_clock && m_clock->m_live ? m_clock->m_name : none;
}

// Tracks outlive their clock when only the root's actions were stopped.
void Animator::stopTracks() {
  if (const Sequence* last = m_clock ? find(m_clock->m_name) : nullptr)
    for (auto& track : last->tracks) track->stop();
}

void Animator::stop() {
  stopTracks();
  const Ref<Node> root(m_root.get());
  if (root && m_clock) root->stopAction(m_clock.get());
}

bool Animator::runSequence(const char* name) {
  const Ref<Node> root(m_root.get());
  if (!root) return false;
  stop();
  m_clock = make<Clock>(this, name ? name : "");
  root->run(m_clock.get());
  const Sequence* sequence = find(m_clock->m_name);
  if (sequence)
    for (auto& track : sequence->tracks) track->play();
  else warn("layout %s has no sequence \"%s\"", root->layoutName().c_str(), m_clock->m_name.c_str());
  return sequence;
}

void Animator::report() {
  static std::vector<Ref<Action>> clocks;  // keeps its memory from frame to frame
  clocks.swap(ticked);
  for (auto part : {&Animator::runCues, &Animator::finish}) {
    for (auto& action : clocks) {
      Clock& clock = static_cast<Clock&>(*action);
      const Ref<Animator> owner(clock.m_owner.get());
      const Ref<Node> root(owner ? owner->root() : nullptr);
      if (owner) (owner.get()->*part)(clock);
    }
  }
  clocks.clear();
}

void Animator::runCues(Clock& clock) {
  const Sequence* sequence = find(clock.m_name);
  while (sequence && clock.ticks() && clock.m_cue < sequence->cues.size()) {
    const Cue& cue = sequence->cues[clock.m_cue];
    if (cue.time > sequence->length || !clock.reached(cue.time)) return;
    ++clock.m_cue;
    if (cue.sound && hooks.playSound) hooks.playSound(cue.sound);
    cue.call(clock.target());
  }
}

// The chained sequence runs before the end is told: what the delegate starts then wins.
void Animator::finish(Clock& clock) {
  const Sequence* sequence = find(clock.m_name);
  if (!clock.ticks() || !clock.reached(sequence ? sequence->length : 0)) return;
  clock.target()->stopAction(&clock);
  if (sequence && !sequence->next.empty()) runSequence(sequence->next.c_str());
  const Ref<Object> keep(m_delegate.object());
  if (AnimatorDelegate* delegate = m_delegate.get()) delegate->completedAnimationSequenceNamed(clock.m_name.c_str());
}

}
