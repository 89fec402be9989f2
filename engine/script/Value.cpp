#include "Value.h"
#include "engine/base/Log.h"
#include <lua.hpp>
#include <new>
#include <string_view>
#include <tolua++.h>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace engine {

static lua_State* state;
static std::vector<Type*> types;
static std::unordered_map<std::string_view, const Type*> typesByName;
static std::unordered_map<std::type_index, const Type*> typesByClass;
static std::unordered_map<std::type_index, std::unordered_map<const Type*, const Type*>> mostDerivedTypes;

// ---- tables of the registry

enum Table {
  Values,                                // object id -> its value
  CollectedValues,                       // the same, found weakly: a value that keeps its object would never go
  Records,                               // address -> its value, while a script has it
  Owners,                                // value of a part -> value of the whole record
  Functions,
  TableCount
};
static char tableKeys[TableCount];
static char boxKey;                      // marks our metatables

static void pushTable(lua_State* L, Table table) {
  lua_pushlightuserdata(L, &tableKeys[table]);
  lua_rawget(L, LUA_REGISTRYINDEX);
}

static void makeTable(lua_State* L, Table table, const char* mode) {
  lua_pushlightuserdata(L, &tableKeys[table]);
  lua_newtable(L);
  if (mode) {
    lua_newtable(L);
    lua_pushstring(L, mode);
    lua_setfield(L, -2, "__mode");
    lua_setmetatable(L, -2);
  }
  lua_rawset(L, LUA_REGISTRYINDEX);
}

static void store(lua_State* L, Table table, int key) {  // the value on top, which stays there
  pushTable(L, table);
  lua_pushvalue(L, -2);
  lua_rawseti(L, -2, key);
  lua_pop(L, 1);
}

static void forget(lua_State* L, Table table, int key) {
  pushTable(L, table);
  lua_rawgeti(L, -1, key);
  if (!lua_isnil(L, -1)) {               // the runtime would make room for an absent one
    lua_pushnil(L);
    lua_rawseti(L, -3, key);
  }
  lua_pop(L, 2);
}

// ---- types

bool Type::countsAs(const Type& wanted) const {
  const Type* type = this;
  for (int i = 0; i <= bases && type; ++i, type = type->base)
    if (type == &wanted) return true;
  return false;
}

void* Box::as(const Type& wanted) const {
  void* record = pointer;
  for (const Type* at = type; at != &wanted; at = at->base) record = at->toBase(record);
  return record;
}

static int collect(lua_State* L) {
  if (Box* box = toBox(L, 1)) box->clear();
  return 0;
}

static int equal(lua_State* L) {         // parts of records get a new value at each look
  const Box *a = toBox(L, 1), *b = toBox(L, 2);
  const bool comparable = a && b && a->alive() && b->alive() && a->type == b->type;
  lua_pushboolean(L, comparable && (a->pointer == b->pointer || (a->type->equal && a->type->equal(a->pointer, b->pointer))));
  return 1;
}

static void markMetatable(lua_State* L, const char* name) {
  luaL_getmetatable(L, name);
  lua_pushlightuserdata(L, &boxKey), lua_pushboolean(L, true), lua_rawset(L, -3);
  lua_pushcfunction(L, collect), lua_setfield(L, -2, "__gc");
  lua_pushcfunction(L, equal), lua_setfield(L, -2, "__eq");
  lua_pop(L, 1);
}

void declareType(lua_State* L, Type& type, const char* name, const std::type_info& cls) {
  type.name = name;
  types.push_back(&type);
  typesByName[name] = typesByClass[cls] = &type;
  tolua_usertype(L, name);
  markMetatable(L, name);
}

void bindType(lua_State* L, Type& type, const char* scriptName, const Type* base) {
  mostDerivedTypes.clear();
  if (base && !base->name) warn("scripts: declare the base of %s first", type.name);
  else if (base) {
    type.base = base;
    type.bases = base->bases + 1;
    type.held = base->held;
    if (!type.owner) type.owner = base->owner;
  }
  tolua_module(L, nullptr, 0);
  tolua_beginmodule(L, nullptr);
  tolua_cclass(L, scriptName, type.name, type.base ? type.base->name : "", nullptr);
  tolua_endmodule(L);
  markMetatable(L, type.name);           // the runtime has put its own collector there
}

const Type* typeNamed(const char* name) {
  const auto found = typesByName.find(name ? name : "");
  return found == typesByName.end() ? nullptr : found->second;
}

const Type* typeOfClass(const std::type_info& cls) {
  const auto found = typesByClass.find(cls);
  return found == typesByClass.end() ? nullptr : found->second;
}

