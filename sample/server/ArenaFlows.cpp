/*
 * Runs the arena, where the player fights made-up opponents for a better place on a ladder, and
 * sells goods for the renown earned there. Calls that deal with places build a Ladder from the
 * role; it is set up and stored at its first use and stored again after a won fight. A fight
 * passes the checks of place, daily number and cooling before anything changes. Rewards go by
 * numbered evenings: one is open once an evening has passed since the player was first seen, and
 * taking it stores the evening's number.
 */
#include "Award.h"
#include "Cast.h"
#include "CoolDown.h"
#include "Count.h"
#include "Fight.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <sstream>

static constexpr int kNoRenown = 47, kRewardTaken = 160007, kWeaker = 160005, kOutOfReach = 160008, kNotCooling = 160009,
                     kNoFights = 160010, kCooling = 160002, kSoldOut = 680005;
// Seconds to wait after a fight, and how many places upwards a player may see and challenge.
static constexpr int kCoolDown = 5 * 60, kReach = 5;
static constexpr struct Gain { int renown, exp, coin; } kVictory{30, 40, 800}, kDefeat{10, 10, 0};

// What the places bring each evening, as the table of ladder rewards tells.
static constexpr struct { int lastRank, coin, renown; } kRewards[] = {
  {1, 50000, 1000}, {3, 40000, 800}, {10, 30000, 600}, {50, 20000, 400}, {200, 10000, 200}, {1000, 5000, 100}, {5000, 2000, 50}};

// Finds the first row whose lastRank is not below the rank: rank 4 gets the row of 10, with 30000
// coin. The search leaves out the last row and returns it when no other fits, so ranks beyond 5000
// get it too and the result can be dereferenced.
static const auto& rewardOf(int rank) {
  return *std::find_if(std::begin(kRewards), std::end(kRewards) - 1, [=](const auto& reward) { return rank <= reward.lastRank; });
}

static constexpr int kEvening = 21 * 60 * 60;
static int evening() { return (clockTime() - kEvening) / kDay; }  // the last one at which places were counted
// Seconds until the places are counted again: 3600 one hour before, and a whole day at the very
// moment of counting, since evening() has moved on by then.
static int nextEvening() { return (evening() + 1) * kDay + kEvening - clockTime(); }

namespace {

// The made-up players and the one who plays, from the best down.
class Ladder {
public:
  // The order is made once and then kept in the role, so later changes of the player's level do
  // not move him.
  explicit Ladder(Role& role) : m_role(role) {
    const auto kept = role.record().find("arena.ladder");
    if (kept == role.record().end()) begin();
    else read(kept->second);
  }
  int rank() const { return int(std::find(m_places.begin(), m_places.end(), kPlayer) - m_places.begin()) + 1; }
  int size() const { return int(m_places.size()); }
  const Record* at(int rank) const {     // null for the player's own place and beyond the ladder
    return rank < 1 || rank > size() ? nullptr : Cast::find("uid", m_places[size_t(rank) - 1]);
  }
  // Swaps the player with whoever holds the given rank, and stores the result. The rank must lie
  // within the ladder; fight makes sure of it by asking at() first.
  void changePlaces(int rank) {
    std::swap(m_places[size_t(rank) - 1], m_places[size_t(this->rank()) - 1]);
    save();
  }

private:
  // Stands for the player among the uids, so no person of the cast may have it as uid.
  static constexpr const char* kPlayer = "me";

