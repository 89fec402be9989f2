#include "ui/UserPlistCache.h"
#include "engine/render/Frames.h"

void UserPlistCache::RemoveAllPlist() {
  for (const std::string& file : m_files) engine::Frames::removeSheet(file);
  m_files.clear();
}
