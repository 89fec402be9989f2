/*
 * Registers the page with the guide before asking for its first step, once openAtFirstAnswer
 * agrees.
 */
#include "scene/sublayer/duel/DuelPage.h"
#include "ui/SoundMgr.h"

void DuelPage::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(SOUND_DUOBAOJINGJI); }

void DuelPage::answered() {
  if (!openAtFirstAnswer()) return;
  CUserGuideManager::get().SetDelegate(this);
  onStepNext();
}
