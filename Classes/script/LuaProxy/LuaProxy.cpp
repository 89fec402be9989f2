/*
 * Starts the script engine and gives Lua the tools beyond the game's own classes: file helpers,
 * layout proxies, event handlers, lists, text fields and numbers. startScripts() comes first and
 * passes the host's lua_State to luaopen_LuaProxy(), where a single Binder goes through the bind
 * functions in turn. Script functions arrive as ScriptFunction, and the event handlers are given
 * their id.
 */
#include "script/LuaProxy/LuaProxy.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Files.h"
#include "engine/render/Shader.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ParticleSystem.h"
#include "engine/scene/RenderTexture.h"
#include "engine/script/Binder.h"
#include "engine/script/XmlModule.h"
#include "engine/ui/EditBox.h"
#include "engine/ui/Menu.h"
#include "script/LuaProxy/CCBProxy.h"
#include "script/LuaProxy/LuaEventHandler.h"
#include "script/LuaProxy/LuaHelper.h"
#include "script/LuaProxy/bindings/Bindings.h"
#include "script/LuaProxy/ui/CCCameraEyeAction.h"
#include "script/LuaProxy/ui/CursorTextField.h"
#include "script/LuaProxy/ui/LuaTableView.h"
#include "script/LuaProxy/ui/UIUtil.h"
#include <GLES2/gl2.h>

using namespace engine;

// start() must come first, because the state is fetched from the host that it sets up. The openers
// are called as plain C++ functions and not through Lua, so Lua doesn't tidy up what they leave on
// the stack; lua_settop(L, 0) empties it.
void startScripts() {
  ScriptHost::start(openGameBindings);
  lua_State* L = ScriptHost::get()->state();
  luaopen_LuaProxy(L);
  openXmlModule(L);
  InitLuaDataHeler(L);
  lua_settop(L, 0);
}

// ---- files

// Into the writable folder; the destination comes back when nothing was written.
static std::string copyAssetFileToData(const std::string& source, const std::string& destination) {
  // With an empty destination the copy keeps its source name, subfolders included, below the
  // writable folder.
  const std::string& name = destination.empty() ? source : destination;
  // The slashes added at both ends let one search find a ".." step wherever it stands: "../a" is
  // tested as "/../a/" and "a/.." as "/a/../", while a name such as "a..b" passes.
  const bool climbs = ("/" + name + "/").find("/../") != std::string::npos;
  const std::string path = Files::writablePath() + name;
  std::string bytes;
  // The tests run from left to right, so nothing is written unless the source was read. Success
  // gives the full path; failure gives the destination as passed in, which is empty if the caller
  // left it empty.
  return !source.empty() && !climbs && Files::read(source, bytes) && Files::write(path, bytes) ? path : destination;
}

static std::string fileContentsForPath(const std::string& path) {
  std::string bytes;
  // A missing file and an empty one look the same to the script.
  return !path.empty() && Files::read(path, bytes) ? bytes : std::string();
}

// ---- nodes

static Typed touchedNodesChild(Node* node, int x, int y, const char* type) {
  if (!node) return {};
  const Point at = node->toLocal({float(x), float(y)});
  // The first hit ends the search, so where two children overlap, the one earlier in children() is
  // returned.
  for (auto& child : node->children()) {
    // A CCBProxy without children is passed over even when the point lies in its bounds; one that
    // has children can be hit like other nodes.
    const bool goesAlong = as<CCBProxy>(child.get()) && child->childCount() == 0;  // with its layout, unseen
    if (!goesAlong && child->bounds().contains(at)) return CCBProxy::nodeToTypeForLua(child.get(), type);
  }
  return {};
}

static void deliverChildren(Node* source, Node* target) {
  if (!source || !target) return;
  for (auto& child : source->children()) {
    child->removeFromParent();
    target->addChild(child.get(), child->z(), child->tag());
  }
}

// ---- classes

static void bindHandlers(Binder& b) {
  // Binding create twice gives scripts two forms: one makes a bare handler, the other passes the
  // function's id to handle() straight after creation.
  b.cls<LuaEventHandler, Layer>("LuaEventHandler").named()
    .fn("create", &LuaEventHandler::create)
    .fn("create", [](ScriptFunction f) { return LuaEventHandler::create()->handle(f.id); })
    .fn("createAppHandler", [](ScriptFunction f) { return LuaEventHandler::createAppHandler(f.id); })
    .fn("handleHttpRequest", [](LuaEventHandler* me, HttpRequest* request, ScriptFunction f) { return me->handle(request, f.id); });
  b.cls<LuaCallFuncInterval, Action>("LuaCallFuncInterval").named()
    .fn("create", [](float duration, ScriptFunction f) { return LuaCallFuncInterval::create(duration, f.id); });
}

