#pragma once
#include "engine/scene/Node.h"
#include <map>
#include <set>
#include <string>

namespace engine {

// The named nodes of one view, held weakly: a node that has died is simply missing.
class Members {
public:
  void add(const std::string& name, Node*);  // the first living node of a name stays
  void clear();
  template<class T = Node> T* find(const std::string& name) const { return as<T>(node(name)); }
  // Never fails: a loose new node stands in for a missing one or one of another kind.
  template<class T = Node> T& at(const std::string& name) const {
    if (T* found = find<T>(name)) return *found;
    logMissing(name);
    return *autoreleased(make<T>());
  }

private:
  Node* node(const std::string& name) const;
  void logMissing(const std::string& name) const;

  std::map<std::string, Weak<Node>> m_nodes;
  mutable std::set<std::string> m_logged;
};

}
