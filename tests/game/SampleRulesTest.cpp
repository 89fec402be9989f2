/*
 * Checks the rules of the sample server without a connection. A test writes fields into the
 * player's record, plays a request with ask(), and then looks at the returned code, the answer in
 * told and the record itself. Points in time are written relative to now, so wars, waiting times
 * and weeks can lie in the past or the future without any waiting. The record lives as long as the
 * test and each request changes it, so a loop over several cases has to reset what the case before
 * has used up.
 */
#include "Fight.h"
#include "Flows.h"
#include "Moments.h"
#include "SampleData.h"
#include "TimeOfDay.h"
#include "World.h"
#include "utils/XmlReader.h"
#include <climits>
#include <functional>

// A player of the sample server, whose record the test sets and whose requests it plays without a connection.
struct SampleRules : SampleData {
  // Returns the server's code, where 0 means done. Each call replaces told, so whatever is needed
  // from an answer has to be read or copied before the next one.
  int ask(const std::string& request, const Record& fields = {}) {
    Call call{fields, players, {}, request, {}};
    const int code = perform(call);
    told = call.values;
    return code;
  }
  void set(const std::string& field, int value) { player[field] = std::to_string(value); }
  // Both are seconds from now, and negative ones lie in the past: setWar(-5, 600) is a war that
  // began five seconds ago and lasts ten more minutes.
  void setWar(int begin, int end) { set("war.begins", now() + begin), set("war.ends", now() + end); }

  // Has to stand before player, which refers to a role inside it: members are initialized in the
  // order of their declaration.
  Players players{""};
  Record& player = players.addRole({{"uid", ""}, {"area", ""}, {"nick", "阿霁"}, {"country", "3"}, {"card", "55"}}, "grown");
  Record told;                           // with the last answer
};

TEST_F(SampleRules, AWarIsFoughtInItsTime) {
  // Before the war, an attack is refused but an automatic war can be bought already. During it
  // both work, and afterwards both are refused with the same code.
  const struct { int begin, end, attack, autoWar; } cases[] = {{60, 600, 150004, 0}, {-5, 600, 0, 0}, {-600, -5, 150006, 150006}};
  for (const auto& war : cases) {
    setWar(war.begin, war.end), set("war.auto", 0);
    const int gold = numberIn(player, "gold");
    EXPECT_EQ(ask("kv_w_warnew-4103", {{"AutoType", "1"}}), war.autoWar) << war.begin;
    // The price of 20 gold is taken only if the automatic war was granted.
    EXPECT_EQ(numberIn(player, "gold"), gold - (war.autoWar ? 0 : 20)) << war.begin;
    EXPECT_EQ(ask("kv_w_warnew-4102"), war.attack) << war.begin;
  }
}

TEST_F(SampleRules, TheWarGivesTheMeritThatItsReportsTellOf) {
  const int before = numberIn(player, "warpower");
  // The beginning 95 seconds ago is what makes the number of attacks: the reports expected below
  // are 3, and 4 after the player's own attack.
  setWar(-95, 600);                      // three have come for the player
  for (int attacks : {0, 1}) {
    if (attacks) ask("kv_w_warnew-4102");
    ask("kv_r_warmsgnew-7701");
    int merit = 0, reports = 0;
    const XmlReply reply("<r>" + told["messages"] + "</r>");
    // Adds up the merit of the reports. The sum must be exactly what the record has gained since
    // the beginning, so neither side may count an attack twice.
    for (const XmlElement& report : reply.root().children("warmsg")) merit += report.child("powernum").number(), ++reports;
    EXPECT_EQ(reports, 3 + attacks);
    EXPECT_EQ(numberIn(player, "warpower"), before + merit);
  }
}

