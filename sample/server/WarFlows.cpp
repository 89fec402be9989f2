#include "Award.h"
#include "Cast.h"
#include "CoolDown.h"
#include "Countries.h"
#include "Fight.h"
#include "World.h"
#include "engine/base/Text.h"

static constexpr int kCooling = 160002, kNotBegun = 150004, kWarIsOver = 150006, kNoChest = 150008, kNotCooling = 640017, kIsAuto = 310004;
static constexpr int kShort = 10 * 60, kPause = 60, kCoolDown = 30;  // in seconds
static constexpr int kMerit = 10, kMeritOfDefence = 2, kClearPrice = 10;
static constexpr struct { int price, revivals; } kAutoWars[] = {{20, 0}, {50, 3}, {80, 6}};

// ---- the player's war

// It lasts until the time of day that the tables tell, but never less than a short one.
static int endAfter(int begin) {
  return begin + std::max(World::number("normalconfig", 8, "m_configval") - timeOfDay(begin), kShort);
}

static int secondsFought(const Role& role) { return std::max(std::min(now(), role.number("war.ends")) - role.number("war.begins"), 0); }

// Somebody comes for the player every half minute, and every third of them wins.
static constexpr int kAttackEvery = 30;
static int attacksOn(const Role& role) { return secondsFought(role) / kAttackEvery; }

static void payForDefences(Role& role) {
  if (attacksOn(role) <= role.number("war.defended")) return;  // never takes any back
  role.add("warpower", (attacksOn(role) - role.number("war.defended")) * kMeritOfDefence);
  role.set("war.defended", attacksOn(role));
}

// There is one whenever somebody looks: it is declared, begins after "war.calm" seconds, ends, and soon comes the next.
static int beginOfWar(Role& role) {
  if (role.number("war.begins")) payForDefences(role);
  if (role.number("war.begins") && now() < role.number("war.ends") + kPause) return role.number("war.begins");
  role.set("war.last_kills", role.number("war.kills"));
  role.set("war.last_end", role.number("war.ends"));
  for (const char* field : {"kills", "batter", "fights", "last", "defended", "cooling", "revivals", "auto"})
    role.set(std::string("war.") + field, 0);
  const int begin = now() + role.number("war.calm");
  role.set("war.begins", begin);
  role.set("war.ends", endAfter(begin));
  return begin;
}

static int endOfWar(Role& role) { return beginOfWar(role), role.number("war.ends"); }
static CoolDown coolDownOf(Role& role) { return {role, "war.cooling"}; }

// The player's kills, and those of all others for each of their levels; these rise through a war's first ten minutes.
struct Kills { int own; double ofLevel; };
static constexpr double kKillsOfLevel = 0.5;
static Kills killsNow(const Role& role) {
  return {role.number("war.kills"), kKillsOfLevel * std::min(secondsFought(role), kShort) / kShort};
}

// Those of the war before, until the next one has begun.
static Kills lastKills(const Role& role) {
  return now() < role.number("war.begins") ? Kills{role.number("war.last_kills"), kKillsOfLevel} : killsNow(role);
}

// Adds up what the rankings list.
static void tellSides(Call& call, const Kills& kills) {
  const auto of = [&](int steps, int own = 0) {
    int sum = 0;
    for (const auto& [value, who] : Cast::ranking(Cast::citizens(countryAt(*call.role, steps)), kills.ofLevel, *call.role, own)) sum += value;
    return sum;
  };
  call.tell({{"own_kills", of(0, kills.own) + of(3)}, {"enemy_kills", of(1) + of(2)}});
}

static int rankOf(const Role& role, int points, double pointsOfLevel) {  // within the country
  int rank = 1;
  for (const auto& [value, who] : Cast::ranking(Cast::citizens(countryAt(role, 0)), pointsOfLevel, role, points)) {
    if (who == &role.record()) break;
    ++rank;
  }
  return rank;
}

