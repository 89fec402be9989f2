#include "ClipNode.h"
#include "engine/render/Renderer.h"

namespace engine {

ClipNode* ClipNode::create(Node* stencil) {
  ClipNode* node = created<ClipNode>();
  node->m_stencil = stencil;
  return node;
}

// The stencil is no child, but its actions shall run.
void ClipNode::onEnter() {
  if (m_stencil) m_stencil->onEnter();
  Node::onEnter();
}

void ClipNode::onEnterTransitionDidFinish() {
  if (m_stencil) m_stencil->onEnterTransitionDidFinish();
  Node::onEnterTransitionDidFinish();
}

void ClipNode::onExit() {
  if (m_stencil) m_stencil->onExit();
  Node::onExit();
}

void ClipNode::visit(const DrawPass& pass) {
  if (!isVisible()) return;
  const DrawPass own = beginVisit(pass);
  Renderer& renderer = Renderer::get();
  renderer.beginStencil(m_inverted);
  if (m_stencil) m_stencil->visit(own);
  renderer.endStencil();
  visitChildren(own);
  renderer.popStencil();
}

}
