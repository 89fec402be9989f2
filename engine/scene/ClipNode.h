#pragma once
#include "engine/scene/Node.h"

namespace engine {

// Shows its children only where the stencil draws something. Clips may nest.
class ClipNode : public Node {
public:
  static ClipNode* create(Node* stencil);
  static ClipNode* circle(float radius, Node* content);  // cut out around its position; the content may be null
  Node* stencil() const { return m_stencil.get(); }  // lies in this node's space, and may move
  void setInverted(bool inverted) { m_inverted = inverted; }  // only where it draws nothing

  void onEnter() override;
  void onEnterTransitionDidFinish() override;
  void onExit() override;
  void visit(const DrawPass&) override;

private:
  Ref<Node> m_stencil;
  bool m_inverted = false;
};

}
