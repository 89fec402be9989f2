#pragma once
#include "ReadResFile.h"

// Read-only stream over a file.
class CResFileStream {
public:
  explicit CResFileStream(IReadResFile* file) : m_file(grabbed(file)) {}
  bool seek(int position) { return m_file && m_file->seek(position); }
  int tell() const { return m_file ? m_file->getPos() : 0; }
  int size() const { return m_file ? m_file->getSize() : 0; }
  bool canRead() const { return m_file != nullptr; }
  bool canWrite() const { return false; }
  bool eof() const { return m_ended; }
  int read(unsigned char* buffer, int count);
  void setInputFileObject(IReadResFile* file) { m_file = grabbed(file); }

private:
  bool m_ended = false;
  ResPtr<IReadResFile> m_file;
};
