#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

struct Request { std::string method, path, body, contentType, key; };  // the last two: Content-Type and Idempotency-Key

struct Reply {
  int status = 200;
  std::string body;
  double delay = 0;                      // seconds before the answer
  bool drop = false;                     // closes the connection in the middle of the body
};

// A server of the test's own on a free port of this machine; one thread, one answer at a time.
class LoopbackServer {
public:
  LoopbackServer();
  ~LoopbackServer();
  std::string url() const;               // without a "/" at the end
  void on(const std::string& path, std::function<Reply(const Request&)>);  // called on the server's thread
  std::vector<Request> requests() const;  // in order

private:
  struct Server;
  std::unique_ptr<Server> m_server;
};

}
