#pragma once
#include "engine/base/Geometry.h"
#include "engine/render/Blend.h"

namespace engine {

class Shader;
class Texture;

// Collects quads in drawing order and hands them to OpenGL in as few calls as it can.
class Renderer {
public:
  static Renderer& get();

  void quad(Texture*, const Rect& texels, const Rect& local, const Mat4& world, Color4 premultiplied, Blend, Shader* = nullptr);
  void flush();                          // before own GL calls
  void bind(Texture*);
  void countDraws(int n = 1);
  int drawCalls() const;                 // of the last frame
  Mat4 projection() const;
  Mat4 modelView() const;
  void setDepthTest(bool);

  // For the stage: one frame, drawn into a part of the window.
  void beginFrame(Size design, const Rect& viewport);
  void endFrame();
};

}