TEST_F(SampleRules, AClockSetBackTakesNoMeritAndLetsNobodyWaitLonger) {
  constexpr int hours = 3 * 60 * 60;
  const int merit = numberIn(player, "warpower");
  // The record looks as if it had been written three hours later than now. By that clock the war
  // began 95 seconds ago and its three attacks are settled, so they must not be paid again.
  setWar(hours - 95, hours + 600), set("war.defended", 3);
  // By the old clock these were due a minute ago. By the new one they lie almost three hours
  // ahead, and the requests below must succeed all the same.
  for (const char* due : {"merge.1", "free_draw1", "office.pay"}) set(due, now() + hours - 60);
  set("arena.cooling", now() + hours + 60), set("office", 1), set("last_seen", now() + hours);
  EXPECT_EQ(ask("kv_r_sport-8100"), 0);
  // Of a cooling that ended three hours and 60 seconds from now, the 60 seconds remain. The
  // tolerance covers the time that the test takes.
  EXPECT_NEAR(numberIn(told, "cooling"), 60, 2);
  EXPECT_EQ(ask("kv_w_markchip-2801", {{"MarkID", "1"}}), 0);
  EXPECT_EQ(ask("kv_w_recruit-1900", {{"Type", "1"}, {"Free", "1"}}), 0);
  EXPECT_EQ(ask("kv_w_countrynew-4003", {{"Offical", "1"}}), 0);
  EXPECT_EQ(ask("kv_w_warnew-4103", {{"AutoType", "1"}}), 0) << "the war goes on";
  EXPECT_EQ(numberIn(player, "warpower"), merit);
}

TEST_F(SampleRules, WhoHasHeardOfEverythingHearsNothing) {
  setWar(-95, 600);
  for (const char* request : {"kv_r_warmsgnew-7700", "kv_r_warmsgnew-7701"}) {
    // No message can have a higher id than this, so nothing is new to the player.
    const std::string all = std::to_string(INT_MAX);
    EXPECT_EQ(ask(request, {{"MaxId", all}, {"UserMaxId", all}}), 0);
    EXPECT_EQ(told["messages"], "") << request;
  }
}

TEST_F(SampleRules, AHardRunEndsAtTheHighestDifficulty) {
  // From 14 the run can still go on, while at 15 there is nothing above and the request is
  // refused. Type follows the level, so the refusal is not due to a wrong one.
  for (int level : {14, 15}) {
    set("hard.1.level", level);
    const Record place{{"Type", std::to_string(level)}, {"CurChapter", "1"}, {"CurTime", "1"}, {"CurSubTime", "1"}};
    EXPECT_EQ(ask("kv_w_adventure-2606", place), level == 14 ? 0 : 40001);
  }
}

TEST_F(SampleRules, AnEmptyTeamDoesNotGoOutToFight) {
  // Takes the cards out of the second team but leaves them to the player, so it is the empty team
  // that is refused and not an empty bag.
  for (Record& card : players.cards()) card.erase("team1");
  EXPECT_NE(ask("kv_w_ninjalist-2310", {{"ActiveId", "1"}}), 0);
  // The refusal must leave the first team active.
  EXPECT_EQ(numberIn(player, "active_team"), 0);
  EXPECT_EQ(ask("kv_w_ninjalist-2310", {{"ActiveId", "0"}}), 0);
}

TEST_F(SampleRules, TheLastTowersBossWaitsAgain) {
  // Sets more numbers than may be needed, so the test need not know how many towers there are.
  for (int tower = 1; tower <= 20; ++tower) set("tower." + std::to_string(tower), 8);
  ask("kv_r_dup-7000");
  const XmlReply reply("<r>" + told["towers"] + "</r>");
  const auto towers = reply.root().children("dup");
  // At least two, as front and back have to be different towers below. The first stays at 8, and
  // the last goes back to 7, the round that can then be fought again.
  ASSERT_GT(towers.size(), 1u);
  EXPECT_EQ(towers.front().child("process").number(), 8);
  EXPECT_EQ(towers.back().child("process").number(), 7);
  EXPECT_EQ(ask("kv_w_dup-3100", {{"Chap", std::to_string(towers.size())}, {"Round", "7"}}), 0);
  // A number far beyond the last tower has to be refused and not used to look one up.
  EXPECT_EQ(ask("kv_w_dup-3100", {{"Chap", std::to_string(INT_MAX)}, {"Round", "7"}}), 140001);
}

TEST_F(SampleRules, AMergedPetFightsWhereThereIsNoStrongerOne) {
  // Without a pet the merged one takes the place, so 0 becomes 1. Pet 2 is there already and
  // stays.
  for (int before : {0, 2}) {
    set("pet", before), set("piece.66", 30);
    EXPECT_EQ(ask("kv_w_comm-10", {{"ChipBagID", "66"}}), 0);
    EXPECT_EQ(teamOf(Role(players, player)).pet, before ? before : 1);
  }
}

TEST_F(SampleRules, WhoIsAFriendIsNotProposedAsOne) {
  // The first round finds the player among the proposals and then befriends him, so the second
  // must not find him.
  for (bool isFriend : {false, true}) {
    ask("kv_r_pk-1701");
    EXPECT_EQ(told["people"].find("<id>31004</id>") == std::string::npos, isFriend);
    ask("kv_w_friend-3001", {{"ToUid", "31004"}});
  }
}

