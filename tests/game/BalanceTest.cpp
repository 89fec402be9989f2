/*
 * Plays the game's flows against a role made from the sample data, and checks how hard the fights
 * are and what a team's strength is made of. A Newcomer holds the players, his record and the role
 * over it, sends calls to the flows and improves his team between the stages. The fixture repeats
 * a stage until the role has moved on, and adds up the fights over a whole test. The later tests
 * skip this way: one puts a grown role straight before single fights and counts the wins, the
 * others read the numbers that teamOf computes.
 */
#include "Fight.h"
#include "Flows.h"
#include "SampleData.h"
#include "World.h"
#include "gameobj/FightResultData.h"
#include "utils/XmlReader.h"
#include <algorithm>

namespace {

// Does what the guide says and nothing else: draws when it says so, feeds the doll, and wears the weapons that he finds.
struct Newcomer {
  Newcomer(int starter, bool isUnlucky)
      : isUnlucky(isUnlucky), record(players.addRole({{"uid", "1"}, {"area", "2"}, {"card", std::to_string(starter)}}, "new")), role(players, record) {}

  // The same record carries the fields to the flow and the answer back, so what returns are the
  // values as the flow left them. A refusal is reported under the flow's name, but the play goes
  // on.
  Record send(const std::string& name, const Record& fields) {
    Call call{fields, players, {}, "", role};
    EXPECT_EQ(GameFlows::all().at(name)(call), 0) << name;
    return call.values;
  }
  void draw(bool isFree) {               // a day has one free ninja; the first paid one has at least four stars
    // The test plays without a change of day, so the free draw is made available again here.
    if (isFree) role.set("free_draw1", 0);
    role.set("gold", 300);
    send("kv_w_recruit-1900", {{"Type", "1"}, {"Free", std::to_string(isFree)}});
    // Has to be read after the draw: the count of cards is then the number of the newest one.
    const int seq = role.number("cards");
    if (isUnlucky) (*role.card(seq))["id"] = isFree ? "7" : "25";  // the weakest that can come
    // The drawn ninja takes the place behind those of the team; beside the starter alone that is
    // place 2.
    role.equip(0, int(role.ninjas(0).size()) + 1, Role::InNinja, seq);
  }
  // Card 1 is the one that eats. A doll must be among the cards by then, because the found record
  // is used at once; the test calls this after the first stage has been played.
  void feed() {
    const Record* doll = find(players.cards(), {{"id", "100016"}});
    send("kv_w_strengthen-2500", {{"SRCBagID", "1"}, {"EATCardsBagIDList", doll->at("seq")}});
  }
  void wearWeapons() {
    std::vector<std::pair<int, int>> weapons;  // the best ones first
    for (const Record& card : players.cards())
      if (numberIn(card, "type") == Role::Weapon) weapons.push_back({-numberIn(card, "id"), numberIn(card, "seq")});
    // The ids are negated, so that an ascending sort puts the highest first: ids 1 and 17 become
    // -1 and -17, and 17 goes to the first ninja. Of equal ids, the lower card number wins.
    std::sort(weapons.begin(), weapons.end());
    for (size_t i = 0; i < std::min(weapons.size(), role.ninjas(0).size()); ++i) role.equip(0, int(i) + 1, Role::InWeapon, weapons[i].second);
  }

  const bool isUnlucky;
  // These three are built in this order, and each needs the one before: the record lies within the
  // players, and the role works on both.
  Players players{""};
  Record& record;
  Role role;
};

struct Balance : SampleData {
  // Until it is won. Answers how many fights that took; the first ten of a day are free.
  int play(Newcomer& player, int chapter, int stage) {
    const std::string position = "stage." + std::to_string(chapter) + "." + std::to_string(stage) + ".pos";
    int count = 0;
    // The flow moves the role on after a victory, which ends the loop. The limit of 30 ends it for
    // a player who is too weak.
    while (count < 30 && player.role.number("chapter") == chapter && player.role.number("stage") == stage) {
      // Filled up before each call, so that the count tells of the team's strength and not of its
      // supplies.
      player.role.set("energy", 100);
      player.role.set("gold", 1000);
      const Record reply = player.send("kv_w_pve-3", {{"ChapID", std::to_string(chapter)}, {"StageID", std::to_string(stage)},
                                                      {"Pos", std::to_string(std::max(player.role.number(position), 1))}});
      // A step without a fight is played but doesn't count.
      if (!reply.count("fight")) continue;
      CFightResultData result;
      // The answer holds a piece of XML, which gets a root of its own for the parser.
      result.dravik_InitFromXML(XmlReply("<r>" + reply.at("fight") + "</r>").root());
      ++count;
      ++fights;
      // Adds 1 if the result and the shown numbers disagree, as for a victory with attack 90
      // against defence 100. Equal numbers count as a defeat foretold.
      misleading += result.dravik_IsWin() != (result.dravik_GetMyAttack() > result.dravik_GetEnemyDefense());
    }
    return count;
  }

