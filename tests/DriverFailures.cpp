#include "engine/app/play/Driver.h"
#include <gtest/gtest.h>

// What a test cannot tap, read or wait for fails it.
static const bool reported = [] {
  engine::Driver::onFailure = [](const std::string& what) { ADD_FAILURE() << what; };
  return true;
}();
