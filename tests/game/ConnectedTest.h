#pragma once
#include "Features.h"
#include "engine/java/Java.h"
#include "engine/net/HttpClient.h"
#include "engine/test/LoopbackServer.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "network/KVRequest.h"
#include "network/NetUser.h"
#include "network/ServerListMgr.h"
#include "network/ServerLogin.h"
#include "tests/engine/TestFolder.h"
#include <atomic>
#include <gmock/gmock.h>
#include <thread>

// The game's connection to a server of the test's own, without any scene.
class ConnectedTest : public testing::Test {
protected:
  ConnectedTest() { CRoundEventMgr::newInstance(); }
  ~ConnectedTest() override {
    client.close();
    CRoundEventMgr::deleteInstance();
    CPlayerDataMgr::deleteInstance();
    CNetUser::deleteInstance();
    CServerLogin::deleteInstance();
    CServerListMgr::deleteInstance();
    features = offered;
    engine::java::withdrawAll();
    engine::drainPool();
  }

  void settle() {                        // answers what has been sent, not what the answers send
    while (client.openRequests()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    client.deliver();
  }
  std::vector<std::string> bodies() {
    std::vector<std::string> all;
    for (auto& sent : server.requests()) all.push_back(sent.path + " " + sent.body);
    return all;
  }

  const Features offered = features;     // tests may change them
  TestFolder folder;
  engine::LoopbackServer server;
  engine::HttpClient& client = engine::HttpClient::get();
  std::vector<std::string> log;          // for receivers, which may outlive the test
};
