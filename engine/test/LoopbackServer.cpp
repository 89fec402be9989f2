#include "LoopbackServer.h"
#include "engine/net/HttpClient.h"
#include <condition_variable>
#include <httplib.h>
#include <map>
#include <mutex>
#include <thread>

namespace engine {

struct LoopbackServer::Server {
  Server() {
    http.new_task_queue = [] { return new httplib::ThreadPool(1); };
    http.set_keep_alive_max_count(1);    // an idle connection would keep the one thread
    const auto handler = [this](const httplib::Request& request, httplib::Response& response) { answer(request, response); };
    http.Get(".*", handler).Post(".*", handler);
    port = http.bind_to_any_port("127.0.0.1");
    thread = std::thread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield();  // stop() would do nothing before
  }

  ~Server() {
    {
      std::lock_guard<std::mutex> lock(mutex);
      stopping = true;
    }
    wake.notify_all();
    http.stop();
    thread.join();
  }

  Reply replyTo(const Request& request) {
    std::unique_lock<std::mutex> lock(mutex);
    requests.push_back(request);
    const auto found = handlers.find(request.path);
    if (found == handlers.end()) return {404, ""};
    const auto handler = found->second;
    lock.unlock();
    return handler(request);
  }

  void answer(const httplib::Request& request, httplib::Response& response) {
    const Reply reply = replyTo({request.method, request.path, request.body, request.get_header_value("Content-Type"),
                                 request.get_header_value("Idempotency-Key")});
    std::unique_lock<std::mutex> lock(mutex);
    wake.wait_for(lock, std::chrono::duration<double>(reply.delay), [this] { return stopping; });
    response.status = reply.status;
    if (!reply.drop) return response.set_content(reply.body, "text/plain");
    response.set_content_provider(reply.body.size() + 1, "text/plain", [body = reply.body](size_t at, size_t, httplib::DataSink& sink) {
      return at == 0 && !body.empty() && sink.write(body.data(), body.size());
    });
  }

  httplib::Server http;
  int port = 0;
  std::thread thread;
  std::mutex mutex;
  std::condition_variable wake;
  bool stopping = false;
  std::map<std::string, std::function<Reply(const Request&)>> handlers;
  std::vector<Request> requests;
};

LoopbackServer::LoopbackServer() : m_server(std::make_unique<Server>()) { HttpClient::get().allowPlainHttp(true); }
LoopbackServer::~LoopbackServer() = default;

std::string LoopbackServer::url() const { return "http://127.0.0.1:" + std::to_string(m_server->port); }

void LoopbackServer::on(const std::string& path, std::function<Reply(const Request&)> handler) {
  std::lock_guard<std::mutex> lock(m_server->mutex);
  m_server->handlers[path] = std::move(handler);
}

std::vector<Request> LoopbackServer::requests() const {
  std::lock_guard<std::mutex> lock(m_server->mutex);
  return m_server->requests;
}

}
