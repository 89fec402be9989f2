/*
 * Binds the sound manager for scripts, covering background music and effects. Each entry points
 * straight at a CSoundMgr method, so a change to a method's parameters or result changes the
 * script call too.
 */
#include "script/LuaProxy/bindings/Bindings.h"
#include "ui/SoundMgr.h"

void bindSounds(engine::Binder& b) {
  using S = CSoundMgr;
  // Music and effects have separate volume and enable setters, so a script that mutes the game has
  // to call both SetBackSoundEnable and SetSoundEffectEnable. No make<>() is bound, which leaves
  // creation of the manager out of this chain.
  bindManager<S>(b, "CSoundMgr", "Singleton<CSoundMgr>").fn("init", &S::init)
    .fn("PlayBackgroundSound", &S::PlayBackgroundSound).fn("GetPlayingBgSound", &S::GetPlayingBgSound)
    .fn("StopBackgroundSound", &S::StopBackgroundSound).fn("PauseBackgroundSound", &S::PauseBackgroundSound)
    .fn("ResumeBackgroundSound", &S::ResumeBackgroundSound).fn("RewindBackgroundSound", &S::RewindBackgroundSound)
    .fn("IsBackgroundSoundPlaying", &S::IsBackgroundSoundPlaying).fn("SetBackSoundVolume", &S::SetBackSoundVolume)
    .fn("GetBackSoundVolume", &S::GetBackSoundVolume).fn("SetBackSoundEnable", &S::SetBackSoundEnable)
    .fn("OpenBgSoundChange", &S::OpenBgSoundChange).fn("CloseBgSoundChange", &S::CloseBgSoundChange).fn("CanChangeBgSound", &S::CanChangeBgSound)
    .fn("PlayEffect", &S::PlayEffect).fn("StopAllEffect", &S::StopAllEffect).fn("SetEffectVolume", &S::SetEffectVolume)
    .fn("SetSoundEffectEnable", &S::SetSoundEffectEnable);
}
