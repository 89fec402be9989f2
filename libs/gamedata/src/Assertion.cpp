#include "Assertion.h"
#include "engine/base/Log.h"

void assertionFailed(const char* expression, const char* source, int line, const char* operation) {
  engine::warn("assertion failed: %s, %s:%d, %s", expression, source, line, operation);
}
