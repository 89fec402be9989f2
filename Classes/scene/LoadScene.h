#pragma once
#include "network/server/KVRequest.h"
#include "scene/ServerWait.h"
#include "scene/SystemNotice.h"
#include "ui/ISubView.h"

class XmlReply;

// Hears that the player has closed the notice page.
class NoticeDialogDelegate {
public:
  virtual void didDismissDialog() = 0;
};

// The first scene: makes the game's managers, asks for the list of game areas, shows the notice page and
// goes on to the login. An update runs it again.
class CLoadScene : public ISubView, public CKVNetDelegate, public NoticeDialogDelegate {
public:
  CLoadScene();
  ~CLoadScene() override;
  static CLoadScene* create();
  static engine::Scene* scene();

  bool init() override;
  void update(float) override;
  void onExit() override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void didDismissDialog() override { m_noticeDone = true; }
  engine::MenuCallback onResolveCCBCCMenuItemSelector(engine::Object*, const char*) override;

  void DownLoadServerList();
  void LoadMsg();                        // shows the notice page
  void LoginMachine();                   // asks first how this device signed in; nothing calls it now

private:
  void areaListRead(CKVRequest*, const XmlReply&);
  void machineRead(const XmlReply&);

  bool m_noticeDone = false, m_listReady = false;
  std::vector<NoticeData> m_notices;     // of servers that send them as a list, for CSystemNotice
  ServerWait m_wait{*this};
};
