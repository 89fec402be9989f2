/*
 * Shows what changed between two levels while the player's state is fetched again in the
 * background. Two requests run one after the other: the user data, then the question whether a
 * gift is on, which is asked even if the first is refused. A tap works once the second reply has
 * come and the opening animation has ended; it then leads the guide on, closes the dialog and may
 * open the gift. The two offer buttons obey the same condition and also give way to a running
 * guide.
 */
#include "scene/dlg/story/PlayerLevelUp.h"
#include "Features.h"
#include "engine/base/Log.h"
#include "engine/script/ScriptHost.h"
#include "gameobj/LockForSection.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include "update/UpdateManager.h"
#include <algorithm>
#include <cstring>

static const Offer levelUp(features.levelUp, [](int from, int to) {
  const auto dialog = engine::make<CPlayerLevelUp>();
  // init already fills the labels from both levels, so they have to be set before it.
  dialog->dravik_SetData(from, to);
  dialog->init();
  return engine::autoreleased(dialog);
});

bool CPlayerLevelUp::init() {
  openDialog("dlg_ui/PlayerLevelUpDlg");
  PlayEffectBySoundId(SOUND_LEVELUP);
  InitUI();
  CNetUser::get().LoadUserInfoData(this, this)->busy()->background();
  return true;
}

void CPlayerLevelUp::onEnterTransitionDidFinish() {
  CModalClickOnceLayer::onEnterTransitionDidFinish();
  play("showlevelupinfo");
}

void CPlayerLevelUp::completedAnimationSequenceNamed(const char* name) {
  if (std::strcmp(name, "showlevelupinfo") == 0) m_isShown = true;
}

// ---- what it shows

void CPlayerLevelUp::InitUI() {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  const Struct_Playerlevel before = player.dravik_GetPlayerLevelInfo(m_from), now = player.dravik_GetPlayerLevelInfo(m_to);
  const struct { const char *from, *to; std::uint32_t Struct_Playerlevel::*value; } gains[] = {
    {"label_attackfrom", "label_attackto", &Struct_Playerlevel::m_playerattack},
    {"label_defensefrom", "label_defenseto", &Struct_Playerlevel::m_playerdefense},
    {"label_teamfrom", "label_teamto", &Struct_Playerlevel::m_teammemcount},
  };
  setLabelText("label_levelfrom", m_from);
  setLabelText("label_levelto", m_to);
  for (const auto& gain : gains) {
    setLabelText(gain.from, int(before.*gain.value));
    setLabelText(gain.to, int(now.*gain.value));
  }
  showOpened();
  // A team of two counts as the start: going from 1 to 2 members offers nothing, from 2 to 3 it
  // does.
  showOffer("label_newninjatip", "btn_newninja", now.m_teammemcount > std::max(before.m_teammemcount, 2u));
  // Only the level reached counts: 10 and 20 qualify, 11 doesn't.
  showOffer("label_leveltip", "btn_levelaward", m_to % 10 == 0);
  CAnimLayer::show(getNode("layer_light"), "animations/UpgradeUpLight", "ShowLight");
}

// The features that these levels open, by their number in the table.
void CPlayerLevelUp::showOpened() {
  std::string names;
  for (const int feature : {12, 6, 7, 2, 1, 5, 10, 4, 11}) {
    const auto* row = findRow<Struct_Functionconfig>(feature);
    // The old level is excluded and the new one included: from 4 to 6, features needing 5 or 6 are
    // named, one needing 4 isn't. A number without a row is passed over.
    if (row && int(row->m_needlevel) > m_from && int(row->m_needlevel) <= m_to) names += (names.empty() ? "" : "、") + row->m_funcname;
  }
  setLabelText("label_opened", names);
  showNode("node_opened", !names.empty());
  showNode("label_playerlevelupdlg1", names.empty());
}

// The guide leads somewhere else first.
static bool isGuided() { return CUserGuideManager::get().CheckUserGuide(); }

void CPlayerLevelUp::showOffer(const char* text, const char* button, bool shown) {
  const bool isOffered = shown && !isGuided();
  showNode(text, isOffered);
  showNode(button, isOffered);
}

// ---- the player's new state, and whether the level brings a gift

static constexpr int kGiftRequest = 100;

void CPlayerLevelUp::requestActivity() {
  RequestForm(this).common().command(3).type(kGiftRequest).busy().background().sendToArea("/kv_r_newbie_pay");
}

void CPlayerLevelUp::onHttpRequestCompleted(CKVRequest* request) {
  // The type tells the two replies apart, as both come to this method.
  if (request->GetRequestType() == kGiftRequest) return readActivity(request);
  const PageReply reply(request);
  if (const XmlElement user = reply.root().child("user"); user && reply.succeeded())
    CPlayerDataMgr::get().dravik_UpdatePlayerDataFromXML(user);
  // Asked after a refusal as well, since only readActivity sets m_isAnswered and a tap couldn't
  // close the dialog without it.
  requestActivity();
}

void CPlayerLevelUp::readActivity(CKVRequest* request) {
  const PageReply reply(request);
  m_hasGift = reply.succeeded() && reply.root().child("on_off").number() == 1;
  auto* scripts = engine::ScriptHost::get();
  if (m_hasGift && scripts) scripts->callGlobal("readActivityNewsData");
  // Set on failure too; a missing gift must not keep the dialog open.
  m_isAnswered = true;
  engine::log("PlayerLevelUp : all http request has got callback");
}

// ---- its end

void CPlayerLevelUp::OnClicked() {
  if (!CanClick()) return;
  // m_hasGift and m_to are read after removeFromParent, so the object has to outlive its removal.
  const engine::Ref<CPlayerLevelUp> self(this);
  // CanClick is false from here on, which stops a second tap from repeating all this.
  m_isShown = false;
  if (CPlayerDataMgr::get().dravik_IsNeedCheckUpdate()) UpdateManager::sharedUpdateManager()->checkUpdate(false);
  onStepNext();
  removeFromParent();
  auto* scripts = engine::ScriptHost::get();
  if (m_hasGift && scripts) scripts->callGlobal("createStageGiftLayer");
  if (m_to == 3 || m_to == 10 || m_to == 20) SDKHelper::sharedSDKHelper()->levelUp(m_to);
  CLockForSection::get().UnLock();
}

void CPlayerLevelUp::onStepNext() {
  static constexpr int levels[] = {5, 10, 20, 25, 30, 35, 40};
  // Every listed level is passed on, whatever m_to is.
  for (const int level : levels) GuidePort::get().onStepNext(MainMenuPort::get().GetMainMenuNodes(), level, 1);
}

// The touch also closes the dialog, once it can be closed.
engine::ControlCallback CPlayerLevelUp::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"onNewNinja", &CPlayerLevelUp::onBtnNewNinja}, {"onGetAward", &CPlayerLevelUp::onBtnLevelAward}});
}

void CPlayerLevelUp::onBtnNewNinja(engine::Object*, unsigned) {
  // The guide is asked again, because showOffer looked only when the dialog was built.
  if (CanClick() && !isGuided()) MainMenuPort::get().ChangeToSub(E_GAMEGROUPVIEW);
}

void CPlayerLevelUp::onBtnLevelAward(engine::Object*, unsigned) {
  if (CanClick() && !isGuided()) features.activities("upradePackActivity");
}
