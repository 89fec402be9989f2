/*
 * Finds a row of a table by its id, with a binary search over the ids that open read from the
 * file's index.
 */
#include "zipftable.h"
#include "../PackPatchReader.h"
#include <algorithm>

CPackPatchReader* s_tableZipReader = nullptr;

CPackPatchReader* GetTableZipArchieve() {
  return s_tableZipReader;
}

bool CZipFTable::OpenFile(const char* path) {
  CPackPatchReader* package = GetTableZipArchieve();
  return open(package ? package->openFile(path) : createReadFile(path), m_ids);
}

bool CZipFTable::LoadEntryById(unsigned id, char* buffer) const {
  // lower_bound gives the first id not below the wanted one, so equality must still be tested.
  const auto found = std::lower_bound(m_ids.begin(), m_ids.end(), id);
  return found != m_ids.end() && *found == id && LoadEntryBySN(unsigned(found - m_ids.begin()), buffer);
}
