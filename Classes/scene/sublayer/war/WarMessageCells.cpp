/*
 * Fills one label with a line about a fight, taking the wording from the menu texts. init() calls
 * InitUI(), so the message has to be set before it, or InitUI() called again.
 */
#include "scene/sublayer/war/WarMessageCells.h"
#include "engine/base/Text.h"
#include "engine/scene/Node.h"
#include "gameobj/PlayerDataMgr.h"
#include "strings/UiText.h"

static constexpr int kNews = 92;         // menu text
static constexpr struct { int own, others; engine::Color color; } kWordings[] = {{333, 334, {255, 0, 0}}, {331, 332, {0, 255, 0}}};

bool WarMessageCell::init() {
  addLayout("countrywar/WarMsgCell");
  InitUI();
  return true;
}

void CCountryWarDescCell::InitUI() {
  if (m_message.fromNick.empty()) return;
  if (m_message.isWin != 0 && m_message.isWin != 1) return setLabelText("label_msg", "");
  // isWin is the index, 0 for red and 1 for green, so other values have to leave above. The name
  // shown is the opponent's: toNick with the wording own if the player is fromNick, else fromNick
  // with the wording others.
  const auto& wording = kWordings[m_message.isWin];
  const bool isOwn = m_message.fromNick == CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_name;
  const std::string& other = isOwn ? m_message.toNick : m_message.fromNick;
  members.at("label_msg").setColor(wording.color);
  setLabelText("label_msg", engine::format(menuText(isOwn ? wording.own : wording.others), other, m_message.score, m_message.power));
}

void CMsgCellView::InitUI() {
  const auto country = CProfileData::dravik_GetRealCountryName;
  setLabelText("label_msg", engine::format(menuText(kNews), country(m_message.fromCountry), m_message.fromNick,
                                           country(m_message.toCountry), m_message.toNick, m_message.killCount));
}
