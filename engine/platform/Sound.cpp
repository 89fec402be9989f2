/*
 * Turns sound files into sample sources for one shared mixer, which the SDL audio device drains
 * through a callback. Music is decoded while it plays; an effect is decoded whole at its first use
 * and kept, so repeats only copy samples. The first sound with an existing file opens the device,
 * and end() closes it and lets a later sound open it anew. After hush() no device opens, and
 * find() notes the names instead.
 */
#include "Sound.h"
#include "Files.h"
#include "Mixer.h"
#include "SoundFile.h"
#include "engine/base/Log.h"
#include <SDL.h>
#include <algorithm>
#include <memory>
#include <unordered_map>
#include <utility>

namespace engine::Sound {

using Samples = std::vector<float>;

static Mixer mixer;
static SDL_AudioDeviceID device = 0;
static bool tried = false, hushed = false;
static struct { std::string path; bool loop = false; } music;
static std::unordered_map<std::string, std::shared_ptr<const Samples>> effects;  // short, and few
static float musicLoudness = 1;
static std::vector<std::string> names;

// NaN fails the comparison and becomes 0, as does -0.5; 1.7 becomes 1.
static float inRange(float volume) { return volume > 0 ? std::min(volume, 1.0f) : 0; }

static void render(void*, Uint8* samples, int bytes) {
  mixer.render(reinterpret_cast<float*>(samples), size_t(bytes) / (2 * sizeof(float)));
}

static bool open() {
  // A failed attempt counts as tried too, so it is neither repeated nor reported with every sound
  // until end() resets it.
  if (hushed || tried) return device != 0;
  tried = true;
  SDL_AudioSpec wanted{};
  wanted.freq = Mixer::kRate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.callback = render;
  // No changes are allowed, so SDL converts for the device and render() can rely on stereo floats.
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (device) SDL_PauseAudioDevice(device, 0);
  else warn("no sound: %s", SDL_GetError());
  return device != 0;
}

static std::string find(const std::string& file) {
  const std::string path = Files::fullPath(file);
  if (path.empty()) warn("no sound file %s", file.c_str());
  else if (hushed) names.push_back(file);
  return path;
}

// ---- music

static bool start() {
  const std::shared_ptr<SoundFile> file = SoundFile::open(music.path, music.loop);
  if (file) mixer.playMusic([file](float* samples, size_t frames) { return file->read(samples, frames); });
  return file != nullptr;
}

void playMusic(const std::string& file, bool loop) {
  const std::string path = find(file);
  if (path.empty()) return;
  open();
  // start() reads this global, so it is set first. On failure the former entry returns, and
  // rewindMusic() still finds the earlier music.
  const auto before = std::exchange(music, {path, loop});
  if (start()) return;
  music = before;
  warn("cannot play %s", file.c_str());
}

void rewindMusic() {
  const bool playing = musicPlaying();
  if (music.path.empty() || !start()) return;
  if (!playing) pauseMusic();
}

void stopMusic() {
  mixer.stopMusic();
  music = {};
}

void pauseMusic() { mixer.pauseMusic(); }
void resumeMusic() { mixer.resumeMusic(); }
bool musicPlaying() { return mixer.musicPlaying(); }
float musicVolume() { return musicLoudness; }

void setMusicVolume(float volume) {
  musicLoudness = inRange(volume);
  mixer.setMusicVolume(musicLoudness);
}

// ---- effects

static std::shared_ptr<const Samples> load(const std::string& path) {
  const auto [known, added] = effects.try_emplace(path);
  // A file that failed stays as a null entry and is not opened again until end() clears the
  // effects.
  if (!added) return known->second;
  if (const auto file = SoundFile::open(path)) known->second = std::make_shared<Samples>(file->rest());
  else warn("cannot play %s", path.c_str());
  return known->second;
}

void playEffect(const std::string& file) {
  const std::string path = find(file);
  if (path.empty() || !open()) return;
  const auto sound = load(path);
  if (!sound) return;
  // Each playing has its own position, counted in floats: 1000 floats, asked for 300 frames at a
  // time, give 300, 200, then 0.
  mixer.playEffect([sound, at = size_t(0)](float* samples, size_t frames) mutable {
    const size_t count = std::min(2 * frames, sound->size() - at);
    std::copy_n(sound->begin() + long(at), count, samples);
    at += count;
    return count / 2;
  });
}

void stopEffects() { mixer.stopEffects(); }
void setEffectsVolume(float volume) { mixer.setEffectsVolume(inRange(volume)); }

// ---- beginning and end

void end() {
  // Closing the device first ends the callback, which would otherwise run while the mixer is being
  // cleared.
  if (device) SDL_CloseAudioDevice(device);
  if (tried) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  device = 0;
  tried = false;
  mixer.clear();
  music = {};
  effects.clear();
}

void hush() {
  end();
  hushed = true;
  names.clear();
}

const std::vector<std::string>& played() { return names; }

}