static int showWar(Call& call) {
  Role& role = *call.role;
  const int begin = beginOfWar(role);
  const auto [kills, ofLevel] = killsNow(role);
  const int attacked = attacksOn(role), score = kills * kMerit + attacked * kMeritOfDefence;
  tellCountries(call);
  tellSides(call, {kills, ofLevel});
  call.tell({{"open", now() < endOfWar(role)}, {"until_start", secondsUntil(begin)}, {"until_end", secondsUntil(endOfWar(role))},
             {"cooling", coolDownOf(role).left()}, {"clear_price", kClearPrice},
             {"lives", role.number("war.auto") + role.number("war.revivals")}, {"auto", role.number("war.auto")},
             {"power", role.number("warpower")}, {"this_merit", kills * kMerit},
             {"score", score}, {"score_rank", rankOf(role, score, ofLevel * kMerit)}, {"kills", kills}, {"kill_rank", rankOf(role, kills, ofLevel)},
             {"attacked", attacked}, {"attacked_rank", rankOf(role, attacked, ofLevel)}, {"attacked_merit", attacked * kMeritOfDefence}});
  return 0;
}

static const Record& opponentOf(const Role& role, int turn) {
  std::vector<const Record*> enemies;
  for (const Record& person : Cast::people())
    if (numberIn(person, "country") == countryAt(role, 1) || numberIn(person, "country") == countryAt(role, 2)) enemies.push_back(&person);
  return *enemies[size_t(turn) % enemies.size()];
}

// Each defeat uses up a revival, and the one without any is the last.
static void loseAutoWar(Role& role) { role.number("war.revivals") ? role.add("war.revivals", -1) : role.set("war.auto", 0); }

// As often as the game itself attacks, and some more to begin with.
static bool isAhead(const Role& role) {
  constexpr int secondsPerAttack = 6, ahead = 20;
  return role.number("war.fights") > ahead + secondsFought(role) / secondsPerAttack;
}

// Who cools down has no button to attack with: if he had automatic attacks, in this war or before, it is they
// that have not heard of their end. They would not wait until he has cooled down; who does attacks by hand.
static int attack(Call& call) {
  Role& role = *call.role;
  if (now() < beginOfWar(role)) return kNotBegun;
  if (now() >= endOfWar(role)) return kWarIsOver;
  const bool isAuto = role.number("war.auto");
  if (!isAuto && coolDownOf(role).left()) return role.number("war.had_auto") ? kWarIsOver : kCooling;
  if (!isAuto && role.number("war.last")) role.set("war.had_auto", 0);
  if (isAuto && isAhead(role)) return kCooling;
  const Fight fight(teamOf(role), Cast::team(opponentOf(role, role.number("war.fights"))));
  role.add("war.fights", 1);
  role.set("war.batter", fight.isWon() ? role.number("war.batter") + 1 : 0);
  role.add("war.kills", fight.isWon());
  role.add("warpower", fight.isWon() ? kMerit : 0);
  role.set("war.last", fight.isWon() ? now() : -now());
  if (isAuto && !fight.isWon()) loseAutoWar(role);
  if (!role.number("war.auto")) coolDownOf(role).begin(kCoolDown);
  call.tell("batter", role.number("war.batter"));
  call.tell("rest", isAuto && !role.number("war.auto") ? 0 : endOfWar(role) - now());
  call.values["fight"] = fight.text();
  call.values["award"] = Award(role).amount("exp", 20).amount("coin", 300).text();
  return 0;
}

static int sell(Call& call, int price) {
  if (!call.role->pay("gold", price)) return kNoGold;
  call.tell("price", price);
  return 0;
}

static int buyAutoWar(Call& call) {
  const int type = std::max(call.number("AutoType"), 1);
  if (type > int(std::size(kAutoWars))) return kUnknownThing;
  if (now() >= endOfWar(*call.role)) return kWarIsOver;
  if (call.role->number("war.auto")) return kIsAuto;
  if (const int code = sell(call, kAutoWars[type - 1].price)) return code;
  for (const char* field : {"war.auto", "war.had_auto"}) call.role->set(field, 1);
  call.role->set("war.revivals", kAutoWars[type - 1].revivals);
  return 0;
}

static int clearCoolDown(Call& call) {
  call.tell("price", kClearPrice);
  return coolDownOf(*call.role).endFor(kClearPrice, kNotCooling);
}

