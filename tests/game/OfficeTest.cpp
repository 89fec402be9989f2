/*
 * Feeds small XML lists to the readers of offices and country ranks and compares the results with
 * values worked out by hand. The player's number is set first, because offices are matched by it.
 */
#include "MenuWindow.h"
#include "gameobj/CountryOffices.h"
#include "gameobj/CountryRanks.h"
#include "gameobj/PlayerDataMgr.h"
#include "utils/XmlReader.h"

namespace {

struct Offices : MenuWindow {};

TEST_F(Offices, AreThePlayersByTheirNumberAndCanBeLost) {
  CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_uid = "7";
  CountryOffices offices;
  const auto read = [&](const char* list) { offices.read(XmlReply(list).root()); };
  // Ids 9 and 0 fall outside the offices although their uid matches; id 6 gives index 5.
  read("<l><offical><id>9</id><uid>7</uid></offical><offical><id>0</id><uid>7</uid></offical>"
       "<offical><id>6</id><uid>7</uid><nick>me</nick></offical></l>");
  EXPECT_EQ(offices.held(), 5);
  read("<l><offical><id>6</id></offical></l>");
  EXPECT_EQ(offices.held(), -1);
  EXPECT_EQ(offices.at(5).uid, "0");
  EXPECT_EQ(offices.at(5).nick, "虚位以待");
}

TEST_F(Offices, RankCountriesAndMerit) {
  const XmlReply list("<l><country><id>1</id><winnum>5</winnum><falinum>2</falinum></country><country><id>2</id><winnum>5</winnum>"
                      "<falinum>1</falinum></country><country><id>3</id><winnum>7</winnum><falinum>4</falinum></country></l>");
  // More wins come first, then fewer losses: with five wins each, country 2 (one loss) precedes
  // country 1 (two).
  const auto ranks = readCountryRanks(list.root());
  ASSERT_EQ(ranks.size(), 3u);
  EXPECT_EQ(ranks[0].country, 3);
  EXPECT_EQ(ranks[1].country, 2);
  EXPECT_EQ(ranks[2].rank, 3);

  const std::vector<HonorData> honors{{10, "a"}, {100, "b"}, {500, "c"}};
  // A merit of 5 lies below the first step of 10 and still earns its title.
  for (const auto& [merit, title] : {std::pair{5, "a"}, {99, "a"}, {100, "b"}, {800, "c"}}) EXPECT_EQ(honorFor(merit, honors), title);
}

}