// Functions often answer a base class, an interface or a class that scripts don't know; they call
// the members of the page that is there.
static const Type& mostDerived(Object* object, const Type& declared) {
  const Type*& best = mostDerivedTypes[typeid(*object)][&declared];
  if (best) return *best;
  best = &declared;
  for (const Type* type : types)
    if (type->is && type->is(object) && (!best->is || type->countsAs(*best))) best = type;
  return *best;
}

// ---- values

void Box::clear() {
  Box empty;
  empty.type = type;                     // a script may still ask for its members
  const Box old = std::exchange(*this, empty);  // the destructor may come back here
  for (int i = 0; i < old.references; ++i) static_cast<Object*>(old.pointer)->release();
  if (old.owned) old.type->destroy(old.pointer);
}

void Box::giveAway() {
  owned = made = false;
  if (type->owner) life = Lifeline(type->owner());
}

Box* toBox(lua_State* L, int index) {
  if (lua_type(L, index) != LUA_TUSERDATA || !lua_getmetatable(L, index)) return nullptr;
  lua_pushlightuserdata(L, &boxKey);
  lua_rawget(L, -2);
  const bool ours = lua_toboolean(L, -1);
  lua_pop(L, 2);
  return ours ? static_cast<Box*>(lua_touserdata(L, index)) : nullptr;
}

Object* toObject(lua_State* L, int index) {
  const Box* box = toBox(L, index);
  return box && box->object && box->alive() ? static_cast<Object*>(box->pointer) : nullptr;
}

static void setType(lua_State* L, Box* box, const Type& type) {  // of the value on top
  box->type = &type;
  luaL_getmetatable(L, type.name);
  lua_setmetatable(L, -2);
}

static Box* newBox(lua_State* L, const Type& type, void* pointer) {
  Box* box = new (lua_newuserdata(L, sizeof(Box))) Box;
  box->pointer = pointer;
  setType(L, box, type);
  lua_pushvalue(L, TOLUA_NOPEER);
  lua_setfenv(L, -2);
  return box;
}

// One object has one value. It stays until the object dies, with the fields that scripts have
// set on it; only one that the collector may take is found weakly.
static void file(lua_State* L, const Box* box, int id) {
  const bool weak = box->collected && box->references == 1;
  store(L, weak ? CollectedValues : Values, id);
  forget(L, weak ? Values : CollectedValues, id);
}

static Box* pushKnown(lua_State* L, Object* object) {
  for (Table table : {Values, CollectedValues}) {
    pushTable(L, table);
    lua_rawgeti(L, -1, int(object->id()));
    lua_remove(L, -2);
    Box* box = toBox(L, -1);
    if (box && box->pointer == object) return box;  // else given up by "delete"
    lua_pop(L, 1);
  }
  return nullptr;
}

Box* pushObject(lua_State* L, Object* object, const Type& declared, Hold hold) {
  lua_checkstack(L, 10);
  const Ref<Object> keep(object);        // making a value may collect the one that held the object
  const Lifeline life(object);
  if (!object || life.dead()) return lua_pushnil(L), nullptr;
  Box* box = pushKnown(L, object);
  const bool known = box;
  if (!known) {
    const Type& type = mostDerived(object, declared);
    if (!type.name) return lua_pushnil(L), nullptr;
    box = newBox(L, type, object);
    box->object = true;
    box->life = life;
    object->seenByScript();
  } else if (declared.is && !box->type->countsAs(declared)) {
    setType(L, box, mostDerived(object, declared));  // seen before, but only as a base class
  }
  if (!box->declared || declared.bases > box->declared->bases) box->declared = &declared;
  if (hold == Hold::None && box->type->held && !box->references) {
    object->retain();
    hold = Hold::Collected;
  }
  if (hold != Hold::None) ++box->references;
  if (hold == Hold::Collected) box->collected = true;
  if (!known || hold != Hold::None) file(L, box, int(object->id()));
  return box;
}

void pushTyped(lua_State* L, Object* object, const char* name) {
  const Type* type = typeNamed(name);
  if (type && object && (!type->is || type->is(object))) pushObject(L, object, *type);
  else lua_pushnil(L);
}

static Box* pushKnown(lua_State* L, void* record, const Type& type) {
  lua_pushlightuserdata(L, record);
  lua_rawget(L, -2);
  Box* box = toBox(L, -1);
  if (box && box->alive() && box->pointer == record && box->type == &type) return lua_remove(L, -2), box;
  lua_pop(L, 1);
  return nullptr;
}

