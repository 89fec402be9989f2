#pragma once
#include "ArchiveEntry.h"
#include <vector>

// The index of an archive and the opening of its entries, for entries that know their data's position.
template<class Entry> class ArchiveReader : public IResReferenceCounted {
public:
  virtual IReadResFile* openFile(const char* name) = 0;
  IReadResFile* openFile(int index) {
    const Entry* entry = getFileInfo(index);
    if (!entry || entry->isRedirect()) return nullptr;
    return openArchiveEntry(*m_file, m_lock, entry->dataPosition(), entry->header, entry->name, entry->shownName());
  }
  int getFileCount() const { return int(m_index.size()); }
  const Entry* getFileInfo(int index) const {  // null outside
    return index >= 0 && index < getFileCount() ? &m_index[index] : nullptr;
  }

protected:
  explicit ArchiveReader(ResPtr<IReadResFile> file) : IResReferenceCounted(true), m_file(std::move(file)) {}

  ResPtr<IReadResFile> m_file;
  std::vector<Entry> m_index;

private:
  std::mutex m_lock;
};

// Where an entry lies: a position in its own archive, or with the top bit set, an entry of a patch.
struct ArchiveLocation {
  std::uint32_t position = 0;

  static const std::uint32_t redirectBit = 0x80000000, maxPatches = 0x8000, maxPatchEntries = 0x10000;
  bool isRedirect() const { return position & redirectBit; }
  unsigned patch() const { return position >> 16 & (maxPatches - 1); }
  int patchEntry() const { return int(position & (maxPatchEntries - 1)); }
  void redirect(unsigned patch, unsigned entry) { position = redirectBit | patch << 16 | entry; }
};
