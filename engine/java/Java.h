#pragma once
#include <functional>
#include <string>
#include <type_traits>
#include <variant>
#include <vector>

// Stands in for the Java side of the app: the game registers functions under the class, name
// and signature that it later calls.
namespace engine::java {

using Value = std::variant<std::monostate, int, float, bool, std::string, std::vector<std::string>>;
using Function = std::function<Value(const std::vector<Value>&)>;

void provide(const std::string& cls, const std::string& method, const std::string& signature, Function);
void withdraw(const std::string& cls, const std::string& method, const std::string& signature);
void withdrawAll();
bool has(const std::string& cls, const std::string& method, const std::string& signature);
Value invoke(const std::string& cls, const std::string& method, const std::string& signature, const std::vector<Value>&);

inline Value value(const char* text) { return std::string(text ? text : ""); }  // would convert to bool otherwise
template<class T> Value value(const T& v) { return v; }

// Not provided, or another kind of result: R{}.
template<class R = void, class... A>
R call(const std::string& cls, const std::string& method, const std::string& signature, const A&... arguments) {
  const Value result = invoke(cls, method, signature, {value(arguments)...});
  if constexpr (!std::is_void_v<R>) {
    const R* found = std::get_if<R>(&result);
    return found ? *found : R{};
  }
}

// How the Java side reports back: from any thread, run on the main thread in the next frame.
void post(std::function<void()>);
void runPosted();                        // by the frame loop; drains the pool after each
void dropPosted();                       // at the end of the application

void setExpansionFile(const std::string&);
std::string expansionFile();

}
