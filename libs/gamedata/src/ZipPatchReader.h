/*
 * Applies PatchReader to zip archives; addZipPatchFile() passes its path and both flags on to
 * addPatch() unchanged.
 */
#pragma once
#include "PatchReader.h"
#include "ZipResReader.h"

class CZipPatchReader : public PatchReader<CZipResReader> {
public:
  using PatchReader::PatchReader;
  virtual bool addZipPatchFile(const char* path, bool ignoreCase, bool ignorePaths) {
    return addPatch(path, ignoreCase, ignorePaths);
  }
};
