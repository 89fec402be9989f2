/*
 * Keeps the state of the country war as the server reports it. WarData::read() takes a reply in
 * parts: the preview with phase, sides and times, then the player's numbers, the kills of both
 * countries and the prices of automatic attacks. A part that is missing leaves its old values. The
 * rest time first runs to the beginning of the war; countToEnd() turns it towards the end, and the
 * next preview read sets it back.
 */
#include "gameobj/CountryWar.h"
#include "Saturate.h"
#include "gameobj/ConfigMgr.h"
#include "utils/XmlFields.h"
#include <algorithm>
#include <ctime>

static CountryWarUnion readUnion(const XmlElement& list, const char* name) {
  CountryWarUnion side;
  const std::vector<XmlElement> listed = list.children(name);
  for (size_t i = 0; i < std::min(listed.size(), side.countries.size()); ++i) {
    // An entry that is no number, or not from 0 to 4, becomes -1 and so counts as no country.
    const int country = listed[i].number(-1);
    side.countries[i] = country >= 0 && country <= 4 ? country : -1;
  }
  return side;
}

WarPreview::WarPreview(const XmlElement& preview) {
  restTime.set(preview.attribute("resttime").number());
  const bool isOpen = preview.attribute("open").number() == 1;
  // The phase depends on the rest time set above: an open war with seconds left is only declared,
  // with 0 left it is under way.
  phase = !isOpen ? kNoWar : restTime.left() ? kWarDeclared : kWarUnderWay;
  country = preview.attribute("myCountryID").number();
  allies = readUnion(preview.child("allicountry"), "allicountryid");
  enemies = readUnion(preview.child("oppecountry"), "oppecountryid");
}

static constexpr XmlField<WarData> kPlayerFields[] = {
  {"maxalive", &WarData::maxAlive}, {"restalive", &WarData::restAlive}, {"totlepower", &WarData::totalPower},
  {"curpower", &WarData::curPower}, {"thistimepowe", &WarData::thisTimePower}, {"score", &WarData::score},
  {"scorerank", &WarData::scoreRank}, {"killnum", &WarData::kills}, {"rank", &WarData::killRank},
  {"beattack", &WarData::attacked}, {"beattackrank", &WarData::attackedRank}, {"beattackmerit", &WarData::attackedMerit},
  {"autowar", &WarData::autoWar}};
static constexpr XmlField<AutoBuy> kAutoBuyFields[] = {
  {"auto_cost1", &AutoBuy::cost1}, {"auto_cost2", &AutoBuy::cost2}, {"auto_cost3", &AutoBuy::cost3},
  {"auto_times2", &AutoBuy::times2}, {"auto_times3", &AutoBuy::times3}};

// What a list of the reply lacks is 0.
template<class Record, size_t n> static void readAll(const XmlElement& list, const XmlField<Record> (&fields)[n], Record& record) {
  if (list)
    for (const auto& field : fields) record.*field.value = list.child(field.name).number();
}

void WarData::read(const XmlElement& reply) {
  if (const XmlElement preview = reply.child("preview")) {
    // Only the base part is replaced, so the merit, score and cooldown kept in WarData itself
    // survive.
    static_cast<WarPreview&>(*this) = WarPreview(preview);
    coolDown.set(preview.attribute("fightlefttime").number(coolDown.left()));
    coolDownPrice = preview.attribute("curintercost").number(coolDownPrice);
    const TextValue untilEnd = preview.attribute("endtime");
    // Kept as a point in time, not as seconds left, so that countToEnd() can be called at any
    // later moment. 0 makes it use the general setting.
    end = untilEnd ? std::time(nullptr) + untilEnd.number() : 0;
  }
  readAll(reply.child("user"), kPlayerFields, *this);
  const XmlElement countries = reply.child("country");
  myCountryKills = countries.child("my").attribute("killnum").number(myCountryKills);
  enemyKills = countries.child("he").attribute("killnum").number(enemyKills);
  readAll(reply.child("autoinfo"), kAutoBuyFields, autoBuy);
}

void WarData::countToEnd() {
  constexpr int endOfWar = 8;            // in the general settings: seconds after midnight
  const std::time_t now = std::time(nullptr);  // of the device, as the server's war goes by it
  if (end) return restTime.set(saturate(double(end - now)));
  std::tm clock{};
  localtime_r(&now, &clock);
  // With a setting of 79200 (22:00), 21:30:00 is second 77400 and leaves 1800. After the end the
  // difference is negative, which Countdown::set() turns into 0.
  restTime.set(CConfigMgr::dravik_GetValue(endOfWar) - (clock.tm_hour * 3600 + clock.tm_min * 60 + clock.tm_sec));
}

UserRankData::UserRankData(const XmlElement& user, const char* ranked)
  : rank(user.child("rank").number()), uid(user.child("uid").text("0")), nick(user.child("nick").text()),
    value(user.child(ranked).number()), country(user.child("countryid").number()) {}
