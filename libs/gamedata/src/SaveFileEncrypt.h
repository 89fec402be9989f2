#pragma once
#include <cstdint>

class ByteBuffer;

// The enciphered container of the local save files; useSaveKey() comes first.
class SaveFileEncrypt {
public:
  static void Encrypt(const char* path);  // rewrites a plain file; one that fails stays plain
  // Appends the content, with up to 7 zero bytes behind it; false for anything damaged or foreign.
  static bool Uncrypt(const char* path, ByteBuffer& out);
  static std::uint32_t EncryptNumberByCRC(std::uint32_t value);
};
