#include "ReadResFile.h"
#include <algorithm>
#include <climits>
#include <filesystem>

bool IResReferenceCounted::drop() {
  if (--m_references > 0) return false;
  onDelete();
  delete this;
  return true;
}

void* IReadResFile::getBuffer(long*) const { return nullptr; }
void* IReadResFile::getExternalBuffer(const char*, long*) const { return nullptr; }

// The position `by` bytes after `from`; -1 outside 0 to `end`.
static std::int64_t moved(std::int64_t from, long by, std::int64_t end) {
  return by < -from || by > end - from ? -1 : from + by;
}

CReadResFile::CReadResFile(const char* path) : m_path(path ? path : "") {
  // A folder opens like a file, and a pipe would wait for its writer.
  std::error_code error;
  if (!std::filesystem::is_regular_file(m_path, error)) return;
  m_file.reset(std::fopen(m_path.c_str(), "rb"));
  if (!m_file) return;
  const long size = std::fseek(m_file.get(), 0, SEEK_END) == 0 ? std::ftell(m_file.get()) : -1;
  if (size < 0 || size > INT_MAX) {
    m_file.reset();
    return;
  }
  m_size = int(size);
  std::rewind(m_file.get());
}

int CReadResFile::read(void* buffer, unsigned count) {
  return m_file ? int(std::fread(buffer, 1, std::min(count, unsigned(INT_MAX)), m_file.get())) : 0;
}

bool CReadResFile::seek(long position, bool relative) {
  if (!m_file) return false;
  const std::int64_t target = moved(relative ? getPos() : 0, position, INT_MAX);
  return target >= 0 && std::fseek(m_file.get(), target, SEEK_SET) == 0;
}

IReadResFile* CReadResFile::clone() {
  auto* copy = new CReadResFile(getFullPath());
  copy->seek(getPos());
  return copy;
}

int CReadResFile::getPos() const {
  return m_file ? int(std::ftell(m_file.get())) : 0;
}

CMemoryReadResFile::CMemoryReadResFile(void* block, long size, const char* name, bool owns) {
  set(block, size, name, owns);
}

void CMemoryReadResFile::set(void* block, long size, const char* name, bool owns) {
  auto* bytes = static_cast<char*>(block);
  if (owns) m_block.reset(bytes);
  else m_block.reset(bytes, [](char*) {});
  m_size = size < 0 || size > INT_MAX ? -1 : int(size);
  m_name = name ? name : "";
  m_position = 0;
}

int CMemoryReadResFile::read(void* buffer, unsigned count) {
  if (!isValid() || m_position >= m_size) return 0;
  const int length = int(std::min(count, unsigned(m_size - m_position)));
  std::copy_n(m_block.get() + m_position, length, static_cast<char*>(buffer));
  m_position += length;
  return length;
}

bool CMemoryReadResFile::seek(long position, bool relative) {
  const std::int64_t target = moved(relative ? m_position : 0, position, m_size);
  if (target < 0) return false;
  m_position = int(target);
  return true;
}

IReadResFile* CMemoryReadResFile::clone() {
  auto* copy = new CMemoryReadResFile(nullptr, m_size, getFullPath(), false);
  copy->m_block = m_block;
  copy->m_position = m_position;
  return copy;
}

void* CMemoryReadResFile::getBuffer(long* position) const {
  if (position) *position = m_position;
  return m_block.get();
}

CLimitReadResFile::CLimitReadResFile(const char* name, IReadResFile* file, long size)
  : m_name(name ? name : ""), m_size(int(std::clamp(size, 0l, long(INT_MAX)))), m_file(file ? file->clone() : nullptr) {
  init();
}

void CLimitReadResFile::init() {
  if (!m_file) return;
  m_start = m_position = m_file->getPos();
  m_end = m_start + m_size;
}

int CLimitReadResFile::read(void* buffer, unsigned count) {
  if (!m_file || m_position >= m_end) return 0;
  if (m_file->getPos() != m_position && !m_file->seek(m_position)) return 0;
  const int length = m_file->read(buffer, unsigned(std::min<std::int64_t>(count, m_end - m_position)));
  m_position += length;
  return length;
}

bool CLimitReadResFile::seek(long position, bool relative) {
  if (!m_file) return false;
  if (relative) position = std::min(position, long(m_end - m_position));
  const std::int64_t target = moved(relative ? getPos() : 0, position, m_size);
  if (target < 0) return false;
  m_position = m_start + target;
  return m_file->seek(m_position);
}

IReadResFile* CLimitReadResFile::clone() {
  auto* copy = new CLimitReadResFile(getFullPath(), m_file.get(), m_size);
  copy->m_start = m_start;
  copy->m_end = m_end;
  copy->m_position = m_position;
  return copy;
}

IReadResFile* createReadFile(const char* path) {
  ResPtr<CReadResFile> file(new CReadResFile(path));
  return file->isOpen() ? file.release() : nullptr;
}

IReadResFile* createMemoryReadFile(void* block, long size, const char* name, bool owns) {
  return new CMemoryReadResFile(block, size, name, owns);
}

IReadResFile* createLimitReadFile(const char* name, IReadResFile* file, long size) {
  return size >= 0 && size <= INT_MAX ? new CLimitReadResFile(name, file, size) : nullptr;
}

bool readAt(IReadResFile& file, std::int64_t position, void* buffer, std::uint64_t count) {
  return count <= INT_MAX && file.seek(position) && file.read(buffer, unsigned(count)) == int(count);
}