  // Sorts by level, highest first. The player is put in first and the sort is stable, so he stands
  // above people of his own level.
  void begin() {
    std::vector<std::pair<int, std::string>> all{{m_role.number("level"), kPlayer}};
    for (const Record& person : Cast::people()) all.push_back({numberIn(person, "level"), person.at("uid")});
    std::stable_sort(all.begin(), all.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
    for (const auto& each : all) m_places.push_back(each.second);
    save();
  }
  void read(const std::string& kept) {
    std::istringstream places(kept);
    for (std::string uid; places >> uid;) m_places.push_back(uid);
  }
  // Separates the uids by spaces, as read() expects; a uid must not contain white space.
  void save() const {
    std::string text;
    for (const std::string& uid : m_places) text += uid + " ";
    m_role.set("arena.ladder", text);
  }

  Role& m_role;
  std::vector<std::string> m_places;
};

}

// ---- the ladder

static int fightsOfDay(const Role& role) { return World::number("vipinfo", role.number("vip") + 1, "m_vip_fun1_num"); }
static int fightsLeft(Role& role) { return std::max(fightsOfDay(role) - Count(role, "arena.fights").ofToday(), 0); }
static CoolDown coolDownOf(Role& role) { return {role, "arena.cooling"}; }

// Whoever has been on the ladder on an evening has a day to take the reward.
static bool hasReward(Role& role) {
  // The first call stores the current evening, and the reward opens when a later one has come:
  // stored at 100, it opens at 101. Merely asking can therefore change the role.
  if (!role.number("arena.since")) role.set("arena.since", evening());
  return role.number("arena.since") < evening();
}
static bool isRewardTaken(const Role& role) { return isStill(role.number("arena.taken"), evening()); }

static std::string rewardText(int rank) {
  return element("rewardcoin", rewardOf(rank).coin) + element("rewardrenown", rewardOf(rank).renown);
}

static std::string matesText(const std::vector<int>& ninjas) {
  std::string mates;
  for (int ninja : ninjas) mates += element("mate", element("ninja", ninja) + element("firstninjastar", 0));
  return element("teammate", mates);
}

struct Place {
  std::string nick;
  int level, country;
  std::vector<int> ninjas;
  bool isPlayer;
};

// A null from the ladder is taken for the player's own place, so the rank has to be within the
// ladder.
static Place placeAt(const Ladder& ladder, int rank, const Role& role) {
  if (const Record* person = ladder.at(rank))
    return {person->at("nick"), numberIn(*person, "level"), numberIn(*person, "country"), Cast::ninjas(*person), false};
  Place own{role.record().at("nick"), role.number("level"), role.number("country"), {}, true};
  for (const Fighter& fighter : teamOf(role).fighters) own.ninjas.push_back(fighter.id);
  return own;
}

static std::string whoText(const Place& place, int rank) {
  return element("nick", engine::escapeXml(place.nick)) + element("level", place.level) + element("rank", rank)
       + element("host", place.isPlayer) + rewardText(rank);
}

static int showLadder(Call& call) {
  Role& role = *call.role;
  const Ladder ladder(role);
  const int rank = ladder.rank();
  // For a newcomer this call also starts the wait for the first reward, so looking at the ladder
  // is enough to begin it.
  const bool waits = !hasReward(role);
  call.tell({{"rank", rank}, {"renown", role.number("renown")}, {"wait", waits ? nextEvening() : 0}, {"claim", nextEvening()},
             {"taken", isRewardTaken(role)}, {"fights", fightsLeft(role)}, {"all_fights", fightsOfDay(role)},
             {"cooling", coolDownOf(role).left()}});
  // From five places above down to the player's own: rank 20 lists 15 to 20, rank 3 lists 1 to 3.
  for (int at = std::max(rank - kReach, 1); at <= rank; ++at) {
    Place place = placeAt(ladder, at, role);
    // The first ninja is told apart as the leader and taken out of the list, so that he does not
    // appear among the mates again.
    const int leader = place.ninjas.empty() ? 0 : place.ninjas.front();
    if (leader) place.ninjas.erase(place.ninjas.begin());
    call.values["people"] += element("user", whoText(place, at) + element("country", place.country) + element("ninja", leader)
                                           + element("winexp", kVictory.exp) + element("wincoin", kVictory.coin)
                                           + element("failexp", kDefeat.exp) + element("failcoin", kDefeat.coin)
                                           + matesText(place.ninjas)) + "\n";
  }
  return 0;
}

static int showRanks(Call& call) {
  const Ladder ladder(*call.role);
  for (int at = 1; at <= ladder.size(); ++at) {
    const Place place = placeAt(ladder, at, *call.role);
    call.values["people"] += element("item", whoText(place, at) + matesText(place.ninjas)) + "\n";
  }
  return 0;
}

static int fight(Call& call) {
  Role& role = *call.role;
  Ladder ladder(role);
  const int rank = call.number("ToRank");
  const Record* opponent = ladder.at(rank);
  // There is no opponent at the player's own place or beyond the ladder. From rank 20, the ranks
  // 15 to 19 can be challenged.
  if (!opponent || rank < ladder.rank() - kReach) return kOutOfReach;
  if (rank > ladder.rank()) return kWeaker;
  if (!fightsLeft(role)) return kNoFights;
  if (coolDownOf(role).left()) return kCooling;

  const Fight fight(teamOf(role), Cast::team(*opponent));
  const Gain& gain = fight.isWon() ? kVictory : kDefeat;
  // The winner takes the opponent's place and the opponent gets his. A defeat moves nobody, but
  // counts as a fight, starts the cooling and brings its smaller gain all the same.
  if (fight.isWon()) ladder.changePlaces(rank);
  Count(role, "arena.fights").add();
  role.add("renown", gain.renown);
  coolDownOf(role).begin(kCoolDown);
  call.tell("renown_delta", gain.renown);
  call.values["fight"] = fight.text();
  call.values["award"] = Award(role).amount("exp", gain.exp).amount("coin", gain.coin).text();
  return 0;
}

static int endCoolDown(Call& call) {
  return coolDownOf(*call.role).endFor(World::number("normalconfig", 22, "m_configval"), kNotCooling);
}

static int takeReward(Call& call) {
  Role& role = *call.role;
  if (!hasReward(role) || isRewardTaken(role)) return kRewardTaken;
  // The reward follows the rank held when it is taken, not the one at the time of counting.
  const auto& reward = rewardOf(Ladder(role).rank());
  role.set("arena.taken", evening());
  role.add("renown", reward.renown);
  call.values["award"] = Award(role).amount("coin", reward.coin).text();
  return 0;
}

// ---- what renown buys

struct Goods {
  Goods(Role& role, int id) : id(id), bought(role, "arena.bought." + std::to_string(id)) {}
  int number(const char* column) const { return World::number("exchange_award", id, column); }
  int leftToday() const { return left("m_tianti_exchange_todaytimes", bought.ofToday()); }
  int leftInAll() const { return left("m_tianti_exchange_totaltimes", bought.total()); }

