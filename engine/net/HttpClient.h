#pragma once
#include "engine/base/Callback.h"
#include <deque>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class HttpResponse;

// Sent once. A POST body goes as application/x-www-form-urlencoded.
class HttpRequest : public Object {
public:
  static HttpRequest* create(const std::string& url, bool post);
  bool init(const std::string& url, bool post);
  void setBody(std::string body) { m_body = std::move(body); }
  void setTag(std::string tag) { m_tag = std::move(tag); }
  void addHeader(const std::string& name, const std::string& value) { m_headers.push_back(name + ": " + value); }
  const std::string& url() const { return m_url; }
  const std::string& body() const { return m_body; }
  const std::string& tag() const { return m_tag; }

  // The member takes (Object* client, HttpResponse*). The target is held until it has returned.
  template<class T, class M> void setReply(T* target, M member) {
    m_target = as<Object>(target);
    m_reply = {target, member};
  }

private:
  friend class HttpClient;
  std::string m_url, m_body, m_tag;
  std::vector<std::string> m_headers;
  bool m_post = false, m_sent = false;
  Ref<Object> m_target;
  Callback<Object*, HttpResponse*> m_reply;
};

class HttpResponse : public Object {
public:
  bool ok() const { return m_error.empty(); }             // the transfer is complete, its status 200
  int status() const { return m_status; }                // 0 when no answer came
  const std::string& body() const { return m_body; }
  const std::string& error() const { return m_error; }
  HttpRequest* request() const { return m_request.get(); }

private:
  friend class HttpClient;
  int m_status = 0;
  std::string m_body, m_error;
  Ref<HttpRequest> m_request;
};

// One worker thread makes the transfers in the order sent; replies are handed out on the main thread.
class HttpClient : public Object {
public:
  static HttpClient& get();
  void send(HttpRequest*);
  int openRequests() const;              // without those whose reply only waits for deliver()
  bool idle() const { return m_open.empty(); }  // nothing is open, and nothing waits for deliver()
  void deliver();                        // by the frame loop: drains the pool before the first reply and after each
  void close();                          // drops all that is open, without replies; send() starts anew
  void setTimeouts(int connectSeconds, int readSeconds);
  void allowPlainHttp(bool allow) { m_plainHttp = allow; }  // to servers on this very machine; off at first
  bool mayReach(const std::string& url) const;              // https, or http where it is allowed

private:
  struct Worker;
  HttpClient();
  ~HttpClient() override;
  void answer(HttpResponse*);

  std::unique_ptr<Worker> m_worker;      // while anything was sent since close()
  std::deque<Ref<HttpRequest>> m_open;   // in the order sent, which is the order of the replies
  int m_connectSeconds = 20, m_readSeconds = 40;
  bool m_plainHttp = false;
};

}