static void bindProxy(Binder& b) {
  using P = CCBProxy;
  // Shared by handleButtonEvent and handleControlEvent, which therefore behave alike. An events
  // value of 0 is replaced by UpInside.
  const auto onControl = [](P* me, Control* control, ScriptFunction f, unsigned events) {
    return me->handleEvent(control, f.id, events ? events : ControlEvent::UpInside), me;
  };
  // Lambdas that end in ", me" return the proxy, so a script can chain calls, as in
  // proxy:handleKeypad(f):SetClearPlist(true). nodeToType takes the proxy as receiver but doesn't
  // use it. handleMenuEvent hands the item the whole callback instead of an id; a null item is
  // skipped and the proxy still comes back.
  b.cls<P, Layer>("CCBProxy").named()
    .fn("create", &P::create).fn("readCCBFromFile", &P::readCCBFromFile).fn("readCCBFromFileBySize", &P::readCCBFromFileBySize)
    .fn("getNode", &P::getNode).fn("getMemberVariables", &P::getMemberVariables).fn("getMemberName", &P::getMemberName)
    .fn("getNodeWithType", [](P* me, const char* member, const char* type) { return P::nodeToTypeForLua(me->getNode(member), type); })
    .fn("nodeToType", [](P*, Object* object, const char* type) { return P::nodeToTypeForLua(object, type); })
    .fn("releaseMembers", [](P* me) { return me->releaseMembers(), me; })
    .fn("SetClearPlist", [](P* me, bool clear) { return me->SetClearPlist(clear), me; })
    .fn("removeSpecialPlist", [](P* me) { return me->removeSpecialPlist(), me; })
    .fn("deliverChildren", deliverChildren)

    .fn("handleSelector", [](P* me, ScriptFunction f) { return me->handleSelector(f.id), me; })
    .fn("handleButtonEvent", onControl).fn("handleControlEvent", onControl)
    .fn("handleEditEvent", [](P* me, EditBox* box, ScriptFunction f) { return me->handleEvent(box, f.id, ControlEvent::UpInside), me; })
    .fn("handleMenuEvent", [](P* me, MenuItem* item, MenuCallback f) { return item ? item->setHandler(f) : void(), me; })
    .fn("handleAnimationComplate", [](P* me, Animator* animator, ScriptFunction f) { return me->handleEvent(animator, f.id), me; })
    .fn("handleKeypad", [](P* me, ScriptFunction f) { return me->handleKeypad(f.id), me; })
    .fn("getSelectorHandler", &P::getSelectorHandler)
    .fn("setSelectorHandler", [](P* me, LuaEventHandler* handler) { return me->setSelectorHandler(handler), me; })
    .fn("removeHandler", [](P* me, LuaEventHandler* handler) { return me->removeHandler(handler), me; })
    .fn("removeFunction", [](P* me, ScriptFunction f) { return me->removeFunction(f.id), me; })
    .fn("removeKeypadHandler", [](P* me, ScriptFunction f) { return me->removeKeypadHandler(f.id), me; });
}

static void bindTableView(Binder& b) {
  using T = LuaTableView;
  // The two nullptr values are defaults for view and container, so a handler alone is enough. A
  // missing view size becomes Size() instead of being dereferenced.
  b.cls<T, TableView>("LuaTableView").named()
    .fn("createWithHandler", [](LuaEventHandler* handler, Size* view, Node* container) {
      return T::createWithHandler(handler, view ? *view : Size(), container); }, nullptr, nullptr)
    .fn("reloadData", &T::reloadData).fn("setScrollNode", &T::setScrollNode).fn("setScrollBar", &T::setScrollBar)
    .fn("setScrollTrack", &T::setScrollTrack).fn("setScrollOffset", &T::setScrollOffset)
    .fn("getContentOffset", &T::contentOffset).fn("setContentOffset", &T::setContentOffset)
    .fn("minContainerOffset", &T::minOffset).fn("maxContainerOffset", &T::maxOffset);
}

