/*
 * Keeps who holds each office of a country and answers what an office costs, pays and is called.
 * read() fills the offices from a reply and notes which is the player's; take() enters the player
 * without one. Price, title and pay hang on the rank of an office, not on its index alone.
 */
#include "gameobj/CountryOffices.h"
#include "Rows.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "strings/UiText.h"
#include "utils/XmlReader.h"

namespace {

struct Rank {
  int lastIndex;
  int price;                             // the number of a general setting
  int pay;                               // the row of the war's settings
  int title;                             // menu text; 0 for the name of the country's head
};
// Index 0 has the first rank, 1 and 2 the second, 3 to 6 the third; lastIndex has to rise from row
// to row.
constexpr Rank kRanks[] = {{0, 11, 1, 0}, {2, 12, 2, 162}, {CountryOffices::kCount - 1, 13, 3, 163}};

}

static const Rank& rankOf(int index) {
  const Rank* rank = kRanks;
  while (index > rank->lastIndex && rank != std::end(kRanks) - 1) ++rank;
  return *rank;
}

std::string vacantOffice() { return menuText(82); }

void CountryOffices::read(const XmlElement& list) {
  if (!list) return;
  m_held = -1;
  for (const XmlElement& each : list.children("offical")) {
    const int id = each.child("id").number();
    if (id < 1 || id > kCount) continue;
    OfficalData& office = m_offices[size_t(id) - 1];
    office = {id, each.child("uid").text("0"), each.child("nick").text()};
    if (office.nick.empty()) office.nick = vacantOffice();
    if (office.uid == profile().m_uid) m_held = id - 1;
  }
}

void CountryOffices::take(int index) {
  m_offices[size_t(index)] = {index + 1, profile().m_uid, profile().m_name};
  m_held = index;
}

int CountryOffices::priceOf(int index) { return CConfigMgr::dravik_GetValue(rankOf(index).price); }

std::string CountryOffices::titleOf(int index, int country) {
  const int title = rankOf(index).title;
  return title ? menuText(title) : CProfileData::dravik_GetBossName(country);
}

std::string CountryOffices::payOf(int index) {
  return tableRow<Struct_Dropinfo>(int(tableRow<Struct_Warconfig>(rankOf(index).pay).m_param2)).m_dropdesc;
}

// The index counts down on packs only: 1 passes the first pack and answers the second. The first
// id without a row ends the search, so ids must have no gap.
const Struct_Warconfig* findMeritPack(int index) {
  constexpr unsigned isPack = 2;
  for (int id = 1; const auto* row = findRow<Struct_Warconfig>(id); ++id)
    if (row->m_configtype == isPack && index-- == 0) return row;
  return nullptr;
}
