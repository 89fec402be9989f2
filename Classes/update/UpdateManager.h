#pragma once
#include "network/server/KVRequest.h"
#include "update/VersionConfig.h"

class CDialogUpdateProgressView;

// Looks for updates of the resources during the game, after a new level; never so far, since dravik_IsNeedCheckUpdate says no.
class UpdateManager : public engine::Object, public CKVNetDelegate {
public:
  static UpdateManager* sharedUpdateManager();
  void checkUpdate(bool cancelAllowed);  // whether the player may refuse any update
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  UpdateManager();
  ~UpdateManager() override;

  VersionConfig m_list;
  bool m_cancelAllowed = false;
  engine::Ref<CDialogUpdateProgressView> m_dialog;
};
