/*
 * Loads a fixed layout, then sets up the page's normal header.
 */
#include "ui/ComingPage.h"

bool CComingPage::init() {
  addLayout("sub_ui/ComingPage");
  InitNormalHeader();
  return true;
}
