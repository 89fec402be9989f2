#pragma once
#include <array>
#include <string>
#include <vector>

namespace social::core {

inline constexpr char base64EncodeChars[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
// 255 for what is no Base64 character.
inline constexpr std::array<unsigned char, 128> base64DecodeChars = [] {
  std::array<unsigned char, 128> values{};
  for (auto& value : values) value = 255;
  for (unsigned char i = 0; i < 64; ++i) values[base64EncodeChars[i]] = i;
  values['='] = 0;
  return values;
}();
int base64EncodeMaxLen(int count);

// Growing block of bytes with one cursor for reading and writing. A read past the end answers 0 (or an
// empty text) and leaves the cursor.
class ByteArray {
public:
  explicit ByteArray(const char* bytes = nullptr, int count = 0);

  const char* GetData() const { return m_data.data(); }
  unsigned GetLength() const { return m_length; }
  unsigned GetPosition() const { return m_position; }
  void SetPosition(unsigned position);
  void ReSize(int capacity);

  void WriteByte(char value);
  void WriteShort(unsigned short value);
  void WriteInt(unsigned value);
  void WriteLong(unsigned long long value);
  void WriteFloat(float value);
  void WriteDouble(double value);
  void WriteUTF(std::string value);       // its length first
  void WriteUTFBytes(std::string value);
  void WriteBytes(const char* bytes, unsigned count);
  void WriteBytes(ByteArray* source, unsigned offset, unsigned count);  // count 0: all the rest

  char ReadByte();
  short ReadShort();
  int ReadInt();
  long long ReadLong();
  float ReadFloat();
  double ReadDouble();
  std::string ReadUTF();
  std::string ReadUTFBytes(unsigned count);
  void ReadBytes(char* bytes, unsigned count);
  void ReadBytes(ByteArray* target, unsigned offset, unsigned count);

  int encode();                          // Base64 of `text`, to the start of the block
  int decode();                          // the block's Base64, to `text`; an incomplete last group is left out

  unsigned byteOrder = 0;                // 0: low byte first
  std::string text;

private:
  template<class T> void write(T value);
  template<class T> T read();
  const char* take(unsigned count);      // null when fewer remain

  std::vector<char> m_data;              // its size is the capacity
  unsigned m_position = 0;
  unsigned m_length = 0;
};

}
