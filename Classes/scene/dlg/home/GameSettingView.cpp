/*
 * Shows the settings dialog, switches music and effects, and sends invite codes to the server. The
 * ticks on the screen hold the current state of the switches: a button flips its tick, stores the
 * result and passes it to the sound manager. Both requests return to onHttpRequestCompleted, which
 * tells them apart by their command number.
 */
#include "scene/dlg/home/GameSettingView.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Button.h"
#include "gameobj/TakenAward.h"
#include "network/platform/ConfirmDialog.h"
#include "network/platform/SDKHelper.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerLogin.h"
#include "strings/UiText.h"
#include "ui/InputBox.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"

using engine::Object;

static constexpr const char* kMusicTick = "ctrl_sound_select";
static constexpr const char* kEffectsTick = "ctrl_soundeffect_select";
enum Command { kSendCode = 1, kAskService = 4 };

CGameSettingView* CGameSettingView::create() { return engine::created<CGameSettingView>(); }
engine::Scene* CGameSettingView::scene() { return engine::Scene::create(create()); }

// The publisher's account or the game's own one; guests have none.
static std::string accountName() {
  const std::string publisherName = SDKHelper::sharedSDKHelper()->nickName();
  const CServerLogin& login = CServerLogin::get();
  // The publisher's name wins. The game's own name counts only if that is empty and the last login
  // was of the own kind; otherwise the result is empty.
  return publisherName.empty() && login.getLastLoginType() == kOwnLogin ? login.GetLastName() : publisherName;
}

bool CGameSettingView::init() {
  openDialog("GameSetting", {"ctrl_close", "ctrl_sound", "ctrl_soundeffect", "ctrl_receiveaward"});
  InitUI();
  return true;
}

void CGameSettingView::InitUI() {
  SetLabelText("label_version", GetGameVersion());
  m_code = addInputBox(members, "sprite_input", "node_content", 10);
  m_code->setPlaceholder(menuText(269));
  m_code->setFontColor({0, 0, 0});
  // With nothing stored yet, both switches count as on.
  showNode(kMusicTick, engine::Settings::boolean(kMusicSwitch, true));
  showNode(kEffectsTick, engine::Settings::boolean(kEffectsSwitch, true));

  showNode("ctrl_changeuser", false);
  showNode("ctrl_usercenter", false);
  std::string user;
  LocalizedString("defaultUserName", user);
  if (auto* centre = members.find<engine::Button>("ctrl_usercenter")) centre->setTitle(user);
  const std::string name = accountName();
  // Without a name the label keeps the text it has from the layout.
  if (!name.empty()) SetLabelText("label_username", name);
  addDelegate(m_code.get());
}

// Ties the names used in the layout to the methods, so a renamed button has to be changed in both
// places.
engine::ControlCallback CGameSettingView::onResolveCCBCCControlSelector(Object* target, const char* name) {
  return pick(this, target, name, {{"BtnClose", &CGameSettingView::onBtnClose},
                                   {"BtnSoundSetting", &CGameSettingView::onBtnSoundSetting},
                                   {"BtnSoundEffectSetting", &CGameSettingView::onBtnSoundEffectSetting},
                                   {"BtnUserCenter", &CGameSettingView::onBtnUserCenter},
                                   {"BtnReceiveAward", &CGameSettingView::onBtnReceiveAward}});
}

// ---- sound

bool CGameSettingView::toggle(const char* tick, const char* setting) {
  const engine::Node* node = getNode(tick);
  // The new state is the opposite of the visible tick. A missing tick node counts as off, so the
  // setting is then stored as on.
  const bool on = !node || !node->isVisible();
  showNode(tick, on);
  engine::Settings::setBoolean(setting, on);
  return on;
}

void CGameSettingView::onBtnSoundSetting(Object*, unsigned) {
  const bool on = toggle(kMusicTick, kMusicSwitch);
  CSoundMgr& sounds = CSoundMgr::get();
  sounds.SetBackSoundEnable(on);
  // The music has to be started again, as switching it off stopped it; effects need no such
  // restart.
  if (on) sounds.PlayBackgroundSound(SOUND_BEIJINGMAIN, true);
  else sounds.StopBackgroundSound();
}

void CGameSettingView::onBtnSoundEffectSetting(Object*, unsigned) {
  const bool on = toggle(kEffectsTick, kEffectsSwitch);
  CSoundMgr& sounds = CSoundMgr::get();
  sounds.SetSoundEffectEnable(on);
  if (!on) sounds.StopAllEffect();
}

// ---- account and invite code

void CGameSettingView::onBtnUserCenter(Object*, unsigned) {
  SDKHelper::sharedSDKHelper()->openUserCenter();
}

void CGameSettingView::onBtnReceiveAward(Object*, unsigned) {
  // The command number comes back with the request and leads the reply to receiveAward.
  RequestForm(this).command(kSendCode).add("Code", m_code->text()).common().busy().sendToArea("/kv_w_invitecode");
}

void CGameSettingView::getQQ() {
  RequestForm(this).command(kAskService).common().busy().sendToArea("/kv_x_small_activity");
}

void CGameSettingView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // A failed reply changes nothing in this dialog.
  if (!reply.succeeded()) return;
  if (request->GetCMD() == kSendCode) return receiveAward(reply.root().child("award"));
  // Any command but kSendCode ends here; a reply without a preview leaves the label as it was.
  if (const XmlElement preview = reply.root().child("preview")) SetLabelText("label_qqtext", preview.attribute("qqnum").text());
}

void CGameSettingView::receiveAward(const XmlElement& award) {
  // Has to come first, since it yields the reward that the box shows.
  const FightReward reward = takeAward(award);
  MainMenuPort& menu = MainMenuPort::get();
  menu.ShowCommonBox(reward);
  menu.refreshHeader();
}
