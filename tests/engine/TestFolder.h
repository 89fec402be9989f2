#pragma once
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include <cstdlib>
#include <filesystem>

// A writable folder of the test's own, which is also the only search path.
struct TestFolder {
  TestFolder() {
    std::string name = std::filesystem::temp_directory_path() / "engine.XXXXXX";
    path = std::string(mkdtemp(name.data())) + "/";
    engine::Files::setWritablePath(path);
    engine::Files::setSearchPaths({path});
    engine::Settings::reload();
  }
  ~TestFolder() {
    std::filesystem::remove_all(path);
    engine::Settings::reload();          // the next test finds none
  }

  std::string write(const std::string& name, const std::string& bytes) const {
    std::filesystem::create_directories(std::filesystem::path(path + name).parent_path());
    engine::Files::write(path + name, bytes);
    return path + name;
  }

  std::string path;
};
