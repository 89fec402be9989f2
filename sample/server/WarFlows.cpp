#include "Award.h"
#include "Cast.h"
#include "Fight.h"
#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <ctime>

static constexpr int kCooling = 160002, kWarIsOver = 150006, kNoChest = 150008, kNotCooling = 640017;
static constexpr int kShort = 10 * 60, kPause = 60, kCoolDown = 30;  // in seconds
static constexpr int kMerit = 10, kRevivals = 3, kClearPrice = 10, kCountries = 5;
static constexpr struct { int price, revivals; } kAutoWars[] = {{20, 0}, {50, 3}, {80, 6}};

static int now() { return int(std::time(nullptr)); }

// ---- the player's war

// It lasts until the time of day that the tables tell; who comes later gets a short one.
static int endAfter(int begin) {
  const std::time_t time = begin;
  std::tm clock{};
  localtime_r(&time, &clock);
  const int left = World::number("normalconfig", 8, "m_configval") - (clock.tm_hour * 3600 + clock.tm_min * 60 + clock.tm_sec);
  return begin + (left > 0 ? left : kShort);
}

// There is one whenever somebody looks: it is declared, begins after "war.calm" seconds, ends, and soon comes the next.
static int beginOfWar(Role& role) {
  if (role.number("war.begins") && now() < role.number("war.ends") + kPause) return role.number("war.begins");
  for (const char* field : {"kills", "batter", "fights", "cooling", "revivals", "chest", "auto"}) role.set(std::string("war.") + field, 0);
  const int begin = now() + role.number("war.calm");
  role.set("war.begins", begin);
  role.set("war.ends", endAfter(begin));
  return begin;
}

static int endOfWar(Role& role) { return beginOfWar(role), role.number("war.ends"); }
static bool isUnderWay(Role& role) { return now() >= beginOfWar(role) && now() < endOfWar(role); }
static int secondsFought(Role& role) { return std::max(std::min(now(), endOfWar(role)) - beginOfWar(role), 0); }

// Of the countries next on the wheel the first two are enemies and the third is an ally.
static int countryAt(const Role& role, int steps) { return (role.number("country") + steps) % kCountries; }

struct Kills { int own, enemy; };
static Kills killsOf(Role& role) {
  const int past = secondsFought(role);
  return {role.number("war.kills") + past / 7, past / 9};
}

// Somebody comes for the player every half minute, and every third of them wins.
static constexpr int kAttackEvery = 30;
static int attacksOn(Role& role) { return secondsFought(role) / kAttackEvery; }

static int rankFor(int score) { return std::max(60 - score / 5, 1); }
static void tell(Call& call, const std::string& name, int value) { call.values[name] = std::to_string(value); }

static int showWar(Call& call) {
  Role& role = *call.role;
  const int begin = beginOfWar(role), kills = role.number("war.kills"), attacked = attacksOn(role);
  const auto [own, enemy] = killsOf(role);
  for (const auto& [name, value] : {
         std::pair{"open", int(now() < endOfWar(role))}, {"until_start", std::max(begin - now(), 0)}, {"own", countryAt(role, 0)},
         {"enemy1", countryAt(role, 1)}, {"enemy2", countryAt(role, 2)}, {"ally", countryAt(role, 3)},
         {"cooling", std::max(role.number("war.cooling") - now(), 0)}, {"clear_price", kClearPrice}, {"revivals", kRevivals + role.number("war.revivals")},
         {"power", role.number("warpower")}, {"this_merit", kills * kMerit}, {"score", kills * 10 + attacked * 2},
         {"score_rank", rankFor(kills * 10 + attacked * 2)}, {"kills", kills}, {"kill_rank", rankFor(kills * 10)},
         {"attacked", attacked}, {"attacked_rank", rankFor(attacked * 10)}, {"attacked_merit", attacked * 2},
         {"auto", role.number("war.auto")}, {"own_kills", own}, {"enemy_kills", enemy}})
    tell(call, name, value);
  return 0;
}

static const Record& opponentOf(const Role& role, int turn) {
  std::vector<const Record*> enemies;
  for (const Record& person : Cast::people())
    if (numberIn(person, "country") == countryAt(role, 1) || numberIn(person, "country") == countryAt(role, 2)) enemies.push_back(&person);
  return *enemies[size_t(turn) % enemies.size()];
}

static int attack(Call& call) {
  Role& role = *call.role;
  if (!isUnderWay(role)) return kWarIsOver;
  const bool isAuto = role.number("war.auto");
  if (!isAuto && role.number("war.cooling") > now()) return kCooling;
  const Fight fight(teamOf(role), Cast::team(opponentOf(role, role.number("war.fights"))));
  role.add("war.fights", 1);
  role.set("war.batter", fight.isWon() ? role.number("war.batter") + 1 : 0);
  role.add("war.kills", fight.isWon());
  role.add("warpower", kMerit);
  role.set("war.last", fight.isWon() ? now() : -now());
  if (!isAuto) role.set("war.cooling", now() + kCoolDown);
  tell(call, "batter", role.number("war.batter"));
  tell(call, "rest", endOfWar(role) - now());
  call.values["fight"] = fight.text();
  call.values["award"] = Award(role).amount("exp", 20).amount("coin", 300).text();
  return 0;
}

static int sell(Call& call, int price) {
  if (!call.role->pay("gold", price)) return kNoGold;
  tell(call, "price", price);
  return 0;
}

