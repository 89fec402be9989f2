#pragma once
#include <string>
#include <vector>

class XmlElement;

// A country among the others: more wins come first, then fewer defeats.
struct CountryRankData {
  CountryRankData() = default;
  explicit CountryRankData(const XmlElement& country);
  bool operator<(const CountryRankData& other) const { return wins != other.wins ? wins > other.wins : fails < other.fails; }

  int rank = 0;
  int country = 0;
  int wins = 0, fails = 0;
  std::string king;
};

std::vector<CountryRankData> readCountryRanks(const XmlElement& list);  // in order, with their ranks

// A title that merit in the war earns.
struct HonorData {
  bool operator<(const HonorData& other) const { return feats < other.feats; }

  int feats = 0;                         // from which on
  std::string title;
};

std::vector<HonorData> readHonors();     // of the tables, the lowest first
std::string honorFor(int merit, const std::vector<HonorData>&);  // the lowest one at least