// The part keeps the value that it belongs to, and ends with it.
static void belong(lua_State* L, int part, int owner) {
  Box *box = toBox(L, part), *whole = toBox(L, owner);
  if (whole->ownRecord()) {
    struct Parts : Object {};
    if (!whole->parts) whole->parts = make<Parts>();
    whole->life = Lifeline(whole->parts.get());
  }
  box->part = true;
  box->life = whole->life;               // a position dies with its node
  box->owner = box->type->owner ? Lifeline(box->type->owner()) : whole->owner;
  lua_pushvalue(L, part);
  pushTable(L, Owners);
  lua_insert(L, -2);
  lua_pushvalue(L, owner);
  lua_rawset(L, -3);
  lua_pop(L, 1);
}

Box* pushRecord(lua_State* L, void* record, const Type& type, bool owned, int owner) {
  lua_checkstack(L, 10);
  if (!record || !type.name) return lua_pushnil(L), nullptr;
  if (owner) {
    Box* part = newBox(L, type, record);
    belong(L, lua_gettop(L), owner);
    return part;
  }
  pushTable(L, Records);
  if (Box* known = owned ? nullptr : pushKnown(L, record, type)) return known;
  Box* box = newBox(L, type, record);
  box->owned = owned;
  if (!owned) box->giveAway();
  lua_pushlightuserdata(L, record);
  lua_pushvalue(L, -2);
  lua_rawset(L, -4);
  lua_remove(L, -2);
  return box;
}

int ownerOfResults(lua_State* L) {
  const Box* self = toBox(L, 1);
  return self && (self->part || self->ownRecord()) ? 1 : 0;
}

void giveRecord(lua_State* L, int index) {
  Box* box = toBox(L, index);
  if (!box) return;
  const bool wasOwn = box->ownRecord();
  box->giveAway();
  if (const int taker = wasOwn ? ownerOfResults(L) : 0) belong(L, index, taker);
}

static void objectDied(uint32_t id) {
  if (!state) return;
  lua_checkstack(state, 4);              // deaths happen at any depth of a script call
  forget(state, Values, int(id));
}

// ---- references by hand

static Box* self(lua_State* L, const char* function) {
  Box* box = toBox(L, 1);
  if (!box || !box->alive()) luaL_error(L, "invalid 'self' in function '%s'", function);
  return box;
}

int retainValue(lua_State* L) {
  Box* box = self(L, "retain");
  Object* object = toObject(L, 1);
  if (!object) return 0;
  object->retain();
  ++box->references;
  lua_settop(L, 1);
  file(L, box, int(object->id()));
  return 1;
}

// Scripts give back only what they took: an object that C++ still uses cannot be freed by them.
int releaseValue(lua_State* L) {
  Box* box = self(L, "release");
  if (!box->references) return luaL_error(L, "'release' without a reference to give back");
  Object* object = static_cast<Object*>(box->pointer);
  --box->references;
  lua_settop(L, 1);
  file(L, box, int(object->id()));
  object->release();
  return 0;
}

// What no script made stays: it belongs to C++.
int deleteValue(lua_State* L) {
  Box* box = self(L, "delete");
  if (!box->made) return 0;
  box->owned = !box->object;
  box->clear();                          // an object in the scene lives on; scripts get a new value for it
  return 0;
}

// ---- functions

int keepFunction(lua_State* L, int index) {
  static int last;
  lua_pushvalue(L, index);
  store(L, Functions, ++last);
  lua_pop(L, 1);
  return last;
}

bool pushFunction(lua_State* L, int id) {
  pushTable(L, Functions);
  lua_rawgeti(L, -1, id);
  lua_remove(L, -2);
  if (lua_isfunction(L, -1)) return true;
  lua_pop(L, 1);
  return false;
}

void releaseFunction(lua_State* L, int id) {
  forget(L, Functions, id);
}

// ---- state

static int sameValue(lua_State* L) {
  lua_settop(L, 1);
  return 1;
}

void openValues(lua_State* L) {
  state = L;
  for (Type* type : types) *type = Type();
  types.clear(), typesByName.clear(), typesByClass.clear(), mostDerivedTypes.clear();
  Object::onScriptedDeath = objectDied;
  const char* modes[TableCount] = {nullptr, "v", "v", "k", nullptr};
  for (int table = 0; table < TableCount; ++table) makeTable(L, Table(table), modes[table]);
  tolua_open(L);
  // These would make userdata that are no boxes. A value has its own class already, so that
  // a cast has nothing to do.
  lua_getglobal(L, "tolua");
  for (const char* name : {"takeownership", "releaseownership", "inherit"}) {
    lua_pushnil(L);
    lua_setfield(L, -2, name);
  }
  lua_pushcfunction(L, sameValue);
  lua_setfield(L, -2, "cast");
  lua_pop(L, 1);
}

void closeValues(lua_State* L) {
  state = nullptr;
  lua_close(L);
}

}
