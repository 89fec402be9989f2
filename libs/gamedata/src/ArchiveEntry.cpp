#include "ArchiveEntry.h"
#include <cstring>
#include <new>
#include <zlib.h>

static const unsigned headerSize = 30, sizesOffset = 14, sizesLength = 12;
static const std::uint16_t hasDescriptor = 8;
enum Method : std::uint16_t { Stored = 0, Deflated = 8 };

// An entry larger than this, or packed more tightly than deflate can, is a false claim.
static const std::uint64_t maxEntrySize = 256 << 20, maxDeflateRatio = 1032;

bool readArchiveHeader(IReadResFile& file, std::int64_t position, ArchiveHeader& header, std::string* name) {
  char bytes[headerSize];
  if (!readAt(file, position, bytes, headerSize)) return false;
  const auto read = [&](unsigned offset, auto& number) { std::memcpy(&number, bytes + offset, sizeof number); };
  std::uint16_t nameLength, extraLength;
  read(0, header.signature);
  read(6, header.flags);
  read(8, header.method);
  read(26, nameLength);
  read(28, extraLength);

  if (name) {
    name->resize(nameLength);
    if (!readAt(file, position + headerSize, &(*name)[0], nameLength)) return false;
  }
  header.size = headerSize + nameLength + extraLength;
  if (header.flags & hasDescriptor) {
    if (!readAt(file, position + header.size, bytes + sizesOffset, sizesLength)) return false;
    header.size += sizesLength;
  }
  read(sizesOffset, header.crc);
  read(sizesOffset + 4, header.compressedSize);
  read(sizesOffset + 8, header.uncompressedSize);
  return true;
}

static bool inflateAll(char* input, std::uint32_t inputSize, char* output, std::uint32_t outputSize) {
  z_stream stream{};
  stream.next_in = reinterpret_cast<Bytef*>(input);
  stream.avail_in = inputSize;
  stream.next_out = reinterpret_cast<Bytef*>(output);
  stream.avail_out = outputSize;
  if (inflateInit2(&stream, -MAX_WBITS) != Z_OK) return false;
  const int result = inflate(&stream, Z_FINISH);
  inflateEnd(&stream);
  return result == Z_STREAM_END && stream.avail_out == 0;
}

IReadResFile* openArchiveEntry(IReadResFile& archive, std::mutex& lock, std::int64_t dataPosition,
                               const ArchiveHeader& header, const std::string& name, const std::string& shownName) {
  const bool deflated = header.method == Deflated;
  const std::uint64_t size = header.uncompressedSize, packedSize = deflated ? header.compressedSize : size;
  if ((!deflated && (header.method != Stored || size == 0)) || size > maxEntrySize ||
      size > packedSize * maxDeflateRatio || dataPosition + packedSize > std::uint64_t(archive.getSize()))
    return nullptr;

  std::unique_ptr<char[]> data(new (std::nothrow) char[size]);
  std::unique_ptr<char[]> packed(deflated ? new (std::nothrow) char[packedSize] : nullptr);
  if (!data || (deflated && !packed)) {
    std::printf(deflated ? "Not enough memory for decompressing %s" : "Not enough memory for read file %s",
                shownName.c_str());
    return nullptr;
  }
  {
    std::lock_guard<std::mutex> guard(lock);
    if (!readAt(archive, dataPosition, deflated ? packed.get() : data.get(), packedSize)) return nullptr;
  }
  if (deflated && !inflateAll(packed.get(), std::uint32_t(packedSize), data.get(), std::uint32_t(size))) return nullptr;
  return createMemoryReadFile(data.release(), long(size), name.c_str(), true);
}

bool startsWith(IReadResFile* file, std::uint32_t signature) {
  if (!file) return false;
  const int position = file->getPos();
  std::uint32_t found = 0;
  const bool read = file->read(&found, sizeof found) == sizeof found;
  file->seek(position);
  return read && found == signature;
}

std::string lowerCased(std::string text) {
  for (char& c : text)
    if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
  return text;
}

std::string withoutDotSlash(const char* name) {
  return std::strncmp(name, "./", 2) == 0 ? name + 2 : name;
}
