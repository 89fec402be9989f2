#pragma once
#include "ftable.h"

class CPackPatchReader;

// The table package in use; null: tables are loose files. Set and cleared by the registry.
extern CPackPatchReader* s_tableZipReader;
CPackPatchReader* GetTableZipArchieve();

// A table file of the package. Writes header, format and texts, but no rows.
class CZipFTable : public FTableFile {
public:
  bool OpenFile(const char* path);
  bool IsFileOpen() const { return m_resFile != nullptr; }
  bool LoadEntryById(unsigned id, char* buffer) const;  // finds ids of an ascending index only

  bool BeginWriteEntry() { return false; }
  unsigned WriteEntry(unsigned, const char*) { return 0; }
  bool EndWriteEntry() { return false; }

private:
  std::vector<std::uint32_t> m_ids;
};
