/*
 * Answers what players ask of their country: its offices and their pay, two rankings, and packs
 * bought with merit. Each flow reads the Call, may change the role, fills call.values for the
 * reply and returns 0 or a code of refusal. The role's "office" and "office.pay" tie the office
 * flows together: compete sets both, payOfficial needs both and puts the next pay off, showOffices
 * and showMarker read them. What buyPack takes is also counted as "warpower.spent", which
 * showPlayers adds back for the ranking.
 */
#include "Award.h"
#include "Cast.h"
#include "Countries.h"
#include "Fight.h"
#include "Moments.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

static constexpr int kNoPack = 150009, kNoMerit = 150010, kNotYourPay = 150019, kHasOffice = 150021, kTooEarly = 150022;
static constexpr int kOffices = 7;
static constexpr int kFirstPay = 30;     // seconds until then

static std::string textElement(const char* name, const std::string& text) { return element(name, engine::escapeXml(text)); }

// ---- offices

// The best of the country hold its offices, from the first on, and the last ones are vacant. Null for a vacant one.
static const Record* holderOf(const Role& role, int office) {
  // Offices 6 and 7 stay vacant, and so does office 5 when the country has fewer than five people.
  // The office must be at least 1, since the index is one less.
  const auto people = Cast::citizens(role.number("country"));
  constexpr int vacant = 2;
  return office > kOffices - vacant || size_t(office) > people.size() ? nullptr : people[size_t(office) - 1];
}

static int payTime(const Role& role) { return secondsUntil(role.number("office.pay")); }
static bool isPayDue(const Role& role) { return role.number("office") && !payTime(role); }

static int showOffices(Call& call) {
  Role& role = *call.role;
  for (int office = 1; office <= kOffices; ++office) {
    // The player takes the place of whoever would hold the office otherwise. Without an office his
    // number is 0, which the loop never reaches.
    const Record* holder = office == role.number("office") ? &role.record() : holderOf(role, office);
    call.values["offices"] += element("offical", element("id", office) + textElement("uid", holder ? holder->at("uid") : "0")
                                                 + textElement("nick", holder ? holder->at("nick") : "")) + "\n";
  }
  tellCountries(call);
  call.tell("pay_time", payTime(role));
  call.values["begin"] = World::text("normalconfig", 7, "m_configval");
  call.values["end"] = World::text("normalconfig", 8, "m_configval");
  return 0;
}

static int compete(Call& call) {
  Role& role = *call.role;
  const int office = call.number("Offical");
  if (office < 1 || office > kOffices) return kUnknownThing;
  if (office == role.number("office")) return kHasOffice;
  // The gold is gone whether or not the fight is won, so the other refusals come before it. Office
  // 1 is priced by row 11, offices 2 and 3 by row 12, the rest by row 13.
  if (!role.pay("gold", World::number("normalconfig", office == 1 ? 11 : office <= 3 ? 12 : 13, "m_configval"))) return kNoGold;
  const Record* holder = holderOf(role, office);
  bool isWon = true;
  call.values["direct"] = holder ? "0" : "1";
  call.values["fight"] = "";
  if (holder) {
    const Fight fight(teamOf(role), Cast::team(*holder));
    isWon = fight.isWon();
    call.values["fight"] = fight.text();
  }
  call.values["award"] = Award(role).amount("exp", 20).text();
  if (!isWon) return 0;
  // The field has room for one office, so a new one replaces the old.
  role.set("office", office);
  role.set("office.pay", now() + kFirstPay);
  return 0;
}

static int payOfficial(Call& call) {
  Role& role = *call.role;
  const int office = role.number("office");
  // Office 0 is refused first, or a request for 0 would match a player who has none.
  if (!office || call.number("Offical") != office) return kNotYourPay;
  if (!isPayDue(role)) return kTooEarly;
  static constexpr struct { int gold, silver; } kPays[] = {{100, 50000}, {60, 30000}, {30, 20000}};
  const auto& pay = kPays[office == 1 ? 0 : office <= 3 ? 1 : 2];
  // Counted from now and not from when the pay was due, so missed days do not add up.
  role.set("office.pay", now() + kDay);
  call.values["award"] = Award(role).amount("cash", pay.gold).amount("coin", pay.silver).text();
  return 0;
}

static int showMarker(Call& call) {
  constexpr int offices = 17;
  call.values["waiting"] = call.number("ActID") == offices && isPayDue(*call.role) ? "1" : "0";
  return 0;
}

// ---- rankings

static int showCountries(Call& call) {
  constexpr int head = 1;
  const Role& role = *call.role;
  for (int country = 0; country < kCountries; ++country) {
    const auto people = Cast::citizens(country);
    const bool isOwn = country == role.number("country") && role.number("office") == head;
    const Record* king = isOwn ? &role.record() : people.empty() ? nullptr : people.front();
    // Countries 0 to 4 get 6, 8, 10, 7 and 9 wins of 16, so that 40 wins stand against 40 losses
    // in all.
    const int wins = 6 + country * 7 % 5;
    call.values["countries"] += element("country", element("id", country) + element("winnum", wins) + element("falinum", 16 - wins)
                                                   + textElement("king", king ? king->at("nick") : "")) + "\n";
  }
  return 0;
}

static int showPlayers(Call& call) {
  constexpr int onPage = 4;
  const Role& role = *call.role;
  const Cast::Ranking ranked = Cast::ranking(Cast::citizens(role.number("country")), 40, role, role.number("warpower") + role.number("warpower.spent"));
  const int count = int(ranked.size()), page = std::clamp(call.number("Page"), 1, (count + onPage - 1) / onPage);
  // With 9 people there are 3 pages, and the last shows index 8 alone, as rank 9.
  for (int i = (page - 1) * onPage; i < std::min(page * onPage, count); ++i) {
    const auto& [merit, person] = ranked[size_t(i)];
    call.values["players"] += element("user", element("rank", i + 1) + textElement("uid", person->at("uid")) + element("power", merit)
                                              + textElement("nick", person->at("nick")) + element("countryid", role.number("country"))) + "\n";
  }
  call.tell("page", page);
  return 0;
}

// ---- the shop

static int buyPack(Call& call) {
  constexpr int isPack = 2;
  const int id = call.number("PackID");
  if (World::number("warconfig", id, "m_configtype") != isPack) return kNoPack;
  const int price = World::number("warconfig", id, "m_param2");
  if (!call.role->pay("warpower", price)) return kNoMerit;
  call.role->add("warpower.spent", price);
  call.values["award"] = Award(*call.role).drop(World::number("warconfig", id, "m_param3")).text();
  return 0;
}

// Names that begin with kv_r_ count as reads, for which performInGame notes no deed, so a flow
// that changes the role needs another prefix. A name registered twice ends the program at its
// start.
static const GameFlows flows = {
  {"kv_r_countrynew-7100", showOffices}, {"kv_w_countrynew-4002", compete}, {"kv_w_countrynew-4003", payOfficial},
  {"kv_r_trackpoint-1", showMarker}, {"kv_r_countryranknew-4200", showCountries}, {"kv_r_countryranknew-4202", showPlayers},
  {"kv_w_warnew-4100", buyPack}};
