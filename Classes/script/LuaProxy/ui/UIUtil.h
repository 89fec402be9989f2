#pragma once
#include "engine/base/Geometry.h"

class LuaEventHandler;
namespace engine {
class BitmapLabel;
class NineSlice;
class Node;
class ParticleSystem;
class RenderTexture;
class Shader;
class Sprite;
class TtfLabel;
}

// What scripts do with nodes that the engine has no single call for.
class UIUtil {
public:
  static engine::RenderTexture* createStroke(engine::TtfLabel*, float size, engine::Color);  // an outline, to add behind the label

  static engine::Shader* shaderForKey(const char* key, const char* vertexSource, const char* fragmentSource);  // made at the first call
  static void setShaderWithChildren(engine::Node*, engine::Shader*);

  static void fixLabel(engine::Node*, float scale, bool recursive, const char* font);  // sharper by that factor, at the same size
  static void fixParticle(engine::Node*, float duration, float life, bool recursive);
  static void fixParticleWithHandler(engine::Node*, LuaEventHandler*, bool recursive);

  static engine::Node* copyNode(engine::Node*, bool deep);
  static void duplicate(engine::Node& target, engine::Node& source);
  static void duplicate(engine::Sprite& target, engine::Sprite& source);
  static void duplicate(engine::TtfLabel& target, engine::TtfLabel& source);  // labels: not the text
  static void duplicate(engine::BitmapLabel& target, engine::BitmapLabel& source);
  static void duplicate(engine::NineSlice& target, engine::NineSlice& source);  // not the picture
  static void duplicate(engine::ParticleSystem& target, engine::ParticleSystem& source);

  static engine::Node* changeParent(engine::Node*, engine::Node* parent, int onTop, int unused = 0);
  static engine::Point positionRelative(engine::Node*, engine::Node* other);  // in the other's space
};
