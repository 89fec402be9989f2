#include "scene/ComingPage.h"
#include "DbStringMgr.h"
#include "ui/MainMenuPort.h"

bool CComingPage::init() {
  addLayout("sub_ui/ComingPage");
  InitNormalHeader();
  return true;
}

engine::Node* CComingPage::tell() {
  MainMenuPort::get().ShowTextTip(CDbStringMgr<Struct_String_Menu>::GetUtf8String(166).c_str());
  return nullptr;
}
