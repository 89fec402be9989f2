/*
 * Keeps the nodes of a view by name and tells nameCheck which names were asked for and which were
 * not found, so that it can tell misspellings from nodes a layout simply lacks.
 */
#include "Members.h"
#include "engine/layout/NameCheck.h"

namespace engine {

void Members::add(const std::string& name, Node* node) {
  Weak<Node>& place = m_nodes[name].node;
  if (!place) place = node;
}

void Members::clear() {
  m_nodes.clear();
  m_missing.clear();
}

Node* Members::node(const std::string& name) const {
  const auto found = m_nodes.find(name);
  if (found == m_nodes.end()) {
    // Without any node there is no layout to hold the name against.
    if (!m_nodes.empty() && m_missing.insert(name).second) nameCheck::missing(layouts(), name);
    return nullptr;
  }
  Node* node = found->second.node.get();
  if (node && !std::exchange(found->second.asked, true)) nameCheck::asked(node->layoutName(), name);
  return node;
}

std::set<std::string> Members::layouts() const {
  std::set<std::string> layouts;
  for (auto& [name, member] : m_nodes)
    if (member.node) layouts.insert(member.node->layoutName());
  return layouts;
}

void Members::reportMissing(const std::string& name) const {
  const auto found = m_nodes.find(name);
  // A node that was there and died is no mistake of the layout.
  const bool died = found != m_nodes.end() && !found->second.node;
  if (!died && m_reported.insert(name).second) nameCheck::missingNeeded(layouts(), name);
}

}
