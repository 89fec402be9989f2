/*
 * Tells the player what is new around the main menu: the scrolling horn text, bulletins, news,
 * rewards and the marks on the bar. The horn's text and flag live in a config entry and are
 * mirrored in members; InitAnnounceMsg() makes a label of the text, and a timer then scrolls it.
 * Bulletins are taken one per call through a counter that outlives the menu, and the layer's
 * animation callback removes the one on show. The marks are worked out afresh from the game data
 * at each update.
 */
#include "engine/platform/Xml.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TradeMgr.h"
#include "network/CommonFileManager.h"
#include "network/NetUser.h"
#include "network/SDKHelper.h"
#include "scene/MainMenu.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/AnimLayer.h"
#include "ui/GuidePort.h"
#include "utils/XmlReader.h"
#include <algorithm>
#include <cstring>
#include <tinyxml.h>

using engine::Node;
using engine::TtfLabel;

// ---- the horn

static constexpr const char* kHorn = "horn";
static constexpr const char* kHornInfo = "horninfo";

void CMainMenu::initHorn() {
  auto& settings = CCommonFileManager::get();
  const XmlElement saved = XmlElement(settings.ReadConfig(kHorn)).child(kHornInfo);
  m_hornText = saved.attribute("info").text();
  m_hornFlag = saved.attribute("flag").text();
  settings.CloseFile();
}

void CMainMenu::setHornFlag(const char* flag) {
  // The member changes first, so the running game has the new flag even if no config element can
  // be had for writing. Null counts as an empty flag.
  m_hornFlag = flag ? flag : "";
  auto& settings = CCommonFileManager::get();
  TiXmlElement* horn = settings.WriteConfig(kHorn);
  if (!horn) return;
  TiXmlElement* info = horn->FirstChildElement(kHornInfo);
  if (!info) info = engine::addElement(*horn, kHornInfo);
  // The text is written along with the flag, so that an entry created just above is complete when
  // initHorn() reads it back.
  info->SetAttribute("info", m_hornText.c_str());
  info->SetAttribute("flag", m_hornFlag.c_str());
  settings.SaveFile();
  settings.CloseFile();
}

static std::string spaced(const std::string& text) {
  std::string result;
  // Each bar becomes 14 blanks, which sets the messages apart on the single line: "a|b" turns into
  // 16 characters.
  for (const char c : text) c == '|' ? result.append(14, ' ') : result += c;
  return result;
}

void CMainMenu::InitAnnounceMsg() {
  // Timer and old label go first, so a second call with a new text leaves one label and one timer.
  // Without the strip in the layout, scrolling stays off.
  unschedule(&CMainMenu::UpdateTopAnnounce);
  if (m_announcement) m_announcement->removeFromParent();
  Node* strip = getNode("node_inform");
  if (!strip) return;
  TtfLabel* label = TtfLabel::create(spaced(m_hornText), "Arial", 24);
  label->setColor({210, 160, 110});
  label->setAnchor({0, 0});
  label->setPosition({strip->contentSize().width, 0});
  strip->addChild(label);
  m_announcement = label;
  m_announcementX = strip->contentSize().width;
  schedule(&CMainMenu::UpdateTopAnnounce, 0.01f);
}

// Only what lies within the strip is drawn.
void CMainMenu::UpdateTopAnnounce(float) {
  const Node* strip = getNode("node_inform");
  if (!strip || !m_announcement) return;
  const engine::Size room = strip->contentSize(), text = m_announcement->textureSize();
  // One unit to the left per call; once the whole text has passed the left edge, it starts again
  // at the right one.
  if (--m_announcementX < -text.width) m_announcementX = room.width;
  // The part of the text to draw, in its own coordinates. With a strip of 300 and a text of 500,
  // an offset of 200 gives 0 to 100, -100 gives 100 to 400, and -350 gives 350 to 500. The inner
  // max keeps the upper bound from falling below the lower one, which std::clamp requires.
  const float from = std::max(0.f, -m_announcementX), to = std::clamp(room.width - m_announcementX, from, std::max(from, text.width));
  m_announcement->setTextureRect({{from, 0}, {to - from, std::min(room.height, text.height)}});
  m_announcement->setPosition({std::max(0.f, m_announcementX), 0});
}

// ---- bulletins

static int nextBulletin = 0;             // each main menu of a run looks at one

