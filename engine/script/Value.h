#pragma once
#include "engine/base/Object.h"
#include <typeinfo>

struct lua_State;

namespace engine {

// A C++ class as scripts know it.
struct Type {
  const char* name = nullptr;            // null: not declared
  const Type* base = nullptr;
  int bases = 0;                         // as how many of them its values count: those known when it was bound
  bool held = false;                     // a script value keeps its object
  bool (*is)(Object*) = nullptr;         // of classes of objects
  Object* (*owner)() = nullptr;          // these four of records; with it they end
  void* (*toBase)(void*) = nullptr;
  void (*destroy)(void*) = nullptr;
  bool (*equal)(const void*, const void*) = nullptr;

  bool countsAs(const Type&) const;
};
template<class T> Type& typeOf() {
  static Type type;
  return type;
}

// What a script value holds. The runtime's own userdata cannot follow the death of an object.
struct Box {
  void* pointer = nullptr;               // an Object, or a record of exactly this type
  const Type* type = nullptr;
  const Type* declared = nullptr;        // the most special class that a function has answered it as: it counts as that, too
  bool object = false;
  bool made = false;                     // by a script, which may therefore delete it
  bool owned = false;                    // a record that goes with the value
  bool part = false;                     // of another value, which it keeps
  bool collected = false;                // one reference goes with the value
  int references = 0;                    // to the object, that scripts must give back
  Lifeline life;                         // of the object, or of the one that a record is part of
  Lifeline owner;                        // of what a part's class ends with: a script's own list may outlive what it names
  Ref<Object> parts;                     // of a script's own record whose parts are in use: ends them with it

  bool alive() const { return pointer && !life.dead() && !owner.dead(); }
  bool countsAs(const Type& wanted) const { return type->countsAs(wanted) || (declared && declared->countsAs(wanted)); }
  bool ownRecord() const { return owned || (made && !object); }  // of a script, and it ends with the value
  void* as(const Type& base) const;      // of a record that counts as it
  void clear();                          // gives back what the value holds
  void giveAway();                       // a record, to its type's owner
};

enum class Hold { None, Reference, Collected };  // what a new value takes over: a reference, given back by hand or by the collector

Box* toBox(lua_State*, int index);       // null when it is none of ours
Object* toObject(lua_State*, int index); // null when it is none, or dead
template<class T> T* to(lua_State* L, int index) {  // null when it is something else, or dead
  const Box* box = toBox(L, index);
  if (!box || !box->alive()) return nullptr;
  if constexpr (std::is_class_v<T>) {
    if (box->object) return as<T>(static_cast<Object*>(box->pointer));
  }
  return box->type->countsAs(typeOf<T>()) ? static_cast<T*>(box->as(typeOf<T>())) : nullptr;
}

// Null, dead or undeclared gives nil. The value has the most derived class that still counts as the declared one.
Box* pushObject(lua_State*, Object*, const Type& declared, Hold = Hold::None);
void pushTyped(lua_State*, Object*, const char* type);  // nil when it is not of that type
Box* pushRecord(lua_State*, void*, const Type&, bool owned = false, int ownerIndex = 0);
void giveRecord(lua_State*, int index);  // to what the member is called on
int ownerOfResults(lua_State*);          // the index of the value that a member is called on, when its results may end with it; else 0

int keepFunction(lua_State*, int index); // ids start at 1 and are never reused
bool pushFunction(lua_State*, int id);
void releaseFunction(lua_State*, int id);

void openValues(lua_State*);
void closeValues(lua_State*);            // with the state; objects may die later than scripts
void declareType(lua_State*, Type&, const char* name, const std::type_info&);
void bindType(lua_State*, Type&, const char* scriptName, const Type* base);
const Type* typeNamed(const char* name);
const Type* typeOfClass(const std::type_info&);

// Members that objects and records made by scripts may have.
int retainValue(lua_State*);
int releaseValue(lua_State*);
int deleteValue(lua_State*);

}
