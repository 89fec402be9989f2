/*
 * Runs an HTTP server on this machine that turns a request into a Call, lets perform() act on it
 * and answers with a reply file filled from the call's values. The request passes through
 * answer(), answerOnce(), act() and send(), in that order. Two pool threads take requests, but one
 * mutex lets them through these steps one after another, since they share players and the kept
 * answers. The destructor joins the listening thread before the members that the handler uses go
 * away.
 */
#include "SampleWorldServer.h"
#include "Answers.h"
#include "Flows.h"
#include "Packages.h"
#include "engine/base/WholeFile.h"
#include <cstdio>
#include <httplib.h>
#include <mutex>
#include <sodium.h>
#include <thread>

// Order matters: send() takes the first ending for which it can read a file, so an .xml reply
// hides a .json one of the same name.
static const struct { const char *ending, *type; } kKinds[] = {
  {".xml", "text/xml; charset=utf-8"}, {".json", "application/json"}, {".html", "text/html; charset=utf-8"},
};

// {name} is the value of that name, {name=text} says what stands there without one.
static std::string filled(const std::string& reply, const Record& values) {
  // With code set to 5, {code} and {code=0} both become 5; without it the first vanishes and the
  // second becomes 0. A brace that no name follows, as in JSON, is copied as it stands. The text
  // after = ends at the first }, so it cannot hold one.
  std::string out;
  for (size_t at = 0; at < reply.size();) {
    const size_t nameEnd = std::find_if_not(reply.begin() + at + 1, reply.end(), [](unsigned char c) { return isalnum(c) || c == '_'; }) - reply.begin();
    const size_t end = reply.find('}', nameEnd);
    if (reply[at] != '{' || nameEnd == at + 1 || end == std::string::npos || (nameEnd != end && reply[nameEnd] != '=')) {
      out += reply[at++];
      continue;
    }
    const auto value = values.find(reply.substr(at + 1, nameEnd - at - 1));
    if (value != values.end()) out += value->second;
    else if (nameEnd != end) out += reply.substr(nameEnd + 1, end - nameEnd - 1);
    at = end + 1;
  }
  return out;
}

struct SampleWorldServer::Server {
  explicit Server(const Options& options) : players(options.data), packages(options.content), losses(options.unsteady) {
    problem = players.problem();
    // Leaves port at 0 and no thread, so that url() is empty and the destructor has nothing to
    // stop.
    if (!problem.empty()) return;
    http.new_task_queue = [] { return new httplib::ThreadPool(2); };
    http.set_socket_options([](socket_t socket) {  // the usual ones let two servers share a port
      const int yes = 1;
      setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    http.set_keep_alive_max_count(1);    // an idle connection would keep a thread
    if (!options.content.empty()) http.set_mount_point("/content", options.content);
    const auto handler = [this](const httplib::Request& request, httplib::Response& response) { answer(request, response); };
    http.Get(".*", handler).Post(".*", handler);
    const char* host = "127.0.0.1";
    port = options.port == 0 ? http.bind_to_any_port(host) : http.bind_to_port(host, options.port) ? options.port : -1;
    if (port <= 0) {
      problem = "port " + std::to_string(options.port) + " is taken";
      return;
    }
    thread = std::thread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield();  // stop() would do nothing before
  }

  ~Server() {
    if (!thread.joinable()) return;
    http.stop();
    thread.join();
  }

  std::string url() const { return port > 0 ? "http://127.0.0.1:" + std::to_string(port) : ""; }

  void answer(const httplib::Request& request, httplib::Response& response) {
    std::lock_guard<std::mutex> lock(mutex);
    Call call{{request.params.begin(), request.params.end()}, players, {}, request.path.substr(1), {}};
    // Path /kv/w_shopbuy with Cmd 1700 gives kv_w_shopbuy-1700, the form in which flows are
    // listed. The command is added after the replacement, which would turn its dash into an
    // underscore.
    std::replace_if(call.reply.begin(), call.reply.end(), [](unsigned char c) { return !isalnum(c); }, '_');
    if (const std::string command = call.sent("Cmd"); !command.empty()) call.reply += "-" + std::to_string(std::atoi(command.c_str()));
    const Losses::Loss loss = losses.next(call.reply);
    // Lost before acting, a request changes nothing; lost otherwise, it has been carried out and
    // just its answer is missing. The status is 503 either way.
    if (loss != Losses::BeforeActing) answerOnce(request, call, response);
    if (loss != Losses::None) {
      response.body.clear();
      response.status = 503;
    }
  }

  void answerOnce(const httplib::Request& request, Call& call, httplib::Response& response) {
    // The key alone does not make a repeat: path and body must match too. A repeat gets the first
    // answer and neither acts nor saves.
    const std::string key = request.get_header_value("Idempotency-Key"), once = key + request.path + '?' + request.body;
    if (const Record* first = key.empty() ? nullptr : answers.find(once)) return response.set_content(first->at("body"), first->at("type"));
    act(call, response);
    // Comes before save(), so that whatever answers puts into players is written together with the
    // deed.
    if (!call.deed.empty() && !key.empty()) answers.keep(call.deed, once, response.body, response.get_header_value("Content-Type"));
    if (players.save()) return;
    response.body.clear();
    response.status = 500;
  }

  void act(Call& call, httplib::Response& response) {
    call.values = {{"server", url()}, {"package_version", packages.version}, {"packages", packages.files}};
    const long long now = std::time(nullptr), day = 24 * 60 * 60;
    for (const auto& [name, time] : {std::pair{"now", now}, {"day_ago", now - day}, {"tomorrow", now + day}})
      call.values[name] = std::to_string(time);
    const int code = perform(call);
    call.values["code"] = std::to_string(code);
    // The name is read after perform(), as a flow may have changed call.reply.
    send(code == 0 ? call.reply : "refused", call.values, response);
  }

  void send(const std::string& name, const Record& values, httplib::Response& response) {
    std::string reply;
    for (const auto& kind : kKinds)
      if (engine::readFile(SAMPLE_REPLIES "/" + name + kind.ending, reply)) return response.set_content(filled(reply, values), kind.type);
    std::fprintf(stderr, "no reply file %s\n", name.c_str());
    response.status = 404;
  }

  httplib::Server http;
  int port = 0;
  std::string problem;
  std::thread thread;
  std::mutex mutex;
  Players players;
  const Packages packages;
  // Must stay below players, from which it is built: members are initialised in this order.
  Answers answers{players};
  Losses losses;
};

SampleWorldServer::SampleWorldServer(const Options& options) {
  // sodium_init() gives 1 when it was done before, which is no failure; after -1 there is no
  // Server, and url() and problem() allow for that.
  if (sodium_init() >= 0) m_server = std::make_unique<Server>(options);
}

SampleWorldServer::SampleWorldServer() : SampleWorldServer(Options()) {}
SampleWorldServer::~SampleWorldServer() = default;
std::string SampleWorldServer::url() const { return m_server ? m_server->url() : ""; }
std::string SampleWorldServer::problem() const { return m_server ? m_server->problem : "no random numbers"; }
