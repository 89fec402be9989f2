#pragma once
#include "DatabaseMgr.h"
#include "Features.h"
#include "TablePackage.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include <gtest/gtest.h>

// The tables of the sample world, and a new player who owns nothing yet.
struct SampleData : testing::Test {
  SampleData() {
    findTablePackage = [](const std::string&) { return BINARY_DIR "/sample/tables.bin"; };
    DatabaseMgr* tables = DatabaseMgr::newInstance();
    EXPECT_TRUE(tables->LoadClientTables(0) && tables->LoadClientStringTables(LANG_CHINESE, 0));
    CPlayerDataMgr::newInstance();
  }
  ~SampleData() override {
    CPlayerDataMgr::deleteInstance();
    DatabaseMgr::deleteInstance();
    findTablePackage = nullptr;
    features = offered;
  }

  const Features offered = features;     // tests may change them

  static CPlayerDataMgr& player() { return *CPlayerDataMgr::instance(); }

  // In place of the sample's row of that key, for this test. The number of rows stays.
  template<class Row> static void put(const Row& row) { gameTable<Row>().AddEntry(&row); }
};
