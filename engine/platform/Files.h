#pragma once
#include "engine/base/Containers.h"
#include <string>
#include <vector>

namespace engine::Files {

void setSearchPaths(std::vector<std::string>);
const std::vector<std::string>& searchPaths();
std::string fullPath(const std::string& name);  // the first hit, remembered; "" when absent
void purgePaths();                              // forgets remembered hits
bool exists(const std::string& nameOrFullPath);

// Whole and binary; false or null when unreadable, which is logged.
bool read(const std::string& name, std::string& out);
Ref<Data> read(const std::string& name);

// Readable by the player only. A crash leaves the old file or the new one, never a part.
bool write(const std::string& fullPath, const std::string& bytes);

void setWritablePath(std::string);              // made when missing
std::string writablePath();                     // ends in "/"
bool removeTree(const std::string& path);       // strictly inside the writable folder only

}
