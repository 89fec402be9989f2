/*
 * Builds a form field by field, posts it and hands the answer on. ReStart numbers each transfer
 * and gives it a CKVRequestDelegate, whose Ref keeps the request alive; answered() takes the
 * response back and decides whether that transfer counts. A success reaches the receiver and then
 * the plain function; a failure becomes a timeout message if the receiver is still wanted and
 * hasn't sent the form again. The requests share one counter for the busy sign, which cover()
 * moves by one and uncover() sets to zero.
 */
#include "network/server/KVRequest.h"
#include "engine/base/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/scene/Stage.h"
#include "gameobj/RoundEventMgr.h"
#include "network/server/KVRequestFiller.h"
#include "network/server/NetWork.h"
#include "ui/MainMenuPort.h"
#include "ui/ModalLoadingLayer.h"
#include "utils/RandomKey.h"
#include "utils/XmlReader.h"
#include <cctype>

// One transfer; it keeps its request until the answer has been handed on.
class CKVRequest::CKVRequestDelegate : public CNetDelegate {
public:
  CKVRequestDelegate(CKVRequest* request, int transfer) : m_request(request), m_transfer(transfer) {}

  void onHttpRequestCompleted(engine::Object*, engine::HttpResponse* response) override {
    if (!response) return engine::log("NULL response.");
    const char* url = response->request()->url().c_str();
    const char* tag = response->request()->tag().c_str();
    if (*tag) engine::log("%s completed, url:%s", tag, url);
    engine::log("HTTP Status Code: %d, tag = %s, url: %s", response->status(), tag, url);
    engine::log("Response code: %d", response->status());
    if (!response->ok()) engine::log("response failed"), engine::log("error buffer: %s", response->error().c_str());
    m_request->answered(m_transfer, *response);
  }

private:
  const engine::Ref<CKVRequest> m_request;
  const int m_transfer;
};

// ---- the busy sign: shown while any request that asked for it is out or waits to be sent again

static int covering, login = 1;          // how many of them; only those of the latest login count

bool CKVRequest::anyBusy() { return covering > 0; }

// Requests of an earlier login keep its number in m_coveredLogin, so their later cover(false)
// finds no match and leaves the new count alone: one marked 1 changes nothing once login is 2.
void CKVRequest::uncover() {
  covering = 0;
  ++login;
}

CKVRequest* CKVRequest::busy() {
  m_busy = true;
  cover(m_state == Sent);
  return this;
}

CKVRequest* CKVRequest::background() {
  m_needsXml = false;
  return this;
}

// Counts a request at most once, however often it is called. The 0 stored on release matches no
// login, since those count up from 1.
void CKVRequest::cover(bool covers) {
  covers = covers && m_busy;
  if (covers == (m_coveredLogin == login)) return;
  m_coveredLogin = covers ? login : 0;
  covering += covers ? 1 : -1;
  MainMenuPort::get().UpdateBusySign();
}

CKVRequest::~CKVRequest() { cover(false); }

// ---- the form

void CKVRequest::AddData(const char* name, const char* value) {
  if (m_state == Sent || !name || !value) return;
  if (!m_body.empty()) m_body += '&';
  m_body += std::string(name) + '=' + UrlEncode(value);
  // A changed form is a new operation, so it must not go out under the key of the old one.
  m_key.clear();
}

void CKVRequest::AddData(const char* name, int value) { AddData(name, std::to_string(value).c_str()); }

void CKVRequest::AddCMD(int command) {
  m_command = command;
  AddData("Cmd", command);
}

void CKVRequest::FillNormalData() { KVRequestFiller::get().Fill(this); }
void CKVRequest::FillThird() { KVRequestFiller::get().FillThird(this); }

std::string CKVRequest::UrlEncode(const std::string& text) {
  static const char digits[] = "0123456789ABCDEF";
  std::string encoded;
  for (const unsigned char byte : text) {
    // Bytes of 128 and above skip isalnum, whose answer there depends on the locale; a letter
    // stored as C3 A9 becomes %C3%A9.
    if (byte < 128 && std::isalnum(byte)) encoded += char(byte);
    else if (byte == ' ') encoded += '+';
    else encoded += {'%', digits[byte >> 4], digits[byte & 15]};
  }
  return encoded;
}

// ---- sending

