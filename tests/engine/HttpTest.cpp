/*
 * Sends requests through the one shared client, mostly to a server on this machine, and compares
 * what the page logged with the expected lines. Transfers go on in the background, but replies
 * reach the page only through deliver, so a test sends, settles and then looks at the log. As the
 * client outlives each test, changed settings have to be put back.
 */
#include "engine/net/HttpClient.h"
#include "engine/test/LoopbackServer.h"
#include <chrono>
#include <cstdlib>
#include <gmock/gmock.h>
#include <thread>
using namespace engine;
using testing::ElementsAre;

namespace {

struct Page : Object {
  explicit Page(std::vector<std::string>& log) : log(log) {}
  ~Page() override { log.push_back("gone"); }
  void onReply(Object* client, HttpResponse* response) {
    EXPECT_EQ(client, &HttpClient::get());
    // Cuts the body to 20 characters, which keeps the line for the 16 MB reply short.
    log.push_back((response->ok() ? "ok " : "failed ") + std::to_string(response->status()) + " " + response->body().substr(0, 20));
    if (next) HttpClient::get().send(next.get());
    // Cleared after sending, so the page does not go on holding a request that answers to it, and
    // a later reply sends nothing more.
    next.reset();
  }
  std::vector<std::string>& log;
  Ref<HttpRequest> next;
};

class Http : public testing::Test {
protected:
  // Closes the client while the server still exists, as members are destroyed after this body, and
  // undoes the short timeouts a test may have set.
  ~Http() override {
    client.close();
    client.setTimeouts(20, 40);
    drainPool();
  }
  // A path with a leading slash goes to the test server, anything else is taken as a whole
  // address. Reading path[0] is well defined even for an empty string. Without a body the request
  // stays a GET.
  HttpRequest* request(const std::string& path, Page* page, const char* body = nullptr) {
    HttpRequest* request = HttpRequest::create(path[0] == '/' ? server.url() + path : path, body);
    if (body) request->setBody(body);
    request->setReply(page, &Page::onReply);
    return request;
  }
  // Waits until no transfer is open, then hands out the replies. A request sent from within a
  // reply needs another settle.
  void settle() {
    while (client.openRequests()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    client.deliver();
  }

  LoopbackServer server;
  HttpClient& client = HttpClient::get();
  // Declared before page, so that it still exists when the page's destructor writes to it.
  std::vector<std::string> log;
  Ref<Page> page = make<Page>(log);
};

TEST_F(Http, PostsFormsInOrder) {
  server.on("/kv", [](const Request& r) { return Reply{200, r.body}; });
  for (auto body : {"Cmd=3&A=%C3%A9+", "", "Cmd=4"}) client.send(request("/kv", page.get(), body));
  client.send(request("/kv", page.get()));
  EXPECT_TRUE(log.empty()) << "never inside send";
  settle();
  // Replies come in the order of sending, including those with nothing in the body.
  EXPECT_THAT(log, ElementsAre("ok 200 Cmd=3&A=%C3%A9+", "ok 200 ", "ok 200 Cmd=4", "ok 200 "));
  const auto sent = server.requests();
  EXPECT_EQ(sent[0].contentType, "application/x-www-form-urlencoded");
  EXPECT_EQ(sent[0].method + sent[3].method, "POSTGET");
}

TEST_F(Http, EveryFailureIsOneReply) {
  server.on("/500", [](auto&) { return Reply{500, "sorry"}; });
  server.on("/moved", [](auto&) { return Reply{302, ""}; });
  server.on("/drop", [](auto&) { return Reply{200, "half", 0, true}; });
  // 16 << 20 is 16777216 bytes, the largest body accepted; the next handler sends one byte more.
  server.on("/largest", [](auto&) { return Reply{200, std::string(16 << 20, 'x')}; });
  server.on("/larger", [](auto&) { return Reply{200, std::string((16 << 20) + 1, 'x')}; });
  server.on("/slow", [](auto&) { return Reply{200, "late", 5}; });
  for (auto path : {"/500", "/moved", "/drop", "/largest", "/larger", "file:///etc/passwd", "http://127.0.0.1:1/", "not an address", ""})
    client.send(request(path, page.get()));
  settle();
  client.setTimeouts(1, 1);              // only now: a busy machine may need longer for the large ones
  client.send(request("/slow", page.get()));
  settle();
  // A status of 200 alone does not make a reply ok: the broken and the oversized one keep their
  // status but lose their body. Redirects are not followed, and 0 stands where no status was
  // received.
  EXPECT_THAT(log, ElementsAre("failed 500 sorry", "failed 302 ", "failed 200 ", "ok 200 xxxxxxxxxxxxxxxxxxxx", "failed 200 ", "failed 0 ", "failed 0 ",
                               "failed 0 ", "failed 0 ", "failed 0 "));
}

TEST_F(Http, SpeaksPlainlyWithThisMachineOnly) {
  const std::pair<const char*, bool> cases[] = {
      {"http://127.0.0.1:80/a", true}, {"http://localhost/", true}, {"HTTP://[::1]:8/", true}, {"https://game.example/", true},
      {"http://game.example/", false}, {"http://127.0.0.1.game.example/", false}, {"http://127.0.0.1@game.example/", false},
      {"http://game.example#@127.0.0.1/", false}, {"ftp://127.0.0.1/", false}, {"", false}};
  for (auto& [url, allowed] : cases) EXPECT_EQ(client.mayReach(url), allowed) << url;
  client.allowPlainHttp(false);
  client.send(request("/", page.get()));
  settle();
  // Put back before the checks, since the following tests use the same client.
  client.allowPlainHttp(true);
  EXPECT_THAT(log, ElementsAre("failed 0 "));
  EXPECT_TRUE(server.requests().empty());
}

TEST_F(Http, AsksThisMachineWithoutAProxy) {
  LoopbackServer proxy;
  for (const char* name : {"http_proxy", "all_proxy"}) {
    setenv(name, proxy.url().c_str(), 1);
    // Only the server knows this path, so the body "direct" proves that the proxy was passed by.
    server.on("/kv", [](const Request&) { return Reply{200, "direct"}; });
    client.send(request("/kv", page.get()));
    settle();
    unsetenv(name);
    EXPECT_EQ(log.back(), "ok 200 direct") << name;
  }
}

TEST_F(Http, HoldsTheReceiverUntilItHasReturned) {
  server.on("/", [](auto&) { return Reply{200, "hello"}; });
  // Held weakly, so the test can see below that the client lets go of the request after its reply.
  Weak<HttpRequest> first = request("/", page.get());
  client.send(first.get());
  page->next = request("/", page.get());
  page.reset();                          // the page closes
  // Gives up the pool's references too, so that the page lives only through its requests.
  drainPool();
  EXPECT_TRUE(log.empty());
  settle();
  EXPECT_THAT(log, ElementsAre("ok 200 hello")) << "what a reply sends is answered in a later frame";
  EXPECT_FALSE(first);
  settle();
  // The page goes only after its last reply has returned, hence "gone" at the end.
  EXPECT_THAT(log, ElementsAre("ok 200 hello", "ok 200 hello", "gone"));
}

TEST_F(Http, ClosesAtOnceWithTransfersOpen) {
  server.on("/slow", [](auto&) { return Reply{200, "late", 60}; });
  for (int i = 0; i < 3; ++i) client.send(request("/slow", page.get()));
  page.reset();
  drainPool();
  while (server.requests().empty()) std::this_thread::yield();
  const auto start = std::chrono::steady_clock::now();
  client.close();
  // Far below the 60 seconds of the slow reply, so a close that waited for it would fail here.
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(20));
  client.deliver();
  EXPECT_THAT(log, ElementsAre("gone")) << "dropped, not answered";
}

}
