/*
 * Turns a url, a body and a receiver into an engine HttpRequest and sends it; POST and GET share
 * send(), which registers the receiver's onHttpRequestCompleted for the reply.
 */
#include "network/server/NetWork.h"
#include "engine/net/HttpClient.h"
#include "network/files/ClientSettings.h"
#include "network/server/KVRequest.h"

using engine::HttpClient;
using engine::HttpRequest;

CNetWork::CNetWork() {
  // Read when the singleton is made; a setting changed later has no effect here.
  if (ClientSettings::load().plainHttp) HttpClient::get().allowPlainHttp(true);
}

static void send(HttpRequest* request, const char* tag, CNetDelegate* receiver) {
  request->setTag(tag);
  request->setReply(receiver, &CNetDelegate::onHttpRequestCompleted);
  HttpClient::get().send(request);
}

void CNetWork::sendPostBuffer(const char* url, const char* body, CNetDelegate* receiver, const std::string& key) {
  HttpRequest* request = HttpRequest::create(url, true);
  request->setBody(body);
  if (!key.empty()) request->addHeader("Idempotency-Key", key);
  send(request, "POST", receiver);
}

void CNetWork::requestGetData(const char* url, CNetDelegate* receiver) { send(HttpRequest::create(url, false), "GET", receiver); }
