/*
 * Limits the drawing of children to the area a separate stencil node covers. The stencil is held
 * outside the child list, so each enter, exit and visit has to be passed on to it by hand.
 */
#include "ClipNode.h"
#include "DrawNode.h"
#include "engine/render/Renderer.h"
#include <cmath>

namespace engine {

ClipNode* ClipNode::create(Node* stencil) {
  ClipNode* node = created<ClipNode>();
  node->m_stencil = stencil;
  return node;
}

ClipNode* ClipNode::circle(float radius, Node* content) {
  constexpr int corners = 200;
  constexpr float turn = 6.2831853f / corners;
  std::vector<Point> edge;
  for (int i = 0; i < corners; ++i) edge.push_back(Point{std::cos(float(i) * turn), std::sin(float(i) * turn)} * radius);
  DrawNode* stencil = DrawNode::create();
  stencil->polygon(edge, {255, 255, 255, 255});
  ClipNode* node = create(stencil);
  node->setAnchor({0.5f, 0.5f});
  if (content) node->addChild(content);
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
  // The stencil gets the same pass as the children and so moves with this node. It must be drawn
  // between beginStencil() and endStencil(), and popStencil() has to come after the children, or
  // the clip would reach later nodes.
  const DrawPass own = beginVisit(pass);
  Renderer& renderer = Renderer::get();
  renderer.beginStencil(m_inverted);
  if (m_stencil) m_stencil->visit(own);
  renderer.endStencil();
  visitChildren(own);
  renderer.popStencil();
}

}
