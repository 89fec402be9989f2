#pragma once
#include "engine/app/Application.h"

// An application without display whose frames the test makes itself.
struct TestApp : engine::Application {
  explicit TestApp(const std::string& resources = "") { open({"test", resources, "", 540, 960, true}); }
  bool launched() override { return true; }
  void frames(int n) { while (n--) frame(1.0 / 60); }
};
