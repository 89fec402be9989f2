/*
 * Logs the missing manager's demangled type name, or the raw one if demangling fails, then aborts.
 */
#include "Singleton.h"
#include "engine/base/Log.h"
#include <cstdlib>
#include <cxxabi.h>

void stopWithout(const char* manager) {
  int status = 0;
  const char* name = abi::__cxa_demangle(manager, nullptr, nullptr, &status);
  engine::warn("stopped: there is no %s", status == 0 ? name : manager);
  std::abort();
}
