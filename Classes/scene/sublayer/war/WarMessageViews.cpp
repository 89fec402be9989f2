/*
 * Keeps two lists of war messages up to date by asking, merging and waiting in turn.
 * StartLoadMessage begins the round; each good answer is merged into m_messages, and awaitMore
 * sets the next request. InitWithNode must come first, since the answers refresh the list it sets
 * up.
 */
#include "scene/sublayer/war/WarMessageViews.h"
#include "engine/base/Text.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "ui/PageReply.h"

// ---- asking

void WarMessageView::StartLoadMessage() {
  if (!std::exchange(m_isStarted, true)) LoadMessage();
}

void WarMessageView::LoadMessage(float) {
  RequestForm(this).command(m_command).add(m_idField, m_messages.highestId())
    .add("Country", CPlayerDataMgr::get().dravik_GetCountryType()).common().type(m_command).background().sendToArea("/kv_r_warmsgnew");
}

void WarMessageView::awaitMore() { scheduleOnce(&WarMessageView::LoadMessage, 5); }

// ---- the player's own fights

void CCountryWarDescTable::InitWithNode(engine::Node& area, engine::Size cell) {
  area.addChild(this);
  m_list.show(this, {area, cell}, [this] { return m_messages.size(); },
              [this](CCountryWarDescCell& row, int index) { row.SetWarMessage(m_messages.fromNewest(index)); });
}

void CCountryWarDescTable::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  // Trims before merging, so a new message can't be cut in the same turn.
  m_messages.trim();
  m_messages.merge(reply.root().child("usermsglist"));
  m_list.refresh();
  awaitMore();
}

// ---- the news

void CScollWarMsg::InitWithNode(engine::Node& area, engine::Size cell) {
  m_line = cell.height;
  area.addChild(this);
  m_list.show(this, {area, cell}, [this] { return m_messages.size(); },
              [this](CMsgCellView& row, int index) { row.SetWarMessage(m_messages.fromOldest(index)); });
  // A drag would move the offset from which AddMessageFromXML counts the lines still hidden.
  m_list.view()->setTouchEnabled(false);
}

void CScollWarMsg::onHttpRequestCompleted(CKVRequest* request) {
  if (!m_list.view()) return;            // the page has closed meanwhile
  const XmlReply reply(request->GetResponseData());
  if (!reply.succeeded()) return;
  AddMessageFromXML(reply.root());
  awaitMore();
}

void CScollWarMsg::AddMessageFromXML(const XmlElement& reply) {
  const bool isTrimmed = m_messages.trim();
  const int hidden = isTrimmed || !m_messages.size() ? 0 : int(-m_list.view()->contentOffset().y / m_line);  // still rolling
  const int newLines = m_messages.merge(reply.child("warmsglist"));
  if (newLines || isTrimmed) m_list.reload();
  if (newLines) roll(newLines, hidden);
  else if (isTrimmed) m_list.view()->setContentOffset({});
}

void CScollWarMsg::roll(int newLines, int hidden) {
  constexpr float secondsPerLine = 0.7f;
  const int lines = newLines + hidden;
  m_list.view()->setContentOffset({0, -float(lines) * m_line});
  m_list.view()->scrollTo({}, float(lines) * secondsPerLine);
}

void CScollWarMsg::RollTest(float) {
  std::string news;
  for (int i = 1; i <= 100; ++i)
    news += engine::format("<warmsg><id>%d</id><fromnick>竹影</fromnick><tonick>青石</tonick><tocountry>2</tocountry>"
                           "<killnum>%d</killnum></warmsg>",
                           m_messages.highestId() + i, i);
  AddMessageFromXML(XmlReply("<r><warmsglist>" + news + "</warmsglist></r>").root());
}