TEST_F(SampleRules, AnOldChapterTellsHowFarThePlayerIs) {
  set("chapter", 3), set("stage", 2);
  for (const char* chapter : {"1", "3"}) {
    EXPECT_EQ(ask("kv_w_pve-2", {{"ChapID", chapter}}), 0);
    // The answer tells the stage of the player's own chapter, 3, also when chapter 1 was asked
    // for.
    EXPECT_EQ(told["reached"], "2") << chapter;
  }
}

TEST_F(SampleRules, TheWheelsWeekEndsWithPrizesForItsRanks) {
  // Prize is the number of the prop that is given for the rank, and 0 stands for none: without a
  // score there is neither a prize nor a message.
  const struct { int score, prize; } cases[] = {{5000, 11}, {490, 10}, {10, 30}, {0, 0}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.score);
    const auto owned = [&] { return numberIn(player, "prop." + std::to_string(each.prize)); };
    const int before = owned();
    set("wheel.week", now() / kWeek - 1), set("wheel.score", each.score), set("wheel_points", 70);
    // The news of an earlier case must not count as that of this one.
    player.erase("wheel.news_week");
    // Asks twice, as the prize must come with the first request and not again with the second.
    // Below, owned() may have grown by one at most.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(ask("kv_r_msg-1802"), 0);
    EXPECT_EQ(owned(), before + (each.prize != 0));
    EXPECT_EQ(told["messages"].find("转盘") != std::string::npos, each.prize != 0);
    EXPECT_EQ(numberIn(player, "wheel_points"), 0);
    ask("kv_r_fwheel_rank");
    EXPECT_EQ(told["rank"], "0");
  }
  player.erase("wheel.week"), set("wheel_points", 70);  // as an older server left it
  ask("kv_r_fwheel_rank");
  EXPECT_EQ(numberIn(player, "wheel_points"), 70);
}

TEST_F(SampleRules, TheWheelsJackpotIsWonNowAndThen) {
  int wins = 0;
  // Gold is set back to 1000 before each request, so more than 12000 afterwards can come only from
  // a jackpot, and each request counts once. The bounds are wide because the spins are left to
  // chance.
  for (int i = 0; i < 1000; ++i) {       // ten spins each
    set("gold", 1000);
    ask("kv_w_wheel-1401");
    wins += numberIn(player, "gold") > 12000;
  }
  EXPECT_GE(wins, 2);
  EXPECT_LE(wins, 30);
}

// "极少" is rarer than "少量", and so on.
TEST_F(SampleRules, RecruitsComeAsOftenAsTheShopSays) {
  constexpr int draws = 600;
  for (const char* recruit : {"2", "3"}) {
    // The cards are counted below, so those of the player and of the other recruit have to go
    // first.
    players.cards().clear();
    for (int i = 0; i < draws; ++i) {
      set("gold", 1000), set("prop.30", 10), set("draws3.day", 0);
      ask("kv_w_recruit-1900", {{"Type", recruit}});
    }
    std::map<int, int> counts;
    // The draws are counted by the cards they leave behind, with the quality looked up in the
    // ninja table.
    for (const Record& card : players.cards()) ++counts[World::number("ninjainfo", numberIn(card, "id"), "m_quality")];
    EXPECT_GT(counts[3], counts[4]) << recruit;
    EXPECT_GT(counts[4], counts[5]) << recruit;
    // Asks for a clear distance, so that chance alone does not turn the order round. A quality
    // that was not drawn reads as 0 here.
    EXPECT_GT(counts[5], counts[6] * 3) << recruit;
    // The highest quality comes from recruit 2 alone. Recruit 3 must not give it once in 600
    // draws.
    EXPECT_EQ(counts[6] > 0, *recruit == '2');
  }
}

TEST_F(SampleRules, NobodyRisesAboveTheTables) {
  for (int level : {60, 61}) {           // the second from an older server
    set("level", level), set("exp", INT_MAX - 1);
    Role role(players, player);
    role.recover();
    // INT_MAX - 1 plus 1000 does not fit into an int, so the sum has to stop at INT_MAX.
    role.addExp(1000);
    EXPECT_EQ(role.number("level"), 60);
    EXPECT_EQ(role.number("exp"), INT_MAX);
    // Level 61 has to be brought down before it is looked up, or there would be no team size for
    // it.
    EXPECT_GT(role.teamSize(), 0);
  }
}