static int revive(Call& call) { return sell(call, World::number("normalconfig", 15, "m_configval")); }

// ---- the last war

static int showResult(Call& call) {
  tellSides(call, lastKills(*call.role));
  call.tell("enemy", countryAt(*call.role, 1));
  return 0;
}

// Each war that has ended leaves one, also the war before the player came.
static int openChest(Call& call) {
  Role& role = *call.role;
  const int end = endOfWar(role), lastEnd = now() >= end ? end : role.number("war.last_end"), opened = role.number("war.chest_opened");
  if (opened && opened >= lastEnd) return kNoChest;
  role.set("war.chest_opened", now());
  call.values["award"] = Award(role).amount("coin", 5000).text();
  return 0;
}

// ---- rankings and messages

// What the countries' fighters have done in the war, by kills or by attacks on them; and how the player stands there.
static int showFighters(Call& call, const Kills& fought, int merit) {
  const Role& role = *call.role;
  const int country = call.number("Country");
  const bool isOwn = country == countryAt(role, 0);
  int rank = 0;
  for (const auto& [value, who] : Cast::ranking(Cast::citizens(country), fought.ofLevel, role, fought.own))
    if (isOwn || who != &role.record())
      call.values["players"] += element("user", element("rank", ++rank) + element("uid", who->at("uid")) + element("realval", value)
                                              + element("nick", engine::escapeXml(who->at("nick"))) + element("countryid", country)) + "\n";
  call.tell({{"fought", fought.own}, {"rank", rankOf(role, fought.own, fought.ofLevel)}, {"merit", fought.own * merit}});
  return 0;
}

static int showKillers(Call& call) { return showFighters(call, killsNow(*call.role), kMerit); }
static int showLastKillers(Call& call) { return showFighters(call, lastKills(*call.role), kMerit); }

static int showDefenders(Call& call) {
  beginOfWar(*call.role);
  return showFighters(call, {attacksOn(*call.role), killsNow(*call.role).ofLevel}, kMeritOfDefence);
}

// The moments at which something happens, out of those that the player has not heard of; they are the messages' ids.
static int firstMoment(int heardOf, int every, int most) { return std::max(std::min(heardOf, now()) / every + 1, now() / every - most + 1) * every; }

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
  const int begin = beginOfWar(role), heardOf = std::clamp(call.number("UserMaxId"), begin, std::max(begin, now())), own = countryAt(role, 0);
  const auto scores = [](bool isWon, int merit) { return element("iswin", isWon) + element("score", merit) + element("powernum", merit); };
  const int attacks = attacksOn(role);
  for (int turn = std::max((heardOf - begin) / kAttackEvery, attacks - 8) + 1; turn <= attacks; ++turn) {
    const Record& from = opponentOf(role, turn);
    call.values["messages"] += messageText(begin + turn * kAttackEvery, from.at("nick"), numberIn(from, "country"), nick, own,
                                           scores(turn % 3, kMeritOfDefence));
  }
  const int last = role.number("war.last"), at = std::abs(last);
  if (at <= heardOf || !last) return 0;
  const Record& to = opponentOf(role, role.number("war.fights") - 1);
  call.values["messages"] += messageText(at, nick, own, to.at("nick"), numberIn(to, "country"), scores(last > 0, last > 0 ? kMerit : 0));
  return 0;
}

static const GameFlows flows = {
  {"kv_r_warnew-7200", showWar}, {"kv_w_warnew-4101", revive}, {"kv_w_warnew-4102", attack}, {"kv_w_warnew-4103", buyAutoWar},
  {"kv_w_warnew-4104", clearCoolDown}, {"kv_r_warresultnew-8100", showResult}, {"kv_w_warresultnew-8200", openChest},
  {"kv_r_countryranknew-4201", showKillers}, {"kv_r_countryranknew-4203", showLastKillers}, {"kv_r_countryranknew-4204", showDefenders},
  {"kv_r_warmsgnew-7700", tellNews}, {"kv_r_warmsgnew-7701", tellOwnFights}};
