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
  // Null when missing, which is no mistake.
  template<class T = Node> T* find(const std::string& name) const { return as<T>(node(name)); }
  // Null, and logged as a mistake of the layout, when missing or of another kind.
  template<class T = Node> T* need(const std::string& name) const {
    T* found = find<T>(name);
    if (!found) reportMissing(name);
    return found;
  }
  // Never fails: a loose new node stands in for a missing one or one of another kind.
  template<class T = Node> T& at(const std::string& name) const {
    T* found = need<T>(name);
    return found ? *found : *autoreleased(make<T>());
  }

private:
  struct Member { Weak<Node> node; mutable bool asked = false; };
  Node* node(const std::string& name) const;
  std::set<std::string> layouts() const;
  void reportMissing(const std::string& name) const;

  std::map<std::string, Member> m_nodes;
  mutable std::set<std::string> m_missing, m_reported;
};

}
