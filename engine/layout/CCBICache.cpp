/*
 * Keeps layout bytes and their parsed form under one name; layout() reads and parses on the first
 * request and hands out the same object afterwards.
 */
#include "CCBICache.h"
#include "engine/layout/LayoutFile.h"
#include "engine/platform/Files.h"

namespace engine {

CCBICache::CCBICache() = default;
CCBICache::~CCBICache() = default;

CCBICache* CCBICache::Instance() {
  static CCBICache cache;
  return &cache;
}

void CCBICache::AddData(const std::string& name, Data* data) {
  if (data) m_entries.emplace(name, Entry{data, {}});
}

Data* CCBICache::GetData(const std::string& name) {
  const auto found = m_entries.find(name);
  return found == m_entries.end() ? nullptr : found->second.data.get();
}

void CCBICache::ClearAllData() { m_entries.clear(); }

Ref<LayoutFile> CCBICache::layout(const std::string& name) {
  // AddData() ignores null, so a missing file leaves no entry and is looked for again at the next
  // call.
  if (!GetData(name)) AddData(name, Files::read(name).get());
  const auto found = m_entries.find(name);
  if (found == m_entries.end()) return make<LayoutFile>();
  Entry& entry = found->second;
  if (!entry.parsed) entry.parsed = LayoutFile::parse(name, *entry.data);
  return entry.parsed;
}

}
