/*
 * Pauses the background sound and then checks g_iPlayVideoState in every frame. Only 0 counts as
 * the end of the video.
 */
#include "scene/VideoPlayingScene.h"
#include "engine/scene/Stage.h"
#include "network/platform/KVPlatForm.h"
#include "scene/LoadInitInfoScene.h"
#include "ui/SoundMgr.h"

bool CVideoPlayingScene::init() {
  CSoundMgr::get().PauseBackgroundSound();
  scheduleUpdate();
  return true;
}

void CVideoPlayingScene::update(float) {
  if (g_iPlayVideoState != 0) return;
  // Takes the 0 back, so that the same end isn't handled again in a later frame or by a later
  // instance.
  g_iPlayVideoState = -1;
  if (m_needReplace) engine::Stage::get().replace(CLoadInitInfoScene::scene());
  else removeFromParent();
  CSoundMgr::get().ResumeBackgroundSound();
  unscheduleUpdate();
}
