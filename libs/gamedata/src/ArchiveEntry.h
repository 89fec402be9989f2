#pragma once
#include "ReadResFile.h"
#include <mutex>

// The header before each entry of an archive, with its descriptor's values in place.
struct ArchiveHeader {
  std::uint32_t signature = 0;
  std::uint16_t flags = 0;
  std::uint16_t method = 0;
  std::uint32_t crc = 0;
  std::uint32_t compressedSize = 0;
  std::uint32_t uncompressedSize = 0;
  std::uint32_t size = 0;  // from the header's start to the data
};

// Reads the header at `position`, and its name when asked for; false when they don't lie within the file.
bool readArchiveHeader(IReadResFile&, std::int64_t position, ArchiveHeader&, std::string* name = nullptr);

// An entry's data as a memory file called `name`, or null. The lock guards the archive's position.
IReadResFile* openArchiveEntry(IReadResFile& archive, std::mutex&, std::int64_t dataPosition, const ArchiveHeader&,
                               const std::string& name, const std::string& shownName);

// Compares the four bytes where the file stands, and leaves it there.
bool startsWith(IReadResFile*, std::uint32_t signature);

std::string lowerCased(std::string);             // "A" to "Z" only
std::string withoutDotSlash(const char* name);  // one leading "./" less
