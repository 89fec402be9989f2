#include "ByteBuffer.h"
#include "SaveFileEncrypt.h"
#include "SaveKey.h"
#include "VestaCRCHelpers.h"
#include "engine/base/WholeFile.h"
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <unistd.h>

// First byte odd: the rest is a container with its check word put right, so that the length and the
// blocks behind it are reached. Even: a plain save, which must come back.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, size_t size) {
  static const std::string folder = std::filesystem::temp_directory_path() / ("fuzz-save-" + std::to_string(getpid()));
  static const bool ready = std::filesystem::create_directories(folder) && useSaveKey(folder + "/key")
    && !std::atexit([] { std::filesystem::remove_all(folder); });
  if (!ready) std::abort();
  if (!size) return 0;
  std::string bytes(data + 1, data + size);
  const bool plain = *data % 2 == 0;
  if (!plain && bytes.size() >= 8) {
    ByteBuffer word;
    word << SaveFileEncrypt::EncryptNumberByCRC(VestaCRCHelpers::crc(data + 9, unsigned(size - 9)));
    std::copy_n(word.contents(), 4, bytes.begin());
  }
  const std::string path = folder + "/save";
  engine::replaceFile(path, bytes);
  if (plain) SaveFileEncrypt::Encrypt(path.c_str());
  ByteBuffer out;
  const bool opened = SaveFileEncrypt::Uncrypt(path.c_str(), out);
  if (plain && (!opened || std::string(out.contents(), out.contents() + out.size()).compare(0, bytes.size(), bytes))) std::abort();
  if (opened ? out.size() % 8 != 0 : out.size() != 0) std::abort();
  return 0;
}
