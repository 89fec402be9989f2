/*
 * Asks the server for one of two rankings and shows it in a single list. A tab calls choose(),
 * which switches the list to the rows already held, and LoadRank() then asks for fresh ones; the
 * answer replaces them and reloads the list. Rows get their data from fill() and are drawn by
 * CRankCell, whose layout follows the kind of row.
 */
#include "scene/sublayer/war/WarRankInfoView.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/sublayer/war/WarDefaultView.h"
#include "ui/PageReply.h"
#include "ui/Tabs.h"
#include <algorithm>

enum { kCountries = 4200, kPlayers = 4202 };  // commands
static constexpr Tabs kTabs{"ctrl_userrank", "ctrl_countryrank"};

// ---- a row

bool CRankCell::init() {
  loadCCBI();
  InitUI();
  return true;
}

void CRankCell::loadCCBI() {
  clearLayout();
  addLayout(m_isCountry ? "countrywar/CountryRankCell" : "countrywar/PlayerRankCell");
  m_isLayoutOfCountry = m_isCountry;
}

void CRankCell::InitUI() {
  // A cell may be filled again with the other kind. The two layouts have different labels, so the
  // layout is changed before any label is set.
  if (m_isCountry != m_isLayoutOfCountry) loadCCBI();
  setFrame("icon_country", engine::Frames::get(CProfileData::dravik_GetCountryIcon(m_isCountry ? m_country.country : m_player.country)));
  setLabelText("label_name", m_isCountry ? m_country.king : m_player.nick);
  if (m_isCountry) {
    setLabelText("label_wintimes", m_country.wins);
    setLabelText("label_failtimes", m_country.fails);
    return showRank(m_country.rank, "cw_country_cup%d");
  }
  setLabelText("label_historymerit", m_player.value);
  setLabelText("label_honor", m_honor);
  showRank(m_player.rank, "cw_person_cup%d");
}

// The first three have a cup in place of the number.
void CRankCell::showRank(int rank, const char* cups) {
  // Rank 2 of a country asks for the frame cw_country_cup2; rank 4 gets null at once. The number
  // is hidden only when there is a frame.
  engine::Frame* cup = rank <= 3 ? engine::Frames::get(engine::format(cups, rank)) : nullptr;
  setLabelText("label_rank", rank);
  showNode("label_rank", !cup);
  showBadge("sprite_rank_cup", cup);
}

// ---- the rankings

bool CWarRankInfoView::init() {
  addLayout("countrywar/PlayerRankInfoView");
  m_honors = readHonors();
  m_list.show(this, {members.at("node_content"), members.at("node_cellcontent").contentSize()}, [this] { return GetRowCount(); },
              [this](CRankCell& cell, int index) { fill(cell, size_t(index)); });
  // Needs m_list set up, as choose() reloads it. No rows are held yet, so the list is empty until
  // the answer.
  choose(false);
  LoadRank(kPlayers, 1);
  return true;
}

engine::ControlCallback CWarRankInfoView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CWarRankInfoView;
  return engine::pick(this, target, name, {{"clickUserRank", &V::onUserRank}, {"clickCountryRank", &V::onCountryRank},
                                           {"BtnNextPage", &V::onNextPage}});
}

// Until the answer a row may be asked for that the list now shown has not got.
void CWarRankInfoView::fill(CRankCell& cell, size_t index) const {
  if (index >= GetRowCount()) return;
  if (m_showsCountries) return cell.SetData(m_countries[index]);
  cell.SetData(m_players[index], honorFor(m_players[index].value, m_honors));
}

void CWarRankInfoView::choose(bool countries) {
  m_showsCountries = countries;
  kTabs.choose(*this, countries);
  showNode("ctrl_nextpage", !countries);
  m_list.reload();
}

void CWarRankInfoView::onUserRank(engine::Object*, unsigned) {
  choose(false);
  LoadRank(kPlayers, m_page = 1);
}

void CWarRankInfoView::onCountryRank(engine::Object*, unsigned) {
  choose(true);
  LoadRank(kCountries, m_page);
}

// m_page is not raised here but read from the answer, so a failed request leaves it as it was and
// the next press asks for the same page. At the largest int the sum stays there.
void CWarRankInfoView::onNextPage(engine::Object*, unsigned) { LoadRank(kPlayers, saturatedSum(m_page, 1)); }

void CWarRankInfoView::LoadRank(int command, int page) {
  RequestForm(this).command(command).add("Page", page).add("Country", CPlayerDataMgr::get().dravik_GetCountryType()).common()
    .type(command).busy().sendToArea("/kv_r_countryranknew");
}

void CWarRankInfoView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  // Goes by the command and not by the tab shown, since an answer may arrive after the player has
  // changed tabs; either way it fills its own ranking.
  if (request->GetCMD() == kPlayers) readPlayers(reply.root().child("userrank"));
  else m_countries = readCountryRanks(reply.root().child("countryrank"));
  m_list.reload();
  CUserGuideManager::get().SetDelegate(this);
}

// The page after the last one has nobody; then the last one stays.
void CWarRankInfoView::readPlayers(const XmlElement& ranking) {
  // Without curpage the number is kept, and 0 or less becomes 1.
  m_page = std::max(ranking.attribute("curpage").number(m_page), 1);
  const std::vector<XmlElement> users = ranking.child("userlist").children("user");
  if (users.empty()) return;
  m_players.clear();
  for (const XmlElement& user : users) m_players.emplace_back(user, "power");
}
