/*
 * Draws a ball of liquid whose level can be set. show() builds the liquid and its bubbles behind
 * an inverted clip, and fill() lifts the stencil to uncover them from below and lays a moving
 * surface on top. fill() does nothing before show(), and the Look must outlive the ball, which
 * keeps a pointer to it.
 */
#include "scene/sublayer/growth/PotentialBall.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/DrawNode.h"
#include "engine/scene/Sprite.h"
#include "ui/AnimLayer.h"
#include <cmath>

using engine::ClipNode;
using engine::DrawNode;
using engine::Node;
using engine::Size;

static constexpr engine::Color4 kOpaque = {255, 255, 255, 255};

// An effect that has its middle where the other node begins.
static engine::Ref<Node> centred(Size size, const char* layout, const char* sequence) {
  const auto node = engine::make<Node>();
  node->setContentSize(size);
  node->setPosition({-size.width / 2, -size.height / 2});
  CAnimLayer::show(node.get(), layout, sequence);
  return node;
}

// The stencil covers what is still empty.
void PotentialBall::show(Node* holder, const Look& look) {
  // Repeated calls keep the ball already built; once its nodes are gone, a new one can be made.
  if (!holder || m_stencil) return;
  m_holder = holder;
  m_look = &look;
  const Size size = holder->contentSize();
  const float half = size.height / 2;
  auto* cover = DrawNode::create();
  // Centred on the clip, this spans the full height, so the ball starts out empty.
  cover->polygon({{-100, -half}, {-100, half}, {100, half}, {100, -half}}, kOpaque);
  const auto stencil = engine::make<Node>();
  stencil->addChild(cover);
  m_stencil = stencil.get();
  auto* clip = ClipNode::create(stencil.get());
  clip->setInverted(true);
  clip->setPosition(size.centre());
  if (auto* liquid = engine::Sprite::fromFrame(look.liquid)) clip->addChild(liquid);
  clip->addChild(centred(size, look.bubbles, look.bubbling).get());
  holder->addChild(clip);
}

void PotentialBall::fill(float share) {
  constexpr int surfaceTag = 1001;
  if (!m_holder || !m_stencil) return;
  const Size size = m_holder->contentSize();
  // At a height of 80 and a share of 0.25 the cover rises by 20 and frees the lowest 20.
  m_stencil->setPosition({0, size.height * share});
  m_holder->removeChildByTag(surfaceTag);
  // The surface is as wide as the circle at that height. For a height of 100 and a share of 0.8,
  // above is -30 and the radius 40 - 1 = 39; at 0 or 1 it is -1, and no surface is drawn.
  const float half = size.height / 2, above = half - size.height * share;
  const float radius = std::sqrt(std::max(half * half - above * above, 0.0f)) - 1;  // within the glass
  if (radius <= 0) return;
  auto* surface = ClipNode::circle(radius, centred(size, m_look->surface, m_look->moving).get());
  surface->setPosition({size.width / 2, size.height * share});
  m_holder->addChild(surface, 0, surfaceTag);
}
