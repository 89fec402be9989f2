#include "Bindings.h"
#include "engine/net/HttpClient.h"
#include "engine/script/Binder.h"

namespace engine {

// The request holds its target until the reply has come, and with it the function.
struct ScriptReply : Object {
  explicit ScriptReply(Callback<Object*, HttpResponse*> f) : function(std::move(f)) {}
  void answered(Object* client, HttpResponse* response) { function(client, response); }
  const Callback<Object*, HttpResponse*> function;
};

static void setReply(HttpRequest* request, Callback<Object*, HttpResponse*> function) {
  request->setReply(make<ScriptReply>(std::move(function)).get(), &ScriptReply::answered);
}

void bindNetwork(Binder& b) {
  b.cls<HttpRequest, Object>("HttpRequest").held().fn("create", &HttpRequest::create).fn("setBody", &HttpRequest::setBody)
    .fn("setTag", &HttpRequest::setTag).fn("url", &HttpRequest::url).fn("body", &HttpRequest::body).fn("tag", &HttpRequest::tag)
    .fn("setReply", setReply);
  b.cls<HttpResponse, Object>("HttpResponse").held().fn("ok", &HttpResponse::ok).fn("status", &HttpResponse::status)
    .fn("body", &HttpResponse::body).fn("error", &HttpResponse::error).fn("request", &HttpResponse::request);
  b.cls<HttpClient, Object>("HttpClient").fn("get", &HttpClient::get).fn("send", &HttpClient::send).fn("openRequests", &HttpClient::openRequests);
}

}
