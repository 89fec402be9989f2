#include "SaveFileEncrypt.h"
#include "ByteBuffer.h"
#include "SaveKey.h"
#include "Tea.h"
#include "VestaCRCHelpers.h"
#include "engine/base/Log.h"
#include "engine/base/WholeFile.h"
#include <climits>

static constexpr unsigned blockSize = 8, headerSize = 8;
static constexpr int cycles = 16;

static bool haveKey() { return engine::check(!saveKey().checkTemplate.empty(), "a save key is set"); }

static unsigned char* bytesOf(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

static std::uint32_t checkWord(const unsigned char* cipher, unsigned length) {
  return SaveFileEncrypt::EncryptNumberByCRC(VestaCRCHelpers::crc(cipher, length));
}

std::uint32_t SaveFileEncrypt::EncryptNumberByCRC(std::uint32_t value) {
  std::string text = saveKey().checkTemplate;
  const size_t place = text.find("%u");
  if (place != std::string::npos) text.replace(place, 2, std::to_string(value));
  return VestaCRCHelpers::crc(bytesOf(text), unsigned(text.size()));
}

void SaveFileEncrypt::Encrypt(const char* path) {
  std::string content;
  if (!haveKey() || !engine::readFile(path, content) || content.size() > INT_MAX - blockSize) return;
  content.resize((content.size() + blockSize - 1) / blockSize * blockSize);
  unsigned char* bytes = bytesOf(content);
  const unsigned length = unsigned(content.size());
  const TEA tea(cycles, false);
  for (unsigned i = 0; i < length; i += blockSize) tea.encrypt(bytes + i, bytes + i);

  ByteBuffer container;
  container << checkWord(bytes, length) << length;
  container.append(bytes, length);
  engine::replaceFile(path, std::string(reinterpret_cast<const char*>(container.contents()), container.size()));
}

bool SaveFileEncrypt::Uncrypt(const char* path, ByteBuffer& out) {
  std::string file;
  if (!haveKey() || !engine::readFile(path, file) || file.size() < headerSize || file.size() > INT_MAX) return false;
  ByteBuffer header;
  header.append(bytesOf(file), headerSize);
  const auto word = header.read<std::uint32_t>();
  const auto length = header.read<std::uint32_t>();
  if (length % blockSize || length != file.size() - headerSize) return false;
  unsigned char* bytes = bytesOf(file) + headerSize;
  if (checkWord(bytes, length) != word) return false;
  const TEA tea(cycles, false);
  for (unsigned i = 0; i < length; i += blockSize) tea.decrypt(bytes + i, bytes + i);
  out.append(bytes, length);
  return true;
}
