/*
 * Shows another player's card, whose one button depends on m_search. With a search set, the button
 * invites the player; without one, the card stands for a friend and the button is grey.
 */
#include "scene/sublayer/social/FriendCardView.h"
#include "FeatureEntry.h"
#include "engine/base/Text.h"
#include "scene/dlg/social/FriendInviteDialogView.h"
#include "scene/sublayer/social/FriendSearchView.h"
#include "ui/CardFace.h"
#include "ui/SoundMgr.h"

CFriendCardView::CFriendCardView() { setTouchAreas({{"btn_chat", {this, &CFriendCardView::msgHandle}, "com_btn_blue_02"}}); }

void CFriendCardView::SetSearch(CFriendSearchView* search) { m_search = search; }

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
  if (!m_search) setFrame("sprite_btn_name", engine::Frames::get("Chat_ch9"));
  showGrey("btn_chat", !m_search);       // friends cannot be written to yet
  CardFace::ofNinja(m_player.firstNinja, m_player.firstNinjaStar, m_player.newLife).show(*this);
}

void CFriendCardView::msgHandle() {
  PlayEffectBySoundId(SOUND_BUTTON);
  // The reference to the search is weak, so it is tested at the tap. If the search has gone in the
  // meantime, the card answers as a friend's card does.
  if (m_search) CFriendInviteDialogView::invite(m_player.userId, m_search.get());
  else tellNotOpenYet();
}
