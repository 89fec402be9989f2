#include "ui/SoundMgr.h"
#include "engine/base/Hooks.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "script/LuaProxy/LuaHelper.h"

namespace Sound = engine::Sound;

static constexpr const char* bksoundfiles[E_SOUNDCOUNT] = {
  "sound/beijingmain.mp3", "sound/button6.mp3", "sound/duobaojingji.mp3", "sound/fail.mp3", "sound/fight.mp3",
  "sound/story.mp3", "sound/win.mp3", "sound/zhenguozhan.mp3", "sound/zhuangbei.mp3", "sound/diaoqian.mp3",
  "sound/shengji.mp3", "sound/kaibaoxiang.mp3", "sound/levelup.mp3", "sound/tianti.mp3", "sound/jiaozhan.mp3",
  "sound/kv_gotEXP.mp3", "sound/kv_RUN.mp3", "sound/chuchang.mp3", "sound/shangdian.mp3",
};

static bool exists(int sound) { return sound >= 0 && sound < E_SOUNDCOUNT; }

void CSoundMgr::init() {
  m_musicOn = engine::Settings::boolean(kMusicSwitch, true);
  m_effectsOn = engine::Settings::boolean(kEffectsSwitch, true);
  engine::hooks.playSound = PlayEffectBySoundId;
}

void CSoundMgr::PlayBackgroundSound(int sound, bool loop) {
  if (!m_musicOn || !exists(sound)) return;
  Sound::playMusic(bksoundfiles[sound], loop);
  m_playing = sound;
}

void CSoundMgr::PlayBgSoundByTypeId(int page, int flag) {
  LuaHelper::callLuaScript("script/bgSoundHelper.lua", "playBgSoundHelper", page, flag);
}

void CSoundMgr::StopBackgroundSound() { Sound::stopMusic(); }
void CSoundMgr::changeMusic(int sound) {
  StopAllEffect();
  StopBackgroundSound();
  PlayBackgroundSound(sound, true);
}
void CSoundMgr::PauseBackgroundSound() { Sound::pauseMusic(); }
void CSoundMgr::ResumeBackgroundSound() {
  if (m_musicOn) Sound::resumeMusic();
}
void CSoundMgr::RewindBackgroundSound() { Sound::rewindMusic(); }
bool CSoundMgr::IsBackgroundSoundPlaying() const { return Sound::musicPlaying(); }
void CSoundMgr::SetBackSoundVolume(float volume) { Sound::setMusicVolume(volume); }
float CSoundMgr::GetBackSoundVolume() const { return Sound::musicVolume(); }

void CSoundMgr::PlayEffect(int sound) {
  if (m_effectsOn && exists(sound)) Sound::playEffect(bksoundfiles[sound]);
}

void CSoundMgr::StopAllEffect() { Sound::stopEffects(); }
void CSoundMgr::SetEffectVolume(float volume) { Sound::setEffectsVolume(volume); }

void PlayEffectBySoundId(int sound) {
  if (auto* sounds = CSoundMgr::instance()) sounds->PlayEffect(sound);
}