TEST_F(SampleRules, AbsurdNumbersStayInRange) {
  set("prop.7", 4);
  // Both fields name stone 7, of which there are 4. Added as ints, 4 and INT_MAX would overflow,
  // and a negative sum would look like something the player can pay.
  const Record attempt{{"ReadyCard", "1"}, {"StarStoneID", "7"}, {"StarStoneNum", "4"}, {"StarStoneExtID", "7"},
                       {"StarStoneExtNum", std::to_string(INT_MAX)}};
  EXPECT_EQ(ask("kv_w_star-1", attempt), kNoStones);

  for (int country = 0; country < 5; ++country) set("treasury.from." + std::to_string(country), 1000);
  ask("kv_r_tearcountry-12000");
  // A minus sign right after the tag would be a negative number of tears.
  EXPECT_EQ(told["countries"].find("<tearnum>-"), std::string::npos);
}

// What a player can ask for again and again brings something only so often.
TEST_F(SampleRules, NoLoopPaysWithoutEnd) {
  // Some of what is asked for depends on the time of day, so the result must not depend on when
  // the test runs.
  const TimeOfDay noon(12);
  Record& account = players.addAccount();
  account["session"] = "open";
  set("country", 1);                     // whose treasury is guarded
  const int towers = int(World::ids("rushtower").size());
  // All towers but the last are done, and the last one is at its boss, so a single victory is left
  // to be paid for.
  for (int tower = 1; tower < towers; ++tower) set("tower." + std::to_string(tower), 8);
  set("tower." + std::to_string(towers), 7);

  const auto content = [](const char* chapter, const char* stage, const char* position) {
    return Record{{"ChapID", chapter}, {"StageID", stage}, {"Pos", position}};
  };
  const auto place = [](const char* sub) { return Record{{"Type", "1"}, {"CurChapter", "1"}, {"CurTime", "1"}, {"CurSubTime", sub}}; };
  using Requests = std::vector<std::pair<const char*, Record>>;
  // Each loop is played five times, and pays tells how many of them may bring something. The
  // attack is added to every card: the high default wins the fights, and the negative one makes
  // sure of a defeat.
  const struct { const char* loop; Requests requests; int pays, attack = 100000; } cases[] = {
    {"walking back and on again", {{"kv_w_adventure-2605", place("1")}, {"kv_w_adventure-2605", place("2")}, {"kv_w_adventure-2607", place("3")}}, 1},
    {"the last tower's boss", {{"kv_w_dup-3100", {{"Chap", std::to_string(towers)}, {"Round", "7"}}}}, 1},
    {"noodles", {{"kv_w_ramen-1", {}}}, 1},
    {"exploring", {{"kv_w_pve-3", content("3", "3", "1")}}, World::number("roundinfo", 49, "m_limit_times")},
    {"exploring what is explored", {{"kv_w_pve-3", content("1", "1", "1")}}, 0},
    {"exploring what is not reached", {{"kv_w_pve-3", content("4", "1", "1")}}, 0},
    {"feeding who stands in a team", {{"kv_w_strengthen-2500", {{"SRCBagID", "1"}, {"EATCardsBagIDList", "2"}}}}, 0},
    {"joining an area that there is not", {{"kv_w_reg2-2100", {{"Uin", account["uid"]}, {"Session", "open"}, {"ServerID", "99"}, {"Card", "55"}}}}, 0},
    {"losing against the treasury's guard", {{"kv_w_tearguard-11000", {}}}, 0, -100000},
  };
  // Everything that counts as a gain, in a fixed order, so that two lists can be compared place by
  // place.
  const auto owned = [this] {
    const Record& ninja = players.cards().front();
    std::vector<int> all{int(players.roles().size()), int(players.cards().size()), numberIn(ninja, "level"), numberIn(ninja, "exp")};
    for (const char* field : {"level", "exp", "merit", "silver", "gold", "energy", "attacks", "prop.7", "prop.8"}) all.push_back(numberIn(player, field));
    return all;
  };
  for (const auto& each : cases) {
    for (Record& card : players.cards()) card["attack_add"] = std::to_string(each.attack);
    int paid = 0;
    for (int times = 0; times < 5; ++times) {
      set("energy", 50), set("attacks", 1);
      // Read after energy and attacks have been filled up, so that this does not count as a gain.
      const std::vector<int> before = owned();
      for (const auto& [request, fields] : each.requests) ask(request, fields);
      const std::vector<int> after = owned();
      // A round has paid if any number has grown, whatever else was spent: from {5, 3} to {4, 3}
      // is no pay, but from {5, 3} to {4, 4} is.
      paid += !std::equal(after.begin(), after.end(), before.begin(), std::less_equal<>());
    }
    EXPECT_EQ(paid, each.pays) << each.loop;
  }

  const int tea = numberIn(player, "prop.5");
  // The last case has left every card with a negative attack, and these duels are meant to be won.
  for (Record& card : players.cards()) card["attack_add"] = "100000";
  for (int duels = 0; duels < 40; ++duels) {
    set("attacks", 1);
    ask("kv_w_pvp-2701", {{"ToUid", "31009"}});
  }
  EXPECT_EQ(numberIn(player, "prop.5"), tea) << "duels pay for no duels";
}

