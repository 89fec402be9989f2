#pragma once
#include <array>
#include <cstdint>
#include <string>

// What the save files of one installation are written and checked with.
struct SaveKey {
  std::array<std::uint32_t, 4> words{};
  std::string checkTemplate;             // with one "%u"; empty until a key is set
};

// Once at the start: takes the key from a file that only its owner can read, and makes it with a new
// random key when there is none. False when that fails; no save is then written or read.
bool useSaveKey(const std::string& path);
const SaveKey& saveKey();
