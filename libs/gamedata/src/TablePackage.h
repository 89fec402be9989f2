#pragma once
#include <functional>
#include <string>

class CPackPatchReader;

// How the game finds the package's file, past any answer it remembers. Unset: the name is the path.
extern std::function<std::string(const std::string& name)> findTablePackage;

// Never null: a package that can't be read has no entries.
CPackPatchReader* ConstructZipPacket(const char* name);
bool DestroyZipPacket(CPackPatchReader* package);  // true when nobody else holds it
