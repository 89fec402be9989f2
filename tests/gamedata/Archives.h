#pragma once
#include "ReadResFile.h"
#include <cstring>
#include <fstream>
#include <gtest/gtest.h>

// A memory file with a copy of the bytes.
inline ResPtr<IReadResFile> memoryFile(const std::string& bytes) {
  auto* block = new char[bytes.size()];
  std::copy(bytes.begin(), bytes.end(), block);
  return ResPtr<IReadResFile>(createMemoryReadFile(block, long(bytes.size()), "memory", true));
}

// What is left to read; "(none)" for null.
inline std::string restOf(IReadResFile* file) {
  if (!file) return "(none)";
  std::string bytes(file->getSize() - file->getPos(), '\0');
  bytes.resize(file->read(&bytes[0], unsigned(bytes.size())));
  return bytes;
}

// The whole content of a file that an archive has just opened.
inline std::string contentOf(IReadResFile* opened) {
  return restOf(ResPtr<IReadResFile>(opened).get());
}

inline std::string temporaryPath(const std::string& name) {
  return testing::TempDir() + "gamedata_" + name;
}

inline std::string writeTemporary(const std::string& name, const std::string& bytes) {
  const std::string path = temporaryPath(name);
  std::ofstream(path, std::ios::binary) << bytes;
  return path;
}

// Overwrites a number within bytes.
template<class Number> std::string with(std::string bytes, size_t offset, Number value) {
  std::memcpy(&bytes.at(offset), &value, sizeof value);
  return bytes;
}
