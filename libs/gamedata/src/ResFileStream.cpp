#include "ResFileStream.h"

int CResFileStream::read(unsigned char* buffer, int count) {
  if (!m_file) return 0;
  const int got = count > 0 ? m_file->read(buffer, unsigned(count)) : 0;
  if (got == 0) m_ended = true;
  return got;
}
