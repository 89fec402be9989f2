#include "scene/sublayer/fight/FightStart.h"
#include "gameobj/PlayerDataMgr.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"

static void giveReward() {
  CPlayerDataMgr::newInstance()->dravik_AddDataFromReward(*CFightResultData::newInstance()->dravik_GetRewardData());
}

// Until the playback stands, fights end at once.
static void play() {
  if (ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu()) page->InitNormalHeader();
}

void startFight(FightType type, const XmlElement& reply, const std::function<void(CFightResultData&)>& complete) {
  CFightResultData& fight = *CFightResultData::newInstance();
  fight.dravik_Clear();
  fight.dravik_SetFightType(type);
  fight.dravik_InitFromXML(reply);
  if (complete) complete(fight);
  giveReward();
  play();
}

void reviewFight(const CFightResultData& fight) {
  *CFightResultData::newInstance() = fight;
  play();
}
