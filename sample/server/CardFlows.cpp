#include "Flows.h"
#include "World.h"
#include <sstream>

static int showState(Call& call) {
  for (const auto& [name, text] : call.role->state()) call.values[name] = text;
  return 0;
}

// The commands follow one another in the order of the picker's kinds of cards.
static int changeTeam(Call& call) {
  const int kind = call.number("Cmd") - 2300, team = call.number("TeamId") == 1, slot = call.number("Seq"), card = call.number("NewID");
  if (slot < 1 || slot > call.role->teamSize() || (card && !call.role->card(card))) return kUnknownThing;
  call.role->equip(team, slot, kind == 0 ? Role::InNinja : kind - 1, card);
  showState(call);
  call.values["changed_team"] = std::to_string(team);
  call.values["team"] = call.values["team" + std::to_string(team)];
  call.values["sets"] = call.values["sets" + std::to_string(team)];
  call.reply = "kv_w_ninjalist";
  return 0;
}

static int activateTeam(Call& call) {
  call.role->set("active_team", call.number("ActiveId") == 1);
  return showState(call);
}

static const char* upgradesOf(const Record& card) {
  switch (numberIn(card, "type")) {
    case Role::Ninja: return "ninjaupgrade";
    case Role::Mark: return "markupgrade";
    case Role::Ninjutsu: return "ninjutsuupgrade";
    default: return "equipupgrade";
  }
}

static void addExp(Record& card, int exp) {
  int level = numberIn(card, "level");
  exp += numberIn(card, "exp");
  for (int need; (need = World::number(upgradesOf(card), level, "m_needexp")) > 0 && exp >= need; ++level) exp -= need;
  card["level"] = std::to_string(level);
  card["exp"] = std::to_string(exp);
}

// One card eats others.
static int feed(Call& call) {
  Role& role = *call.role;
  const int target = call.number("SRCBagID");
  if (!role.card(target)) return kUnknownThing;
  std::vector<int> eaten;
  int exp = 0, silver = 0;
  std::istringstream list(call.sent("EATCardsBagIDList"));
  for (std::string seq; std::getline(list, seq, '|');) {
    const Record* card = role.card(std::atoi(seq.c_str()));
    if (!card || card->at("seq") == std::to_string(target)) return kUnknownThing;
    eaten.push_back(numberIn(*card, "seq"));
    exp += World::number(upgradesOf(*card), numberIn(*card, "level"), "m_costexp");
    silver += World::number(upgradesOf(*card), numberIn(*card, "level"), "m_needsilver");
  }
  if (!role.pay("silver", silver)) return kNoSilver;
  for (int seq : eaten) role.removeCard(seq);
  addExp(*role.card(target), exp);
  call.values["exp_gained"] = std::to_string(exp);
  call.reply = "kv_w_strengthen";
  return 0;
}

const Flows cardFlows = [] {
  Flows flows{{"kv_r_mainpage-1301", showState}, {"kv_r_mainpage-1302", showState}, {"kv_r_ninjalist-1200", showState},
              {"kv_w_ninjalist-2310", activateTeam}};
  for (int command = 2300; command <= 2308; ++command) flows["kv_w_ninjalist-" + std::to_string(command)] = changeTeam;
  for (int command = 2500; command <= 2505; ++command) flows["kv_w_strengthen-" + std::to_string(command)] = feed;
  return flows;
}();
