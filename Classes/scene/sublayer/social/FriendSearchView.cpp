/*
 * Fills one list from two kinds of request: players proposed for the player's level, or the one
 * found under a typed nick. Both answers arrive in onHttpRequestCompleted, which tells them apart
 * by the command, stores them in m_people and reloads the list. The list asks m_people for its
 * count and its rows, so m_people has to change before the list is told.
 */
#include "scene/sublayer/social/FriendSearchView.h"
#include "StringHelper.h"
#include "engine/ui/EditBox.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/sublayer/social/FriendMainView.h"
#include "strings/UiText.h"
#include "ui/InputBox.h"
#include "utils/XmlReader.h"

enum { kProposals = 1701, kByNick = 5000 };  // commands

void CFriendSearchView::SetMenuOwner(CFriendMainView* page) { m_page = page; }

bool CFriendSearchView::init() {
  addLayout("social/FriendSearchView");
  const auto nick = addInputBox(members, "sprite_input", "node_content", 10);
  nick->setPlaceholder(menuText(136));
  nick->setFontColor({0, 0, 0});
  m_nick = nick.get();
  // Each card gets this view before its data. Where m_people has nothing at an index, the card's
  // data is left alone.
  m_list.show(this, {members.at("node_tablecontent"), members.at("node_touchcontent").contentSize()},
              [this] { return m_people.count(); },
              [this](CFriendCardView& card, int index) {
                card.SetSearch(this);
                if (const CFightData* player = m_people.at(index)) card.SetCardData(*player);
              });
  // The first proposals are asked for at once; the list fills when they arrive.
  moreFriends();
  return true;
}

engine::ControlCallback CFriendSearchView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"clickReturn", &CFriendSearchView::onReturnClick},
    {"clickSearch", &CFriendSearchView::onSearchClick},
    {"clickMoreFriends", &CFriendSearchView::onMoreFriendsClick},
  });
}

void CFriendSearchView::moreFriends() {
  const int level = CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level;
  CNetUser::get().FightList(kProposals, level, m_people.next(), this, this)->busy();
}

void CFriendSearchView::onSearchClick(engine::Object*, unsigned) {
  constexpr int longest = 20;            // characters of a nick
  const std::string nick = m_nick ? m_nick->text() : "";
  // Searching with an empty field does the same as the button for more friends.
  if (nick.empty()) return moreFriends();
  // A nick of 20 characters is still sent. With 21 nothing happens, and the list stays as it is.
  if (calcCharCount(nick.c_str()) > longest) return;
  RequestForm(this).command(kByNick).add("Nick", nick).common().busy().sendToArea("/kv_r_nickinfo");
}

void CFriendSearchView::onReturnClick(engine::Object*, unsigned) {
  if (m_page) m_page->changeToFriendList();
}

// A refusal leaves an empty list, which says enough.
void CFriendSearchView::onHttpRequestCompleted(CKVRequest* request) {
  const XmlReply reply(request->GetResponseData());
  // Only the nick search has a reader of its own; any other command is taken for a page of
  // proposals.
  if (request->GetCMD() == kByNick) m_people.readFound(reply);
  else m_people.read(reply, m_people.next());
  m_list.reload();
  showNode("label_empty", m_people.count() == 0);
}

// The label is set again because the one removed may have been the last.
void CFriendSearchView::removeFriendFromList(const std::string& userId) {
  m_people.remove(userId);
  m_list.refresh();
  showNode("label_empty", m_people.count() == 0);
}
