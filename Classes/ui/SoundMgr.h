#pragma once
#include "Singleton.h"

enum SoundNumber : int {
  SOUND_BEIJINGMAIN = 0,
  SOUND_BUTTON = 1,
  SOUND_DUOBAOJINGJI = 2,
  SOUND_FIGHT_FAIL = 3,
  SOUND_FIGHT = 4,
  SOUND_STORY = 5,
  SOUND_FIGHT_WIN = 6,
  SOUND_ZHENGUOZHAN = 7,
  SOUND_ZHUANGBEI = 8,
  SOUND_DIAOQIAN = 9,
  SOUND_SHENGJI = 10,
  SOUND_KAIBAOXIANG = 11,
  SOUND_LEVELUP = 12,
  SOUND_TIANTI = 13,
  SOUND_JIAOZHAN = 14,
  SOUND_LILIANGETEXP = 15,
  SOUND_LILIANRUN = 16,
  SOUND_CHUCHANG = 17,
  SOUND_SHANGDIAN = 18,
  E_SOUNDCOUNT = 19,
};

// The settings that keep the player's switches.
inline constexpr const char *kMusicSwitch = "switch_sound", *kEffectsSwitch = "switch_soundeffect";

// Plays the game's sounds by number, as far as the player has music and effects switched on.
class CSoundMgr : public Singleton<CSoundMgr> {
public:
  void init();                           // reads the player's switches; from now on buttons sound

  void PlayBackgroundSound(int sound, bool loop);
  int GetPlayingBgSound() const { return m_playing; }  // the music started last
  void PlayBgSoundByTypeId(int page, int flag);  // a script chooses
  void StopBackgroundSound();
  void changeMusic(int sound = SOUND_BEIJINGMAIN);  // and ends all effects
  void PauseBackgroundSound();
  void ResumeBackgroundSound();
  void RewindBackgroundSound();
  bool IsBackgroundSoundPlaying() const;
  void SetBackSoundVolume(float);
  float GetBackSoundVolume() const;

  void PlayEffect(int sound);
  void StopAllEffect();
  void SetEffectVolume(float);

  // The switches; neither is stored, nor does anything start or stop.
  void SetBackSoundEnable(bool on) { m_musicOn = on; }
  void SetSoundEffectEnable(bool on) { m_effectsOn = on; }

  // Whether the music may follow the page, for the script.
  void CloseBgSoundChange() { m_mayChange = false; }
  void OpenBgSoundChange() { m_mayChange = true; }
  bool CanChangeBgSound() const { return m_mayChange; }

private:
  bool m_musicOn = false, m_effectsOn = false, m_mayChange = true;
  int m_playing = 0;
};

void PlayEffectBySoundId(int sound);
