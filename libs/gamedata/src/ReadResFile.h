#pragma once
#include "ResReferenceCounted.h"
#include <cstdint>
#include <cstdio>
#include <string>

class IReadResFile : public IResReferenceCounted {
public:
  IReadResFile() : IResReferenceCounted(true) {}
  virtual int read(void* buffer, unsigned count) = 0;  // the bytes read
  virtual bool seek(long position, bool relative = false) = 0;
  virtual IReadResFile* clone() = 0;  // with a position of its own
  virtual int getSize() const = 0;
  virtual int getPos() const = 0;
  virtual const char* getFileName() const = 0;
  virtual void* getBuffer(long* position) const;  // null: not in memory
  virtual void* getExternalBuffer(const char* name, long* size) const;
  virtual bool isAllInMemory() const { return false; }
};

struct CloseFile { void operator()(std::FILE* file) const { std::fclose(file); } };
using FilePtr = std::unique_ptr<std::FILE, CloseFile>;

// A regular file on disk of less than 2 GB.
class CReadResFile : public IReadResFile {
public:
  explicit CReadResFile(const char* path);
  int read(void* buffer, unsigned count) override;
  bool seek(long position, bool relative = false) override;
  IReadResFile* clone() override;
  int getSize() const override { return m_size; }
  int getPos() const override;
  const char* getFileName() const override { return m_path.c_str(); }
  virtual bool isOpen() const { return m_file != nullptr; }
  virtual const char* getFullPath() const { return m_path.c_str(); }

private:
  FilePtr m_file;
  int m_size = 0;
  std::string m_path;
};

// A block of memory. Clones share an owned block, which lives as long as the last of them.
class CMemoryReadResFile : public IReadResFile {
public:
  CMemoryReadResFile(void* block, long size, const char* name, bool owns);
  int read(void* buffer, unsigned count) override;
  bool seek(long position, bool relative = false) override;
  IReadResFile* clone() override;
  int getSize() const override { return m_size; }
  int getPos() const override { return m_position; }
  const char* getFileName() const override { return m_name.c_str(); }
  void* getBuffer(long* position) const override;
  bool isAllInMemory() const override { return true; }
  virtual const char* getFullPath() const { return m_name.c_str(); }

  void set(void* block, long size, const char* name, bool owns = false);
  bool isValid() const { return m_block && m_size >= 0; }

private:
  std::shared_ptr<char[]> m_block;
  int m_size = 0;  // -1: not a size that a file can have
  int m_position = 0;
  std::string m_name;
};

// A part of another file, from where that file stands.
class CLimitReadResFile : public IReadResFile {
public:
  CLimitReadResFile(const char* name, IReadResFile* file, long size);
  int read(void* buffer, unsigned count) override;
  bool seek(long position, bool relative = false) override;
  IReadResFile* clone() override;
  int getSize() const override { return m_size; }
  int getPos() const override { return int(m_position - m_start); }
  const char* getFileName() const override { return m_name.c_str(); }
  virtual const char* getFullPath() const { return m_name.c_str(); }

  void init();

private:
  std::string m_name;
  int m_size;
  std::int64_t m_start = 0, m_end = 0, m_position = 0;  // in the underlying file
  ResPtr<IReadResFile> m_file;
};

// Null when the path or the size is refused.
IReadResFile* createReadFile(const char* path);
IReadResFile* createMemoryReadFile(void* block, long size, const char* name, bool owns);
IReadResFile* createLimitReadFile(const char* name, IReadResFile* file, long size);

// All of the bytes or false.
bool readAt(IReadResFile& file, std::int64_t position, void* buffer, std::uint64_t count);
