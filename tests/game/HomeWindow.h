#pragma once
#include "MenuWindow.h"
#include "SampleServer.h"
#include "engine/platform/Files.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/NoticeDataMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/guide/UserGuideManager.h"

// The main menu with its home page, for a player of the sample server.
struct HomeWindow : MenuWindow {
  SampleWorldServer server;

  HomeWindow() {
    closeMenu();
    features.firstPage = offered.firstPage;
    engine::HttpClient::get().allowPlainHttp(true);
    CNetUser::newInstance()->SetDomain(server.url().c_str());
    CNoticeDataMgr::newInstance();
    CSystemADMgr::newInstance();
    CTradeMgr::newInstance();
    CUserGuideManager::newInstance();
  }
  ~HomeWindow() override {
    settle();                            // nothing is left for the next test's server
    closeMenu();
    CRoundEventMgr::deleteInstance();
    CUserGuideManager::deleteInstance();
    CTradeMgr::deleteInstance();
    CPlayerNinjaRecruitMgr::deleteInstance();  // made for the shop
    CSystemADMgr::deleteInstance();
    CNoticeDataMgr::deleteInstance();
    CNetUser::deleteInstance();
  }

  void enter() {
    closeMenu();
    SampleServer::enter();
    openMenu();
    settle();
  }
  void enterAsNewPlayer() {
    SampleServer::beNew();
    enter();
  }
  void settle() {                        // also what the replies ask for
    for (int i = 0; i < 4; ++i) d.settle();
  }
  static CProfileData& profile() { return *player().dravik_GetPlayerInfoData(); }
};
