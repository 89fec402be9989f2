/*
 * Turns a country number into its texts and asset names through one constant table. The country
 * getters all take their row from countryOf, which answers a number outside the table with a
 * fallback row, so callers need no range check. Texts for players go through nameOf, which looks
 * them up by id and shortens them.
 */
#include "gameobj/ProfileData.h"
#include "engine/base/Text.h"
#include "strings/UiText.h"
#include <iterator>

namespace {

struct Country {
  const char* layoutName;
  const char* key;
  int name, boss;  // texts
};

constexpr Country countries[] = {
  {"Wind", "WIND", 101, 159}, {"Mine", "MINE", 102, 161}, {"Water", "WATER", 103, 160},
  {"Fire", "FIRE", 104, 157}, {"Earth", "EARTH", 105, 158},
};
// Numbers such as 7 or -1 give this row, so their icon is com_icon_country_Fire, the same as for
// number 3.
constexpr Country unknownCountry = {"Fire", "", 104, 157};

}

static const Country& countryOf(int number) {
  return number >= 0 && number < int(std::size(countries)) ? countries[number] : unknownCountry;
}

static std::string nameOf(int id) { return engine::cutUtf8(menuText(id), 31); }

std::string CProfileData::dravik_GetCountryLayoutName(int country) { return countryOf(country).layoutName; }
std::string CProfileData::dravik_GetCountryIcon(int country) { return "com_icon_country_" + dravik_GetCountryLayoutName(country); }
std::string CProfileData::dravik_GetCountryLabel(int country) { return "com_label_" + dravik_GetCountryLayoutName(country); }
std::string CProfileData::dravik_GetRealCountryName(int country) { return nameOf(countryOf(country).name); }
std::string CProfileData::dravik_GetBossName(int country) { return nameOf(countryOf(country).boss); }
std::string CProfileData::dravik_GetCountryName(int country) { return countryOf(country).key; }
std::string CProfileData::GetUnionName(bool own) { return nameOf(own ? 346 : 347); }
