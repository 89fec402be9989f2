/*
 * Reads a layout by name: the base name is kept, the file comes from the cache, a builder makes
 * the nodes, and the animator is taken from their root.
 */
#include "LayoutReader.h"
#include "engine/layout/CCBICache.h"
#include "engine/layout/LayoutBuilder.h"

namespace engine {

LayoutReader::LayoutReader(SelectorResolver* resolver, MemberAssigner* assigner) : m_resolver(resolver), m_assigner(assigner) {}

void LayoutReader::SetCCBIFileName(const std::string& path) { m_name = LayoutFile::baseName(path); }

Node* LayoutReader::read(const char* file, Object* owner, Size parent) {
  const std::string name = file ? file : "";
  SetCCBIFileName(name);
  const Ref<LayoutFile> layout = name.empty() ? make<LayoutFile>() : CCBICache::Instance()->layout(LayoutFile::fileName(name));
  // Starts empty, so sheets of an earlier read do not linger.
  m_sheets.clear();
  const Ref<Node> root = LayoutBuilder(m_name, m_resolver, m_assigner, owner, m_sheets).build(*layout, parent);
  m_animator = root->animator();
  return autoreleased(root);
}

}
