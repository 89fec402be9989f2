/*
 * Loads the main page's data from the server step by step and puts the replies in place.
 * initMessager asks for the player's data, or first sends a changed team, after which
 * onTeamsChanged asks for it. In onHttpRequestCompleted the player's answer leads to the roulette
 * request, and that answer to the war preview while the menu's first-load flag is set.
 */
#include "Features.h"
#include "engine/base/Log.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/NetUser.h"
#include "scene/MainMenu.h"
#include "scene/sublayer/home/DefaultMainMenu.h"
#include "utils/XmlReader.h"

// Commands. One follows the other when the page opens, the last only until the first war preview has come.
enum { kPlayer = 1301, kRoulette = 1400, kWarPreview = 7200 };

void CDefaultMainMenu::dravik_LoadUserInfo() { CNetUser::get().LoadUserInfoData(this, this)->background(); }
void CDefaultMainMenu::LoadRouletteInfo() { CNetUser::get().LoadRouletteInfoData(this, this)->background(); }
void CDefaultMainMenu::LoadAutoWar() { CNetUser::get().LoadWarPreview(this, this)->background(); }

// Back from the choice of a ninja, the page first has the team changed.
void CDefaultMainMenu::initMessager() {
  if (initData("from") != E_GAMEOBJLISTVIEW) return dravik_LoadUserInfo();
  if (initData("select") != -1) TeamRequests::change(TeamChange::chosenFor(*this), true);
}

void CDefaultMainMenu::onHttpRequestCompleted(CKVRequest* request) {
  const XmlReply reply(request->GetResponseData());
  const CMainMenu* menu = GetMainMenu();
  switch (request->GetCMD()) {
    case kPlayer:
      if (reply.succeeded()) refresh(reply.root());
      // Outside the success test, so that a refused player reply does not break the chain.
      LoadRouletteInfo();
      break;
    case kRoulette:
      showButton("btn_roulette", false);
      if (menu && menu->getFirstLoad()) LoadAutoWar();
      break;
    case kWarPreview:
      if (reply.succeeded()) startAutoWar(reply.root());
      break;
  }
}

void CDefaultMainMenu::onTeamsChanged(Change) {
  addTeam();
  dravik_LoadUserInfo();
}

void CDefaultMainMenu::refresh(const XmlElement& reply) {
  if (const XmlElement user = reply.child("user")) {
    CPlayerDataMgr::get().dravik_UpdatePlayerDataFromXML(user);
    MainMenuPort::get().refreshHeader();
  }
  engine::log("horn %s", "start");
  refreshHorn(reply.child("horn"));
}

void CDefaultMainMenu::refreshHorn(const XmlElement& horn) {
  CMainMenu* menu = GetMainMenu();
  const XmlElement info = horn.child("horninfo"), flag = horn.child("hornflag");
  if (!menu || !info) return;
  const std::string text = info.text(), newFlag = flag.text();
  // An empty text or flag leaves the menu's value as it is. The announcement is set up last, when
  // both are stored, and a flag without a text does not start it.
  if (!text.empty()) menu->setHornInfo(text.c_str());
  if (!newFlag.empty()) menu->setHornFlag(newFlag.c_str());
  if (!text.empty()) menu->InitAnnounceMsg();
}

void CDefaultMainMenu::startAutoWar(const XmlElement& reply) {
  // Clearing the flag ends later chains after the roulette; a reply without a preview leaves it
  // set. Whether the war starts depends on autowar alone.
  if (CMainMenu* menu = GetMainMenu(); menu && reply.child("preview")) menu->setFirstLoad(false);
  if (reply.child("user").child("autowar").number() != 0) features.startAutoWar();
}
