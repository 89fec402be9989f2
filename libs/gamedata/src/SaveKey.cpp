#include "SaveKey.h"
#include "engine/base/Log.h"
#include "engine/base/WholeFile.h"
#include <cstring>
#include <filesystem>
#include <random>

static constexpr size_t keyBytes = sizeof SaveKey::words, templateBytes = 15;
static constexpr char placeholder[] = "%u";

static SaveKey current;

const SaveKey& saveKey() { return current; }

static std::string randomKey() {
  static constexpr char letters[] = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789+-";
  std::random_device random;
  std::string key;
  while (key.size() < keyBytes) key += char(random());
  while (key.size() < keyBytes + templateBytes - std::strlen(placeholder)) key += letters[random() % 64];
  return key.insert(keyBytes + random() % (templateBytes - 1), placeholder);
}

static bool takeKey(const std::string& bytes) {
  SaveKey key;
  if (bytes.size() != keyBytes + templateBytes) return false;
  std::memcpy(key.words.data(), bytes.data(), keyBytes);
  key.checkTemplate = bytes.substr(keyBytes);
  if (key.checkTemplate.find(placeholder) == std::string::npos) return false;
  current = key;
  return true;
}

bool useSaveKey(const std::string& path) {
  current = {};
  std::string bytes;
  std::error_code error;
  // A key that merely cannot be read now is not replaced: the saves need it.
  const bool found = std::filesystem::exists(path, error) || error;
  if (found && !engine::readFile(path, bytes)) return engine::check(false, "the save key is readable");
  if (takeKey(bytes)) return true;
  bytes = randomKey();
  return engine::check(engine::replaceFile(path, bytes), "the save key is stored") && takeKey(bytes);
}