TEST_F(SampleRules, WhatIsPromisedIsGivenAndWhatIsOwnedStays) {
  const TimeOfDay noon(12);
  Role role(players, player);
  set("level", 45);
  // Two more ninjas for the team, since one of the cards is set back to level 1 below and the set
  // needs six of level 45.
  role.equip(0, 6, Role::InNinja, numberIn(role.addCard(Role::Ninja, 20), "seq"));
  role.equip(0, 7, Role::InNinja, numberIn(role.addCard(Role::Ninja, 22), "seq"));
  for (Record& card : players.cards()) card["level"] = "45";
  Record& reborn = players.cards().front();
  // Stands for a ninja that was trained and then reborn: the level is low, but the training of the
  // last life is still there.
  reborn["level"] = "1", reborn["attack_add"] = "900";
  const int full = World::number("playerlevel", numberIn(player, "level"), "m_own_strengval");

  // Training may change the 900 a little. A result near 0 would mean that the old training had
  // been replaced and not added to.
  const auto hasTraining = [&] { return numberIn(reborn, "attack_add") > 890; };
  const auto hasSetOfLevel45 = [&] { return told["sets0"].find("id=\"33\"") != std::string::npos; };
  const auto isFull = [&] { return numberIn(player, "energy") == full; };
  const auto hasSilver = [&] { return numberIn(player, "silver") == 5000; };
  const auto beHungry = [&] { set("energy", 1); };
  const auto fight = [&] { set("silver", 0), setWar(-600, 600); };
  // The chest was opened 300 seconds ago, during a war that ran from 600 to 5 seconds ago. That
  // opening was for the war before, so the chest of this one is still closed.
  const auto endWar = [&] { set("silver", 0), setWar(-600, -5), set("war.chest_opened", now() - 300); };
  // The order counts, as each case goes on with the record that the one before has left: the
  // noodles are refused because they were eaten just before. Cases that expect a refusal have
  // nothing more to check and leave holds empty.
  const struct { const char* what; std::function<void()> before; const char* request; int code; std::function<bool()> holds; } cases[] = {
    {"training in a new life", {}, "kv_x_develop-2", 0, hasTraining},
    {"adds to that of the last one", {}, "kv_x_develop-3", 0, hasTraining},
    {"six ninjas of a level are a set", {}, "kv_r_mainpage-1301", 0, hasSetOfLevel45},
    {"noodles for somebody who is full", [&] { set("energy", full), set("attacks", 99); }, "kv_w_ramen-1", 0, isFull},
    {"are not his meal", beHungry, "kv_w_ramen-1", 0, isFull},
    {"of which there is one", beHungry, "kv_w_ramen-1", 10015, {}},
    {"the chest of the war before", fight, "kv_w_warresultnew-8200", 0, hasSilver},
    {"opens once", fight, "kv_w_warresultnew-8200", 150008, {}},
    {"and so does that of the war just won", endWar, "kv_w_warresultnew-8200", 0, hasSilver},
    {"once, too", {}, "kv_w_warresultnew-8200", 150008, {}},
  };
  for (const auto& each : cases) {
    if (each.before) each.before();
    // All requests get the same fields, and CostId and BagId matter just for the training.
    EXPECT_EQ(ask(each.request, {{"BagId", reborn["seq"]}, {"CostId", "1"}}), each.code) << each.what;
    if (each.holds) { EXPECT_TRUE(each.holds()) << each.what; }
  }
}

// ---- what is paid for

