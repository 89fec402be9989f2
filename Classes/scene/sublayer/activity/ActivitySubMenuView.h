#pragma once
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"

// A page whose whole content a function of the activity script makes. The script finds it as the main menu's
// GetActivitySubMenuView().
class CActivitySubMenuView : public ISubMenu, public GuideStepDelegate {
public:
  CActivitySubMenuView() = default;
  CActivitySubMenuView(const char* function, const char* argument);  // which runs when the page is opened

  void runActivityScript(const char* function);
  void runActivityScript(const char* function, const char* argument);

  void RunCloseDoor() override;
  void onStepNext() override {}          // scripts lead through their pages themselves
  bool init() override;

private:
  std::string m_function, m_argument;
  bool m_hasArgument = false;
};
