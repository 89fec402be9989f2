/*
 * Handles the player's cards: putting them into teams, feeding them to one another, and making
 * ninjas, equipment or pets from pieces and pieces from ninjas. Each call checks the cards it was
 * sent and then changes the role, taking payment before it gives or removes anything. The feeding
 * calls share upgradeValue, which reads the table for the card's kind and adjusts it for the
 * card's lives. Calls that change the teams end with showState, so the reply holds the new state.
 */
#include "Award.h"
#include "Flows.h"
#include "World.h"
#include <set>
#include <sstream>

enum { kNoNinja = 230, kOtherKind = 20003, kInUse = 20005 };  // texts of the game

static int showState(Call& call) {
  for (const auto& [name, text] : call.role->state()) call.values[name] = text;
  return 0;
}

// The commands follow one another in the order of the picker's kinds of cards.
static int changeTeam(Call& call) {
  // Command 2300 sets the ninja of a slot, and 2301 to 2308 set the positions 0 to 7. Any TeamId
  // other than 1 means team 0.
  const int kind = call.number("Cmd") - 2300, team = call.number("TeamId") == 1, slot = call.number("Seq"), card = call.number("NewID");
  // Card 0 names no card and so needs no check of ownership.
  if (slot < 1 || slot > call.role->teamSize() || (card && !call.role->card(card))) return kUnknownThing;
  call.role->equip(team, slot, kind == 0 ? Role::InNinja : kind - 1, card);
  showState(call);
  call.tell("changed_team", team);
  // Copies the text of the changed team to the general names. showState must have run after equip,
  // or the old team would be told.
  call.values["team"] = call.values["team" + std::to_string(team)];
  call.values["sets"] = call.values["sets" + std::to_string(team)];
  call.reply = "kv_w_ninjalist";
  return 0;
}

