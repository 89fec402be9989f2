/*
 * Mixes voices, each a source with its own volume ramp, into stereo frames. The play and stop
 * calls only add voices or set the goals of ramps; render() moves the ramps frame by frame, drops
 * voices that are over, applies the volumes of music and effects and softens the sum. All public
 * calls take the same mutex, so a source runs with it held and must not call back into the mixer.
 */
#include "Mixer.h"
#include <algorithm>
#include <cmath>

namespace engine {

// Seconds. Music begins quickly, for the sake of its first note.
static constexpr float kMusicIn = 0.03f, kMusicOut = 0.4f, kEffectIn = 0.001f, kEffectOut = 0.03f, kVolume = 0.05f;
static constexpr size_t kMostEffects = 32;

using Guard = std::lock_guard<std::mutex>;

// ---- ramps

void Mixer::Ramp::to(float level, float seconds) {
  goal = level;
  // From 0 to 1 in 0.03 seconds takes 1323 frames, so the step is 1/1323. A ramp under way turns
  // from its present level, without a jump.
  step = (goal - now) / (seconds * kRate);
}

float Mixer::Ramp::next() {
  if (now != goal) {
    now += step;
    // Rounding rarely hits the goal exactly. Landing on it matters, as resting() compares with 0.
    if (step > 0 ? now > goal : now < goal) now = goal;
  }
  return now;
}

// What wasn't heard yet goes at once: without a sound card nobody renders.
void Mixer::end(Voices& voices, float seconds) {
  for (Voice& voice : voices) {
    // A voice already fading keeps its ramp; starting it over would draw the fade out.
    if (!voice.ending) voice.level.to(0, seconds);
    voice.ending = true;
  }
  voices.erase(std::remove_if(voices.begin(), voices.end(), [](const Voice& voice) { return voice.resting(); }), voices.end());
}

// ---- music

void Mixer::playMusic(Source source) {
  const Guard guard(m_guard);
  // Before the new voice is added, or that would be faded out too.
  end(m_music, kMusicOut);
  m_music.push_back({std::move(source), {}});
  m_music.back().level.to(1, kMusicIn);
}

void Mixer::stopMusic() {
  const Guard guard(m_guard);
  end(m_music, kMusicOut);
}

void Mixer::pauseMusic() {
  const Guard guard(m_guard);
  // The goal drops at once, so musicPlaying() is false while the fade can still be heard.
  if (!m_music.empty() && !m_music.back().ending) m_music.back().level.to(0, kMusicOut);
}

void Mixer::resumeMusic() {
  const Guard guard(m_guard);
  if (!m_music.empty() && !m_music.back().ending) m_music.back().level.to(1, kMusicOut);
}

bool Mixer::musicPlaying() const {
  const Guard guard(m_guard);
  return !m_music.empty() && !m_music.back().ending && m_music.back().level.goal > 0;
}

void Mixer::setMusicVolume(float volume) {
  const Guard guard(m_guard);
  m_musicVolume.to(volume, kVolume);
}

// ---- effects

void Mixer::playEffect(Source source) {
  const Guard guard(m_guard);
  // Voices fading out count as well; beyond 32 a new effect is dropped silently.
  if (m_effects.size() >= kMostEffects) return;
  m_effects.push_back({std::move(source), {}});
  m_effects.back().level.to(1, kEffectIn);
}

void Mixer::stopEffects() {
  const Guard guard(m_guard);
  end(m_effects, kEffectOut);
}

void Mixer::setEffectsVolume(float volume) {
  const Guard guard(m_guard);
  m_effectsVolume.to(volume, kVolume);
}

// ---- rendering

void Mixer::sum(Voices& voices, std::vector<float>& into, size_t frames) {
  into.assign(2 * frames, 0);
  const auto over = [&](Voice& voice) {
    // Paused music that has faded out stays without being read, so its source keeps its place. One
    // that is ending has nothing left to play and goes.
    if (voice.resting()) return voice.ending;
    const size_t read = voice.read(m_read.data(), frames);
    for (size_t i = 0; i < read; ++i) {
      const float level = voice.level.next();
      into[2 * i] += level * m_read[2 * i];
      into[2 * i + 1] += level * m_read[2 * i + 1];
    }
    // A short read means that the source is finished; the frames it did give are already added.
    return read < frames;
  };
  voices.erase(std::remove_if(voices.begin(), voices.end(), over), voices.end());
}

// Leaves what is not loud as it is, and never reaches 1.
static float soften(float sample) {
  constexpr float loud = 0.7f, rest = 1 - loud;
  const float size = std::fabs(sample);
  // The curve joins at 0.7 with the same slope, so there is no kink. A sample of 1.0 becomes 0.7 +
  // 0.3 * tanh(1), about 0.93.
  return size <= loud ? sample : std::copysign(loud + rest * std::tanh((size - loud) / rest), sample);
}

void Mixer::render(float* samples, size_t frames) {
  const Guard guard(m_guard);
  m_read.resize(2 * frames);
  sum(m_music, m_musicSum, frames);
  sum(m_effects, m_effectsSum, frames);
  for (size_t i = 0; i < frames; ++i) {
    const float music = m_musicVolume.next(), effects = m_effectsVolume.next();
    for (size_t side : {2 * i, 2 * i + 1}) samples[side] = soften(music * m_musicSum[side] + effects * m_effectsSum[side]);
  }
}

void Mixer::clear() {
  const Guard guard(m_guard);
  m_music.clear();
  m_effects.clear();
}

}
