#pragma once
#include "network/platform/KVPlatForm.h"
#include "network/server/KVRequest.h"
#include "network/server/KVRequestFiller.h"

// Fills and sends one request. The fields go out in the order in which they are added.
class RequestForm {
public:
  template<class Page> explicit RequestForm(Page* page) : RequestForm(page, page) {}  // which reads the answer itself
  RequestForm(CKVNetDelegate* receiver, engine::Object* owner) : m_request(new CKVRequest) {
    m_request->AutoRelease()->SetDelegate(receiver, owner);
    m_request->needXml();
  }
  template<class V> RequestForm& add(const char* name, const V& value) {
    m_request->AddData(name, value);
    return *this;
  }
  RequestForm& command(int command) {
    m_request->AddCMD(command);
    return *this;
  }
  RequestForm& common() {
    m_request->FillNormalData();
    return *this;
  }
  RequestForm& beforeRole() {            // the common fields of a player who has no role yet
    m_request->FillThird();
    return *this;
  }
  // How the account servers know this device.
  RequestForm& device() { return add("Machine", KVPlatForm::GetMacAddress()).add("MachineCheck", KVPlatForm::GetPlatformKey()); }
  RequestForm& type(int type) {
    m_request->SetRequestType(type);
    return *this;
  }
  RequestForm& busy() {                  // the player waits for the answer, behind the busy sign
    m_request->busy();
    return *this;
  }
  RequestForm& background() {            // nobody waits for the answer: a damaged one is handed on like the others
    m_request->background();
    return *this;
  }
  CKVRequest* send(const std::string& url) {
    m_request->SetURL(url);
    return m_request->Start();
  }
  CKVRequest* sendToArea(const char* path) { return send(GetAeraURL() + path); }

private:
  CKVRequest* m_request;
};
