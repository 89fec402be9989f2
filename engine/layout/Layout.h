#pragma once
#include "engine/base/Callback.h"
#include "engine/layout/Members.h"
#include <cstring>
#include <initializer_list>

// What a view implements to take part when its layout is read.

namespace engine {

// Turns the selector names of a layout into handlers; an unknown click is a mistake of the layout.
struct SelectorResolver {
  virtual ~SelectorResolver() = default;
  virtual MenuCallback onResolveCCBCCMenuItemSelector(Object*, const char*) { return {}; }
  virtual ControlCallback onResolveCCBCCControlSelector(Object*, const char*) { return {}; }
  virtual NodeCallback onResolveCCBCCCallFuncSelector(Object*, const char*) { return {}; }
};

template<class T> struct Handler {
  const char* name;
  void (T::*run)(Object* sender, unsigned event);
};

// The handler of that name; none when the target is somebody else.
template<class T>
ControlCallback pick(T* self, Object* target, const char* name, std::initializer_list<Handler<T>> handlers) {
  if (target != static_cast<Object*>(self) || !name) return {};
  for (const Handler<T>& handler : handlers)
    if (std::strcmp(handler.name, name) == 0) return {self, handler.run};
  return {};
}

struct MemberAssigner {
  Members members;
  virtual ~MemberAssigner() = default;
  // True: taken, nobody else is asked.
  virtual bool onAssignCCBMemberVariable(Object*, const char* name, Node* node) { return members.add(name, node), true; }
};

// An owner that stands for a script.
struct ScriptOwner : SelectorResolver, MemberAssigner {
  virtual void nodeLoaded(Node*) {}      // with its children
  virtual ScriptOwner* createOwner() { return nullptr; }
};

}
