/*
 * Checks how the server list manager reads its environments, keeps the areas used last and picks
 * one to recommend. The state passes through three places: a json file in a folder of the test,
 * text settings, and the list of areas that a test fills with list(). Saving writes the recent
 * areas down, and PrecessCacheServer() brings them back, matched against the areas listed by then.
 */
#include "SampleData.h"
#include "tests/engine/TestFolder.h"
#include "network/server/ServerListMgr.h"
#include <gmock/gmock.h>
using engine::Settings::setText;
using testing::ElementsAre;

namespace {

struct ServerList : SampleData {
  void list(std::initializer_list<ServerInfoData> areas) {
    servers.ClearListData();
    for (auto& area : areas) servers.AddData(area);
  }
  std::vector<int> recent() {
    std::vector<int> ids;
    for (auto& area : servers.GetChacheList()) ids.push_back(area.id);
    return ids;
  }

  // Declared ahead of servers, so the folder exists before the manager is built and outlasts it.
  TestFolder folder;
  CServerListMgr servers;
};

// A para1 of 0 marks the area as recommended, so a test that compares ids must pass another
// number, such as 5.
ServerInfoData area(int id, int para1 = 0) { return {id, "area " + std::to_string(id), "https://a", 0, 0, para1, 0, 0}; }

TEST_F(ServerList, ReadsEnvironmentsWithDamagedMembers) {
  EXPECT_EQ(servers.LoadServerConfig().url, "") << "no file yet";
  folder.write("baseconfig.json", R"([
    {"server": {"url": "https://one", "cgi": "s", "cmd": 2, "Pt": 3, "GroupID": 4}, "localCache": 3, "Recommend": 1,
     "AreaUrl": "https://areas", "VersionURL": "https://version", "AccountURL": "https://account", "isShowAds": true},
    {"server": {"url": "https://two", "cgi": 7, "cmd": "x", "Pt": 1e99, "GroupID": null}, "localCache": -5, "AreaUrl": []}, 3])");
  ServerConfig config = servers.LoadServerConfig();
  EXPECT_EQ(config.url + config.cgi + config.AccountURL + config.VersionURL, "https://oneshttps://accounthttps://version");
  EXPECT_EQ(config.cmd * 100 + config.Pt * 10 + config.GroupID, 234);
  EXPECT_EQ(servers.GetAreaUrl() + servers.GetGroupID(), "https://areas4");
  EXPECT_TRUE(servers.GetAds());

  setText("last-server-index", "1");
  config = servers.LoadServerConfig();
  // The numeric cgi reads as empty, and the missing account address falls back to the url of the
  // same environment.
  EXPECT_EQ(config.url + config.cgi + config.AccountURL, "https://twohttps://two");
  EXPECT_EQ(config.Pt, std::numeric_limits<int>::max());
  servers.AddCacheData(area(1));
  servers.AddCacheData(area(2));
  servers.SaveCacheServer();

  setText("last-server-index", "7");
  servers.LoadServerConfig();
  EXPECT_EQ(servers.getServerIndex(), 1) << "no such environment: the old one stays";
  folder.write("baseconfig.json", "[{\"server\": ");
  setText("last-server-index", "");
  EXPECT_EQ(servers.LoadServerConfig().url, "https://two");
}

TEST_F(ServerList, KeepsTheAreasUsedLast) {
  for (int id : {12, 11, 13}) servers.AddCacheData(area(id));
  EXPECT_THAT(recent(), ElementsAre(13, 11, 12));
  servers.SaveCacheServer();
  servers.AddCacheData(area(14));
  // Three areas fit: 14 comes in front and 12 drops off the end.
  EXPECT_THAT(recent(), ElementsAre(14, 13, 11));
  servers.AddCacheData(area(13));
  EXPECT_THAT(recent(), ElementsAre(13, 14)) << "moved, not doubled";

  list({area(11), area(13), area(2)});
  servers.PrecessCacheServer();
  EXPECT_THAT(recent(), ElementsAre(13, 11));
  EXPECT_EQ(servers.GetChacheList()[0].name, "area 13");
  // Of 2, 2, 13 the repeat stays and the third is not taken, though 13 is listed. Text of the
  // wrong shape empties the list instead of leaving the ids of the case before.
  const std::pair<const char*, std::vector<int>> cases[] = {
      {"{\"servers\": [2, 2, 13]}", {2, 2}}, {"{\"servers\": [99, 2]}", {2}}, {"{\"servers\": 2}", {}}, {"[2]", {}}, {"{", {}}, {"", {}}};
  for (auto& [text, ids] : cases) {
    setText("userlocal", text);
    servers.PrecessCacheServer();
    EXPECT_EQ(recent(), ids) << text;
  }
}

TEST_F(ServerList, RemembersAnAreaThatIsMissingForADay) {
  for (int id : {3, 5}) servers.AddCacheData(area(id));
  list({area(3), area(8)});
  servers.SaveCacheServer();
  servers.PrecessCacheServer();
  EXPECT_THAT(recent(), ElementsAre(3));
  EXPECT_EQ(servers.GetRecommendServer().id, 3);
  // This second save happens while 5 is not shown, yet it must not forget it: 5 comes back below,
  // and ahead of 3 as before.
  servers.SaveCacheServer();
  list({area(3), area(5), area(8)});
  servers.PrecessCacheServer();
  EXPECT_THAT(recent(), ElementsAre(5, 3));
}

TEST_F(ServerList, RecommendsAnArea) {
  EXPECT_EQ(servers.GetRecommendServer().id, 0);
  ServerInfoData twin = area(9, 5);
  twin.name = "second";
  list({area(3, 5), area(9, 5), twin});
  EXPECT_EQ(servers.GetRecommendServer().name, "area 9") << "the highest, of equals the first";
  servers.AddData(area(4, 0));
  EXPECT_EQ(servers.GetRecommendServer().id, 4) << "marked as recommended";
  servers.AddCacheData(area(3));
  EXPECT_EQ(servers.GetRecommendServer().id, 3) << "used last";
  // Neither 1 nor 7 is the id of a listed area, and both calls end at area 9.
  EXPECT_EQ(servers.getServerData(1).id, 9);
  EXPECT_EQ(servers.getServerData(7).id, 9);
}

}
