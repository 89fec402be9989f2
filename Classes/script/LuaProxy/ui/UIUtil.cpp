/*
 * Helpers that outline, shade, adjust, copy and move nodes. Changes to a whole branch go through
 * forEachNode, and forEachOf narrows them to one kind of node. copyNode tries one kind after
 * another until one fits and lets the matching duplicate fill the new node; the duplicates for
 * special kinds copy their own properties and then pass on to the one for Node.
 */
#include "script/LuaProxy/ui/UIUtil.h"
#include "engine/base/Log.h"
#include "engine/render/Shader.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ParticleSystem.h"
#include "engine/scene/RenderTexture.h"
#include "engine/scene/TtfLabel.h"
#include "script/LuaProxy/LuaEventHandler.h"
#include <GLES2/gl2.h>
#include <cmath>

using namespace engine;

// ---- outline

RenderTexture* UIUtil::createStroke(TtfLabel* label, float size, Color color) {
  if (!label || !(size > 0)) return nullptr;
  // Room for the shift on both sides: a 100 by 40 label with size 2 needs 104 by 44.
  const Size whole = label->textureSize() + Size{2 * size, 2 * size};
  RenderTexture* stroke = RenderTexture::create(int(whole.width), int(whole.height));
  if (!stroke) return nullptr;

  // The caller's own label serves as the brush, so what is changed here is put back below. The
  // bounds are read now because the loop moves the label.
  const Rect place = label->bounds();
  const Point position = label->position(), anchor = label->anchor();
  const Color usual = label->color();
  const Blend blend = label->blend();
  label->setColor(color);
  label->setBlend({GL_SRC_ALPHA, GL_ONE});
  label->setAnchor({0.5f, 0.5f});
  stroke->begin();
  for (int degrees = 0; degrees < 360; degrees += 15) {
    const float angle = float(degrees) * float(M_PI) / 180;
    // 24 copies on a circle round the middle: with size 2, 0 degrees shifts by (0, 2) and 90
    // degrees by (2, 0).
    label->setPosition(whole.centre() + Point{std::sin(angle), std::cos(angle)} * size);
    stroke->paint(label);
  }
  stroke->end();
  label->setAnchor(anchor);
  label->setPosition(position);
  label->setColor(usual);
  label->setBlend(blend);
  stroke->setPosition(place.origin + place.size.centre());
  return stroke;
}

// ---- shaders

Shader* UIUtil::shaderForKey(const char* key, const char* vertexSource, const char* fragmentSource) {
  if (Shader* known = Shaders::get(key)) return known;
  Shader* shader = Shader::create(vertexSource, fragmentSource);
  if (!shader) return nullptr;
  const char* const attributes[] = {"a_position", "a_color", "a_texCoord"};
  // Locations take effect only at the next link, so they are bound before it.
  for (int i = 0; i < 3; ++i) shader->bindAttribute(attributes[i], i);
  if (!shader->link()) return nullptr;
  shader->updateUniforms();
  // An error is only logged and the shader is still stored. glGetError may also report one left by
  // earlier calls.
  if (const unsigned error = glGetError()) log("OpenGL error 0x%04X in %s %s %d", error, __FILE__, __func__, __LINE__);
  Shaders::add(key, shader);
  return shader;
}

// The node and, with `recursive`, all below it: parents first.
template<class F> static void forEachNode(Node* node, bool recursive, const F& change) {
  if (!node) return;
  change(node);
  if (!recursive) return;
  for (auto& child : node->children()) forEachNode(child.get(), true, change);
}

// Nodes of other kinds are passed over, but with `recursive` their children are still visited.
template<class T, class F> static void forEachOf(Node* node, bool recursive, const F& change) {
  forEachNode(node, recursive, [&](Node* one) {
    if (T* wanted = as<T>(one)) change(wanted);
  });
}

void UIUtil::setShaderWithChildren(Node* node, Shader* shader) {
  forEachNode(node, true, [=](Node* one) { one->setShader(shader); });
}

// ---- labels and particles

void UIUtil::fixLabel(Node* node, float scale, bool recursive, const char* font) {
  if (!(scale > 0)) return;
  forEachOf<TtfLabel>(node, recursive, [=](TtfLabel* label) {
    // With scale 2 a font size of 20 becomes 40, shown at 0.5, so the text looks as large as
    // before. The scale is set while the size is multiplied, so this counts on a label at scale 1
    // that has not been through here yet.
    label->setScale(1 / scale);
    label->setFontSize(label->fontSize() * scale);
    label->setDimensions(label->dimensions() * scale);
    if (font && *font) label->setFont(font);
  });
}

