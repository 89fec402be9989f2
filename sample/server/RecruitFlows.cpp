/*
 * Lets players draw ninjas for gold, for tickets or, after a wait, for nothing. drawOne() settles
 * what a draw costs and passes the legends on to drawWithTickets(); draw() picks by chance, and
 * drawAtLanding() puts a counter before it that makes one draw in ten sure. The state is in the
 * player's record: free_draw, paid_draw and draws, each followed by the recruit's number, and
 * draws_since_sure.
 */
#include "Award.h"
#include "Count.h"
#include "Flows.h"
#include "ShopFlows.h"
#include <cstdlib>

enum { kLanding = 1, kMasters = 2, kLegends = 3 };
static constexpr int kDrawPrice = 200;
static constexpr int kNotFreeYet = 80003, kNoDrawLeft = 80005;  // texts of the game
static constexpr int kSureEvery = 10;    // draws at the landing bring a ninja of five stars
static const std::string kTickets = consumableField(30);

static std::string field(const char* name, int recruit) { return name + std::to_string(recruit); }

// 1 means that the next draw is the sure one, as after nine others.
static int drawsToSure(const Role& role) { return kSureEvery - role.number("draws_since_sure"); }

std::string recruitsText(Role& role) {
  static const char* const columns[][2] = {{"recruit_id", "m_id"}, {"recruit_time", "m_refresh"}, {"recruit_limit", "m_daylimit"}};
  std::string text;
  for (int id : World::ids("recruitinfo"))
    text += element("recruit", rowText("recruitinfo", id, columns) + element("recruit_yuanbao", kDrawPrice)
      + element("first_yuanbao", role.number(field("paid_draw", id))) + element("free_recruit_time_left", secondsUntil(role.number(field("free_draw", id))))
      + element("cur_recruit_count", Count(role, field("draws", id)).ofToday())) + "\n";
  return text;
}

// ---- drawing

// The shop's page says in words how often each quality comes.
static int chanceOf(int recruit, int quality) {
  static const std::map<std::string, int> percent = {{"极少", 2}, {"少量", 15}, {"常见", 35}, {"大量", 48}};
  static const char* const columns[] = {"m_twostar", "m_threestar", "m_fourstar", "m_fivestar", "m_sixstart"};
  // Qualities 2 to 6 stand at 0 to 4, so no others may be asked for. A word that isn't in the map
  // counts as no chance.
  const auto found = percent.find(World::text("recruitinfo", recruit, columns[quality - 2]));
  return found == percent.end() ? 0 : found->second;
}

static std::vector<int> ninjasOf(int quality) {
  return World::ids("ninjainfo", [=](int id) { return id <= 44 && World::number("ninjainfo", id, "m_quality") == quality; });
}

static std::string give(Role& role, int ninja) { return Award(role).card(Role::Ninja, ninja).text(); }

// One number decides on quality and ninja.
static std::string draw(Role& role, int recruit, int least = 2) {
  constexpr int parts = 1000;            // of a percent
  int all = 0, quality = least;
  // Qualities below least drop out and the others keep their proportions: with 15 and 2 percent
  // left from 4 on, quality 4 comes in 15 of 17 draws. At least one chance must be above 0.
  for (int each = least; each <= 6; ++each) all += chanceOf(recruit, each) * parts;
  int luck = World::random(0, all - 1);
  // Takes off one share after the other until luck falls into one: with shares of 48000 and 35000,
  // 60000 leaves 12000 in quality 3.
  for (; luck >= chanceOf(recruit, quality) * parts; ++quality) luck -= chanceOf(recruit, quality) * parts;
  const std::vector<int> ninjas = ninjasOf(quality);
  // The rest of luck is spread evenly over the share and picks the ninja: 12000 of 35000 among 7
  // gives index 2.
  return give(role, ninjas[size_t(luck) * ninjas.size() / size_t(chanceOf(recruit, quality) * parts)]);
}

static std::string drawSure(Role& role) {
  const std::vector<int> ninjas = ninjasOf(5);
  return give(role, ninjas[size_t(World::random(0, int(ninjas.size()) - 1))]);
}

static std::string drawAtLanding(Role& role, int least = 2) {
  const bool isSure = drawsToSure(role) <= 1;
  // The count climbs to 9, then the tenth draw is sure and sets it to 0. Five stars drawn by luck
  // in between don't reset it.
  role.set("draws_since_sure", isSure ? 0 : role.number("draws_since_sure") + 1);
  return isSure ? drawSure(role) : draw(role, kLanding, least);
}

static int drawWithTickets(Call& call) {
  Count draws(*call.role, field("draws", kLegends));
  if (draws.ofToday() >= World::number("recruitinfo", kLegends, "m_daylimit")) return kNoDrawLeft;
  if (!call.role->pay(kTickets, World::number("recruitinfo", kLegends, "m_needgold"))) return kUnknownThing;
  call.tell("tickets", call.role->number(kTickets));
  // One payment and one count of the day cover all three draws.
  for (int i = 0; i < 3; ++i) call.values["drawn"] += element("item", draw(*call.role, kLegends));
  draws.add();
  call.reply = "kv_w_recruit-tickets";
  return 0;
}

static int drawOne(Call& call) {
  Role& role = *call.role;
  const int recruit = call.number("Type");
  if (recruit == kLegends) return drawWithTickets(call);
  if (recruit != kLanding && recruit != kMasters) return kUnknownThing;
  // A moment that was never set reads as 0, so the first draw is free.
  const bool isFree = role.number(field("free_draw", recruit)) <= now();
  if (!isFree && call.number("Free")) return kNotFreeYet;
  // Has to be read before paid_draw is set below, or no draw would count as the first.
  const bool isFirstPaid = !isFree && !role.number(field("paid_draw", recruit));
  if (!isFree && !role.pay("gold", kDrawPrice)) return kNoGold;
  if (isFree) role.set(field("free_draw", recruit), now() + std::atoi(World::text("recruitinfo", recruit, "m_refresh").c_str()));
  else role.set(field("paid_draw", recruit), 1);
  Count(role, field("draws", recruit)).add();
  call.tell("cost", isFree ? 0 : kDrawPrice);
  call.values["award"] = recruit == kLanding ? drawAtLanding(role, isFirstPaid ? 4 : 2) : draw(role, kMasters);
  call.tell("protection", drawsToSure(role));
  return 0;
}

static int drawTen(Call& call) {
  Role& role = *call.role;
  if (!role.pay("gold", World::number("normalconfig", 186, "m_configval"))) return kNoGold;
  // Ten in a row hold one sure draw and bring the counter back: from 3 the seventh is sure, and
  // three more lead to 3 again.
  for (int i = 0; i < 10; ++i) call.values["drawn"] += element("item", drawAtLanding(role)) + "\n";
  role.set(field("paid_draw", kLanding), 1);
  return 0;
}

static int tellProtection(Call& call) {
  call.tell("protection", drawsToSure(*call.role));
  return 0;
}

static const GameFlows flows = {
  {"kv_r_recruit-2900", tellProtection}, {"kv_w_recruit-1900", drawOne}, {"kv_w_recruit-1901", drawTen},
};
