// The countries' treasuries: whoever gets past a guard takes a treasure home, and hands it in for silver.
#include "Award.h"
#include "Cast.h"
#include "CoolDown.h"
#include "Count.h"
#include "Countries.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

// Lets a player snatch treasures from other countries, hand them in for silver and win a guard's
// place at home. Both snatch() and becomeGuard() go through passes(), which fights the guard, if
// there is one, and writes fight and award into the reply. A won snatch raises the player's own
// treasures and the count taken from that country; handIn() later turns the former into silver.
// The state lies in the role's treasury fields, so stocks and counts are those of this player.
enum { kCooling = 180001, kNoSnatches = 180002, kIsGuard = 180003, kOwnCountry = 180004, kNotCooling = 180006, kNothingToHandIn = 180007 };
static constexpr int kCoolDown = 10 * 60, kSnatchesOfDay = 5;

// By country; nobody watches the one without a name.
static constexpr const char* kGuards[kCountries] = {"卖伞的老温", "不吃葱", "青石巷的猫", "", "三更三点"};

static CoolDown coolDownOf(Role& role) { return {role, "treasury.cooling"}; }
static int snatchesLeft(Role& role) { return std::max(kSnatchesOfDay - Count(role, "treasury.snatches").ofToday(), 0); }
static std::string snatchesFrom(int country) { return "treasury.from." + std::to_string(country); }
// A country starts with 126 and 17 more for each step of its number, less what this player took:
// country 2 after 5 snatches has 126 + 34 - 5 = 155.
static int treasuresOf(const Role& role, int country) { return std::max(126 + country * 17 - role.number(snatchesFrom(country)), 0); }

static int show(Call& call) {
  Role& role = *call.role;
  const int own = role.number("country");
  // Being ready takes both a snatch left today and no cool-down. The own country's treasures
  // include those handed in, but not those the player still holds.
  call.tell({{"ready", snatchesLeft(role) && !coolDownOf(role).left()}, {"cooling", coolDownOf(role).left()}, {"snatches", snatchesLeft(role)},
             {"mine", role.number("treasury.mine")}, {"coin", role.number("treasury.coin")}, {"guard", role.number("treasury.guard")},
             {"treasures", treasuresOf(role, own) + role.number("treasury.handed")}});
  for (int country = 0; country < kCountries; ++country)
    if (country != own)
      call.values["countries"] += engine::format("<country id=\"%d\" attack=\"%d\" defnese=\"%d\"/>\n", country,
                                                 role.number(snatchesFrom(country)), 3 + country * 2);
  return 0;
}

static int showCountries(Call& call) {
  for (int country = 0; country < kCountries; ++country)
    call.values["countries"] += engine::format("<country id=\"%d\"><tearnum>%d</tearnum><grabnum>%d</grabnum></country>\n", country,
                                               treasuresOf(*call.role, country), call.role->number(snatchesFrom(country)));
  return 0;
}

// Whether the way to a country's treasury is free, or gets free.
static bool passes(Call& call, int country) {
  const Record* guard = Cast::find("nick", kGuards[country]);
  // Tells the client that there was no guard; the reply then has neither fight nor award.
  call.values["direct"] = guard ? "0" : "1";
  if (!guard) return true;
  const Fight fight(teamOf(*call.role), Cast::team(*guard));
  call.values["opponent"] = engine::escapeXml(guard->at("nick"));
  call.values["fight"] = fight.text();
  Award award(*call.role);
  const bool isSnatch = country != call.role->number("country");  // of which a day has a few; a guard's place is tried for at will
  if (fight.isWon()) award.amount("exp", 20).amount("merit", 10);
  else if (isSnatch) award.amount("exp", 5).amount("merit", 2);
  call.values["award"] = award.text();
  return fight.isWon();
}

static int snatch(Call& call) {
  Role& role = *call.role;
  // Country 0 exists, so a field that was not sent must become -1 to be refused.
  const int country = call.sent("ToCountry").empty() ? -1 : call.number("ToCountry");
  if (country < 0 || country >= kCountries) return kUnknownThing;
  if (country == role.number("country")) return kOwnCountry;
  if (!snatchesLeft(role)) return kNoSnatches;
  if (coolDownOf(role).left()) return kCooling;
  if (passes(call, country)) {
    role.add("treasury.mine", 1);
    role.add(snatchesFrom(country), 1);
  }
  // A lost fight also uses up a snatch and starts the ten minutes, while the refusals above cost
  // nothing.
  Count(role, "treasury.snatches").add();
  coolDownOf(role).begin(kCoolDown);
  return 0;
}

static int endCoolDown(Call& call) {
  return coolDownOf(*call.role).endFor(World::number("normalconfig", 25, "m_configval"), kNotCooling);
}

static int becomeGuard(Call& call) {
  Role& role = *call.role;
  if (role.number("treasury.guard")) return kIsGuard;
  // The clamp keeps the country a valid index into kGuards. A lost fight is no error: the reply
  // tells how it went, and the place can be tried for again.
  if (passes(call, std::clamp(role.number("country"), 0, kCountries - 1))) role.set("treasury.guard", 1);
  return 0;
}

static int handIn(Call& call) {
  Role& role = *call.role;
  const int treasures = role.number("treasury.mine"), coin = treasures * World::number("normalconfig", 27, "m_configval");
  if (!treasures) return kNothingToHandIn;
  // Emptied so that the same treasures can't be paid twice. The handed and coin fields are running
  // totals, and silver is what the player can spend.
  role.set("treasury.mine", 0);
  role.add("treasury.handed", treasures);
  role.add("treasury.coin", coin);
  role.add("silver", coin);
  call.tell("coin", coin);
  return 0;
}

static const GameFlows flows = {{"kv_r_tear-10000", show}, {"kv_r_tearcountry-12000", showCountries}, {"kv_w_tearguard-11000", becomeGuard},
                                {"kv_w_tear-12000", handIn}, {"kv_w_tearcountry-13000", snatch}, {"kv_w_tearcountry-13001", endCoolDown}};