TEST_F(SampleRules, GoldRaisesTheVipLevelOnceForEachReceipt) {
  set("vip", 0), set("gold_before", 0);
  // The second purchase of pack 1 leaves the level at 1. Together with the receipts that are sent
  // again, this shows that repeating adds no level by itself.
  const struct { const char* pack; int level; } cases[] = {{"1", 1}, {"1", 1}, {"2", 2}, {"6", 6}};
  for (const auto& each : cases) {
    EXPECT_EQ(ask("kv_w_tu_payorder-2400", {{"ItemId", each.pack}}), 0);
    // The order's number has to be taken here, because the next request replaces told.
    const Record receipt{{"role_id", ""}, {"sid", ""}, {"app_extra2", told["order"]}};
    // The same receipt comes five times and is accepted each time, so that the sender can stop,
    // but its gold may count once.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(ask("kv_w_notify_gp_newkel2-100001", receipt), 0);
    EXPECT_EQ(ask("kv_r_mainpage-1302"), 0);
    EXPECT_EQ(numberIn(player, "vip"), each.level) << each.pack;
  }
}

TEST_F(SampleRules, AMarkThatIsDoneCostsNoGold) {
  const int gold = numberIn(player, "gold");
  // With 0 seconds left nothing is paid, though UseCash is set. With 60 left it costs 20.
  for (const int rest : {0, 60}) {
    set("merge.1", now() + rest);
    EXPECT_EQ(ask("kv_w_markchip-2800", {{"MarkID", "1"}, {"UseCash", "1"}}), 0);
    EXPECT_EQ(numberIn(player, "gold"), gold - (rest ? 20 : 0));
  }
}

TEST_F(SampleRules, WhatIsPromisedForADayIsGiven) {
  set("gold", 100000), set("prop.30", 100000), set("gold_before", 0);
  // Counts the successes before the first refusal and checks that it is the expected one. The
  // limit of 1000 ends the loop if no refusal comes; the code is then still 0 and the check fails.
  const auto timesUntil = [this](int refusal, const std::string& request, const Record& fields = {}) {
    int code = 0, times = 0;
    while (times < 1000 && !(code = ask(request, fields))) ++times;
    EXPECT_EQ(code, refusal);
    return times;
  };
  for (int level : {0, 12}) {
    set("vip", level), set("tree.day", 0);
    // Rows of the table start at 1 and levels at 0, so level 12 reads row 13.
    EXPECT_EQ(timesUntil(193, "kv_w_mtree"), int(tableRow<Struct_Vipinfo>(level + 1).m_vip_fun2_num));
  }
  EXPECT_EQ(timesUntil(80005, "kv_w_recruit-1900", {{"Type", "3"}}), int(tableRow<Struct_Recruitinfo>(3).m_daylimit));
}

TEST_F(SampleRules, AnAutomaticWarEndsAfterTheRevivalsThatWereBought) {
  players.cards().clear();               // nobody is left to win
  setWar(-5, 600);
  for (int code : {0, 160002}) EXPECT_EQ(ask("kv_w_warnew-4102"), code) << "the player's own attacks cool down";
  // Revivals come on top of the first life: type 2 with 3 of them stands four attacks, and the
  // fourth defeat ends it.
  const struct { const char* type; int revivals; } cases[] = {{"1", 0}, {"2", 3}, {"3", 6}};
  for (const auto& bought : cases) {
    setWar(-5, 600);
    EXPECT_EQ(ask("kv_w_warnew-4103", {{"AutoType", bought.type}}), 0);
    const int gold = numberIn(player, "gold");
    // While one automatic war is running, a second is refused and costs nothing, even if it is a
    // better one.
    EXPECT_EQ(ask("kv_w_warnew-4103", {{"AutoType", "3"}}), 310004);
    EXPECT_EQ(numberIn(player, "gold"), gold);
    for (int defeats = 0; defeats <= bought.revivals; ++defeats) {
      EXPECT_EQ(ask("kv_w_warnew-4102"), 0);
      // The rest reaches 0 exactly at the last defeat, neither earlier nor later.
      EXPECT_EQ(numberIn(told, "rest") == 0, defeats == bought.revivals) << "tells the game to stop";
    }
    EXPECT_EQ(numberIn(player, "war.auto"), 0) << bought.type;
    // The attack after the end gets the code of a war that is over, although this one still runs
    // for minutes.
    EXPECT_EQ(ask("kv_w_warnew-4102"), 150006) << "tells it again";
    set("war.cooling", 0);
    // With the cooling cleared, the first attack by hand works and the second has to wait, just as
    // before the automatic war.
    for (int code : {0, 160002}) EXPECT_EQ(ask("kv_w_warnew-4102"), code) << "the player attacks by hand again";
  }
}
