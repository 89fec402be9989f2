#pragma once
#include "SampleData.h"
#include "engine/test/LoopbackServer.h"
#include "gameobj/RoundEventMgr.h"
#include "network/server/KVRequest.h"
#include "network/server/NetUser.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"
#include "tests/engine/TestFolder.h"
#include <atomic>
#include <gmock/gmock.h>

// For receivers, some of which end with the managers.
struct Heard { std::vector<std::string> log; };

// The game's connection to a server of the test's own, without any scene.
struct ConnectedTest : Heard, SampleData {
  std::vector<std::string> bodies() {
    std::vector<std::string> all;
    for (auto& sent : server.requests()) all.push_back(sent.path + " " + sent.body);
    return all;
  }

  TestFolder folder;
  engine::LoopbackServer server;
  engine::HttpClient& client = engine::HttpClient::get();
};
