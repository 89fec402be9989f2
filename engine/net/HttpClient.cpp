/*
 * Sends HTTP requests from the main thread through one worker thread and hands the replies back on
 * the main thread. send() copies a request's plain data into the worker's waiting queue and keeps
 * the request itself in m_open; the worker moves each finished result to its done queue, and
 * deliver() takes them from there. Nothing but order ties a result to its request, so each one
 * sent must yield exactly one result, even when refused. The two queues and the count of open
 * transfers are shared under the worker's mutex.
 */
#include "HttpClient.h"
#include "engine/base/Log.h"
#include "engine/net/Transfers.h"
#include <arpa/inet.h>
#include <condition_variable>
#include <mutex>
#include <thread>

namespace engine {

static constexpr size_t kLargestReply = 16 << 20;

HttpRequest* HttpRequest::create(const std::string& url, bool post) { return created<HttpRequest>(url, post); }

bool HttpRequest::init(const std::string& url, bool post) {
  m_url = url;
  m_post = post;
  return true;
}

namespace {
struct Transfer {
  std::string url, body;
  std::vector<std::string> headers;
  bool post, refused;
  int connectSeconds, readSeconds;
};
struct Result {
  int status = 0;
  std::string body, error;
};

size_t collect(char* bytes, size_t size, size_t count, void* target) {
  std::string& body = static_cast<Result*>(target)->body;
  // The body never exceeds the limit, so the subtraction can't wrap, whereas adding the sizes
  // first might. Returning less than was offered gives CURLE_WRITE_ERROR, which perform() reports
  // as "reply too large".
  if (size * count > kLargestReply - body.size()) return 0;  // ends the transfer
  body.append(bytes, size * count);
  return size * count;
}

using Headers = std::unique_ptr<curl_slist, void (*)(curl_slist*)>;

Headers listOf(const std::vector<std::string>& lines) {
  Headers list(nullptr, curl_slist_free_all);
  // A failed append returns null and leaves the old list valid, so only that line is lost. On
  // success the new head owns the old nodes, hence release() before reset(), which would otherwise
  // free them.
  for (const std::string& line : lines)
    if (curl_slist* longer = curl_slist_append(list.get(), line.c_str())) list.release(), list.reset(longer);
  return list;
}

// curl keeps pointers to the header list, the POST body and the result without copying them: all
// three must outlive the run.
CURL* prepare(const Transfer& transfer, const Headers& headers, Result& result) {
  CURL* easy = Transfers::prepare(transfer.url, transfer.connectSeconds);
  curl_easy_setopt(easy, CURLOPT_TIMEOUT, long(transfer.readSeconds));
  // A request on a kept connection that the server has just closed would be sent again by itself:
  // a purchase must not be.
  curl_easy_setopt(easy, CURLOPT_FRESH_CONNECT, 1L);
  curl_easy_setopt(easy, CURLOPT_FORBID_REUSE, 1L);
  curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, collect);
  curl_easy_setopt(easy, CURLOPT_WRITEDATA, &result);
  curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers.get());
  if (!transfer.post) return easy;
  curl_easy_setopt(easy, CURLOPT_POST, 1L);
  curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(transfer.body.size()));
  curl_easy_setopt(easy, CURLOPT_POSTFIELDS, transfer.body.c_str());
  return easy;
}
}

// The worker sees plain data only: counted objects belong to the main thread.
struct HttpClient::Worker {
  Worker() : thread([this] { work(); }) {}

  ~Worker() {
    {
      // Cancelling under the mutex keeps the wake-up from falling between the worker's test of its
      // condition and its going to sleep, after which join() would wait forever.
      std::lock_guard<std::mutex> lock(mutex);
      transfers.cancel();
    }
    wake.notify_one();
    thread.join();
  }

  void add(Transfer transfer) {
    {
      std::lock_guard<std::mutex> lock(mutex);
      waiting.push_back(std::move(transfer));
      ++open;
    }
    wake.notify_one();
  }

  size_t countDone() {
    std::lock_guard<std::mutex> lock(mutex);
    return done.size();
  }

  bool take(Result& result) {
    std::lock_guard<std::mutex> lock(mutex);
    if (done.empty()) return false;
    result = std::move(done.front());
    done.pop_front();
    return true;
  }

  void work() {
    std::unique_lock<std::mutex> lock(mutex);
    for (;;) {
      wake.wait(lock, [this] { return transfers.cancelled() || !waiting.empty(); });
      if (transfers.cancelled()) return;
      const Transfer transfer = std::move(waiting.front());
      waiting.pop_front();
      // Unlocked during the transfer, so that send() and deliver() never wait for the network. The
      // transfer still counts as open until its result is stored.
      lock.unlock();
      Result result = perform(transfer);
      lock.lock();
      done.push_back(std::move(result));
      --open;
    }
  }