static int buyAutoWar(Call& call) {
  const int type = std::max(call.number("AutoType"), 1);
  if (type > int(std::size(kAutoWars))) return kUnknownThing;
  if (const int code = sell(call, kAutoWars[type - 1].price)) return code;
  beginOfWar(*call.role);
  call.role->set("war.auto", 1);
  call.role->add("war.revivals", kAutoWars[type - 1].revivals);
  return 0;
}

static int clearCoolDown(Call& call) {
  if (call.role->number("war.cooling") <= now()) return kNotCooling;
  const int code = sell(call, kClearPrice);
  if (!code) call.role->set("war.cooling", 0);
  return code;
}

static int revive(Call& call) { return sell(call, World::number("normalconfig", 15, "m_configval")); }

// ---- the last war

static int showResult(Call& call) {
  Role& role = *call.role;
  const auto [own, enemy] = killsOf(role);
  const bool isOver = now() >= endOfWar(role);  // else there is one from before the player came
  tell(call, "own_kills", isOver ? own : 96);
  tell(call, "enemy_kills", isOver ? enemy : 81);
  tell(call, "enemy", countryAt(role, 1));
  return 0;
}

static int openChest(Call& call) {
  beginOfWar(*call.role);
  if (call.role->number("war.chest")) return kNoChest;
  call.role->set("war.chest", 1);
  call.values["award"] = Award(*call.role).amount("coin", 5000).text();
  return 0;
}

// ---- rankings and messages

static int showRanking(Call& call) {
  Role& role = *call.role;
  const int country = call.number("Country"), kills = role.number("war.kills");
  std::vector<std::pair<int, Record>> players;
  for (const Record& person : Cast::people())
    if (numberIn(person, "country") == country) players.push_back({numberIn(person, "level") / 2, person});
  if (country == countryAt(role, 0)) players.push_back({kills, {{"uid", "0"}, {"nick", role.record().at("nick")}}});
  std::stable_sort(players.begin(), players.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
  int rank = 0;
  for (const auto& [value, person] : players)
    call.values["players"] += element("user", element("rank", ++rank) + element("uid", person.at("uid")) + element("realval", value)
                                            + element("nick", engine::escapeXml(person.at("nick"))) + element("countryid", country)) + "\n";
  tell(call, "kills", kills);
  tell(call, "rank", rankFor(kills * 10));
  tell(call, "power", kills * kMerit);
  return 0;
}

// The moments at which something happens, out of those that the player has not heard of; they are the messages' ids.
static int firstMoment(int heardOf, int every, int most) { return std::max(heardOf / every + 1, now() / every - most + 1) * every; }

static std::string messageText(int id, const std::string& from, int fromCountry, const std::string& to, int toCountry, const std::string& more) {
  return element("warmsg", element("id", id) + element("fromnick", engine::escapeXml(from)) + element("fromcountry", fromCountry)
                         + element("tonick", engine::escapeXml(to)) + element("tocountry", toCountry) + more) + "\n";
}

static int tellNews(Call& call) {
  constexpr int every = 4, most = 6;
  const auto& people = Cast::people();
  for (int at = firstMoment(call.number("MaxId"), every, most); at <= now(); at += every) {
    const size_t turn = size_t(at / every);
    const Record& from = people[turn % people.size()];
    size_t other = (turn * 7 + 3) % people.size();
    while (people[other].at("country") == from.at("country")) other = (other + 1) % people.size();
    const Record& to = people[other];
    call.values["messages"] += messageText(at, from.at("nick"), numberIn(from, "country"), to.at("nick"), numberIn(to, "country"),
                                           element("killnum", int(turn % 9) + 1));
  }
  return 0;
}

static int tellOwnFights(Call& call) {
  Role& role = *call.role;
  const std::string& nick = role.record().at("nick");
  const int heardOf = call.number("UserMaxId"), own = countryAt(role, 0);
  const auto scores = [](bool isWon, int score) { return element("iswin", isWon) + element("score", score) + element("powernum", isWon ? kMerit : 2); };
  for (int at = firstMoment(heardOf, kAttackEvery, 8); at <= now(); at += kAttackEvery) {
    const Record& from = opponentOf(role, at / kAttackEvery);
    call.values["messages"] += messageText(at, from.at("nick"), numberIn(from, "country"), nick, own, scores(at / kAttackEvery % 3, 2));
  }
  const int last = role.number("war.last"), at = std::abs(last);
  if (at <= heardOf || !last) return 0;
  const Record& to = opponentOf(role, role.number("war.fights") - 1);
  call.values["messages"] += messageText(at, nick, own, to.at("nick"), numberIn(to, "country"), scores(last > 0, 10));
  return 0;
}

const Flows warFlows = {
  {"kv_r_warnew-7200", showWar}, {"kv_w_warnew-4101", revive}, {"kv_w_warnew-4102", attack}, {"kv_w_warnew-4103", buyAutoWar},
  {"kv_w_warnew-4104", clearCoolDown}, {"kv_r_warresultnew-8100", showResult}, {"kv_w_warresultnew-8200", openChest},
  {"kv_r_countryranknew-4201", showRanking}, {"kv_r_countryranknew-4203", showRanking}, {"kv_r_countryranknew-4204", showRanking},
  {"kv_r_warmsgnew-7700", tellNews}, {"kv_r_warmsgnew-7701", tellOwnFights}};