  const int id;
  Count bought;

private:
  // A limit of 3 with 1 bought leaves 2, and a count above the limit leaves 0. As -1 is not zero,
  // goods without a limit pass the test for being sold out in exchange.
  int left(const char* limit, int count) const { return number(limit) ? std::max(number(limit) - count, 0) : -1; }  // -1: no limit
};

static int showGoods(Call& call) {
  for (int id : World::ids("exchange_award")) {
    const Goods goods(*call.role, id);
    call.values["goods"] += element("ritem", element("id", id) + element("dayget", goods.leftToday())
                                           + element("totalget", goods.leftInAll())) + "\n";
  }
  call.tell("renown", call.role->number("renown"));
  return 0;
}

static int exchange(Call& call) {
  Goods goods(*call.role, call.number("Exchg"));
  // Goods without a price count as unknown, which also refuses ids that have no usable row.
  if (!goods.number("m_tianti_exchange_need")) return kUnknownThing;
  if (!goods.leftToday() || !goods.leftInAll()) return kSoldOut;
  // Paying is the last check, so a refusal takes no renown and uses up none of the limits.
  if (!call.role->pay("renown", goods.number("m_tianti_exchange_need"))) return kNoRenown;
  goods.bought.add();
  Award award(*call.role);
  // The drop is given as many times as the row says, each on its own, and one award gathers them
  // all for the reply.
  for (int i = 0; i < goods.number("m_tianti_exchange_num"); ++i) award.drop(goods.number("m_tianti_exchange_drop"));
  call.values["award"] = award.text();
  return 0;
}

static const GameFlows flows = {
  {"kv_r_sport-8100", showLadder}, {"kv_r_sportrank-8200", showRanks}, {"kv_w_sport-8200", fight},
  {"kv_w_sportpack-8301", endCoolDown}, {"kv_x_sport_ext-1", showGoods}, {"kv_x_sport_ext-2", exchange},
  {"kv_x_sport_ext-3", takeReward}};
