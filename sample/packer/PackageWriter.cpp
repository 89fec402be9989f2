/*
 * Builds the package in memory as two growing strings, the entries and the directory that points
 * into them. add extends both, and package joins them and appends the closing record with count,
 * size and offset of the directory.
 */
#include "PackageWriter.h"
#include <cstdint>
#include <fstream>
#include <zlib.h>

static std::string u16(size_t n) {
  // Low byte first; higher bits are dropped, so names and the number of entries must fit into 16
  // bits.
  return {char(n), char(n >> 8)};
}

static std::string u32(size_t n) {
  return u16(n) + u16(n >> 16);
}

static std::string deflated(const std::string& bytes) {
  z_stream stream{};
  // Negative window bits give raw deflate data without the zlib header, as method 8 expects.
  deflateInit2(&stream, Z_BEST_COMPRESSION, Z_DEFLATED, -MAX_WBITS, MAX_MEM_LEVEL, Z_DEFAULT_STRATEGY);
  // deflateBound covers the worst case, so a single call with Z_FINISH can complete the stream.
  std::string out(deflateBound(&stream, bytes.size()), '\0');
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
  stream.avail_in = uInt(bytes.size());
  stream.next_out = reinterpret_cast<Bytef*>(&out[0]);
  stream.avail_out = uInt(out.size());
  deflate(&stream, Z_FINISH);
  out.resize(stream.total_out);
  deflateEnd(&stream);
  return out;
}

void PackageWriter::add(const std::string& name, const std::string& bytes) {
  std::string data = deflated(bytes);
  const bool stored = data.size() >= bytes.size() && !bytes.empty();  // a reader opens no empty stored entry
  if (stored) data = bytes;
  const auto* content = reinterpret_cast<const Bytef*>(bytes.data());
  // What local header and directory record share: version, flags, method, time, CRC-32, sizes, lengths.
  const std::string description = u16(20) + u16(0) + u16(stored ? 0 : 8) + u32(0) + u32(crc32(0, content, uInt(bytes.size()))) +
                                  u32(data.size()) + u32(bytes.size()) + u16(name.size()) + u16(0);
  // Must come before the entry is appended: the size of m_entries at this moment is the entry's
  // offset.
  m_directory += "PK\1\2" + u16(20) + description + u16(0) + u32(0) + u32(0) + u32(m_entries.size()) + name;
  m_entries += "@B>R" + description + name + data;
  ++m_count;
}

std::string PackageWriter::package() const {
  return m_entries + m_directory + "PK\5\6" + u32(0) + u16(m_count) + u16(m_count) + u32(m_directory.size()) +
         u32(m_entries.size()) + u16(0);
}

bool PackageWriter::write(const std::string& path) const {
  std::ofstream file(path, std::ios::binary);
  file << package();
  return bool(file.flush());
}
