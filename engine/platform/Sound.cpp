#include "Sound.h"
#include "Files.h"
#include "engine/base/Log.h"
#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <memory>
#include <unordered_map>

namespace engine::Sound {

namespace {
struct MusicDeleter { void operator()(Mix_Music* music) const { Mix_FreeMusic(music); } };
struct EffectDeleter { void operator()(Mix_Chunk* effect) const { Mix_FreeChunk(effect); } };
enum class Device { Closed, Open, None };
enum class Music { Stopped, Playing, Paused };
}

static Device device = Device::Closed;
static bool hushed = false;
static std::unique_ptr<Mix_Music, MusicDeleter> current;
static std::unordered_map<std::string, std::unique_ptr<Mix_Chunk, EffectDeleter>> effects;  // short, and few
static Music state = Music::Stopped;
static float musicLoudness = 1, effectLoudness = 1;
static std::vector<std::string> names;

static int mixVolume(float volume) { return int(volume * MIX_MAX_VOLUME + 0.5f); }
static float inRange(float volume) { return volume > 0 ? std::min(volume, 1.0f) : 0; }

static void applyVolumes() {
  Mix_VolumeMusic(mixVolume(musicLoudness));
  Mix_Volume(-1, mixVolume(effectLoudness));
}

static bool open() {
  if (hushed) return false;
  if (device != Device::Closed) return device == Device::Open;
  device = Device::None;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
    log("no sound: %s", SDL_GetError());
    return false;
  }
  if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
    log("no sound: %s", Mix_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return false;
  }
  device = Device::Open;
  Mix_AllocateChannels(32);
  applyVolumes();
  return true;
}

static std::string find(const std::string& file) {
  const std::string path = Files::fullPath(file);
  if (path.empty()) log("no sound file %s", file.c_str());
  else if (hushed) names.push_back(file);
  return path;
}

void playMusic(const std::string& file, bool loop) {
  const std::string path = find(file);
  if (path.empty()) return;
  if (open()) {
    std::unique_ptr<Mix_Music, MusicDeleter> next(Mix_LoadMUS(path.c_str()));
    if (!next) return log("cannot play %s: %s", file.c_str(), Mix_GetError());
    Mix_PlayMusic(next.get(), loop ? -1 : 0);
    current = std::move(next);
  }
  state = Music::Playing;
}

void stopMusic() {
  if (device == Device::Open) Mix_HaltMusic();
  state = Music::Stopped;
}

void pauseMusic() {
  if (!musicPlaying()) return;
  if (device == Device::Open) Mix_PauseMusic();
  state = Music::Paused;
}

void resumeMusic() {
  if (state != Music::Paused) return;
  if (device == Device::Open) Mix_ResumeMusic();
  state = Music::Playing;
}

void rewindMusic() {
  if (device == Device::Open) Mix_RewindMusic();
}

bool musicPlaying() { return state == Music::Playing && (device != Device::Open || Mix_PlayingMusic()); }

void setMusicVolume(float volume) {
  musicLoudness = inRange(volume);
  if (device == Device::Open) applyVolumes();
}
float musicVolume() { return musicLoudness; }

void setEffectsVolume(float volume) {
  effectLoudness = inRange(volume);
  if (device == Device::Open) applyVolumes();
}

void playEffect(const std::string& file) {
  const std::string path = find(file);
  if (path.empty() || !open()) return;
  const auto [effect, added] = effects.try_emplace(path);
  if (added) {
    effect->second.reset(Mix_LoadWAV(path.c_str()));
    if (!effect->second) log("cannot play %s: %s", file.c_str(), Mix_GetError());
  }
  if (effect->second) Mix_PlayChannel(-1, effect->second.get(), 0);
}

void stopEffects() {
  if (device == Device::Open) Mix_HaltChannel(-1);
}

void end() {
  if (device == Device::Open) {
    Mix_HaltMusic();
    Mix_HaltChannel(-1);
    current.reset();
    effects.clear();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  device = Device::Closed;
  state = Music::Stopped;
}

void hush() {
  end();
  hushed = true;
  names.clear();
}

const std::vector<std::string>& played() { return names; }

}
