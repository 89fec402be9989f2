/*
 * Gives patch handling for CPackResReader its constructors and a virtual method that adds patches.
 */
#pragma once
#include "PackResReader.h"
#include "PatchReader.h"

class CPackPatchReader : public PatchReader<CPackResReader> {
public:
  using PatchReader::PatchReader;
  virtual bool addPackPatchFile(const char* path, bool ignoreCase, bool ignorePaths) {
    return addPatch(path, ignoreCase, ignorePaths);
  }
};
