/*
 * Opens the activity notice and puts one-time bulletins on the menu. showActivities runs a Lua
 * script and, at a first login, also asks for an advertisement and clears that state. showBulletin
 * looks at one bulletin a call, using a cursor that all instances share, and saves the id of what
 * it has shown so that it does not come again.
 */
#include "scene/menu/MenuNews.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/SystemADMgr.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/AnimLayer.h"

MenuNews::MenuNews() = default;
MenuNews::~MenuNews() = default;

void MenuNews::showActivities() {
  LuaHelper::callLuaScript("script/InGameNoticeListView.lua", "showInGameNoticeView");
  m_activitiesShown = true;
  CNetUser& account = CNetUser::get();
  if (!account.IsFirstLogin()) return;
  SDKHelper::sharedSDKHelper()->showInterstitialAd();
  account.SetFirstLogin(false);
}

static int next = 0;                     // each main menu of a run looks at one

void MenuNews::showBulletin(engine::Node& menu) {
  constexpr int shownOnce = 1, leastLevel = 5;
  CSystemADMgr& bulletins = CSystemADMgr::get();
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level < leastLevel) return;
  ADData bulletin;
  bulletins.GetNotice(next, bulletin);
  // The cursor is set back after the read: with three bulletins it returns from 3 to 0, and the
  // next call starts with the first one.
  if (next >= bulletins.GetNoticeCount()) next = 0;
  if (bulletin.id == -1) return;
  // Moves on before the checks below, so a bulletin that is already saved or out of its time does
  // not hold up those behind it.
  ++next;
  const int now = bulletins.GetLastServerTime();
  if (bulletin.type != shownOnce || bulletins.HasSaved(bulletin.id) || m_bulletin) return;
  // Both ends are excluded: a bulletin from 100 to 200 shows from 101 to 199.
  if (now <= bulletin.beginTime || now >= bulletin.endTime) return;
  CAnimLayer* layer = CAnimLayer::show(&menu, "dlg_ui/NormalNotice", "showspeaker", true);
  layer->setLabelText("labelDescription", bulletin.content);
  m_bulletin = layer;
  bulletins.SaveLocalNotice(bulletin.id);
}
