#pragma once
#include <cstdint>
#include <string>

// The message digest of RFC 1321.
struct MD5_CTX {
  std::uint32_t state[4];
  std::uint32_t count[2];                // bits fed so far, low word first
  unsigned char buffer[64];
};

void MD5cInit(MD5_CTX* context);
void MD5cUpdate(MD5_CTX* context, unsigned char* input, unsigned length);
void MD5cFinal(unsigned char* digest, MD5_CTX* context);  // 16 bytes; clears the context

std::string md5Digits(std::string bytes);  // 32 upper-case digits
std::string md5OfFile(const std::string& path);  // the same; "" when it can't be read
