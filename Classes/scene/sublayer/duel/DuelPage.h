#pragma once
#include "network/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/CellScrollView.h"
#include "ui/ISubMenu.h"

// What the pages about fights with other players have in common: they stay closed until the server first answers.
class DuelPage : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  DuelPage() { m_openAtEnter = false; }
  void onStepNext() override = 0;
  void onMenuCallBack(CUIMessger*) override;  // their music

protected:
  void answered();                       // at each answer; the first one opens the page

  // Their part in the new-player guide: a tip, a button of the main menu, or something in the first row of their list.
  struct GuidedStep {
    enum Kind { Tip, Bar, Row } kind;
    int level, step;
    bool possible = true;                // else the guide is given up
  };
  static void showStep(std::initializer_list<GuidedStep>, const LayoutView* firstRow, CellScrollView* list);

private:
  bool m_isOpen = false;
};
