#pragma once
#include "engine/base/Callback.h"
#include "engine/base/Saturate.h"
#include "engine/script/ScriptHost.h"
#include <lua.hpp>
#include <stdexcept>
#include <string_view>
#include <tolua++.h>
#include <tuple>

// Makes C++ classes and functions known to scripts:
//   Binder b(L);
//   b.declare<Menu>("Menu");                      // all types first
//   b.cls<Menu, Layer>("Menu")                    // with its base
//     .fn("add", &Menu::add, 3)                   // the last arguments may have defaults
//     .fn("show", over<Page*>(&Menu::show)).fn("show", over<int>(&Menu::show));  // the last one is tried first
//   b.global("mainMenu", &mainMenu);
// A function whose first parameter is a pointer to the class is a member, any other is called on the class.

namespace engine {

struct ScriptFunction { int id = 0; };   // as a parameter: a function kept until it is released by its id
template<class T> struct Given { T* record; };  // as a parameter: a record that C++ keeps, also when a script made it
struct ScriptError : std::runtime_error { using runtime_error::runtime_error; };  // raised in the script

// ---- script to C++: one Arg for each parameter. take() checks and reads, get() hands over,
// back() returns what the function has changed.

inline bool mismatch(int index, const char* expected, tolua_Error* error) {
  error->index = index, error->array = 0, error->type = expected ? expected : "undeclared type";
  return false;
}

template<class T> constexpr bool isObject = std::is_base_of_v<Object, T>;
template<class T> constexpr bool isInterface = std::is_polymorphic_v<T> && !isObject<T>;

// Whether a value may stand for a T. A dead one may: it then counts as none.
template<class T> bool fits(const Box* box) {
  if (box->countsAs(typeOf<T>())) return true;
  // Where an interface is wanted, the page that has it is accepted as itself.
  if constexpr (isInterface<T>) return box->object && (!box->alive() || as<T>(static_cast<Object*>(box->pointer)));
  return false;
}

struct Input { int back(lua_State*) { return 0; } };

template<class T, class = void> struct Arg;

template<class N> struct Arg<N, std::enable_if_t<std::is_arithmetic_v<N>>> : Input {
  N value{};
  bool take(lua_State* L, int i, tolua_Error* error) {
    if constexpr (std::is_same_v<N, bool>) return value = lua_toboolean(L, i), tolua_isboolean(L, i, 0, error);
    else return value = saturate<N>(lua_tonumber(L, i)), tolua_isnumber(L, i, 0, error);
  }
  N get() { return value; }
};

template<class E, class = void> constexpr bool takesAnyNumber = false;
template<class E> constexpr bool takesAnyNumber<E, std::void_t<decltype(E{0})>> = true;

template<class E> struct Arg<E, std::enable_if_t<std::is_enum_v<E>>> : Input {  // declared: opaque, else a number
  static_assert(takesAnyNumber<E>, "write 'enum E : int': scripts may pass a number that it does not name");
  E value{};
  bool take(lua_State* L, int i, tolua_Error* error) {
    const char* opaque = typeOf<E>().name;
    if (!opaque) return value = E(saturate<int>(lua_tonumber(L, i))), tolua_isnumber(L, i, 0, error);
    const E* handle = to<E>(L, i);
    if (handle) value = *handle;
    return handle || mismatch(i, opaque, error);
  }
  E get() { return value; }
};

template<> struct Arg<std::string> : Input {                // nil is ""
  std::string value;
  bool take(lua_State* L, int i, tolua_Error* error) {
    if (!tolua_isstring(L, i, 0, error)) return false;
    size_t length = 0;
    const char* text = lua_tolstring(L, i, &length);
    value.assign(text ? text : "", length);
    return true;
  }
  std::string& get() { return value; }
};
template<> struct Arg<const std::string&> : Arg<std::string> {};
template<> struct Arg<std::string_view> : Arg<std::string> {};
template<> struct Arg<const char*> : Arg<std::string> { const char* get() { return value.c_str(); } };
template<> struct Arg<std::string&> : Arg<std::string> {
  int back(lua_State* L) { return lua_pushlstring(L, value.data(), value.size()), 1; }
};
template<> struct Arg<int&> : Arg<int> {
  int& get() { return value; }
  int back(lua_State* L) { return lua_pushinteger(L, value), 1; }
};
template<> struct Arg<int*> : Arg<int&> { int* get() { return &value; } };

template<> struct Arg<ScriptFunction> : Input {
  ScriptFunction value;
  lua_State* L = nullptr;
  int index = 0;
  bool take(lua_State* state, int i, tolua_Error* error) {
    L = state, index = i;
    return lua_isfunction(L, i) || mismatch(i, "function", error);
  }
  ScriptFunction get() { return L ? ScriptFunction{keepFunction(L, index)} : value; }  // kept only when all arguments fit
};

// A script function as a C++ callback, kept as long as that. Nil calls nothing.
template<class... A> struct Arg<Callback<A...>> : Input {
  struct Kept : Object {
    explicit Kept(int id) : id(id) {}
    ~Kept() override { ScriptHost::releaseFunction(id); }
    const int id;
  };
  lua_State* L = nullptr;
  int index = 0;
  bool take(lua_State* state, int i, tolua_Error* error) {
    L = state, index = i;
    return lua_isfunction(L, i) || lua_isnil(L, i) || mismatch(i, "function", error);
  }
  Callback<A...> get() {
    if (!lua_isfunction(L, index)) return {};
    return Callback<A...>::of(nullptr, [kept = make<Kept>(keepFunction(L, index))](A... arguments) {
      if (ScriptHost* host = ScriptHost::get()) host->callFunction(kept->id, arguments...);
    });
  }
};

template<class T> struct Arg<T*, std::enable_if_t<std::is_class_v<T>>> : Input {
  using U = std::remove_const_t<T>;
  U* value = nullptr;
  Ref<Object> keep;                      // scripts, too, may close the page whose member they call
  bool take(lua_State* L, int i, tolua_Error* error) {
    const Box* box = toBox(L, i);
    if (box ? !fits<U>(box) : !lua_isnil(L, i)) return mismatch(i, typeOf<U>().name, error);
    value = to<U>(L, i), keep = toObject(L, i);
    return true;
  }
  T* get() { return value; }
};

template<class T> struct Arg<Given<T>> : Arg<T*> {
  lua_State* L = nullptr;
  int index = 0;
  bool take(lua_State* state, int i, tolua_Error* error) { return L = state, index = i, Arg<T*>::take(state, i, error); }
  Given<T> get() { return giveRecord(L, index), Given<T>{this->value}; }
};

template<class T> constexpr bool hasOwnArg = false;
template<class... A> constexpr bool hasOwnArg<Callback<A...>> = true;
template<class T> constexpr bool hasOwnArg<Given<T>> = true;
template<class T> constexpr bool isObjectList = false;      // std::vector<Node*>: a table for scripts
template<class T> constexpr bool isObjectList<std::vector<T*>> = isObject<T>;
template<class R, class U = std::remove_const_t<std::remove_reference_t<R>>>
constexpr bool isRecord = std::is_class_v<U> && !hasOwnArg<U> && !isObjectList<U>;

// What C++ takes by value or reference must be there: neither nil nor dead.
template<class R> struct Arg<R, std::enable_if_t<isRecord<R>>> : Input {
  using U = std::remove_const_t<std::remove_reference_t<R>>;
  U* value = nullptr;
  bool take(lua_State* L, int i, tolua_Error* error) {
    const Box* box = toBox(L, i);
    value = box && fits<U>(box) ? to<U>(L, i) : nullptr;
    return value || mismatch(i, typeOf<U>().name, error);
  }
  U& get() { return *value; }
};

template<class T> struct Arg<const std::vector<T*>&, std::enable_if_t<isObject<T>>> : Input {
  std::vector<T*> value;
  bool take(lua_State* L, int i, tolua_Error* error) {
    if (!tolua_istable(L, i, 0, error)) return false;
    const int count = int(lua_objlen(L, i));
    for (int at = 1; at <= count; ++at) {
      lua_rawgeti(L, i, at);
      value.push_back(to<T>(L, -1));
      lua_pop(L, 1);
      if (!value.back()) return mismatch(i, typeOf<T>().name, error);
    }
    return true;
  }
  const std::vector<T*>& get() { return value; }
};

// ---- C++ to script

template<class T> struct Made { T* object; bool collected; };  // what the constructors answer
template<class T> constexpr bool isMade = false;
template<class T> constexpr bool isMade<Made<T>> = true;
template<class T> void pushMade(lua_State* L, Made<T> made) {
  Box* box;
  if constexpr (isObject<T>) box = pushObject(L, made.object, typeOf<T>(), made.collected ? Hold::Collected : Hold::Reference);
  else box = pushRecord(L, made.object, typeOf<T>(), made.collected);
  if (!box) return;
  box->made = true;
  if (!box->object) box->life = {};      // nobody but the script knows it yet
}

void pushUndeclared(lua_State*, const std::type_info&);     // nil, and logged

template<class T> void pushPointer(lua_State* L, T* pointer, int owner = 0) {
  if constexpr (std::is_polymorphic_v<T>) {
    if (Object* object = as<Object>(pointer)) return void(pushObject(L, object, typeOf<T>()));
    const Type* exact = pointer ? typeOfClass(typeid(*pointer)) : nullptr;
    if (exact && exact->countsAs(typeOf<T>())) return void(pushRecord(L, dynamic_cast<void*>(pointer), *exact, false, owner));
  }
  if (pointer && !typeOf<T>().name) pushUndeclared(L, typeid(T));
  else pushRecord(L, pointer, typeOf<T>(), false, owner);
}

template<class T> constexpr bool isRef = false;
template<class T> constexpr bool isRef<Ref<T>> = true;
template<class T> constexpr bool isList = false;            // becomes a table
template<class T> constexpr bool isList<std::vector<T>> = isRef<T> || std::is_same_v<T, std::string>;

template<class R> void push(lua_State* L, R&& result, int owner = 0) {
  using T = std::remove_cv_t<std::remove_reference_t<R>>;
  if constexpr (std::is_same_v<T, bool>) lua_pushboolean(L, result);
  else if constexpr (std::is_arithmetic_v<T>) lua_pushnumber(L, lua_Number(result));
  else if constexpr (std::is_same_v<T, std::string>) lua_pushlstring(L, result.data(), result.size());
  else if constexpr (std::is_convertible_v<T, const char*>) lua_pushstring(L, result);  // null gives nil
  else if constexpr (std::is_pointer_v<T>) pushPointer(L, const_cast<std::remove_const_t<std::remove_pointer_t<T>>*>(result), owner);
  else if constexpr (isMade<T>) pushMade(L, result);
  else if constexpr (isRef<T>) pushPointer(L, result.get());
  else if constexpr (isList<T>) {
    lua_createtable(L, int(result.size()), 0);
    for (size_t i = 0; i < result.size(); ++i) push(L, result[i]), lua_rawseti(L, -2, int(i) + 1);
  }
  else if constexpr (std::is_same_v<T, Typed>) pushTyped(L, result.object, result.type);
  else if constexpr (std::is_same_v<R, T&> && std::is_class_v<T>) pushPointer(L, &result, owner);
  else if (typeOf<T>().name) pushRecord(L, new T(std::forward<R>(result)), typeOf<T>(), true);
  else if constexpr (std::is_enum_v<T>) lua_pushnumber(L, lua_Number(result));
  else pushUndeclared(L, typeid(T));
}

// A field of a record or object: records inside it can be changed in place.
template<class V> void pushField(lua_State* L, V& field, int owner) {
  if constexpr (std::is_enum_v<V> || (std::is_class_v<V> && !std::is_same_v<V, std::string>)) {
    if (typeOf<V>().name) return void(pushRecord(L, &field, typeOf<V>(), false, owner));
  }
  push(L, static_cast<const V&>(field));
}

// ---- bound functions

// A script error leaves by a long jump over all destructors. A callable therefore only reports
// what happened; the error is raised where no C++ object is alive.
enum class Outcome { Done, Mismatch, NoSelf };
struct Callable {
  virtual ~Callable() = default;
  virtual Outcome call(lua_State*, tolua_Error*, int& results) = 0;
};
template<class F> Callable* callable(F function) {
  struct Wrapped : Callable {
    F function;
    explicit Wrapped(F f) : function(std::move(f)) {}
    Outcome call(lua_State* L, tolua_Error* error, int& results) override { return function(L, error, results); }
  };
  return new Wrapped(std::move(function));
}

enum class Self { None, Member, Static };  // Static: called on the class table

// T is the class that the function is bound on, void for a global.
template<class T, class... P> constexpr Self selfOf() {
  if constexpr (std::is_void_v<T>) return Self::None;
  else if constexpr (sizeof...(P) == 0) return Self::Static;
  else {
    using First = std::tuple_element_t<0, std::tuple<P...>>;
    return std::is_same_v<First, T*> || std::is_same_v<First, const T*> ? Self::Member : Self::Static;
  }
}

template<int optional, class A, class Defaults>
bool takeArgument(lua_State* L, A& argument, int i, const Defaults& defaults, tolua_Error* error) {
  if constexpr (optional >= 0) {
    if (lua_gettop(L) < i) return argument.value = std::get<optional>(defaults), true;
  }
  return argument.take(L, i, error);
}

template<Self self, class R, class... P, class F, class... D, size_t... I>
Callable* wrapCall(F function, const char* type, std::tuple<D...> defaults, std::index_sequence<I...>) {
  return callable([=](lua_State* L, tolua_Error* error, int& results) {
    constexpr int first = self == Self::Static ? 2 : 1, count = sizeof...(P), required = count - int(sizeof...(D));
    if (self == Self::Static && !tolua_isusertable(L, 1, type, 0, error)) return Outcome::Mismatch;
    std::tuple<Arg<P>...> arguments;
    if (!(takeArgument<int(I) - required>(L, std::get<I>(arguments), first + int(I), defaults, error) && ...)) return Outcome::Mismatch;
    if (!tolua_isnoobj(L, first + count, error)) return Outcome::Mismatch;
    if constexpr (self == Self::Member) {
      if (!std::get<0>(arguments).value) return Outcome::NoSelf;
    }
    results = !std::is_void_v<R>;
    if constexpr (std::is_void_v<R>) function(std::get<I>(arguments).get()...);
    else push<R>(L, function(std::get<I>(arguments).get()...), self == Self::Member ? ownerOfResults(L) : 0);
    ((results += std::get<I>(arguments).back(L)), ...);
    return Outcome::Done;
  });
}

template<class T, class R, class... P, class... D> Callable* makeCall(R (*function)(P...), const char* type, D... defaults) {
  return wrapCall<selfOf<T, P...>(), R, P...>(function, type, std::tuple<D...>(defaults...), std::index_sequence_for<P...>());
}
template<class T, class R, class... P, class F, class... D> Callable* makeMemberCall(F member, const char* type, D... defaults) {
  auto function = [member](T* me, auto&&... arguments) -> R { return (me->*member)(std::forward<decltype(arguments)>(arguments)...); };
  return wrapCall<Self::Member, R, T*, P...>(function, type, std::tuple<D...>(defaults...), std::index_sequence_for<T*, P...>());
}
template<class T, class C> using Me = std::conditional_t<std::is_void_v<T>, C, T>;  // inherited members take the class they are bound on
template<class T, class R, class C, class... P, class... D> Callable* makeCall(R (C::*member)(P...), const char* type, D... defaults) {
  return makeMemberCall<Me<T, C>, R, P...>(member, type, defaults...);
}
template<class T, class R, class C, class... P, class... D> Callable* makeCall(R (C::*member)(P...) const, const char* type, D... defaults) {
  return makeMemberCall<Me<T, C>, R, P...>(member, type, defaults...);
}
template<class T, class F, class... D, class = decltype(&F::operator())> Callable* makeCall(F lambda, const char* type, D... defaults) {
  return makeCall<T>(+lambda, type, defaults...);
}

// over<int>(&Menu::change) picks one of several C++ overloads.
template<class... A> struct Over {
  template<class R, class C> constexpr auto operator()(R (C::*member)(A...)) const { return member; }
  template<class R, class C> constexpr auto operator()(R (C::*member)(A...) const) const { return member; }
  template<class R> constexpr auto operator()(R (*function)(A...)) const { return function; }
};
template<class... A> inline constexpr Over<A...> over{};

// ---- registration

// Where a name goes: the table on the stack, which is then popped.
enum class Use { Function, Getter, Setter };
void pushClassTable(lua_State*, const char* type, Use = Use::Function);
void pushModule(lua_State*, const char* name);  // made when missing; null: the globals
// An earlier function is tried when the arguments don't fit. Errors name the class when it is given.
void define(lua_State*, const char* name, Callable*, Use = Use::Function, const char* type = nullptr);
void define(lua_State*, const char* name, lua_CFunction);
void define(lua_State*, const char* name, double constant);

template<class T> class Class {
public:
  Class(lua_State* L, const char* type) : L(L), m_type(type) {}

  Class& held() { return typeOf<T>().held = true, *this; }  // scripts keep it
  // Records that belong to something which may end while scripts still know them: their values then turn invalid.
  // Holds for classes that are bound on this one, too.
  Class& endsWith(Object* (*owner)()) { return typeOf<T>().owner = owner, *this; }
  Class& named() { return m_named = m_type, *this; }        // in errors of the functions that follow: "Menu.add"
  Class& destroyable() { return fn("delete", deleteValue); }

  template<class F, class... D> Class& fn(const char* name, F function, D... defaults) {
    pushClassTable(L, m_type);
    define(L, name, makeCall<T>(function, m_type, defaults...), Use::Function, m_named);
    return *this;
  }
  Class& fn(const char* name, lua_CFunction function) {
    pushClassTable(L, m_type);
    define(L, name, function);
    return *this;
  }
  // The constructor: new, whose value scripts must delete, and new_local or the class call.
  template<class... A, class... D> Class& make(D... defaults) {
    fn("new", +[](A... a) { return Made<T>{construct(a...), false}; }, defaults...);
    for (const char* name : {"new_local", ".call"}) fn(name, +[](A... a) { return Made<T>{construct(a...), true}; }, defaults...);
    return *this;
  }

  template<class C, class V> Class& ro(const char* name, V C::*field) { return getter(name, fieldOf(field), 1); }
  template<class C, class V> Class& var(const char* name, V C::*field) { return ro(name, field).template setter<V>(name, fieldOf(field)); }
  template<class V> Class& stat(const char* name, V* variable) {
    const auto find = [=](lua_State*) { return variable; };
    return getter(name, find, 0).template setter<V>(name, find);
  }
  // The object seen as another of its bases; what is no Object gets a value of that type.
  template<class I> Class& iface(const char* name) {
    return accessor(Use::Getter, name, [](lua_State* L, tolua_Error*, int& results) {
      T* me = to<T>(L, 1);
      if (!me) return Outcome::NoSelf;
      pushPointer(L, static_cast<I*>(me), ownerOfResults(L));
      results = 1;
      return Outcome::Done;
    });
  }

private:
  template<class... A> static T* construct(A&... a) {
    if constexpr (std::is_constructible_v<T, A...>) return new T(a...);
    else return new T{a...};
  }
  template<class C, class V> static auto fieldOf(V C::*field) {
    return [=](lua_State* L) { T* me = to<T>(L, 1); return me ? &(me->*field) : nullptr; };
  }
  template<class F> Class& accessor(Use use, const char* name, F function) {
    pushClassTable(L, m_type, use);
    define(L, name, callable(function), use);
    return *this;
  }
  template<class F> Class& getter(const char* name, F find, int owner) {
    return accessor(Use::Getter, name, [=](lua_State* L, tolua_Error*, int& results) {
      auto* field = find(L);
      if (!field) return Outcome::NoSelf;
      pushField(L, *field, owner);
      results = 1;
      return Outcome::Done;
    });
  }
  template<class V, class F> Class& setter(const char* name, F find) {
    return accessor(Use::Setter, name, [=](lua_State* L, tolua_Error* error, int&) {
      V* field = find(L);
      if (!field) return Outcome::NoSelf;
      Arg<V> value;
      if (!value.take(L, 2, error)) return Outcome::Mismatch;
      *field = value.get();
      return Outcome::Done;
    });
  }

  lua_State* L;
  const char* m_type;
  const char* m_named = nullptr;
};

// A table of functions and numbers, or the globals.
class Module {
public:
  Module(lua_State* L, const char* name) : L(L), m_name(name) {}
  template<class F, class... D> Module& fn(const char* name, F function, D... defaults) {
    pushModule(L, m_name);
    define(L, name, makeCall<void>(function, nullptr, defaults...));
    return *this;
  }
  template<class N> Module& constant(const char* name, N value) {
    pushModule(L, m_name);
    define(L, name, double(value));
    return *this;
  }

private:
  lua_State* L;
  const char* m_name;
};

template<class T, class = void> constexpr bool isComparable = false;
template<class T> constexpr bool isComparable<T, std::void_t<decltype(std::declval<const T&>() == std::declval<const T&>())>> = true;
template<class T> constexpr bool isComparable<std::vector<T>, void> = isComparable<T>;  // vectors of anything claim to be

class Binder {
public:
  explicit Binder(lua_State* L) : L(L) {}

