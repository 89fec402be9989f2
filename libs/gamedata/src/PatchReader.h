#pragma once
#include "ArchiveReader.h"
#include <algorithm>
#include <map>

// An archive reader over which further archives are laid: the last one that holds a name provides it.
template<class Reader> class PatchReader : public Reader {
public:
  using Reader::Reader;
  using Reader::openFile;
  IReadResFile* openFile(const char* name) override {
    const int index = this->findFile(name);
    const auto* entry = this->getFileInfo(index);
    if (!entry || !entry->isRedirect()) return openFile(index);
    return entry->patch() < m_patches.size() ? m_patches[entry->patch()]->openFile(entry->patchEntry()) : nullptr;
  }

protected:
  bool addPatch(const char* path, bool ignoreCase, bool ignorePaths) {
    const ResPtr<IReadResFile> file(createReadFile(path));
    if (!file) return false;
    ResPtr<Reader> patch(new Reader(file.get(), ignoreCase, ignorePaths));
    if (m_patches.size() >= ArchiveLocation::maxPatches || patch->getFileCount() > int(ArchiveLocation::maxPatchEntries))
      return false;

    auto& index = this->m_index;
    std::map<std::string, std::decay_t<decltype(index[0])>> added;  // apart, so that the index stays sorted for findFile
    for (int i = 0; i < patch->getFileCount(); ++i) {
      const auto& entry = *patch->getFileInfo(i);
      const int known = this->findFile(entry.key().c_str());
      auto& merged = known >= 0 ? index[known] : added.emplace(entry.key(), entry).first->second;
      merged.redirect(unsigned(m_patches.size()), unsigned(i));
    }
    for (auto& [key, entry] : added) index.push_back(std::move(entry));
    std::sort(index.begin(), index.end());
    m_patches.push_back(std::move(patch));
    return true;
  }

private:
  std::vector<ResPtr<Reader>> m_patches;
};
