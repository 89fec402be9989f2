/*
 * Reads layouts for scripts, keeps their named nodes and ties script functions to events. The
 * proxy hands itself to the layout reader, so nodes arrive in onAssignCCBMemberVariable() and
 * buttons are bound to the two callbacks at the end. Handlers for single controls, animators and
 * keys sit in m_handlers and are looked up by function; m_selectorHandler stands apart and serves
 * the buttons and menu items of the layouts.
 */
#include "script/LuaProxy/CCBProxy.h"
#include "engine/base/Log.h"
#include "engine/layout/LayoutReader.h"
#include "engine/render/Texture.h"
#include "engine/ui/Control.h"
#include "script/LuaProxy/LuaCalls.h"
#include "script/LuaProxy/LuaEventHandler.h"
#include "ui/UserPlistCache.h"
#include <algorithm>

using engine::Node;
using engine::Object;

CCBProxy::~CCBProxy() {
  if (m_clearSheets) removeSpecialPlist();
}

// ---- layouts

Node* CCBProxy::readCCBFromFile(const char* file) { return readCCBFromFileBySize(file, engine::Stage::get().size()); }

Node* CCBProxy::readCCBFromFileBySize(const char* file, const engine::Size& parent) {
  engine::LayoutReader reader;
  Node* root = reader.read(file, this, parent);
  AddPlist(reader.sheets());
  root->setUserObject(reader.animator());
  // The root holds the proxy as its child, and m_members would hold the root: a ring in which
  // neither could be freed. The root therefore moves to `members`, where getNode() looks second.
  if (getNode(root->memberName().c_str()) == root) {  // kept by its own proxy, it would never go
    m_members->remove(root->memberName());
    members.add(root->memberName(), root);
  }
  // Only a proxy without a parent is attached, so after several reads it stays with the first
  // layout unless it has been moved.
  if (!this->parent()) root->addChild(this);
  return root;
}

// Scripts may put the layout into the proxy that until now went with it.
void CCBProxy::addChild(Node* child, int z, int tag) {
  // Leaving the parent may drop the last reference to the proxy, so this one keeps it alive until
  // the end of the call.
  const engine::Ref<CCBProxy> self(this);
  // If the child is an ancestor of the proxy, adding it directly would make the tree a loop. The
  // proxy leaves its parent first.
  for (Node* above = parent(); above; above = above->parent()) {
    if (above != child) continue;
    removeFromParent(false);
    break;
  }
  Layer::addChild(child, z, tag);
}

void CCBProxy::removeSpecialPlist() {
  m_sheets.unload({"com_res/Resident.plist", "com_res/Resident_2.plist"});
  if (auto* icons = UserPlistCache::instance()) icons->RemoveAllPlist();
  // Last, because textures can only become unused once the sheets and icons above have let go of
  // them.
  engine::Textures::trimUnused();
}

// ---- members

bool CCBProxy::onAssignCCBMemberVariable(Object*, const char* name, Node* node) {
  if (name && *name && node) m_members->set(name, node);
  else engine::log("CCBProxy assigned node (%s:%p) not saved", name ? name : "", static_cast<void*>(node));
  return true;
}

Node* CCBProxy::getNode(const char* member) const {
  const std::string name = member ? member : "";
  Node* node = engine::as<Node>(m_members->get(name));
  return node ? node : members.find(name);
}

std::string CCBProxy::getMemberName(Object* object) const {
  const Node* node = engine::as<Node>(object);
  // The name counts only if it leads back to this very node. If two layouts both have a "title",
  // the later one gets that name and the earlier one gets "".
  return node && getNode(node->memberName().c_str()) == node ? node->memberName() : "";
}

void CCBProxy::releaseMembers() {
  // The dictionary is replaced, not emptied, so a holder of the old one keeps its contents. Roots
  // in `members` and the selector handler are left alone.
  m_members = engine::make<engine::Dictionary>();
  m_handlers.clear();
}

engine::Typed CCBProxy::nodeToTypeForLua(Object* object, const char* type) {
  static const std::string types[] = {"Sprite", "Button", "Layer", "ColorLayer", "GradientLayer", "ScrollView", "NineSlice", "TtfLabel",
                                      "BitmapLabel", "Menu", "MenuItem", "Text", "ParticleSystem", "LayoutNode"};
  const auto known = std::find(std::begin(types), std::end(types), type ? type : "");
  return engine::typed(object, known == std::end(types) ? "Node" : known->c_str());
}

// ---- handlers

LuaEventHandler* CCBProxy::addHandler(int refid) {
  // Makes a new handler without looking for an existing one; callers who want to share must ask
  // getHandler() first.
  const auto handler = engine::make<LuaEventHandler>();
  handler->handle(refid);
  m_handlers.push_back(handler);
  return handler.get();
}

LuaEventHandler* CCBProxy::getHandler(int refid) const {
  for (auto& handler : m_handlers)
    if (isSameLuaFunction(handler->getHandler(), refid)) return handler.get();
  return nullptr;
}

LuaEventHandler* CCBProxy::removeHandler(LuaEventHandler* handler) {
  const auto found = std::find_if(m_handlers.begin(), m_handlers.end(), [=](auto& one) { return one.get() == handler; });
  if (found == m_handlers.end()) return handler;
  // Puts off the release, so that the returned pointer still works for the caller after the list
  // has dropped it.
  engine::autoreleased(*found);
  m_handlers.erase(found);
  return handler;
}

void CCBProxy::removeFunction(int refid) {
  removeHandler(getHandler(refid));
  engine::ScriptHost::releaseFunction(refid);
}

void CCBProxy::handleEvent(engine::Control* control, int refid, unsigned events) {
  if (!control) return;
  LuaEventHandler* handler = getHandler(refid);
  // A function that is already known keeps its handler and the id stored there; a second id for it
  // is released. With 7 stored and 12 passed in for the same function, 12 goes and 7 stays.
  if (!handler) handler = addHandler(refid)->setTypename("Button");
  else if (handler->getHandler() != refid) engine::ScriptHost::releaseFunction(refid);
  control->addHandler({handler, &LuaEventHandler::controlAction}, events);
}

void CCBProxy::handleEvent(engine::Animator* animator, int refid) { addHandler(refid)->handle(animator, refid); }
void CCBProxy::handleKeypad(int refid) { engine::Keys::get().add(addHandler(refid)); }

void CCBProxy::removeKeypadHandler(int refid) {
  // Must precede removeFunction(), after which getHandler() would no longer find the handler to
  // take off the keys.
  if (LuaEventHandler* handler = getHandler(refid)) engine::Keys::get().remove(handler);
  removeFunction(refid);
}

LuaEventHandler* CCBProxy::handleSelector(int refid) {
  // Zero or a negative id removes the selector handler, and null is returned.
  setSelectorHandler(refid > 0 ? LuaEventHandler::create()->handle(refid) : nullptr);
  return getSelectorHandler();
}

// ---- buttons and menu items

engine::MenuCallback CCBProxy::onResolveCCBCCMenuItemSelector(Object*, const char*) { return {this, &CCBProxy::menuCallBack}; }
engine::ControlCallback CCBProxy::onResolveCCBCCControlSelector(Object*, const char*) { return {this, &CCBProxy::controlCallBack}; }

void CCBProxy::menuCallBack(Object* sender) {
  if (m_selectorHandler) m_selectorHandler->action(sender);
}

void CCBProxy::controlCallBack(Object* sender, unsigned event) {
  if (m_selectorHandler) m_selectorHandler->controlAction(sender, event);
}