  // All types come first: a function may name a class that is bound later.
  template<class T> void declare(const char* name) {
    Type& type = typeOf<T>() = Type();
    if constexpr (isObject<T>) type.is = [](Object* object) { return as<T>(object) != nullptr; };
    else if constexpr (std::is_destructible_v<T> && !std::is_abstract_v<T>) type.destroy = [](void* record) { delete static_cast<T*>(record); };
    if constexpr (!isObject<T> && isComparable<T>) {
      type.equal = [](const void* a, const void* b) { return *static_cast<const T*>(a) == *static_cast<const T*>(b); };
    }
    declareType(L, type, name, typeid(T));
  }

  template<class T, class Base = void> Class<T> cls(const char* name) {
    Type& type = typeOf<T>();
    if (!type.name) declare<T>(name);
    const Type* base = nullptr;
    if constexpr (!std::is_void_v<Base>) {
      base = &typeOf<Base>();
      type.toBase = [](void* record) -> void* { return static_cast<Base*>(static_cast<T*>(record)); };
    }
    bindType(L, type, name, base);
    return Class<T>(L, type.name);
  }

  Module module(const char* name) { return Module(L, name); }
  template<class F, class... D> void global(const char* name, F function, D... defaults) { module(nullptr).fn(name, function, defaults...); }
  void constant(const char* name, double value) { module(nullptr).constant(name, value); }

private:
  lua_State* L;
};

// The engine's own types.
void declareEngineTypes(lua_State*);
void bindEngine(lua_State*);

}