  Result perform(const Transfer& transfer) {
    Result result;
    // Refused requests pass through the queue as well, so that their result arrives in its turn.
    if (transfer.refused) {
      result.error = "address refused";
      return result;
    }
    const Headers headers = listOf(transfer.headers);
    CURL* easy = prepare(transfer, headers, result);
    const Transfers::Outcome outcome = transfers.run(easy);
    curl_easy_cleanup(easy);
    result.status = outcome.status;
    result.error = outcome.code == CURLE_WRITE_ERROR ? "reply too large" : outcome.error();
    // A part of a body is never handed out. A complete reply with a status such as 404 keeps its
    // body, though it counts as an error.
    if (outcome.code != CURLE_OK) result.body.clear();
    return result;
  }

  std::mutex mutex;
  std::condition_variable wake;
  std::deque<Transfer> waiting;
  std::deque<Result> done;
  int open = 0;
  Transfers transfers;
  std::thread thread;                    // last: it uses all of the above
};

static std::string partOf(CURLU* url, CURLUPart part) {
  char* text = nullptr;
  if (curl_url_get(url, part, &text, 0) != CURLUE_OK) return "";
  const std::string copy = text;
  curl_free(text);
  return copy;
}

static bool isThisMachine(const std::string& host) {
  in_addr address;
  return host == "localhost" || host == "[::1]"
      || (inet_pton(AF_INET, host.c_str(), &address) == 1 && ntohl(address.s_addr) >> 24 == 127);
}

bool HttpClient::mayReach(const std::string& address) const {
  // Taken apart by the library that will connect: another reading of the address would leave a gap.
  const std::unique_ptr<CURLU, void (*)(CURLU*)> url(curl_url(), curl_url_cleanup);
  if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return false;
  const std::string scheme = partOf(url.get(), CURLUPART_SCHEME);
  return scheme == "https" || (scheme == "http" && m_plainHttp && isThisMachine(partOf(url.get(), CURLUPART_HOST)));
}

HttpClient& HttpClient::get() {
  static const Ref<HttpClient> client = Ref<HttpClient>::adopt(new HttpClient);
  return *client;
}

HttpClient::HttpClient() { curl_global_init(CURL_GLOBAL_DEFAULT); }
HttpClient::~HttpClient() { close(); }

void HttpClient::send(HttpRequest* request) {
  if (!request || !check(!request->m_sent, "an HTTP request is sent once")) return;
  request->m_sent = true;
  m_open.push_back(request);
  if (!m_worker) m_worker = std::make_unique<Worker>();
  // The address is judged here, on the main thread, so the worker needn't read the client's
  // settings. Later changes to the timeouts or to plain HTTP don't touch what is already queued.
  m_worker->add({request->m_url, request->m_body, request->m_headers, request->m_post, !mayReach(request->m_url), m_connectSeconds, m_readSeconds});
}

int HttpClient::openRequests() const {
  if (!m_worker) return 0;
  std::lock_guard<std::mutex> lock(m_worker->mutex);
  return m_worker->open;
}

void HttpClient::deliver() {
  // Counted once beforehand: results that come in while replies run wait for the next call. A
  // reply may call close(), so the worker is looked at again before each take().
  size_t ready = m_worker ? m_worker->countDone() : 0;
  if (ready) drainPool();                // a page closed a moment ago must not count as alive
  for (Result result; ready && m_worker && m_worker->take(result); --ready) {
    {
      const auto response = make<HttpResponse>();
      response->m_status = result.status;
      response->m_body = std::move(result.body);
      response->m_error = std::move(result.error);
      answer(response.get());
    }
    drainPool();
  }
}

void HttpClient::answer(HttpResponse* response) {
  // The worker is first in, first out, so the oldest open request belongs to this result.
  const Ref<HttpRequest> request = std::move(m_open.front());
  m_open.pop_front();
  response->m_request = request;
  // Moving the target out breaks a cycle of target and request, and still keeps the target alive
  // until the reply has returned.
  const Ref<Object> target = std::move(request->m_target);  // which may itself hold the request
  request->m_reply(this, response);
}

void HttpClient::close() {
  // Cancels the running transfer and joins the thread, so no result can arrive after this.
  m_worker.reset();
  // m_open is emptied before any target is released, so that code run by a release already finds
  // the client idle.
  const auto dropped = std::exchange(m_open, {});
  for (auto& request : dropped) request->m_target.reset();
}

void HttpClient::setTimeouts(int connectSeconds, int readSeconds) {
  m_connectSeconds = connectSeconds;
  m_readSeconds = readSeconds;
}

}
