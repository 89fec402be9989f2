#pragma once
#include "engine/script/Value.h"
#include <string>
#include <vector>

namespace engine {

struct Typed { Object* object; const char* type; };
inline Typed typed(Object* object, const char* type) { return {object, type}; }  // nil when it is not of that type

// Runs scripts. Their errors are reported and never reach C++.
class ScriptHost {
public:
  static ScriptHost* get();              // null before start and after stop
  static void start(int (*open)(lua_State*));  // open binds what scripts may use, before any of them runs
  static void stop();

  lua_State* state() const { return L; }
  void addSearchPath(const std::string& folder);  // of modules; after those already there
  bool runFile(const std::string& name);  // false when it is unreadable or fails
  bool runText(const std::string&);

  // Calls: the function, its arguments, then call().
  bool pushGlobal(const char* name);     // false, and logged, when it is no function
  bool pushFunction(int id);
  void pushNil();
  void push(const char*);
  void push(const std::string&);
  void push(Typed);
  void push(Object* object, const char* type = "Object") { push(typed(object, type)); }
  template<class N, class = std::enable_if_t<std::is_arithmetic_v<N>>> void push(N value) {
    if constexpr (std::is_same_v<N, bool>) pushBoolean(value);
    else pushNumber(double(value));
  }
  // Takes function and arguments off the stack and leaves the results, none after an error.
  bool call(int arguments, int results = 0);
  template<class T> T* to(int stackIndex) const { return engine::to<T>(L, stackIndex); }

  template<class... A> bool callGlobal(const char* name, const A&... arguments) { return pushGlobal(name) && callPushed(arguments...); }
  template<class... A> bool callFunction(int id, const A&... arguments) { return pushFunction(id) && callPushed(arguments...); }

  int keep(int stackIndex);              // a function, until it is released
  static void releaseFunction(int id);   // also when the host has gone

private:
  explicit ScriptHost(lua_State* L) : L(L) {}
  template<class... A> bool callPushed(const A&... arguments) { return (push(arguments), ...), call(sizeof...(A)); }
  void pushBoolean(bool);
  void pushNumber(double);
  bool run(const std::string& text, const std::string& name);
  static int print(lua_State*);
  static int loadModule(lua_State*);

  lua_State* L;
  std::vector<std::string> m_searchPaths;
};

}
