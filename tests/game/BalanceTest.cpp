#include "Flows.h"
#include "SampleData.h"
#include "World.h"
#include "gameobj/FightResultData.h"
#include "utils/XmlReader.h"

namespace {

struct Balance : SampleData {
  struct Member { int ninja, weapon; };

  // The result, as the game reads it, of one try at the last fight of a stage.
  static CFightResultData fight(const std::vector<Member>& team, int chapter, int stage) {
    Players players("");
    Record& record = players.addRole({{"uid", "1"}, {"area", "2"}, {"level", "11"}, {"chapter", std::to_string(chapter + 1)}}, "new");
    players.cards().clear();
    Role role(players, record);
    int slot = 0;
    for (const Member& member : team) {
      Record& ninja = role.addCard(Role::Ninja, member.ninja);
      ninja["attri"] = std::to_string(World::random(1, 5));
      role.equip(0, ++slot, Role::InNinja, numberIn(ninja, "seq"));
      role.equip(0, slot, Role::InWeapon, numberIn(role.addCard(Role::Weapon, member.weapon), "seq"));
    }
    Call call{{{"ChapID", std::to_string(chapter)}, {"StageID", std::to_string(stage)}, {"Pos", "6"}}, players, {}, "", role};
    EXPECT_EQ(storyFlows.at("kv_w_pve-3")(call), 0);
    CFightResultData result;
    result.dravik_InitFromXML(XmlReply("<r>" + call.values["fight"] + "</r>").root());
    return result;
  }
};

// Everybody has ten free tries a day. The unlucky one has drawn the weakest of each quality.
TEST_F(Balance, NewPlayersBeatTheBossesAndSeeWhy) {
  const std::vector<Member> typical{{55, 10}, {17, 11}, {27, 7}, {19, 8}}, unlucky{{56, 10}, {7, 6}, {25, 6}};
  std::vector<Member> unluckyLater = unlucky;
  unluckyLater.push_back({7, 8});        // found on the way through the second chapter
  const struct { const char* who; const std::vector<Member>& team; int chapter, leastWins; } cases[] = {
    {"typical", typical, 2, 36}, {"typical", typical, 3, 28}, {"unlucky", unlucky, 2, 8}, {"unlucky", unluckyLater, 3, 4}};
  constexpr int tries = 40;
  int misleading = 0;
  for (const auto& each : cases)
    for (int stage = 1; stage <= 3; ++stage) {
      int wins = 0;
      for (int i = 0; i < tries; ++i) {
        const CFightResultData result = fight(each.team, each.chapter, stage);
        wins += result.dravik_IsWin();
        misleading += result.dravik_IsWin() != (result.dravik_GetMyAttack() > result.dravik_GetEnemyDefense());
      }
      EXPECT_GE(wins, each.leastWins) << each.who << " in stage " << each.chapter << "." << stage;
    }
  EXPECT_LE(misleading, int(std::size(cases)) * 3 * tries / 5) << "fights whose numbers name the other side";
}

}
