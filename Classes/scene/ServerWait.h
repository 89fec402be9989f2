#pragma once
#include "engine/base/Object.h"

namespace engine { class Node; }
class CKVRequest;
class CModalLoadingLayer;
class CTimeOutDlg;

// What a scene before the main menu shows while it waits for a server.
class ServerWait {
public:
  explicit ServerWait(engine::Node& scene);
  ~ServerWait();

  void showLoading();
  void hideLoading();
  void update();                         // once a frame: offers to send again what got no answer
  void offerRetry(CKVRequest*);          // for an answer that nobody can go on with

private:
  engine::Node& m_scene;
  engine::Ref<CModalLoadingLayer> m_loading;
  engine::Ref<CTimeOutDlg> m_retry;
};
