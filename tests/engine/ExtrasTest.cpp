/*
 * Loads tile maps and particle systems from small XML files written to a test folder, then checks
 * the converted objects and the life of the particles.
 */
#include "TestFolder.h"
#include "engine/base/Log.h"
#include "engine/scene/ParticleSystem.h"
#include "engine/scene/TileMap.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

TEST(TileMap, TurnsObjectsUpright) {
  TestFolder folder;
  folder.write("map.tmx", "<map width='10' height='5' tilewidth='64' tileheight='32'>"
    "<objectgroup name='towers'><object name='first' x='100' y='0' width='40' height='60'/><object x='1.5' y='150' width='10' height='10'/></objectgroup>"
    "<objectgroup/></map>");
  TileMap* map = TileMap::create("map.tmx");
  ASSERT_TRUE(map);
  // 10 tiles of 64 by 5 tiles of 32.
  EXPECT_EQ(map->contentSize(), (Size{640, 160}));
  const auto& towers = map->group("towers");
  ASSERT_EQ(towers.size(), 2u);
  // The file counts y downwards from the top, the map upwards to the object's lower edge: 160 - 0
  // - 60 = 100. For the second object 160 - 150 - 10 = 0, and its x of 1.5 loses the fraction.
  EXPECT_TRUE(towers[0].x == 100 && towers[0].y == 100 && towers[0].width == 40 && towers[0].height == 60);
  EXPECT_TRUE(towers[1].x == 1 && towers[1].y == 0);
  EXPECT_EQ(towers[0].properties.at("name"), "first");
  EXPECT_TRUE(map->group("none").empty());
  setLogSink([](auto&) {});
  EXPECT_FALSE(TileMap::create("missing.tmx"));
  setLogSink(nullptr);
  drainPool();
}

struct Particles : testing::Test {
  ParticleSystem* load(const std::string& attributes) {
    folder.write("p.xml", "<particles " + attributes + "/>");
    return ParticleSystem::create("p.xml");
  }
  // Runs before folder is destroyed, as members go after the destructor's body.
  ~Particles() override { drainPool(); }
  TestFolder folder;
};

TEST_F(Particles, LiveTheirTimeAndGo) {
  auto parent = make<Node>();
  ParticleSystem* system = load("total='5' rate='10' life='0.45' duration='1' removeOnFinish='yes'");
  parent->addChild(system);
  unsigned most = 0;
  int frames = 0;
  // The limit of 200 ends the loop should the system never leave its parent.
  for (; system->parent() && frames < 200; ++frames) {
    system->update(0.05f);
    most = std::max(most, system->alive());
  }
  EXPECT_EQ(most, 5u);
  // Emission stops after 1 second and the last particle lives up to 0.45 more, so the end falls
  // near 1.45, give or take the steps of 0.05.
  EXPECT_NEAR(frames * 0.05, 1.5, 0.11) << "gone when the last one has died";
}

TEST_F(Particles, HarmlessWithAnyNumbers) {
  for (const char* attributes : {"", "total='1e30' rate='1e30' life='0 0'", "total='-5' rate='5'", "total='9' rate='90' life='-1 3' speed='1e38 1e38' gravity='1e38,1e38'",
                                 "mode='radius' total='9' rate='90' startRadius='1e38 1e38' endRadius='-1e38' life='1'"}) {
    ParticleSystem* system = load(attributes);
    ASSERT_TRUE(system);
    for (int i = 0; i < 3; ++i) system->update(0.25f);
    // A bound has to hold even for a total of 1e30, which does not fit an unsigned.
    EXPECT_LE(system->alive(), 10000u);
  }
}

}
