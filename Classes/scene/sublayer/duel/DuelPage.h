#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"

// What the pages about fights with other players have in common: they stay closed until the server first answers.
class DuelPage : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  DuelPage() { m_openAtEnter = false; }
  void onStepNext() override = 0;
  void onMenuCallBack(CUIMessger*) override;  // their music

protected:
  void answered();                       // at each answer; the first one opens the page
};
