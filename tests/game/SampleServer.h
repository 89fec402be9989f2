#pragma once
#include "SampleData.h"
#include "SampleWorldServer.h"
#include "engine/net/HttpClient.h"
#include "network/KVRequest.h"
#include "network/NetUser.h"
#include "network/RequestForm.h"
#include "utils/XmlReader.h"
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

  using Fields = std::vector<std::pair<const char*, std::string>>;
  static XmlReply request(const char* path, int command, const Fields& fields = {}) {
    return XmlReply(ask([&](Receiver* receiver) {
      RequestForm form(receiver, receiver);
      form.command(command);
      for (const auto& [name, value] : fields) form.add(name, value);
      form.common().sendToArea(path);
    }));
  }
  static void enter() {
    CPlayerDataMgr::deleteInstance();
    CPlayerDataMgr::newInstance();
    const XmlReply state(ask([](Receiver* r) { CNetUser::instance()->NewLoadUserInfoData(r, r); }));
    player().readPlayerState(state.root());
  }
  // From now on somebody who has just chosen country and ninja.
  static void beNew() {
    CNetUser* user = CNetUser::instance();
    user->SetAreaID(2);
    const XmlReply login = request("/session", 5, {{"Machine", "test"}});
    const XmlElement account = login.root().child("login_info");
    const std::string uid = account.child("userid").text(), session = account.child("session").text();
    EXPECT_TRUE(request("/kv_w_reg2", 2100, {{"Uin", uid}, {"Session", session}, {"ServerID", "2"}, {"Country", "1"}, {"Card", "57"},
                                             {"Nick", "小满"}}).succeeded());
    user->SetUserID(uid.c_str());
    user->SetSessionID(session);
  }

  SampleWorldServer server;
};
