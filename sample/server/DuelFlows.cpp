// Fights with other players, for silver and merit or for the fragments of marks, and what fragments become.
#include "Award.h"
#include "Cast.h"
#include "Flows.h"
#include "Moments.h"
#include "World.h"
#include <algorithm>

static constexpr int kPage = 8;          // people on a page of a list
static constexpr int kBonus = 30 * 60, kBonusRate = 2;
static constexpr int kMergeTime = 30 * 60, kMergePrice = 20;
enum { kFragmentsMissing = 309 };

// ---- whom to fight

static int meritBonusLeft(Role& role) {
  if (!role.number("merit_bonus")) role.set("merit_bonus", now() + kBonus);
  return secondsUntil(role.number("merit_bonus"));
}

// Those of a similar level come first; after the last page the list begins anew.
static int propose(Call& call, std::vector<const Record*> people) {
  const int level = call.role->number("level");
  std::stable_sort(people.begin(), people.end(), [level](const Record* a, const Record* b) {
    return std::abs(numberIn(*a, "level") - level) < std::abs(numberIn(*b, "level") - level);
  });
  const size_t pages = (people.size() + kPage - 1) / kPage, asked = size_t(std::max(call.number("Times"), 1));
  const size_t page = asked > pages ? 1 : asked;
  for (size_t i = (page - 1) * kPage; i < std::min(page * kPage, people.size()); ++i) call.values["people"] += Cast::text(*people[i]);
  call.tell("page", page);
  return 0;
}

static int proposeVictims(Call& call) { return propose(call, Cast::everybody()); }

// For a duel or as new friends; the request is the same. Friends come only when no strangers are left.
static int showOpponents(Call& call) {
  call.tell("bonus_rate", kBonusRate);
  call.tell("bonus", meritBonusLeft(*call.role));
  std::vector<const Record*> people = Cast::everybody();
  const auto friends = std::stable_partition(people.begin(), people.end(), [&](const Record* each) { return !isFriend(*call.role, each->at("uid")); });
  if (friends != people.begin()) people.erase(friends, people.end());
  return propose(call, people);
}

static int findByName(Call& call) {
  if (const Record* person = Cast::find("nick", call.sent("Nick"))) call.values["people"] = Cast::text(*person);
  return 0;
}

// ---- fights

static int duel(Call& call) {
  Role& role = *call.role;
  const Record* enemy = Cast::find("uid", call.sent("ToUid"));
  if (!enemy) return kUnknownThing;
  if (role.number("attacks") < 1) return kNoSpirit;
  const Fight fight(teamOf(role), Cast::team(*enemy));
  const int level = numberIn(*enemy, "level");
  const auto stake = [level](const char* column) { return World::fraction("duelinfo", level, column); };

  Award award(role);
  award.amount("pk_action", -1);          // first: a new level fills it up again
  if (fight.isWon()) {
    constexpr int finds[] = {27, 30, 31};  // what the card shows; nothing that brings back what duels cost
    const int merit = int(stake("m_win_madel")) * (meritBonusLeft(role) > 0 ? kBonusRate : 1);
    award.amount("coin", int(numberIn(*enemy, "silver") * stake("m_win_silver"))).amount("exp", int(stake("m_win_exp")));
    award.amount("merit", merit);
    award.shown(finds[World::random(0, 2)]);
  } else {
    award.amount("coin", -int(role.number("silver") * stake("m_fail_silver"))).amount("exp", int(stake("m_fail_exp")));
    award.amount("merit", int(stake("m_fail_medel")));
  }
  call.values["fight"] = fight.text();
  call.values["award"] = award.text();
  return 0;
}

// Whoever has won in vain as often as the table says gets the fragment for certain.
static bool findsFragment(Role& role, int enemyLevel) {
  const int above = enemyLevel - role.number("level"), row = above < 0 ? 300 - above : std::max(above, 1);
  const bool found = role.number("vain_plunders") >= World::number("plunderinfo", row, "m_needfight")
                  || World::random(1, 100) <= World::fraction("plunderinfo", row, "m_probability") * 100;
  role.set("vain_plunders", found ? 0 : role.number("vain_plunders") + 1);
  return found;
}

// Two of the person's ninjas, who together give half of what the player's weakest day does.
static Team beginner(const Record& person, const Team& player) {
  int least = 0;
  for (const Fighter& ninja : player.fighters) least += ninja.low;
  Team team = Cast::team(person);
  team.fighters.resize(std::min<size_t>(team.fighters.size(), 2));
  for (Fighter& ninja : team.fighters) ninja.low = ninja.high = std::max(least / 4, 1);
  return team;
}