static int activateTeam(Call& call) {
  const int team = call.number("ActiveId") == 1;
  // A team without a ninja cannot become the active one.
  if (!call.role->hasNinja(team)) return kNoNinja;
  call.role->set("active_team", team);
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

// What its level needs, gives or costs; more in later lives.
static double upgradeValue(const Record& card, int level, const char* column, const char* rise) {
  return World::number(upgradesOf(card), level, column) * lifeFactor(card, rise);
}

// The silver for eating one card. The doll has a fixed price from the configuration, while other
// cards cost by their level and lives.
static int silverFor(const Record& food) {
  constexpr int doll = 100016, dollSilver = 238;
  if (numberIn(food, "type") == Role::Ninja && numberIn(food, "id") == doll) return World::number("normalconfig", dollSilver, "m_configval");
  return int(upgradeValue(food, numberIn(food, "level"), "m_needsilver", "m_newlife_times_needmoney"));
}

// Spends experience level by level and keeps the rest. If levels 3 and 4 need 100 and 120, a card
// at level 3 with 50 that gains 200 reaches level 5 with 30 left. The table's number of rows is
// the highest level; there the experience just piles up.
static void addExp(Record& card, int exp) {
  const int highest = int(World::ids(upgradesOf(card)).size());
  int level = numberIn(card, "level");
  exp += numberIn(card, "exp");
  for (; level < highest; ++level) {
    const double need = upgradeValue(card, level, "m_needexp", "m_newlife_times_exp");
    if (exp < need) break;
    exp = int(exp - need);
  }
  card["level"] = std::to_string(level);
  card["exp"] = std::to_string(exp);
}

// One card eats others of its kind that no team needs.
static int feed(Call& call) {
  Role& role = *call.role;
  const int target = call.number("SRCBagID");
  const Record* eater = role.card(target);
  if (!eater) return kUnknownThing;
  std::set<int> eaten;
  int exp = 0, silver = 0;
  std::istringstream list(call.sent("EATCardsBagIDList"));
  for (std::string seq; std::getline(list, seq, '|');) {
    const Record* card = role.card(std::atoi(seq.c_str()));
    // A card that is not owned, is the eater itself or stands in the list twice refuses the whole
    // meal; the set finds the repeated ones.
    if (!card || numberIn(*card, "seq") == target || !eaten.insert(numberIn(*card, "seq")).second) return kUnknownThing;
    if (card->at("type") != eater->at("type")) return kOtherKind;
    if (isInTeam(*card)) return kInUse;
    // Each card's experience is cut to a whole number before it is added, so fractions of several
    // cards do not add up.
    exp += int(upgradeValue(*card, numberIn(*card, "level"), "m_costexp", "m_newlife_times_proexp"));
    silver += silverFor(*card);
  }
  // The whole list has been checked by now, so a refusal up to here leaves all cards and the
  // silver as they were.
  if (!role.pay("silver", silver)) return kNoSilver;
  for (int seq : eaten) role.removeCard(seq);
  // The eater is looked up anew, because the pointer from before dates from a time when the eaten
  // cards were still there.
  addExp(*role.card(target), exp);
  call.tell("exp_gained", exp);
  call.reply = "kv_w_strengthen";
  return 0;
}

// ---- Pieces

static int mergePieces(Call& call) {
  const int piece = call.number("ChipBagID");
  const auto value = [piece](const char* column) { return World::number("piece_info", piece, column); };
  const int made = value("m_piece_targetthingID");
  // A piece that makes nothing is refused before pay is called, so no pieces are lost on it.
  if (!made || !call.role->pay(pieceField(piece), value("m_piece_exchangenum"))) return kUnknownThing;
  Award award(*call.role);
  switch (value("m_piece_type")) {
    case 1: award.card(Role::Ninja, made); break;
    case 2: award.equipment(made); break;
    case 4: award.card(Role::Ninjutsu, made); break;
    default: award.pet(made);
  }
  call.values["award"] = award.text();
  return 0;
}

// A ninja of the highest quality, outside the teams, gives half of the pieces that make it.
static int splitNinja(Call& call) {
  const Record* card = call.role->card(call.number("BagId"));
  if (!card || numberIn(*card, "type") != Role::Ninja || isInTeam(*card)) return kUnknownThing;
  // Copied now, since the card's record must not be read after removeCard.
  const int ninja = numberIn(*card, "id"), seq = numberIn(*card, "seq");
  const auto pieces = World::ids("piece_info", [ninja](int id) {
    const auto value = [id](const char* column) { return World::number("piece_info", id, column); };
    return value("m_piece_type") == 1 && value("m_piece_targetthingID") == ninja;
  });
  if (pieces.empty() || World::number("ninjainfo", ninja, "m_quality") <= 5) return kUnknownThing;
  // An odd number is rounded down: a ninja made from 25 pieces gives back 12.
  const int count = World::number("piece_info", pieces[0], "m_piece_exchangenum") / 2;
  call.role->removeCard(seq);
  call.role->add(pieceField(pieces[0]), count);
  call.fill({{"split_name", World::text("ninjainfo", ninja, "m_ninjaname")}, {"split_ninja", std::to_string(ninja)},
             {"split_seq", std::to_string(seq)}, {"split_piece", std::to_string(pieces[0])}, {"split_count", std::to_string(count)}});
  return 0;
}

// The commands of teams and of feeding are consecutive numbers that share one handler, so they are
// entered in loops.
static const GameFlows flows = [] {
  Flows all{{"kv_r_mainpage-1301", showState}, {"kv_r_mainpage-1302", showState}, {"kv_r_ninjalist-1200", showState},
            {"kv_w_ninjalist-2310", activateTeam}, {"kv_w_comm-10", mergePieces}, {"kv_x_small_activity-15", splitNinja}};
  for (int command = 2300; command <= 2308; ++command) all["kv_w_ninjalist-" + std::to_string(command)] = changeTeam;
  for (int command = 2500; command <= 2505; ++command) all["kv_w_strengthen-" + std::to_string(command)] = feed;
  return all;
}();
