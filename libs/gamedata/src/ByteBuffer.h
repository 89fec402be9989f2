/*
 * Packs integers and floats into a growing byte vector and takes them out again in the same byte
 * order on any machine. Writing goes from operator<< through the typed append to the raw one;
 * reading goes from operator>> through the sequential read to the positional one, which checks the
 * bounds. No type marks are stored, so a reader must ask for the same types in the same order as
 * the writer put them in.
 */
#pragma once
#include <cstdint>
#include <cstring>
#include <type_traits>
#include <vector>

// Bytes with a read and a write position; numbers are little-endian. A read past the end gives
// zeros and still moves on.
class ByteBuffer {
public:
  ByteBuffer() { m_bytes.reserve(4096); }
  virtual ~ByteBuffer() = default;
  ByteBuffer(const ByteBuffer&) = default;
  ByteBuffer& operator=(const ByteBuffer&) = default;

  void append(const unsigned char* bytes, unsigned int count);
  template<class T> void append(T value);
  template<class T> ByteBuffer& operator<<(T value) { return append(value), *this; }

  template<class T> T read(unsigned int position) const;
  template<class T> T read();
  template<class T> ByteBuffer& operator>>(T& value) { return value = read<T>(), *this; }
  void read(unsigned char* bytes, unsigned int count);

  unsigned int size() const { return static_cast<unsigned int>(m_bytes.size()); }
  unsigned int remaining() const { return m_read < size() ? size() - m_read : 0; }  // to be read
  const unsigned char* contents() const { return m_bytes.data(); }
  unsigned char* buffer() { return m_bytes.data(); }
  void resize(unsigned int n);
  void clear() { resize(0); }

private:
  template<class T> using Bits = std::conditional_t<sizeof(T) == 8, std::uint64_t, std::uint32_t>;
  // Admits float and integers of up to 8 bytes; a double or a struct stops the build at the
  // static_assert.
  template<class T> static constexpr bool storable =
    std::is_same_v<T, float> || (std::is_integral_v<T> && sizeof(T) <= 8);

  bool holds(unsigned int position, unsigned int count) const {
    // Subtracting from size() can't wrap round, as position + count could with a large argument.
    return position <= size() && count <= size() - position;
  }
  // Sticks at the largest position instead of wrapping round to bytes that were already read.
  void skip(unsigned int count) { m_read = count > UINT32_MAX - m_read ? UINT32_MAX : m_read + count; }

  unsigned int m_read = 0;
  unsigned int m_write = 0;
  std::vector<unsigned char> m_bytes;
};

template<class T> void ByteBuffer::append(T value) {
  static_assert(storable<T>);
  Bits<T> bits = 0;
  if constexpr (std::is_same_v<T, float>) std::memcpy(&bits, &value, sizeof value);
  else bits = static_cast<Bits<T>>(value);
  unsigned char bytes[sizeof(T)];
  // Shifting keeps the host's byte order out of it: a 16-bit 0x1234 is stored as 34 12.
  for (std::size_t i = 0; i < sizeof(T); ++i) bytes[i] = static_cast<unsigned char>(bits >> (8 * i));
  append(bytes, sizeof bytes);
}

template<class T> T ByteBuffer::read(unsigned int position) const {
  static_assert(storable<T>);
  // A value that is only partly there counts as missing: with 2 bytes left, a 4-byte read gives 0.
  if (!holds(position, sizeof(T))) return T();
  Bits<T> bits = 0;
  for (std::size_t i = 0; i < sizeof(T); ++i) bits |= static_cast<Bits<T>>(m_bytes[position + i]) << (8 * i);
  if constexpr (std::is_same_v<T, float>) {
    float value;
    std::memcpy(&value, &bits, sizeof value);
    return value;
  } else {
    return static_cast<T>(bits);
  }
}

template<class T> T ByteBuffer::read() {
  const T value = read<T>(m_read);
  skip(sizeof(T));
  return value;
}
