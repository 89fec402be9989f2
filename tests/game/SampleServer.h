#pragma once
#include "SampleData.h"
#include "SampleWorldServer.h"
#include "engine/net/HttpClient.h"
#include "network/KVRequest.h"
#include "network/NetUser.h"
#include <chrono>
#include <thread>

// The sample world's server, asked without a login: for the player it has then.
struct SampleServer : SampleData {
  struct Receiver : engine::Object, CKVNetDelegate {
    void onHttpRequestCompleted(CKVRequest* request) override { reply = request->GetResponseData(); }
    std::string reply;
  };

  SampleServer() {
    engine::HttpClient::get().allowPlainHttp(true);
    CNetUser::newInstance()->SetDomain(server.url().c_str());
  }
  ~SampleServer() override {
    engine::HttpClient::get().close();
    CNetUser::deleteInstance();
    engine::drainPool();
  }

  static void settle() {
    while (engine::HttpClient::get().openRequests()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    engine::HttpClient::get().deliver();
  }
  // The reply to what `send` starts.
  template<class Send> static std::string ask(Send send) {
    const auto receiver = engine::make<Receiver>();
    send(receiver.get());
    settle();
    return receiver->reply;
  }

  SampleWorldServer server;
};
