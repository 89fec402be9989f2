#pragma once
#include "engine/base/Geometry.h"
#include "engine/render/Blend.h"
#include <memory>
#include <vector>

namespace engine {

class Shader;
class Texture;

// A corner of a picture; the colour is premultiplied.
struct Corner { Point texel, local; Color4 color{255, 255, 255, 255}; };

// Appends a convex polygon as quads; its first point may also be one that sees all others.
void addPolygon(std::vector<Corner>& quads, const std::vector<Corner>& points);

// Collects quads in drawing order and hands them to OpenGL in as few calls as it can: one call
// takes 8 to 16 textures, as OpenGL allows, and ends at a change of blend, shader, clip or target.
class Renderer {
public:
  static Renderer& get();

  // Texels count downwards from the texture's top; a negative size mirrors.
  void quad(Texture*, const Rect& texels, const Rect& local, const Mat4& world, Color4 premultiplied, Blend, Shader* = nullptr);
  // Four corners each: lower left, lower right, upper left, upper right. A triangle repeats its last corner.
  void quads(Texture*, const std::vector<Corner>&, const Mat4& world, Color4 premultiplied, Blend, Shader* = nullptr);
  void flush();                          // before own GL calls
  void bind(Texture*);
  void countDraws(int n = 1) { m_draws += n; }
  int drawCalls() const { return m_lastDraws; }  // of the last frame
  Mat4 projection() const { return m_target.projection; }
  Mat4 modelView() const { return *s_model; }    // of the node that is being drawn
  void setDepthTest(bool);

  // Until popClip(), nothing outside this part of the design is drawn. Clips may nest.
  void pushClip(const Rect& world);
  void popClip();
  // What is drawn up to endStencil() is not shown, but limits (inverted: is left out of) what
  // follows up to popStencil(). Stencils may nest.
  void beginStencil(bool inverted);
  void endStencil();
  void popStencil();
  // Draws into a framebuffer of that size, its origin in the lower left corner.
  void pushTarget(unsigned framebuffer, Size);
  void popTarget();

  // For the stage: one frame, drawn into a part of the window.
  void beginFrame(Size design, const Rect& viewport);
  void endFrame();
  static void setModelView(const Mat4& model) { s_model = &model; }  // valid while its node is drawn
  void finishWith(const Texture*);       // it is about to change
  void finishWith(const Shader*);

private:
  struct Vertex { float x, y, z; Color4 color; float u, v, unit; };
  struct Target {
    unsigned framebuffer = 0;
    Rect viewport;
    float scale = 1;                     // pixels to a design unit
    Mat4 projection;
    std::vector<Rect> clips;             // in pixels
    int stencils = 0;
    const Mat4* outerModel = nullptr;    // of who drew when this target was begun
  };
  Renderer();
  Vertex* reserve(Texture&, Blend, Shader*);  // room for one quad
  static Vertex vertex(const Mat4& world, Point, Color4, Point uv, float unit);
  void start(Texture&, Blend, Shader*);
  void prepare();
  void draw();
  void drawRange(int first, int end, int firstUnit, int units);
  void drawPieces();
  void useTarget(unsigned framebuffer, const Rect& viewport, Size design);
  void applyTarget();
  void useClip();
  void useStencil();
  void fillStencil(unsigned test, int reference, unsigned operation);

  std::unique_ptr<Vertex[]> m_vertices;
  int m_quads = 0, m_units = 0, m_maxUnits = 8;
  bool m_software = false;
  unsigned m_batch = 1, m_textures[16] = {};
  Blend m_blend;
  Shader* m_shader = nullptr;
  unsigned m_vertexBuffer = 0, m_indexBuffer = 0;
  int m_draws = 0, m_lastDraws = 0;
  Target m_target;
  std::vector<Target> m_outer;
  static const Mat4 s_identity;
  static const Mat4* s_model;
};

}
