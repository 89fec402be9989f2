/*
 * Puts a sample world server behind any game fixture and lets tests treat a request like a
 * function call. The constructor points the client at the server, and the two logins then fill the
 * player from its replies. Both rest on ask, which starts a request, settles the fixture and
 * returns the text that arrived.
 */
#pragma once
#include "SampleData.h"
#include "SampleWorldServer.h"
#include "network/server/KVRequest.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerLogin.h"
#include "utils/XmlReader.h"

// A fixture with the sample world's server behind it.
template<class Fixture> struct Served : Fixture {
  // The server is a member, so it is already constructed when this body asks for its address.
  Served() {
    engine::HttpClient::get().allowPlainHttp(true);
    CNetUser::get().SetDomain(server.url().c_str());
  }

  // In place of the player that there was.
  static void login() {
    renewPlayer();
    Fixture::player().readPlayerState(XmlReply(ask([](Receiver* r) { CNetUser::get().NewLoadUserInfoData(r, r); })).root());
  }
  // The order matters: the session yields the user id and session, RegistArea creates the role,
  // and both values are copied to CNetUser before login loads the player.
  static void loginAsNewPlayer() {       // who has just chosen country and ninja
    CNetUser& user = CNetUser::get();
    user.SetAreaID(2);
    const XmlReply session = request("/session", 5, {{"Machine", "test"}});
    const XmlElement account = session.root().child("login_info");
    CServerLogin::get().SetUserID(account.child("userid").text().c_str());
    CServerLogin::get().SetSession(account.child("session").text().c_str());
    EXPECT_TRUE(XmlReply(ask([&](Receiver* r) { user.RegistArea(1, 57, "小满", r, r); })).succeeded());
    user.SetUserID(CServerLogin::get().GetUserID().c_str());
    user.SetSessionID(CServerLogin::get().GetSession());
    login();
  }

  // The reply stays empty if no request completes. Callers pass a receiver twice, once as the
  // object and once as the delegate.
  struct Receiver : engine::Object, CKVNetDelegate {
    void onHttpRequestCompleted(CKVRequest* request) override { reply = request->GetResponseData(); }
    std::string reply;
  };
  // The reply to what `send` starts.
  template<class Send> static std::string ask(Send send) {
    // This reference keeps the receiver alive until the fixture has settled and the reply has been
    // read.
    const auto receiver = engine::make<Receiver>();
    send(receiver.get());
    Fixture::settle();
    return receiver->reply;
  }

  using Fields = std::vector<std::pair<const char*, std::string>>;
  static XmlReply request(const char* path, int command, const Fields& fields = {}) {
    return XmlReply(ask([&](Receiver* receiver) {
      RequestForm form(receiver);
      form.command(command);
      for (const auto& [name, value] : fields) form.add(name, value);
      form.common().sendToArea(path);
    }));
  }

  SampleWorldServer server;
};

using SampleServer = Served<SampleData>;
