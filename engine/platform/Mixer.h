#pragma once
#include <cstddef>
#include <functional>
#include <mutex>
#include <vector>

namespace engine {

// Sums the music and the effects for the sound card. Nothing starts, ends or grows louder at once, so that nothing
// clicks, and what is too loud together is pressed softly. One thread may render while another calls the rest.
class Mixer {
public:
  static constexpr int kRate = 44100;    // frames a second, of two samples each
  using Source = std::function<size_t(float* samples, size_t frames)>;  // the frames written; fewer than asked for end it

  void playMusic(Source);                // the one before fades away
  void stopMusic();
  void pauseMusic();
  void resumeMusic();
  bool musicPlaying() const;             // not while paused
  void setMusicVolume(float);

  void playEffect(Source);
  void stopEffects();
  void setEffectsVolume(float);

  void render(float* samples, size_t frames);
  void clear();                          // at once

private:
  struct Ramp {
    float now = 0, goal = 0, step = 0;
    void to(float level, float seconds);
    float next();
  };
  struct Voice {
    Source read;
    Ramp level;
    bool ending = false;
    bool resting() const { return level.now == 0 && level.goal == 0; }
  };
  using Voices = std::vector<Voice>;

  static void end(Voices&, float seconds);
  void sum(Voices&, std::vector<float>& into, size_t frames);

  mutable std::mutex m_guard;
  Voices m_music, m_effects;             // of music only the last one isn't ending
  Ramp m_musicVolume{1, 1}, m_effectsVolume{1, 1};
  std::vector<float> m_read, m_musicSum, m_effectsSum;
};

}
