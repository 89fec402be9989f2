#pragma once
#include "engine/base/Containers.h"
#include "engine/layout/Layout.h"
#include "engine/render/Frames.h"
#include "engine/scene/Layer.h"
#include "engine/script/ScriptHost.h"
#include <vector>

class LuaEventHandler;
namespace engine { class Animator; class Control; }

// Loads layouts for scripts, and hands their buttons and other events on to script functions. It goes with the layout
// that it has read, unless the script gives it another place.
class CCBProxy : public engine::Layer, public engine::ScriptOwner {
public:
  CCBProxy() = default;
  ~CCBProxy() override;
  static CCBProxy* create() { return engine::created<CCBProxy>(); }

  engine::Node* readCCBFromFile(const char* file);
  engine::Node* readCCBFromFileBySize(const char* file, const engine::Size& parent);

  // The nodes of all layouts read so far; of equal names the last one. They stay even when taken out of the layout.
  engine::Node* getNode(const char* member) const;
  engine::Dictionary* getMemberVariables() const { return m_members.get(); }
  std::string getMemberName(engine::Object*) const;  // "" when it has none
  void releaseMembers();                 // and the handlers

  // The object as that type of the engine, any other name standing for "Node".
  static engine::Typed nodeToTypeForLua(engine::Object*, const char* type);

  // Functions are taken over. The same one has one handler, which lives as long as the proxy.
  LuaEventHandler* addHandler(int refid);
  LuaEventHandler* getHandler(int refid) const;
  LuaEventHandler* removeHandler(LuaEventHandler*);
  void removeFunction(int refid);
  void handleEvent(engine::Control*, int refid, unsigned events);
  void handleEvent(engine::Animator*, int refid);
  void handleKeypad(int refid);
  void removeKeypadHandler(int refid);

  // Hears of every button and menu item of the layouts.
  LuaEventHandler* handleSelector(int refid);
  void setSelectorHandler(LuaEventHandler* handler) { m_selectorHandler = handler; }
  LuaEventHandler* getSelectorHandler() const { return m_selectorHandler.get(); }

  // The sheets of the layouts are unloaded with the proxy, unless that is switched off.
  void SetClearPlist(bool clear) { m_clearSheets = clear; }
  void AddPlist(const engine::SheetSet& sheets) { m_sheets.add(sheets); }
  void removeSpecialPlist();

  void addChild(engine::Node*, int z = 0, int tag = -1) override;
  engine::MenuCallback onResolveCCBCCMenuItemSelector(engine::Object*, const char*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object*, const char*) override;
  bool onAssignCCBMemberVariable(engine::Object*, const char* name, engine::Node*) override;
  engine::ScriptOwner* createOwner() override { return new CCBProxy; }

private:
  void menuCallBack(engine::Object* sender);
  void controlCallBack(engine::Object* sender, unsigned event);

  engine::Ref<engine::Dictionary> m_members = engine::make<engine::Dictionary>();
  std::vector<engine::Ref<LuaEventHandler>> m_handlers;
  engine::Ref<LuaEventHandler> m_selectorHandler;
  engine::SheetSet m_sheets;
  bool m_clearSheets = true;
};
