#include "scene/sublayer/social/FriendCardView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "ui/CardFace.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

static constexpr int kNotOpenYet = 166;

CFriendCardView::CFriendCardView() { setTouchAreas({{"btn_chat", {this, &CFriendCardView::msgHandle}, "com_btn_blue_02"}}); }

bool CFriendCardView::init() {
  addLayout("social/FriendInviateView");
  InitUI();
  return true;
}

void CFriendCardView::InitUI() {
  setLabelText("label_player_name", m_player.nick);
  setLabelText("label_level", m_player.level);
  setLabelText("label_attack", engine::format("%d-%d", m_player.attackLow, m_player.attackHigh));
  setLabelText("label_defense", engine::format("%d-%d", m_player.defenseLow, m_player.defenseHigh));
  if (m_type == kFriend) setFrame("sprite_btn_name", engine::Frames::get("Chat_ch9"));
  CardFace::ofNinja(m_player.firstNinja, m_player.firstNinjaStar, m_player.newLife).show(*this);
}

void CFriendCardView::msgHandle() {
  PlayEffectBySoundId(SOUND_BUTTON);
  if (m_type == kFriend) MainMenuPort::get().ShowTextTip(menuText(kNotOpenYet).c_str());
  else features.inviteFriend(m_player.userId);
}