  int fights = 0, misleading = 0;
};

TEST_F(Balance, WhoeverFollowsTheGuideIsNotStoppedInTheFirstChapters) {
  for (int i = 0; i < 24; ++i) {
    // Three starters, 55 to 57, by two kinds of luck make six combinations, so each is played four
    // times.
    Newcomer player(55 + i % 3, i % 2);
    player.draw(true);
    for (int chapter = 1; chapter <= 3; ++chapter) {
      // The second chapter begins with a paid draw and the third with a free one.
      if (chapter > 1) player.draw(chapter == 3);
      for (int stage = 1; stage <= 3; ++stage) {
        if (chapter == 1 && stage == 2) player.feed();
        player.wearWeapons();
        // Somebody who is stuck is reported once: his role stays at that stage, so play() answers
        // 0 for the later ones.
        EXPECT_LE(play(player, chapter, stage), 10) << (i % 2 ? "unlucky" : "any") << " player " << i << " in stage " << chapter << "." << stage;
      }
    }
  }
  EXPECT_LE(misleading, fights / 10) << "fights whose numbers name the other side";
}

// Of thirty fights: at level 16 with what area 1 gives, at level 40 with ninjas and equipment of that level, too.
TEST_F(Balance, LaterFightsAreNeitherHopelessNorWonByAll) {
  const Flows& flows = GameFlows::all();
  const Flow story = flows.at("kv_w_pve-3"), tower = flows.at("kv_w_dup-3100"), hardRun = flows.at("kv_w_adventure-2605");
  // The bounds count victories out of 30 and are inclusive: 12 to 27 means from 40% to 90%.
  const struct { const char* what; int level; Flow play; Record sent; int least, most; } cases[] = {
    {"story 6.1", 40, story, {{"ChapID", "6"}, {"StageID", "1"}, {"Pos", "6"}}, 12, 27},
    {"tower 2, floor 7", 16, tower, {{"Chap", "2"}, {"Round", "7"}}, 25, 30},
    {"tower 3, floor 1", 40, tower, {{"Chap", "3"}, {"Round", "1"}}, 20, 30},
    {"chapter 4 again, difficulty 8", 16, hardRun, {{"CurChapter", "4"}, {"Type", "8"}, {"CurTime", "3"}, {"CurSubTime", "6"}}, 12, 27},
    {"chapter 5 again, difficulty 1", 16, hardRun, {{"CurChapter", "5"}, {"Type", "1"}, {"CurTime", "3"}, {"CurSubTime", "6"}}, 12, 27},
  };
  // Seeded once for the whole table, so a case that is added or moved changes the luck of those
  // behind it.
  World::seed(1);
  for (const auto& each : cases) {
    Players players{""};
    Record& record = players.addRole({{"uid", "1"}, {"area", "1"}, {"card", "55"}}, "grown");
    Role role(players, record);
    const std::string level = std::to_string(each.level);
    // Goes through the cards by number until there is none. At level 16 the loop ends at once and
    // the cards stay as they were given.
    for (int seq = 1; Record* card = each.level > 16 ? role.card(seq) : nullptr; ++seq)
      if (numberIn(*card, "type") <= Role::Accessory) (*card)["level"] = level;
    // Puts the role where the requests point: floor 7 of tower 2, for example, or round 3, part 6
    // of the hard chapters.
    const Record standing = {{"level", level}, {"energy", "100"}, {"chapter", "7"}, {"tower.2", "7"}, {"tower.3", "1"}, {"hard.4.level", "8"},
                             {"hard.4.round", "3"}, {"hard.4.sub", "6"}, {"hard.5.round", "3"}, {"hard.5.sub", "6"}};
    for (const auto& [field, value] : standing) record[field] = value;
    const Record begin = record;
    int won = 0;
    for (int i = 0; i < 30; ++i) {
      // Each fight starts from the same record, so neither a victory nor spent energy changes the
      // next one.
      record = begin;
      Call call{each.sent, players, {}, "", role};
      ASSERT_EQ(each.play(call), 0) << each.what;
      won += call.values["fight"].find("result=\"1\"") != std::string::npos;
    }
    EXPECT_GE(won, each.least) << each.what;
    EXPECT_LE(won, each.most) << each.what;
  }
}

// What a team of one ninja, number 55, can give at least: of its own and the player's sums, attack counts four times and the rest once.
TEST_F(Balance, AllThatIsInvestedCountsInFights) {
  using Invest = void (*)(Role&);
  // Static, so that the lambdas of the table can use it without a capture; with one they would no
  // longer turn into plain function pointers.
  static const auto wear = [](Role& role, Role::CardType type, int id, int position, int slot = 1) {
    role.equip(0, slot, position, numberIn(role.addCard(type, id), "seq"));
  };
  // Nothing invested gives 4 * 91 + 108 = 472, and a sixth of it is 78. Armour adds 64: 536 / 6 =
  // 89. The division drops the rest, so a gain must be large enough to show. With three ninjas the
  // player's 45 and 8 become 15 and 2 for each.
  const struct { const char* what; Invest invest; int least; } cases[] = {
    {"nothing", [](Role&) {}, (4 * (46 + 45) + 32 + 45 + 23 + 8) / 6},
    {"armour", [](Role& role) { wear(role, Role::Armour, 46, Role::InArmour); }, (4 * (46 + 45) + 32 + 45 + 23 + 8 + 64) / 6},
    {"a trinket", [](Role& role) { wear(role, Role::Accessory, 55, Role::InAccessory); }, (4 * (46 + 45) + 32 + 45 + 23 + 8 + 14) / 6},
    {"the player's level", [](Role& role) { role.set("level", 10); }, (4 * (46 + 117) + 32 + 117 + 23 + 8) / 6},
    {"his rank", [](Role& role) { role.set("merit_level", 2); }, (4 * (46 + 68) + 32 + 68 + 23 + 20) / 6},
    {"two things of a set, for 24 and 1.2%",
     [](Role& role) { wear(role, Role::Weapon, 17, Role::InWeapon), wear(role, Role::Armour, 46, Role::InArmour); },
     (4 * (105 + 24 + 45) + 97 + 24 + 45 + 23 + 12 + 8) / 6},
    {"three ninjas of three stars, for 30 and 1.2%, who share the player's own",
     [](Role& role) { wear(role, Role::Ninja, 17, Role::InNinja, 2), wear(role, Role::Ninja, 18, Role::InNinja, 3); },
     (4 * (46 + 30 + 15) + 32 + 30 + 15 + 23 + 15 + 2) / 6},
  };
  for (const auto& each : cases) {
    // A new player for each case, so that the investments don't add up.
    Newcomer player(55, false);
    each.invest(player.role);
    EXPECT_EQ(teamOf(player.role).fighters.at(0).low, each.least) << each.what;
  }
}

TEST_F(Balance, EveryNinjutsuThatIsWornCanBeUsed) {
  Newcomer player(55, false);
  // The places are not neighbours, so a gap between them must not hide the second ninjutsu.
  const int places[] = {Role::InNinjutsu, Role::InNinjutsu + 3}, ids[] = {16, 17};  // of one set, which adds 3%
  for (int i : {0, 1}) {
    Record& card = player.role.addCard(Role::Ninjutsu, ids[i]);
    card["level"] = "6";
    player.role.equip(0, 1, places[i], numberIn(card, "seq"));
  }
  (*player.role.card(1))["newlife"] = "1";
  const Fighter fighter = teamOf(player.role).fighters.at(0);
  // Stops here if one is missing, because the second is read next.
  ASSERT_EQ(fighter.ninjutsu.size(), 2u);
  // Level 6 is five steps above the first: 106 + 60 = 166.
  EXPECT_EQ(fighter.ninjutsu[1].value, 106 + 5 * 12);
  EXPECT_NEAR(fighter.ninjutsu[1].chance, 0.15 + 0.03 + 0.025, 1e-6);
  EXPECT_NEAR(fighter.restraint, 0.02, 1e-6);
}

}