void CKVRequest::SetDelegate(CKVNetDelegate* receiver, engine::Object* owner) {
  m_receiver = receiver;
  m_owner = engine::PassiveRef(owner);
  m_hasReceiver = receiver;
}

CKVRequest* CKVRequest::AutoRelease() {
  m_autoRelease = true;
  if (m_state != New) giveUp();
  return this;
}

void CKVRequest::giveUp() {
  // The creator's reference is given back once only; a second autorelease would take away one that
  // belongs to somebody else.
  if (!std::exchange(m_givenUp, true)) autorelease();
}

CKVRequest* CKVRequest::Start() { return m_state == Sent ? this : ReStart(); }

CKVRequest* CKVRequest::ReStart() {
  m_state = Sent;
  cover(true);
  if (m_key.empty()) m_key = randomKey();
  const auto transfer = engine::make<CKVRequestDelegate>(this, ++m_transfers);
  CNetWork::get().sendPostBuffer(m_url.c_str(), m_body.c_str(), transfer.get(), m_key);
  // Only now, since the transfer holds a Ref of its own by this point.
  if (m_autoRelease) giveUp();
  return this;
}

void CKVRequest::ResSet() {
  m_body.clear(), m_url.clear(), m_reply.clear(), m_key.clear();
  m_state = New;
  m_busy = false;
  cover(false);
  m_type = -1;
  // Answers still under way are disowned: after three transfers this is 3, so they are ignored and
  // the next one is number 4.
  m_answered = m_transfers;
  m_autoRelease = false;
  m_needsXml = false;
  m_function = nullptr;
  SetDelegate(nullptr, nullptr);
}

// A form may be out several times. The first success answers it; a failure counts only when nothing
// newer is out.
void CKVRequest::answered(int transfer, const engine::HttpResponse& response) {
  const bool useful = response.ok() && isUseful(response.body());
  // With transfers 1 and 2 out, a failure of 1 is ignored because 2 may still succeed; if 2 fails
  // first, m_answered becomes 2 and whatever 1 brings comes too late.
  if (transfer <= m_answered || (!useful && transfer < m_transfers)) return;
  m_answered = m_transfers;
  if (useful) succeeded(response.body());
  else failed();
  // The sign stays while the form is out again, or has failed with a receiver set, as it may yet
  // be resent.
  if (m_state != Sent && (m_state != Failed || !m_hasReceiver)) cover(false);
}

// Whoever hears of failures judges the answers, too.
bool CKVRequest::isUseful(const std::string& reply) const { return !m_needsXml || m_tellsErrors || !XmlReply(reply).isDamaged(); }

void CKVRequest::succeeded(const std::string& reply) {
  m_reply = reply;
  m_state = Replied;
  if (isWanted()) tellReceiver();
  else dropReceiver();
  if (m_function) m_function(this);
}

void CKVRequest::failed() {
  m_state = Failed;
  if (!isWanted()) return dropReceiver();
  if (m_tellsErrors) tellReceiver();
  if (m_state != Failed) return;         // the receiver has sent it again
  const auto event = new CTimeOutMsg(E_ROUNDMSG_TIMEOUT);
  event->SetRequest(this);
  CRoundEventMgr::get().AddMsg(event);
}

bool CKVRequest::isWanted() const { return m_receiver && (!m_owner.get() || m_owner.othersHold()); }

void CKVRequest::tellReceiver() {
  // Strong references for the length of the call, as the receiver may close its page or replace
  // the delegate from inside it.
  const engine::Ref<engine::Object> receiver(m_receiver.object()), owner(m_owner.get());
  m_receiver->onHttpRequestCompleted(this);
}

void CKVRequest::dropReceiver() {
  if (!m_hasReceiver) return;
  if (m_loading) m_loading->removeFromParent();
  SetDelegate(nullptr, nullptr);
}

void CKVRequest::showLoadingDlg() {
  auto progress = [step = 0]() mutable { engine::log("showLoadingDlg %d", ++step); };
  progress();
  engine::Node* scene = engine::Stage::get().scene();
  progress();
  CModalLoadingLayer* layer = CModalLoadingLayer::create();
  progress();
  if (scene) scene->addChild(layer, 1, kLoadingTag);
  progress();
  m_loading = layer;
  progress();
}