static int plunder(Call& call) {
  Role& role = *call.role;
  const Record* enemy = Cast::find("uid", call.sent("ToUid"));
  const int fragment = call.number("Chip");
  if (!enemy || World::text("markinfo", fragment, "m_markname").empty()) return kUnknownThing;
  if (role.number("attacks") < 1) return kNoSpirit;
  const bool isGuided = call.number("IsNPC") != 0;  // a new player, who shall win
  const Team team = teamOf(role);
  const Fight fight(team, isGuided ? beginner(*enemy, team) : Cast::team(*enemy));
  const int level = role.number("level");
  const auto stake = [level](const char* column) { return World::number("playerlevel", level, column); };

  Award award(role);
  award.amount("pk_action", -1);          // first: a new level fills it up again
  if (fight.isWon()) {
    award.amount("exp", stake("m_plunder_winexp")).amount("coin", stake("m_plunder_winsilver"));
    if (isGuided || findsFragment(role, numberIn(*enemy, "level"))) award.fragment(fragment);
  } else {
    award.amount("exp", stake("m_plunder_failexp")).amount("coin", -std::min(stake("m_plunder_failsilver"), role.number("silver")));
  }
  call.values["fight"] = fight.text();
  call.values["award"] = award.text();
  return 0;
}

// ---- marks of fragments

static std::vector<int> fragmentsOf(int mark) {
  std::vector<int> fragments;
  for (int i = 1; i <= 8; ++i)
    if (const int fragment = World::number("markmerge", mark, "m_markingtile" + std::to_string(i))) fragments.push_back(fragment);
  return fragments;
}

static std::string mergeField(int mark) { return "merge." + std::to_string(mark); }  // when it will be done

// The fragments of a mark in the making are listed, though nothing may be left of them.
static int showFragments(Call& call) {
  const Role& role = *call.role;
  for (int mark : World::ids("markmerge")) {
    const int done = role.number(mergeField(mark));
    if (done) call.values["merges"] += element("mark", element("id", mark) + element("resttime", secondsUntil(done)));
    for (int fragment : fragmentsOf(mark))
      if (const int held = role.number(fragmentField(fragment)); held || done)
        call.values["fragments"] += element("chip", element("id", fragment) + element("count", held)) + "\n";
  }
  call.tell("price", kMergePrice);
  return 0;
}

static int merge(Call& call) {
  Role& role = *call.role;
  const int mark = call.number("MarkID");
  const std::vector<int> fragments = fragmentsOf(mark);
  const bool isUnderWay = role.number(mergeField(mark)) != 0, paid = call.number("UseCash") != 0;
  const auto held = [&role](int fragment) { return role.number(fragmentField(fragment)) > 0; };
  if (fragments.empty()) return kUnknownThing;
  if (!isUnderWay && !std::all_of(fragments.begin(), fragments.end(), held)) return kFragmentsMissing;
  if (isUnderWay && !secondsUntil(role.number(mergeField(mark)))) return 0;  // done, whatever a clock that was late says
  if (paid && !role.pay("gold", kMergePrice)) return kNoGold;
  if (!isUnderWay)
    for (int fragment : fragments) role.add(fragmentField(fragment), -1);
  if (paid) role.set(mergeField(mark), now());
  else if (!isUnderWay) role.set(mergeField(mark), now() + kMergeTime);
  call.values["message"] = paid ? "usecash" : "";
  return 0;
}

static int fetchMark(Call& call) {
  Role& role = *call.role;
  const int mark = call.number("MarkID"), done = role.number(mergeField(mark));
  if (!done || done > now()) return kUnknownThing;
  role.set(mergeField(mark), 0);
  call.values["bagid"] = role.addCard(Role::Mark, mark).at("seq");
  return 0;
}

static const GameFlows flows = {
  {"kv_r_pk-1700", proposeVictims}, {"kv_r_pk-1701", showOpponents}, {"kv_r_nickinfo-5000", findByName},
  {"kv_w_pvp-2700", plunder}, {"kv_w_pvp-2701", duel},
  {"kv_r_markchip-1600", showFragments}, {"kv_w_markchip-2800", merge}, {"kv_w_markchip-2801", fetchMark},
};
