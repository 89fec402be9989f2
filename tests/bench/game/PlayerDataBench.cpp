/*
 * Measures two things about a player's cards: how long reading a login reply takes compared with
 * parsing its XML alone, and whether sorting and filtering a thousand cards allocates memory. The
 * first builds a large reply as text and reads it into a new player in each iteration. The second
 * adds the cards directly and relies on the global operator new, which is replaced here for the
 * whole program so that it counts its calls.
 */
#include "Managers.h"
#include "TablePackage.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "utils/XmlReader.h"
#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>
#include <cstdlib>
#include <random>
#include <tinyxml.h>

static std::size_t allocations = 0;
// The default array form calls this one, so arrays are counted too. As the memory comes from
// malloc, both forms of delete below must hand it to free.
void* operator new(std::size_t size) {
  ++allocations;
  return std::malloc(size);
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

static std::string element(const std::string& name, int value) {
  return "<" + name + ">" + std::to_string(value) + "</" + name + ">";
}

// The step of six matches the cycle of card types in loginReply, so all ninjaid values of a team
// name cards of one type. From 1000 on, slot 1 names the cards 1006 of type 1 and 1007 of type 2.
static std::string teamElement(const std::string& name, int firstGuid) {
  std::string text = "<" + name + ">";
  for (int slot = 1; slot <= 15; ++slot)
    text += "<ninja>" + element("seq", slot) + element("ninjaid", firstGuid + 6 * slot) + element("weaponid", firstGuid + 6 * slot + 1) +
            element("attacklow", 5) + element("attackhigh", 9) + "<combinlist/><readycombinlist/></ninja>";
  return text + "</" + name + ">";
}

// A player with 1,000 cards of all kinds, 60 sorts of pieces and two full teams.
static std::string loginReply() {
  // The fixed seed gives the same reply in every run, which keeps the times comparable.
  std::mt19937 random(1);
  std::string text = "<KOVARIS code=\"0\"><user><uid>7</uid><nick>x</nick>" + element("level", 30) + element("maxteammember", 15) +
                     element("activeTeamId", 0) + "</user>";
  for (int i = 0; i < 1000; ++i) {
    text += "<card>" + element("type", 1 + i % 6) + element("id", 1 + int(random() % 30)) + element("exp", int(random() % 99)) +
            element("seq", 1000 + i) + element("level", 1 + int(random() % 30)) + element("attri", int(random() % 5)) +
            element("starlevel", 1) + element("newlife", int(random() % 3)) + element("attackadd", 4) + element("status", 0) + "</card>";
  }
  text += "<chipbag>";
  for (int id = 1; id <= 60; ++id) text += "<chipitem id=\"" + std::to_string(id) + "\" num=\"8\"/>";
  return text + "</chipbag>" + teamElement("ninjalist", 1000) + teamElement("defenseninjalist", 1200) + "</KOVARIS>";
}

static void openTables() {
  findTablePackage = [](const std::string&) { return BINARY_DIR "/sample/tables.bin"; };
  makeManagers();
}

template<class Work> static double secondsOf(Work&& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

static void readPlayerState(benchmark::State& state) {
  openTables();
  const std::string text = loginReply();
  double parsing = 0, reading = 0;
  for (auto _ : state) {
    parsing += secondsOf([&] { TiXmlDocument().Parse(text.c_str(), nullptr, TIXML_ENCODING_UTF8); });
    // The new player is made outside the timed work. The reply is parsed within it, so
    // timesParsing includes one parse, and a value of 2 means that everything else took as long
    // again.
    CPlayerDataMgr& player = CPlayerDataMgr::renew();
    const double seconds = secondsOf([&] { player.readPlayerState(XmlReply(text).root()); });
    // The types 1 to 6 take turns over 1000 cards. As 1000 is 6 * 166 + 4, each of the first four
    // types gets 167.
    if (player.dravik_GetObjectList(e_obj_ninja)->size() != 167) state.SkipWithError("cards are missing");
    reading += seconds;
    state.SetIterationTime(seconds);
  }
  state.SetLabel("goal: timesParsing at most 2");
  state.counters["timesParsing"] = reading / parsing;
}
BENCHMARK(readPlayerState)->UseManualTime()->Unit(benchmark::kMillisecond);

static void sortAndFilterCards(benchmark::State& state) {
  openTables();
  CPlayerDataMgr& player = CPlayerDataMgr::renew();
  std::mt19937 random(1);
  for (int i = 0; i < 1000; ++i) {
    CardNetData card;
    card.m_type = kRewardNinja;
    card.m_dataid = 1 + int(random() % 50);
    card.m_guid = i + 1;
    player.dravik_AddObjFromNetCardData(card);
  }
  auto& cards = *player.dravik_GetObjectList(e_obj_ninja);
  // Taken after the cards are added, so that only the loop counts. The counter is the sum over all
  // iterations.
  const std::size_t before = allocations;
  for (auto _ : state) {
    // Without a new disorder, every sort after the first would meet a list that is already in
    // order. The reference lets this shuffle the player's own list.
    std::shuffle(cards.begin(), cards.end(), random);
    player.dravik_Resort(e_obj_ninja);
    benchmark::DoNotOptimize(player.dravik_GetTargetNotInUseCountByDataID(7, e_obj_ninja));
    benchmark::DoNotOptimize(player.dravik_GetObjWithoutTargetNotInUse(900, cards[0]));
  }
  state.counters["allocations"] = double(allocations - before);
  state.SetLabel("goal: no allocations, so that no row is copied");
}
BENCHMARK(sortAndFilterCards)->Unit(benchmark::kMicrosecond);
