#pragma once
#include "../ReadResFile.h"
#include <cstdint>
#include <cstdio>
#include <map>
#include <memory>
#include <string>
#include <vector>

// The first 44 bytes of a table file, little-endian. Offsets count from the start of the file.
struct FTableHeader {
  char magic[4] = {};
  std::uint32_t reserved = 0;
  std::uint32_t version = 0;
  std::uint32_t rowCount = 0;
  std::uint32_t formatLength = 0;
  std::uint32_t indexOffset = 0;
  std::uint32_t formatOffset = 0;
  std::uint32_t rowsOffset = 0;
  std::uint32_t rowSize = 0;
  std::uint32_t stringsOffset = 0;
  std::uint32_t reserved2 = 0;
};

// Rows and texts of a table file, and the parts of writing one that both table classes do.
class FTableFile {
public:
  bool Close();
  const FTableHeader& GetHeader() const { return m_header; }
  const std::string& GetFormat() const { return m_format; }
  bool LoadEntryBySN(unsigned row, char* buffer) const;
  bool ReadString(unsigned offset, unsigned short length, std::string& out) const;
  // Since the file was opened. Rows may share one text, so a small file can ask for gigabytes.
  std::uint64_t TextBytesRead() const { return m_textBytes; }

  bool CreateFTable(const char* path, unsigned rowCount, unsigned formatLength, unsigned rowSize, const char* format);
  std::uint32_t WriteString(const char* text, unsigned length);  // where it stands; 0: no file to write to

protected:
  ~FTableFile() = default;
  bool open(IReadResFile*, std::vector<std::uint32_t>& ids);
  bool writeAt(std::uint64_t offset, const void* bytes, size_t length);

  ResPtr<IReadResFile> m_resFile;
  FilePtr m_written;
  bool m_writeFailed = false;
  std::uint32_t m_stringCursor = 0;
  FTableHeader m_header;

private:
  bool readHead(std::vector<std::uint32_t>& ids);

  std::string m_format;
  mutable std::uint64_t m_textBytes = 0;
};

// A table file on disk; also writes the format:
// CreateFTable, BeginWriteEntry, for each row its WriteStrings and WriteEntry, EndWriteEntry, Close.
class CFTable : public FTableFile {
public:
  bool OpenFile(const char* path);
  bool IsFileOpen() const { return m_resFile || m_written; }
  bool LoadEntryById(unsigned id, char* buffer) const;

  bool BeginWriteEntry();
  unsigned WriteEntry(unsigned id, const char* rowBytes);  // the rows written so far
  bool EndWriteEntry();                                    // false unless every announced row is on disk

private:
  std::map<std::uint32_t, std::uint32_t> m_rowOfId;
  std::uint32_t m_rowsWritten = 0;
};
