#pragma once
#include "Features.h"
#include "Managers.h"
#include "TablePackage.h"
#include "engine/java/Java.h"
#include "engine/net/HttpClient.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include <chrono>
#include <gtest/gtest.h>
#include <thread>

// The tables of the sample world, the game's managers, and a new player who owns nothing yet.
struct SampleData : testing::Test {
  SampleData() {
    findTablePackage = [](const std::string&) { return BINARY_DIR "/sample/tables.bin"; };
    makeManagers();
  }
  ~SampleData() override {
    engine::HttpClient::get().close();
    endManagers();
    findTablePackage = nullptr;
    features = offered;
    engine::java::withdrawAll();
    engine::drainPool();
  }
  const Features offered = features;     // tests may change them

  static CPlayerDataMgr& player() { return CPlayerDataMgr::get(); }
  static CProfileData& profile() { return *player().dravik_GetPlayerInfoData(); }

  static void settle() {                 // answers what has been sent, not what the answers send
    while (engine::HttpClient::get().openRequests()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    engine::HttpClient::get().deliver();
  }
  // In place of the sample's row of that key, for this test. The number of rows stays.
  template<class Row> static void put(const Row& row) { gameTable<Row>().AddEntry(&row); }
};
