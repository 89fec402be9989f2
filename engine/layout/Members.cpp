#include "Members.h"
#include "engine/base/Log.h"

namespace engine {

void Members::add(const std::string& name, Node* node) {
  Weak<Node>& place = m_nodes[name];
  if (!place) place = node;
}

void Members::clear() { m_nodes.clear(); }

Node* Members::node(const std::string& name) const {
  const auto found = m_nodes.find(name);
  return found == m_nodes.end() ? nullptr : found->second.get();
}

void Members::logMissing(const std::string& name) const {
  if (m_logged.insert(name).second) log("no node \"%s\" of the expected kind in this view", name.c_str());
}

}
