// New lives of ninjas, and what training makes of their potential.
#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

// Strengthens ninjas in two ways: a new life sets the level back to 1 in return for potential, and
// training raises saved values bit by bit. Training takes two calls: train() takes the payment and
// leaves the drawn changes in the card, and keepTraining() adds them to the saved values. Training
// again before that replaces the waiting changes. The handlers find their card through ninjaOf()
// and write straight into its record.
static constexpr int kNotGrownUp = 275, kNoBalls = 276, kNoMaterial = 277, kNoPotions = 290;  // texts of the game
static const std::string kBalls = consumableField(11), kPotions = consumableField(28);

// Gives null for a missing card as well as for one that is no ninja, so callers need a single
// check.
static Record* ninjaOf(Call& call, const char* field) {
  Record* card = call.role->card(call.number(field));
  return card && numberIn(*card, "type") == Role::Ninja ? card : nullptr;
}

static int qualityOf(const Record& ninja) { return World::number("ninjainfo", numberIn(ninja, "id"), "m_quality"); }

// ---- a new life

static bool isSame(const Record& one, const Record& other) {
  // Compares the table's m_ninjarank instead of the ids, so cards with different ids can match.
  // The differing seq keeps a ninja from being its own material.
  const auto entry = [](const Record& card) { return World::number("ninjainfo", numberIn(card, "id"), "m_ninjarank"); };
  return one.at("seq") != other.at("seq") && entry(one) == entry(other) && numberIn(one, "newlife") == numberIn(other, "newlife");
}

static int beginNewLife(Call& call) {
  constexpr int last = 12;
  Role& role = *call.role;
  Record* ninja = ninjaOf(call, "ReadyCard");
  const int life = call.number("NewLifeCount");
  // The player sends the life he expects to begin. A repeated request fails, since the card has
  // then already reached that number.
  if (!ninja || life != numberIn(*ninja, "newlife") + 1 || life > last) return kUnknownThing;
  if (numberIn(*ninja, "level") < int(World::ids("ninjaupgrade").size())) return kNotGrownUp;
  if (call.number("Type") == 1) {
    // The table has six rows for a life, one for each quality: life 3 at quality 4 is row 2 * 6 +
    // 4 = 16.
    if (!role.pay(kBalls, World::number("newlifeconfig", (life - 1) * 6 + qualityOf(*ninja), "m_newlife_needdrug"))) return kNoBalls;
  } else {
    const Record* material = ninjaOf(call, "EatCard");
    if (!material || isInTeam(*material) || !isSame(*ninja, *material)) return kNoMaterial;
    role.removeCard(call.number("EatCard"));
    // Looked up again, because the pointer may not survive the removal of another card.
    ninja = ninjaOf(call, "ReadyCard");
  }
  // Replaces the potential of the life before instead of adding to it: life 3 at quality 4 gives 3
  // * 4 * 4 = 48.
  const std::string potential = std::to_string(life * qualityOf(*ninja) * 4);
  for (const auto& [field, value] : Record{{"newlife", std::to_string(life)}, {"level", "1"}, {"exp", "0"},
                                           {"attackadd", potential}, {"defenseadd", potential}}) (*ninja)[field] = value;
  call.values["potential"] = potential;
  return 0;
}

// ---- potential

static const struct { const char *name, *saved, *change; } parts[] = {
  {"att", "attack_add", "att_change"}, {"def", "defence_add", "def_change"}, {"ckr", "cha_add", "ckr_change"}};

// By the number that the player sends, from 1.
static const struct { const char* name; int potions, gold; } ways[] = {{"轻松练", 1, 0}, {"轻松练", 1, 10}, {"加倍练", 3, 0}, {"加倍练", 3, 30}};

static int trained(const Record& ninja, const char* part) { return std::max(numberIn(ninja, part), 0); }

// A new life takes nothing of what was saved in the last one.
static int limitOf(const Record& ninja, const char* part) {
  // Quality 4 at level 30 allows 80 + 60 = 140. If 200 were saved before the level fell, the limit
  // stays 200 and training can't raise it further.
  return std::max(20 * qualityOf(ninja) + numberIn(ninja, "level") * 2, trained(ninja, part));
}

static int showPotential(Call& call) {
  const Record* ninja = ninjaOf(call, "BagId");
  if (!ninja) return kUnknownThing;
  for (const auto& part : parts) {
    call.tell(std::string("limit_") + part.name, limitOf(*ninja, part.saved));
    call.tell(std::string("add_") + part.name, trained(*ninja, part.saved));
  }
  int id = 0;
  for (const auto& way : ways) {
    // Tests the id before raising it, so ways 2 and 4 are those for gold, and the reply counts
    // from 1.
    const bool gold = id++ % 2;
    call.values["cost_list"] += engine::format("<cost cost_id=\"%d\" name=\"%s\" type=\"%d\" need_miyao=\"%d\" need_golden=\"%d\"/>\n",
                                               id, way.name, gold + 1, way.potions, way.gold);
  }
  return 0;
}

// A master, who is paid in gold, spoils less.
static int train(Call& call) {
  Role& role = *call.role;
  Record* ninja = ninjaOf(call, "BagId");
  const int number = call.number("CostId");
  if (!ninja || number < 1 || number > int(std::size(ways))) return kUnknownThing;
  const auto& way = ways[number - 1];
  // Potions are checked before gold is taken, so a player short of them loses nothing.
  if (role.number(kPotions) < way.potions) return kNoPotions;
  if (!role.pay("gold", way.gold)) return kNoGold;
  role.add(kPotions, -way.potions);
  for (const auto& part : parts) {
    const int value = trained(*ninja, part.saved);
    const int change = World::random(way.gold ? -1 : -3, 6) * way.potions;
    // Keeps what is left of the change after clamping, not what was drawn: at 138 of 140 a draw of
    // 6 becomes 2, and at 1 a draw of -3 becomes -1.
    const std::string within = std::to_string(std::clamp(value + change, 0, limitOf(*ninja, part.saved)) - value);
    (*ninja)[part.change] = call.values[part.name] = within;
  }
  call.tell("potions", way.potions);
  call.tell("price", way.gold);
  return 0;
}

static int keepTraining(Call& call) {
  Record* ninja = ninjaOf(call, "BagId");
  if (!ninja) return kUnknownThing;
  for (const auto& part : parts) {
    (*ninja)[part.saved] = std::to_string(trained(*ninja, part.saved) + numberIn(*ninja, part.change));
    // Without this a second call would add the same change again.
    ninja->erase(part.change);
  }
  return 0;
}

static const GameFlows flows = {{"kv_w_newlife-1", beginNewLife}, {"kv_x_develop-1", showPotential}, {"kv_x_develop-2", train},
                                {"kv_x_develop-3", keepTraining}};