static void bindTextFieldAndCamera(Binder& b) {
  using F = CursorTextField;
  // Values after a function pointer are defaults for its last parameters: a script can leave out
  // the font and size of create, which are then "Arial" and 16.
  b.cls<F, TextField>("CursorTextField").named()
    .fn("create", &F::create, "Arial", 16).fn("createWithPlaceHolder", &F::createWithPlaceHolder, "", "Arial", 16)
    .fn("setString", &F::setString).fn("setColor", &F::setColor).fn("getRect", &F::getRect)
    .fn("getDesignedSize", &F::getDesignedSize).fn("setDesignedSize", &F::setDesignedSize)
    .fn("getMaxLength", &F::getMaxLength).fn("setMaxLength", &F::setMaxLength)
    .fn("isPassword", &F::isPassword).fn("setPassword", &F::setPassword);

  b.cls<CCCameraEyeAction, Action>("CCCameraEyeAction").named()
    .fn("create", [](float duration, bool relative, float x, float y, float z) {
      return CCCameraEyeAction::create(duration, relative, {x, y, z}); })
    .fn("setStart", [](CCCameraEyeAction* me, float x, float y, float z) { return me->setStart({x, y, z}); });
}

static void bindUtilities(Binder& b) {
  using U = UIUtil;
  // duplicate is overloaded, so a bare &U::duplicate would be ambiguous; over<> names the
  // parameter types of the version meant.
  b.cls<U>("UIUtil").named()
    .fn("createStroke", &U::createStroke).fn("shaderForKey", &U::shaderForKey).fn("setShaderWithChildren", &U::setShaderWithChildren)
    .fn("fixLabel", &U::fixLabel, false, "").fn("fixParticle", &U::fixParticle, false)
    .fn("fixParticleWithHandler", &U::fixParticleWithHandler, false).fn("copyNode", &U::copyNode, false)
    .fn("duplicate", over<Node&, Node&>(&U::duplicate)).fn("duplicate", over<Sprite&, Sprite&>(&U::duplicate))
    .fn("duplicate", over<TtfLabel&, TtfLabel&>(&U::duplicate)).fn("duplicate", over<BitmapLabel&, BitmapLabel&>(&U::duplicate))
    .fn("duplicate", over<NineSlice&, NineSlice&>(&U::duplicate)).fn("duplicate", over<ParticleSystem&, ParticleSystem&>(&U::duplicate))
    .fn("changeParent", &U::changeParent, 0, 0).fn("positionRelative", &U::positionRelative);
}

static void bindNumbers(Binder& b) {
  // NUMBER uses the variable b and turns the name as written here into the script's name:
  // GL_LINEAR is bound as "GL_LINEAR" with the value 9729. Renaming a constant in C++ therefore
  // renames it for scripts.
  NUMBER(kLuaEventKeyBack) NUMBER(kLuaEventKeyMenu) NUMBER(kLuaEventAppEnterBackground) NUMBER(kLuaEventAppEnterForeground)
  NUMBER(GL_LINEAR) NUMBER(GL_REPEAT) NUMBER(GL_NEAREST) NUMBER(GL_CLAMP_TO_EDGE)
  b.constant("GL_TEXTURE", 5890);        // not in OpenGL ES
  // TARGET_PLATFORM and PLATFORM_ANDROID are both 2, so a script that compares the two takes its
  // Android branch.
  const struct { const char* name; int number; } platforms[] = {
    {"PLATFORM_UNKNOWN", 0}, {"PLATFORM_IOS", 1}, {"PLATFORM_ANDROID", 2}, {"PLATFORM_WIN32", 3}, {"PLATFORM_LINUX", 5}, {"PLATFORM_MAC", 8},
    {"TARGET_PLATFORM", 2}};             // the servers know this client as Android
  for (auto& platform : platforms) b.constant(platform.name, platform.number);
}

// Comes after ScriptHost::start(openGameBindings), whose opener binds the engine's types, because
// the classes here name Layer, Action and TableView as bases.
int luaopen_LuaProxy(lua_State* L) {
  Binder b(L);
  b.global("copyAssetFileToData", copyAssetFileToData);
  b.global("fileContentsForPath", fileContentsForPath);
  b.global("touchedNodesChild", touchedNodesChild, "");
  for (auto bind : {bindHandlers, bindProxy, bindTableView, bindTextFieldAndCamera, bindUtilities, bindNumbers}) bind(b);
  return 1;
}
