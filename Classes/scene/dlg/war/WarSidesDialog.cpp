/*
 * Loads and draws the rankings of two countries, one after the other. The reply for the player's
 * country starts the request for the enemy's, and the second reply draws both sides at once. One
 * flag, m_loadsMine, tells whose reply is awaited, so the two requests must not overlap.
 */
#include "scene/dlg/war/WarSidesDialog.h"
#include "engine/base/Text.h"
#include "gameobj/ProfileData.h"
#include "network/server/RequestForm.h"
#include "ui/PageReply.h"

void WarSidesDialog::LoadRank(bool mine) {
  m_loadsMine = mine;
  RequestForm(this).command(m_ranking).add("Page", 1).add("Country", (mine ? m_mine : m_enemy).country).common().busy()
    .sendToArea("/kv_r_countryranknew");
}

void WarSidesDialog::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  const XmlElement ranking = reply.root().child("userrank"), list = ranking.child("userlist");
  // The player's own place is read only from the ranking of his own country.
  if (ranking && m_loadsMine) readOwnRank(ranking);
  if (!list) return;
  std::vector<UserRankData>& players = (m_loadsMine ? m_mine : m_enemy).players;
  players.clear();
  for (const XmlElement& user : list.children("user")) players.emplace_back(user, "realval");
  m_loadsMine ? LoadRank(false) : UpdateUI();
}

void WarSidesDialog::UpdateUI() {
  show(m_mine);
  show(m_enemy);
}

void WarSidesDialog::onBtnClose(engine::Object*, unsigned) {
  // m_closed is a member and is called after the removal, so the object has to outlive it.
  const engine::Ref<WarSidesDialog> self(this);
  remove();
  m_closed();
}

void WarSidesDialog::show(const Side& side) {
  // Players after the sixth are kept but not drawn. With four players, rows 5 and 6 show their
  // container while this side's icon, name and value are hidden.
  for (int row = 1; row <= 6; ++row) {
    const auto member = [&](const char* pattern) { return engine::format(pattern, side.name, row); };
    const std::string icon = member("icon_%s_country_player%d"), nick = member("label_%s_country_player%d"),
                      value = member("label_killed_%s_country_player%d");
    const bool isTaken = size_t(row) <= side.players.size();
    showNode(engine::format("node_container%d", row), true);
    for (const std::string& each : {icon, nick, value}) showNode(each, isTaken);
    if (!isTaken) continue;
    const UserRankData& player = side.players[size_t(row) - 1];
    setFrame(icon, engine::Frames::get(CProfileData::dravik_GetCountryIcon(player.country)));
    setLabelText(nick, player.nick);
    setLabelText(value, player.value);
  }
}
