/*
 * Ranks the countries of a reply and finds the title that a player's merit earns. Both lists are
 * sorted once when read, and honorFor() relies on that order.
 */
#include "gameobj/CountryRanks.h"
#include "Rows.h"
#include "gameobj/CountryOffices.h"
#include "gameobj/TableRow.h"
#include "utils/XmlReader.h"
#include <algorithm>

CountryRankData::CountryRankData(const XmlElement& country)
  : country(country.child("id").number()), wins(country.child("winnum").number()), fails(country.child("falinum").number()),
    king(country.child("king").text()) {
  if (king.empty()) king = vacantOffice();
}

std::vector<CountryRankData> readCountryRanks(const XmlElement& list) {
  std::vector<CountryRankData> ranks;
  for (const XmlElement& country : list.children("country")) ranks.emplace_back(country);
  // Countries with equal wins and defeats stay in the order of the reply, yet get different ranks.
  std::stable_sort(ranks.begin(), ranks.end());
  for (size_t i = 0; i < ranks.size(); ++i) ranks[i].rank = int(i) + 1;
  return ranks;
}

std::vector<HonorData> readHonors() {
  std::vector<HonorData> honors;
  for (int id = 1; id <= rowCount<Struct_Countrywarhonor>(); ++id)
    if (const auto* row = findRow<Struct_Countrywarhonor>(id)) honors.push_back({TextValue(row->m_needfeats.c_str()).number(), row->m_warhonor});
  std::stable_sort(honors.begin(), honors.end());
  return honors;
}

std::string honorFor(int merit, const std::vector<HonorData>& honors) {
  if (honors.empty()) return {};
  // The search finds the first title that needs more than the merit. With titles from 100 and 500,
  // a merit of 300 stops at 500 and steps back to 100; 50 stops at the first and gets it anyway.
  const auto next = std::upper_bound(honors.begin(), honors.end(), HonorData{merit, {}});
  return next == honors.begin() ? next->title : std::prev(next)->title;
}
