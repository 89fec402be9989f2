#pragma once
#include "engine/scene/Layer.h"
#include <map>
#include <string>

class CCBProxy;
namespace engine { class Dictionary; }

// A layer that scripts use as a card of their own lists. It only refers to the proxy and to the nodes.
class CActivityCommonCardView : public engine::Layer {
public:
  static CActivityCommonCardView* create();

  void SetProxy(CCBProxy* proxy) { m_proxy = proxy; }
  CCBProxy* GetProxy() const { return m_proxy.get(); }
  void SetIndex(int index) { m_index = index; }
  int GetIndex() const { return m_index; }

  void AssignCCBMemberVariable(engine::Dictionary* nodes);  // by name; a known name keeps its node
  engine::Node* GetNode(const char* name);  // a name that was asked for in vain stays without a node

private:
  int m_index = 0;
  engine::Weak<CCBProxy> m_proxy;
  std::map<std::string, engine::Weak<engine::Node>> m_nodes;
};
