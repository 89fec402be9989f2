/*
 * Hands its page over to a function of the activity script, which fills it with content. The
 * function's name and argument are kept from construction and run in RunCloseDoor, when the page
 * opens; each run first removes the children that the one before has left.
 */
#include "scene/sublayer/activity/ActivitySubMenuView.h"
#include "Features.h"
#include "script/LuaProxy/LuaHelper.h"

static const Offer activityScript(features.activityScript, [](const char* function, const char* argument) {
  return new CActivitySubMenuView(function, argument);
});

static constexpr const char* kScript = "activitySubmenHelper.lua";

CActivitySubMenuView::CActivitySubMenuView(const char* function, const char* argument)
    : m_function(function ? function : ""), m_argument(argument ? argument : ""), m_hasArgument(argument) {}

// The main menu knows the page by now, and shows it later.
void CActivitySubMenuView::RunCloseDoor() {
  // A null argument calls the function without one, while an empty string is still passed on.
  if (m_hasArgument) runActivityScript(m_function.c_str(), m_argument.c_str());
  else if (!m_function.empty()) runActivityScript(m_function.c_str());
  ISubMenu::RunCloseDoor();
}

void CActivitySubMenuView::runActivityScript(const char* function) {
  removeAllChildren();
  LuaHelper::callLuaScript(kScript, function);
}

void CActivitySubMenuView::runActivityScript(const char* function, const char* argument) {
  removeAllChildren();
  LuaHelper::callLuaScript(kScript, function, argument);
}

bool CActivitySubMenuView::init() {
  CUserGuideManager::get().SetDelegate(this);
  return true;
}