void UIUtil::fixParticle(Node* node, float duration, float life, bool recursive) {
  forEachOf<ParticleSystem>(node, recursive, [=](ParticleSystem* particles) {
    particles->setDuration(duration);
    particles->setLife(life);
    particles->setRemoveOnFinish(true);
  });
}

void UIUtil::fixParticleWithHandler(Node* node, LuaEventHandler* handler, bool recursive) {
  const Ref<LuaEventHandler> keep(handler);
  if (handler) forEachOf<ParticleSystem>(node, recursive, [=](ParticleSystem* particles) { handler->action(particles); });
}

// ---- copies

template<class T> static Ref<Node> copyAs(Node* node) {
  T* source = as<T>(node);
  if (!source) return {};
  const Ref<T> copy = make<T>();
  UIUtil::duplicate(*copy, *source);
  return copy;
}

Node* UIUtil::copyNode(Node* node, bool deep) {
  if (!node) return nullptr;
  Ref<Node> copy;
  // The first match wins, so Node must stand last: it fits everything and would turn labels and
  // sprites into plain nodes. It also ensures that copy is set after the loop.
  for (auto copyIfKind : {copyAs<TtfLabel>, copyAs<BitmapLabel>, copyAs<ParticleSystem>, copyAs<Sprite>, copyAs<NineSlice>, copyAs<Node>})
    if (!copy) copy = copyIfKind(node);
  if (deep)
    for (auto& child : node->children()) copy->addChild(copyNode(child.get(), true));
  return autoreleased(copy);
}

void UIUtil::duplicate(Node& target, Node& source) {
  target.setPosition(source.position());
  target.setContentSize(source.contentSize());
  target.setAnchor(source.anchor());
  target.setScaleX(source.scaleX());
  target.setScaleY(source.scaleY());
  target.setRotation(source.rotation());
  target.setVisible(source.isVisible());
  target.setVertexZ(source.vertexZ());
  target.setSkew(source.skew());
  target.setArrival(source.arrival());
  target.setIgnoreAnchor(source.ignoreAnchor());
  target.setGlState(source.glState());
}

static void duplicateLook(Node& target, Node& source) {
  target.setOpacity(source.opacity());
  target.setColor(source.color());
  target.setBlend(source.blend());
}

void UIUtil::duplicate(Sprite& target, Sprite& source) {
  target.setFrame(source.frame());
  target.setFlip(source.flipX(), source.flipY());
  duplicateLook(target, source);
  // The cast picks the overload for Node; without it this would call itself forever. It comes last
  // so that the source's content size stands, whatever the setters above did to it.
  duplicate(static_cast<Node&>(target), source);
}

void UIUtil::duplicate(TtfLabel& target, TtfLabel& source) {
  target.setFont(source.font());
  target.setFontSize(source.fontSize());
  target.setOpacity(source.opacity());
  target.setDimensions(source.dimensions());
  target.setAlign(source.alignAcross(), source.alignDown());
  duplicate(static_cast<Node&>(target), source);
}

void UIUtil::duplicate(BitmapLabel& target, BitmapLabel& source) {
  target.setFont(source.font());
  duplicateLook(target, source);
  duplicate(static_cast<Node&>(target), source);
}

void UIUtil::duplicate(NineSlice& target, NineSlice& source) {
  target.setPreferredSize(source.preferredSize());
  target.setInsets(source.insets());
  target.setOpacity(source.opacity());
  target.setColor(source.color());
  duplicate(static_cast<Node&>(target), source);
}

void UIUtil::duplicate(ParticleSystem& target, ParticleSystem& source) {
  target.emitter() = source.emitter();
  target.setTexture(source.texture());
  target.setBlend(source.blend());
  duplicate(static_cast<Node&>(target), source);
}

// ---- places

Node* UIUtil::changeParent(Node* node, Node* parent, int onTop, int) {
  if (!node || !parent) return node;
  // Leaving the old parent may drop the last reference, so the node is held until the new parent
  // has it.
  const Ref<Node> keep(node);
  node->removeFromParent();
  // The node goes in at z 1 or 0 and with tag 1. Its position is untouched, so the matching place
  // under the new parent has to come from positionRelative.
  parent->addChild(node, onTop != 0, 1);
  return node;
}

Point UIUtil::positionRelative(Node* node, Node* other) {
  if (!node || !other) return {};
  // A position counts in the parent's space, so the parent converts it; without a parent it is
  // taken as a world position.
  return other->toLocal(node->parent() ? node->parent()->toWorld(node->position()) : node->position());
}
