/*
 * Keeps a table of functions by class, method and signature, and a queue of calls posted for
 * later. The mutex guards the queue alone; the table and the expansion path are read and written
 * without it. post() fills the queue, and runPosted() or dropPosted() empties it.
 */
#include "Java.h"
#include "engine/base/Object.h"
#include <map>
#include <mutex>

namespace engine::java {

static std::map<std::string, Function> functions;
static std::string expansion;
static std::mutex mutex;
static std::vector<std::function<void()>> posted;

// The signature is part of the key, so overloads of one method are separate entries.
static std::string keyOf(const std::string& cls, const std::string& method, const std::string& signature) {
  return cls + "." + method + signature;
}

void provide(const std::string& cls, const std::string& method, const std::string& signature, Function function) {
  functions[keyOf(cls, method, signature)] = std::move(function);
}

void withdraw(const std::string& cls, const std::string& method, const std::string& signature) {
  functions.erase(keyOf(cls, method, signature));
}

void withdrawAll() { functions.clear(); }

bool has(const std::string& cls, const std::string& method, const std::string& signature) {
  return functions.count(keyOf(cls, method, signature)) != 0;
}

Value invoke(const std::string& cls, const std::string& method, const std::string& signature, const std::vector<Value>& arguments) {
  const auto found = functions.find(keyOf(cls, method, signature));
  if (found == functions.end() || !found->second) return {};
  const Function function = found->second;  // it may withdraw itself
  return function(arguments);
}

void post(std::function<void()> function) {
  std::lock_guard<std::mutex> lock(mutex);
  posted.push_back(std::move(function));
}

static std::vector<std::function<void()>> takePosted() {
  std::lock_guard<std::mutex> lock(mutex);
  // Taking the whole list lets the functions run without the lock: one that calls post() does not
  // block, and what it posts waits for the next runPosted().
  return std::exchange(posted, {});
}

void runPosted() {
  for (auto& function : takePosted()) {
    function();
    function = nullptr;                  // lets go of what it holds
    drainPool();
  }
}

void dropPosted() { takePosted(); }

void setExpansionFile(const std::string& path) { expansion = path; }
std::string expansionFile() { return expansion; }

}
