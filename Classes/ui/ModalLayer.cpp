/*
 * Shows a dialog that takes touches by priority and hands them on to its delegates. openInMenu
 * runs init, where a subclass calls openDialog to read its layout and register the controls and
 * lists, and then gives the dialog to the main menu.
 */
#include "ui/ModalLayer.h"
#include "engine/ui/Control.h"
#include "engine/ui/ScrollView.h"
#include "ui/MainMenuPort.h"

using engine::Node;
using engine::TouchReceiver;
using engine::as;

CModalLayer::CModalLayer(int priority) {
  setTouch(engine::TouchMode::Single, priority);
  breakLabelsAnywhere();
  MainMenuPort::get().ResetNoTouchTime();
}

CModalLayer::~CModalLayer() {
  unloadSheets({"com_res/Resident.plist", "com_res/Resident_2.plist", "ccbResources/normal_dlg_bk.plist", "ccbResources/turntable.plist"});
}

CModalLayer* CModalLayer::create() { return engine::created<CModalLayer>(); }

void CModalLayer::openInMenu(int z) {
  init();
  MainMenuPort::get().AddDialog(this, z);
}

void CModalLayer::addDelegate(TouchReceiver* receiver) { m_delegates.add(receiver); }
void CModalLayer::removeDelegate(TouchReceiver* receiver) { m_delegates.remove(receiver); }
// find gives null for a missing name or another type of node.
void CModalLayer::addDelegate(const char* member) { addDelegate(members.find<TouchReceiver>(member)); }
void CModalLayer::removeDelegate(const char* member) { removeDelegate(members.find<TouchReceiver>(member)); }

Node* CModalLayer::openDialog(const std::string& file) {
  Node* root = addCentredLayout(file);
  addDelegatesIn(root);
  return root;
}

Node* CModalLayer::openDialog(const std::string& file, std::initializer_list<const char*> active) {
  Node* root = addCentredLayout(file);
  for (const char* member : active) addDelegate(member);
  return root;
}

void CModalLayer::addDelegatesIn(Node* node) {
  // A node is registered as a control or else as a list; the search then goes on through its
  // children either way.
  if (auto* control = as<engine::Control>(node)) addDelegate(control);
  else if (auto* list = as<engine::ScrollView>(node)) addDelegate(list);
  for (const auto& child : node->children()) addDelegatesIn(child.get());
}

void CModalClickOnceLayer::ccTouchEnded(engine::Touch* touch) {
  // The base class finishes the touch first, because OnClicked may remove the box.
  CModalLayer::ccTouchEnded(touch);
  OnClicked();
}
