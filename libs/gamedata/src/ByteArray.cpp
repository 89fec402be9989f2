#include "ByteArray.h"
#include <algorithm>
#include <cstdint>
#include <cstring>
#include <limits>

namespace social::core {

static constexpr unsigned firstCapacity = 1024;

template<class To, class From> static To bitsOf(From value) {
  static_assert(sizeof(To) == sizeof(From));
  To bits;
  std::memcpy(&bits, &value, sizeof bits);
  return bits;
}

int base64EncodeMaxLen(int count) { return count / 3 * 4 + (count % 3 ? 4 : 0); }

ByteArray::ByteArray(const char* bytes, int count) {
  if (bytes) m_data.assign(bytes, bytes + std::max(count, 0));
  m_length = unsigned(m_data.size());
  if (!bytes) m_data.resize(firstCapacity);
}

void ByteArray::SetPosition(unsigned position) {
  size_t capacity = m_data.size();
  while (capacity < position) capacity = capacity ? 2 * capacity : firstCapacity;
  m_data.resize(capacity);
  m_position = position;
  m_length = std::max(m_length, position);
}

void ByteArray::ReSize(int capacity) {
  if (capacity > 0 && size_t(capacity) > m_data.size()) m_data.resize(capacity);
}

template<class T> void ByteArray::write(T value) {
  char bytes[sizeof(T)];
  for (size_t i = 0; i < sizeof(T); ++i) bytes[byteOrder ? sizeof(T) - 1 - i : i] = char(std::uint64_t(value) >> 8 * i);
  WriteBytes(bytes, sizeof(T));
}

void ByteArray::WriteByte(char value) { write(value); }
void ByteArray::WriteShort(unsigned short value) { write(value); }
void ByteArray::WriteInt(unsigned value) { write(value); }
void ByteArray::WriteLong(unsigned long long value) { write(value); }
void ByteArray::WriteFloat(float value) { write(bitsOf<std::uint32_t>(value)); }
void ByteArray::WriteDouble(double value) { write(bitsOf<std::uint64_t>(value)); }

void ByteArray::WriteUTF(std::string value) {
  WriteShort(static_cast<unsigned short>(value.size()));
  WriteUTFBytes(std::move(value));
}

void ByteArray::WriteUTFBytes(std::string value) { WriteBytes(value.data(), unsigned(value.size())); }

void ByteArray::WriteBytes(const char* bytes, unsigned count) {
  if (!count || count > std::numeric_limits<unsigned>::max() - m_position) return;
  const unsigned start = m_position;
  SetPosition(start + count);
  std::memcpy(m_data.data() + start, bytes, count);
}

void ByteArray::WriteBytes(ByteArray* source, unsigned offset, unsigned count) {
  if (!source || offset >= source->m_length) return;
  const unsigned rest = source->m_length - offset;
  // A copy, since the source may be this very array, and move as it grows.
  WriteUTFBytes(std::string(source->GetData() + offset, count ? std::min(count, rest) : rest));
}

const char* ByteArray::take(unsigned count) {
  if (count > m_length - m_position) return nullptr;
  m_position += count;
  return m_data.data() + m_position - count;
}

template<class T> T ByteArray::read() {
  const char* bytes = take(sizeof(T));
  std::uint64_t value = 0;
  for (size_t i = 0; bytes && i < sizeof(T); ++i)
    value |= std::uint64_t(static_cast<unsigned char>(bytes[byteOrder ? sizeof(T) - 1 - i : i])) << 8 * i;
  return T(value);
}

char ByteArray::ReadByte() { return read<char>(); }
short ByteArray::ReadShort() { return read<short>(); }
int ByteArray::ReadInt() { return read<int>(); }
long long ByteArray::ReadLong() { return read<long long>(); }
float ByteArray::ReadFloat() { return bitsOf<float>(read<std::uint32_t>()); }
double ByteArray::ReadDouble() { return bitsOf<double>(read<std::uint64_t>()); }

std::string ByteArray::ReadUTF() { return ReadUTFBytes(static_cast<unsigned short>(ReadShort())); }

std::string ByteArray::ReadUTFBytes(unsigned count) {
  const char* bytes = take(count);
  return bytes ? std::string(bytes, count) : std::string();
}

void ByteArray::ReadBytes(char* bytes, unsigned count) {
  if (const char* from = take(count)) std::copy_n(from, count, bytes);
}

void ByteArray::ReadBytes(ByteArray* target, unsigned offset, unsigned count) {
  if (!target || count > std::numeric_limits<unsigned>::max() - offset) return;
  const unsigned position = target->m_position;
  target->SetPosition(offset + count);
  target->SetPosition(position);
  if (const char* from = take(count)) std::memmove(target->m_data.data() + offset, from, count);
}

int ByteArray::encode() {
  const std::string plain = text.c_str();
  std::string out;
  for (size_t i = 0; i < plain.size(); i += 3) {
    const auto byte = [&](size_t k) { return k < plain.size() ? static_cast<unsigned char>(plain[k]) : 0u; };
    const unsigned group = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
    for (size_t k = 0; k < 4; ++k) out += i + k > plain.size() ? '=' : base64EncodeChars[group >> (18 - 6 * k) & 63];
  }
  ReSize(int(out.size()) + 1);
  std::memcpy(m_data.data(), out.c_str(), out.size() + 1);
  return int(out.size());
}

int ByteArray::decode() {
  const char* in = m_data.data();
  if (m_length <= 3 || std::any_of(in, in + m_length, [](char c) { return c & 0x80; })) return 0;
  text.clear();
  for (unsigned i = 0; m_length - i >= 4; i += 4) {
    const auto value = [&](unsigned k) { return unsigned(base64DecodeChars[in[i + k]]); };
    text += char(value(0) << 2 | (value(1) & 0x30) >> 4);
    if (in[i + 2] == '=') break;
    text += char((value(1) & 0x0f) << 4 | (value(2) & 0x3c) >> 2);
    if (in[i + 3] == '=') break;
    text += char((value(2) & 0x03) << 6 | value(3));
  }
  return int(text.size());
}

}
