/*
 * Drops cached icons and the view's sheets, naming two as resident.
 */
#include "ui/ISubView.h"
#include "ui/UserPlistCache.h"

ISubView::~ISubView() {
  if (auto* icons = UserPlistCache::instance()) icons->RemoveAllPlist();
  unloadSheets({"com_res/Resident.plist", "com_res/Resident_2.plist"});
}
