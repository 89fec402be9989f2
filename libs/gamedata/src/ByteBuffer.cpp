#include "ByteBuffer.h"

void ByteBuffer::append(const unsigned char* bytes, unsigned int count) {
  if (!count) return;
  const std::size_t end = std::size_t(m_write) + count;
  if (m_bytes.size() < end) m_bytes.resize(end);
  std::memcpy(m_bytes.data() + m_write, bytes, count);
  m_write = static_cast<unsigned int>(end);
}

void ByteBuffer::read(unsigned char* bytes, unsigned int count) {
  if (holds(m_read, count)) {
    if (count) std::memcpy(bytes, m_bytes.data() + m_read, count);
  } else {
    std::memset(bytes, 0, count);
  }
  skip(count);
}

void ByteBuffer::resize(unsigned int n) {
  m_bytes.resize(n);
  m_read = 0;
  m_write = n;
}
