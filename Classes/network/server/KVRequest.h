#pragma once
#include "engine/base/Callback.h"
#include <string>

namespace engine { class HttpResponse; }
class CKVRequest;

// Who is told of a reply; of a failure only after the request's SetErrorCallBack(true).
class CKVNetDelegate {
public:
  virtual void onHttpRequestCompleted(CKVRequest*) = 0;

protected:
  ~CKVNetDelegate() = default;
};

// Takes the HTTP client's answer to one transfer.
class CNetDelegate : public engine::Object {
public:
  virtual void onHttpRequestCompleted(engine::Object* client, engine::HttpResponse*) = 0;
};

// What a feature wants to hear from a manager: the number of the operation and a text.
using NetCallBack = engine::Callback<int, const char*>;

// One form sent to a server. It lives while it is in flight and while somebody holds it; whoever keeps
// it for later uses a Ref. Its owner is the page or dialog it was sent for: once that has closed, the
// receiver is not called any more.
class CKVRequest : public engine::Object {
public:
  enum State { New, Sent, Replied, Failed };

  ~CKVRequest() override;

  void AddData(const char* name, const char* value);
  void AddData(const std::string& name, const std::string& value) { AddData(name.c_str(), value.c_str()); }
  void AddData(const char* name, int value);
  void AddCMD(int command);
  void SetPostData(const std::string& body) { m_body = body, m_key.clear(); }
  void SetURL(const std::string& url) { m_url = url, m_key.clear(); }
  void FillNormalData();
  void FillThird();

  void SetDelegate(CKVNetDelegate* receiver, engine::Object* owner);
  void SetCallBack(void (*function)(CKVRequest*)) { m_function = function; }  // after the receiver, on success
  void SetErrorCallBack(bool wanted) { m_tellsErrors = wanted; }             // tells the receiver of failures, too
  void needXml() { m_needsXml = true; }  // a damaged answer counts as lost, and the player may ask for it again
  CKVRequest* SetRequestType(int type) { m_type = type; return this; }
  void SetExtraData(const std::string& text) { m_extra = text; }             // never sent
  void SetNextRequest(CKVRequest* next) { m_next = next; }                   // kept for the receiver, who starts it

  // Gives up the reference of whoever made the request, as soon as it has been sent.
  CKVRequest* AutoRelease();
  CKVRequest* Start();                   // does nothing while in flight
  CKVRequest* ReStart();                 // the same form once more, whatever the state; a server can tell that it is the same
  void ResSet();
  CKVRequest* busy();                    // before or after Start: the busy sign covers the screen until the answer is dealt with
  CKVRequest* background();              // likewise: nobody waits for the answer, so the receiver also gets a damaged one
  static bool anyBusy();
  static void uncover();                 // whoever logs in next waits for none of them
  static constexpr int kLoadingTag = 10010;
  void showLoadingDlg();                 // a sign of its own over the running scene; taken off by its tag
  void Update(float) {}

  int GetState() const { return m_state; }
  int GetCMD() const { return m_command; }
  int GetRequestType() const { return m_type; }
  std::string GetPostData() const { return m_body; }
  std::string GetResponseData() const { return m_reply; }
  std::string GetExtraData() const { return m_extra; }
  CKVRequest* GetNextRequest() const { return m_next.get(); }
  bool HasNextRequest() const { return m_next.get(); }

  static std::string UrlEncode(const std::string&);

private:
  class CKVRequestDelegate;

  void giveUp();
  void cover(bool);
  void answered(int transfer, const engine::HttpResponse&);
  bool isUseful(const std::string& reply) const;
  void succeeded(const std::string& reply);
  void failed();
  bool isWanted() const;
  void tellReceiver();
  void dropReceiver();

  std::string m_extra, m_body, m_url, m_reply;
  std::string m_key;                     // of this very form
  State m_state = New;
  int m_type = -1, m_command = 0;
  int m_transfers = 0, m_answered = 0;   // begun; up to which no reply is awaited any more
  engine::Weak<CKVNetDelegate> m_receiver;
  engine::PassiveRef m_owner{nullptr};
  void (*m_function)(CKVRequest*) = nullptr;
  engine::Ref<CKVRequest> m_next;
  engine::Weak<engine::Node> m_loading;
  bool m_autoRelease = false, m_givenUp = false, m_tellsErrors = false, m_hasReceiver = false, m_needsXml = false;
  bool m_busy = false;
  int m_coveredLogin = 0;                // during which it covers the screen; 0 when it doesn't
};
