#pragma once
#include <string>
#include <vector>

// One music at a time and short effects, from MP3 files. Music fades when it changes or stops. A missing file changes
// nothing and is logged; without a sound device everything goes on in silence.
namespace engine::Sound {

void playMusic(const std::string& file, bool loop);  // replaces what plays
void stopMusic();
void pauseMusic();
void resumeMusic();
void rewindMusic();
bool musicPlaying();                     // not while paused
void setMusicVolume(float);              // 0 to 1
float musicVolume();

void playEffect(const std::string& file);
void stopEffects();
void setEffectsVolume(float);

void end();

// For tests: opens no device and notes the names of all music and effects played from now on.
void hush();
const std::vector<std::string>& played();

}