void CMainMenu::ShowSystemNotice(float) {
  constexpr int shownOnce = 1;
  auto& bulletins = CSystemADMgr::get();
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level < 5) return;
  ADData bulletin;
  bulletins.GetNotice(nextBulletin, bulletin);
  // With three bulletins, an index of 3 goes back to 0 here, after the fetch, so that a later call
  // starts from the front again.
  if (nextBulletin >= bulletins.GetNoticeCount()) nextBulletin = 0;
  if (bulletin.id == -1) return;
  // Moves on before the tests below, so a bulletin that is not shown does not hold up those behind
  // it.
  ++nextBulletin;
  const int now = bulletins.GetLastServerTime();
  if (bulletin.type != shownOnce || bulletins.HasSaved(bulletin.id) || m_bulletin) return;
  // Both ends are excluded: a bulletin running from 100 to 200 shows from 101 to 199.
  if (now <= bulletin.beginTime || now >= bulletin.endTime) return;
  const auto layer = engine::make<CAnimLayer>();
  layer->SetCCBIFile("dlg_ui/NormalNotice");
  layer->SetParentSize(engine::Stage::get().size());
  layer->init(false);
  layer->SetAnimDelegate(this);
  layer->setLabelText("labelDescription", bulletin.content);
  addChild(layer.get());
  m_bulletin = layer.get();
  // Recorded only once the layer is up; a bulletin turned away by the tests above can still get
  // its turn later.
  bulletins.SaveLocalNotice(bulletin.id);
}

void CMainMenu::completedAnimationSequenceNamed(const char* name) {
  // The layer reports here because the menu is its animation delegate. The end of a sequence with
  // another name leaves the bulletin up.
  if (m_bulletin && std::strcmp(name, "showspeaker") == 0) m_bulletin->removeFromParent();
}

// ---- news

void CMainMenu::ShowActivityNews() {
  LuaHelper::callLuaScript("script/InGameNoticeListView.lua", "showInGameNoticeView");
  m_newsShown = true;
  CNetUser& account = CNetUser::get();
  // The ad comes with the first news after a login; clearing the flag below keeps later calls from
  // showing it again.
  if (!account.IsFirstLogin()) return;
  showAd();
  account.SetFirstLogin(false);
}

void CMainMenu::showAd() { SDKHelper::sharedSDKHelper()->showInterstitialAd(); }

// ---- rewards

void CMainMenu::ShowCommonBox(const FightReward* reward) { ShowCommonBoxForCallBack(reward, -1); }

void CMainMenu::ShowCommonBoxForCallBack(const FightReward* reward, int handler) {
  if (!reward) return;
  const auto box = engine::make<CDialogShowBox>();
  box->SetRewardData(*reward);
  box->CheckFirstShow();
  box->setConfirmCallbackScriptFun(handler);
  box->open(6);
}

// ---- marks on the bar

void CMainMenu::updateNotify(float) {
  const auto& player = CPlayerDataMgr::get();
  showMianPackNotify(player.dravik_getHasNinjaMerge() || player.dravik_getHasEquipMerge() || player.dravik_getHasNinjutsuMerge());
  showShopNotify();
}

void CMainMenu::showMianPackNotify(bool shown) { showNode("sprite_notify_mainpack", shown); }

// A free draw of one of the first two recruits, or a ticket for one.
void CMainMenu::showShopNotify() {
  constexpr int ticket = 30;
  bool waits = false;
  for (int id = 1; id <= 2 && !waits; ++id) {
    const auto recruit = CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(id);
    // Leaves before m_shopMarked is touched, so the mark keeps its last state. A free first
    // recruit ends the loop, and then the second need not be known.
    if (!recruit) return;                // not known yet
    waits = recruit->isFree();
  }
  m_shopMarked = waits || CTradeMgr::get().GetConsumItemCountByID(ticket) > 0;
  showNode("sprite_notify_shop", m_shopMarked);
}

// ---- the guide

static constexpr struct { int level, step; } kStepsOfTheBar[] = {
  {1, 2},  {1, 7},  {1, 13}, {1, 18}, {5, 1},  {5, 4},  {5, 11},  {5, 16}, {5, 19},  {10, 1}, {10, 7}, {10, 16},
  {10, 20}, {20, 1}, {20, 7}, {20, 11}, {25, 1}, {25, 10}, {30, 1}, {30, 9}, {35, 1}, {35, 10}, {40, 1}, {40, 7},
};

void CMainMenu::onStepNext() {
  // The callback tells the guide whether a step belongs to the bar: level 5, step 4 is in the
  // table, level 5, step 5 is not.
  GuidePort::get().closeMask([](int level, int step) {
    return std::any_of(std::begin(kStepsOfTheBar), std::end(kStepsOfTheBar),
                       [&](const auto& done) { return done.level == level && done.step == step; });
  });
}
