/*
 * Gathers quads in one vertex array and draws them in batches. Corners are transformed to world
 * coordinates here, so quads of different nodes can share a call, and the shader applies the
 * projection alone. A texture carries the number of the batch it belongs to and its unit there;
 * start() assigns both when reserve() finds that a quad does not fit. Clips, stencils, depth test
 * and targets are OpenGL state, so the methods that change them flush first, or waiting quads
 * would be drawn under the new state.
 */
#include "Renderer.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include <GLES2/gl2.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <numeric>
#include <string>

namespace engine {

static constexpr int kMaxQuads = 65536 / 4;  // as many as 16 bits can number
static constexpr float kLargeQuad = 1000;  // in pixels

const Mat4 Renderer::s_identity;
const Mat4* Renderer::s_model = &s_identity;

// Never destroyed: textures report to it whenever they die.
Renderer& Renderer::get() {
  static Renderer& renderer = *new Renderer;
  return renderer;
}

Renderer::Renderer() : m_vertices(new Vertex[kMaxQuads * 4]) {}

// ---- programs

// GLSL ES has no way to choose a sampler by number. Each comparison costs something, so there is one
// program for each power of two.
static Ref<Shader> makeProgram(int units) {
  // For two units this gives: if v_unit < 0.5, texture 0, else texture 1. The halves leave room
  // for rounding when v_unit is interpolated.
  std::string choice;
  for (int i = 0; i < units; ++i) {
    const std::string number = std::to_string(i);
    if (i + 1 < units) choice += "if (v_unit < " + number + ".5) ";
    choice += "gl_FragColor = v_color * texture2D(u_textures[" + number + "], v_texCoord);\n";
    if (i + 1 < units) choice += "else ";
  }
  const std::string vertex = R"(
attribute vec4 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
attribute float a_unit;
uniform mat4 CC_MVPMatrix;
varying vec4 v_color;
varying highp vec2 v_texCoord;
varying float v_unit;
void main() { gl_Position = CC_MVPMatrix * a_position; v_color = a_color; v_texCoord = a_texCoord; v_unit = a_unit; })";
  const std::string fragment = R"(
precision mediump float;
varying vec4 v_color;
varying highp vec2 v_texCoord;
varying float v_unit;
uniform sampler2D u_textures[)" + std::to_string(units) + "];\nvoid main() {\n" + choice + "}";
  Ref<Shader> shader = Shader::create(vertex.c_str(), fragment.c_str());
  if (!shader) return shader;
  int index = 0;
  // The numbers 0 to 3 match the order of the attributes table in draw(), and take effect only
  // when bound before link().
  for (const char* name : {"a_position", "a_color", "a_texCoord", "a_unit"}) shader->bindAttribute(name, index++);
  shader->link();
  shader->use();
  // Sampler i reads texture unit i. glUniform1iv() acts on the program in use, hence use() before
  // it.
  std::vector<int> numbers(size_t(units), 0);
  std::iota(numbers.begin(), numbers.end(), 0);
  glUniform1iv(shader->uniform("u_textures"), units, numbers.data());
  return shader;
}

static Shader* programFor(int units) {
  static auto& programs = *new std::array<Ref<Shader>, 5>;
  if (units <= 1) return Shaders::standard();
  // Rounds up to a power of two: 3 textures take step 2, the program for 4; 9 take step 4, the one
  // for 16.
  size_t step = 1;
  while (1 << step < units) ++step;
  if (!programs[step]) programs[step] = makeProgram(1 << step);
  return programs[step].get();
}

// ---- collecting

void Renderer::start(Texture& texture, Blend blend, Shader* shader) {
  if (m_quads > 0 && (m_quads == kMaxQuads || blend != m_blend || shader != m_shader)) flush();
  // Storing these before the second flush() below is right: they differ from the waiting quads'
  // only if the first one has already emptied the batch.
  m_blend = blend;
  m_shader = shader;
  if (texture.m_batch == m_batch) return;
  // A batch with a shader from outside holds one texture, others up to m_maxUnits. The texture is
  // marked after this flush(), which begins a new batch number.
  if (m_units == (shader ? 1 : m_maxUnits)) flush();
  texture.m_batch = m_batch;
  texture.m_unit = float(m_units);
  m_textures[m_units++] = texture.m_name;
}

// A quad that fits the batch costs these comparisons and its corners.
inline Renderer::Vertex* Renderer::reserve(Texture& texture, Blend blend, Shader* shader) {
  // The standard shader counts as none, so its quads can share a batch of several textures. One
  // that is not linked gives way to the built-in programs too.
  if (shader && (shader == Shaders::standard() || !shader->m_linked)) shader = nullptr;
  if (texture.m_batch != m_batch || blend != m_blend || shader != m_shader || m_quads == kMaxQuads) start(texture, blend, shader);
  return &m_vertices[size_t(m_quads++) * 4];
}

inline Renderer::Vertex Renderer::vertex(const Mat4& world, Point p, Color4 color, Point uv, float unit) {
  const float* m = world.m;
  return {m[0] * p.x + m[4] * p.y + m[12], m[1] * p.x + m[5] * p.y + m[13], m[2] * p.x + m[6] * p.y + m[14], color, uv.x, uv.y, unit};
}

void Renderer::quad(Texture* texture, const Rect& texels, const Rect& local, const Mat4& world, Color4 color, Blend blend, Shader* shader) {
  if (!texture || !texture->m_name) return;
  Vertex* out = reserve(*texture, blend, shader);
  // The unit is read after reserve(), which may have flushed and given the texture another one.
  const float unit = texture->m_unit, x[] = {local.origin.x, local.right()}, y[] = {local.origin.y, local.top()};
  const float u[] = {texels.origin.x * texture->m_texel.width, texels.right() * texture->m_texel.width};
  // Rows count downwards in the texture, so the lower corners take the larger v.
  const float v[] = {texels.top() * texture->m_texel.height, texels.origin.y * texture->m_texel.height};
  for (int up = 0; up < 2; ++up)
    for (int right = 0; right < 2; ++right)
      *out++ = vertex(world, {x[right], y[up]}, color, {u[right], v[up]}, unit);
}

void Renderer::quads(Texture* texture, const std::vector<Corner>& corners, const Mat4& world, Color4 tint, Blend blend, Shader* shader) {
  if (!texture || !texture->m_name) return;
  const Size texel = texture->m_texel;
  // Each quad reserves its own place, since the batch may fill up between two. One to three
  // corners left over at the end are dropped.
  for (size_t quad = 0; quad + 4 <= corners.size(); quad += 4) {
    Vertex* out = reserve(*texture, blend, shader);
    for (size_t i = quad; i < quad + 4; ++i) {
      const Corner& c = corners[i];
      *out++ = vertex(world, c.local, c.color * tint, {c.texel.x * texel.width, c.texel.y * texel.height}, texture->m_unit);
    }
  }
}

// Spreads a fan from points[0], two triangles to a quad. Points 0 to 4 give the quads 1, 0, 2, 3
// and 3, 0, 4, 4, where the last triangle has no area. Fewer than three points add nothing.
void addPolygon(std::vector<Corner>& quads, const std::vector<Corner>& points) {
  for (size_t i = 1; i + 1 < points.size(); i += 2)
    quads.insert(quads.end(), {points[i], points[0], points[i + 1], points[std::min(i + 2, points.size() - 1)]});
}

void Renderer::flush() {
  if (m_quads > 0) draw();
  m_quads = m_units = 0;
  // The new number outdates the marks on the old batch's textures without a visit to them.
  ++m_batch;
}

void Renderer::finishWith(const Texture* texture) {
  // Waiting quads read the texture only when they are drawn, so they must go out before its pixels
  // change.
  if (m_quads > 0 && texture->m_batch == m_batch) flush();
}

void Renderer::finishWith(const Shader* shader) {
  if (shader == m_shader) flush();
}

// ---- drawing

void Renderer::prepare() {
  std::vector<uint16_t> numbers;
  // The two triangles share corners 1 and 2: quad 1 becomes 4, 5, 6, 6, 5, 7. This pattern does
  // not depend on what is drawn, so one upload serves all batches.
  for (int quad = 0; quad < kMaxQuads; ++quad)
    for (const int corner : {0, 1, 2, 2, 1, 3}) numbers.push_back(uint16_t(quad * 4 + corner));
  glGenBuffers(1, &m_vertexBuffer);
  glGenBuffers(1, &m_indexBuffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(numbers.size() * sizeof numbers[0]), numbers.data(), GL_STATIC_DRAW);
  GLint units = 8;
  glGetIntegerv(GL_MAX_TEXTURE_IMAGE_UNITS, &units);
  // OpenGL ES 2 promises at least 8 units, and m_textures has room for 16.
  m_maxUnits = std::clamp(int(units), 8, 16);
  const char* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  m_software = name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
}

void Renderer::draw() {
  if (!m_vertexBuffer) prepare();
  glEnable(GL_BLEND);
  glBlendFunc(m_blend.src, m_blend.dst);
  glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer);
  // A new store for each batch spares waiting for a draw that still reads the old one.
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(sizeof(Vertex) * 4 * size_t(m_quads)), m_vertices.get(), GL_STREAM_DRAW);
  static const struct { int parts; unsigned type; bool whole; size_t offset; } attributes[] = {
      {3, GL_FLOAT, false, offsetof(Vertex, x)}, {4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color)},
      {2, GL_FLOAT, false, offsetof(Vertex, u)}, {1, GL_FLOAT, false, offsetof(Vertex, unit)}};
  for (unsigned i = 0; i < 4; ++i) {
    glEnableVertexAttribArray(i);
    glVertexAttribPointer(i, attributes[i].parts, attributes[i].type, attributes[i].whole, sizeof(Vertex),
                          reinterpret_cast<const void*>(attributes[i].offset));
  }
  if (m_software && m_units > 1) drawPieces();
  else drawRange(0, m_quads, 0, m_units);
  // Own GL calls of nodes pass arrays, not buffers.
  for (unsigned i = 0; i < 4; ++i) glDisableVertexAttribArray(i);
  glBindBuffer(GL_ARRAY_BUFFER, 0);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
}

// Binds the textures from firstUnit on to the units from 0 on. A piece with texture 5 alone thus
// has it on unit 0, where the standard shader looks, whatever unit its corners name.
void Renderer::drawRange(int first, int end, int firstUnit, int units) {
  Shader* program = m_shader ? m_shader : programFor(units);
  if (!program) return;
  program->useWith(m_target.projection);
  for (int unit = units - 1; unit >= 0; --unit) {  // unit 0 stays the active one
    glActiveTexture(GL_TEXTURE0 + unsigned(unit));
    glBindTexture(GL_TEXTURE_2D, m_textures[firstUnit + unit]);
  }
  // With a buffer bound, the pointer is an offset in bytes: quad 3 begins at 3 * 6 * 2 = 36.
  glDrawElements(GL_TRIANGLES, (end - first) * 6, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(size_t(first) * 6 * sizeof(uint16_t)));
  ++m_draws;
}

// Without a graphics card every texture of a call is worked out for every pixel. There a large quad
// shares its call with others of its own texture only.
void Renderer::drawPieces() {
  // The corners are in design units: at scale 2 the 1000 pixels are an area of 250.
  const float limit = kLargeQuad / (m_target.scale * m_target.scale);
  int first = 0, unit = int(m_vertices[0].unit);  // -1: several
  bool large = false;
  const auto finish = [&](int end) { unit < 0 ? drawRange(first, end, 0, m_units) : drawRange(first, end, unit, 1); };
  for (int quad = 0; quad < m_quads; ++quad) {
    const Vertex* v = &m_vertices[size_t(quad) * 4];
    const float area = std::fabs((v[1].x - v[0].x) * (v[2].y - v[0].y) - (v[1].y - v[0].y) * (v[2].x - v[0].x));
    // A mixed piece has unit -1, which no quad matches, so a large quad after it begins a new one.
    // Small A, small B, large A, small A, small B become three pieces: A B, A A and B.
    if (int(v->unit) != unit && (large || area > limit)) {
      finish(quad);
      first = quad;
      unit = int(v->unit);
      large = false;
    } else if (int(v->unit) != unit) {
      unit = -1;
    }
    large = large || area > limit;
  }
  finish(m_quads);
}

void Renderer::bind(Texture* texture) {
  flush();
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, texture ? texture->m_name : 0);
}

void Renderer::setDepthTest(bool on) {
  flush();
  if (on) glEnable(GL_DEPTH_TEST);
  else glDisable(GL_DEPTH_TEST);
  // Equal depth passes, so within one plane the later picture covers the earlier.
  glDepthFunc(GL_LEQUAL);
}

// ---- clips

void Renderer::pushClip(const Rect& world) {
  flush();
  // At scale 2 in a viewport that begins at 0, 40, a clip of 50 by 20 at 10, 10 reaches from pixel
  // 20, 60 to 120, 100.
  const auto pixel = [&](Point p) { return m_target.viewport.origin + p * m_target.scale; };
  Point low = pixel(world.origin), high = pixel({world.right(), world.top()});
  if (!m_target.clips.empty()) {
    const Rect& outer = m_target.clips.back();
    low = {std::max(low.x, outer.origin.x), std::max(low.y, outer.origin.y)};
    high = {std::min(high.x, outer.right()), std::min(high.y, outer.top())};
  }
  // Clips that do not overlap leave an empty one; glScissor() would reject a negative size.
  m_target.clips.push_back({low, {std::max(high.x - low.x, 0.0f), std::max(high.y - low.y, 0.0f)}});
  useClip();
}

void Renderer::popClip() {
  flush();
  if (!m_target.clips.empty()) m_target.clips.pop_back();
  useClip();
}

void Renderer::useClip() {
  if (m_target.clips.empty()) return glDisable(GL_SCISSOR_TEST);
  const Rect& clip = m_target.clips.back();
  // The edges are rounded, not the size: a clip at 10.4 with a width of 10.4 covers 10 to 21, and
  // a neighbour that starts at 20.8 meets it without a gap.
  const int left = int(std::lround(clip.origin.x)), bottom = int(std::lround(clip.origin.y));
  glEnable(GL_SCISSOR_TEST);
  glScissor(left, bottom, int(std::lround(clip.right())) - left, int(std::lround(clip.top())) - bottom);
}

// The stencil buffer counts how many nested stencils allow a pixel; what has the full count is drawn.
void Renderer::beginStencil(bool inverted) {
  flush();
  const int level = m_target.stencils++;
  glEnable(GL_STENCIL_TEST);
  glColorMask(false, false, false, false);
  // Inverted, pixels at this level are first raised by one, and the shape then takes its own back
  // down.
  if (inverted) fillStencil(GL_EQUAL, level, GL_INCR);
  // A pixel passes only until its count has changed, so overlapping parts of the shape count it
  // once.
  glStencilFunc(GL_EQUAL, inverted ? level + 1 : level, 255);
  glStencilOp(GL_KEEP, GL_KEEP, inverted ? GL_DECR : GL_INCR);
}

void Renderer::endStencil() {
  flush();
  glColorMask(true, true, true, true);
  useStencil();
}

void Renderer::popStencil() {
  flush();
  glColorMask(false, false, false, false);
  // Pixels above the remaining count return to it: going from 2 to 1, the test 1 < 2 passes and
  // writes 1. Otherwise the next stencil at this level would still find the old shape.
  fillStencil(GL_LESS, --m_target.stencils, GL_REPLACE);
  glColorMask(true, true, true, true);
  useStencil();
}

void Renderer::useStencil() {
  if (m_target.stencils == 0) return glDisable(GL_STENCIL_TEST);
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_EQUAL, m_target.stencils, 255);
  glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void Renderer::fillStencil(unsigned test, int reference, unsigned operation) {
  glStencilFunc(test, reference, 255);
  glStencilOp(GL_KEEP, GL_KEEP, operation);
  // The viewport in design units: 1280 by 720 pixels at scale 2 are 640 by 360. It must be flushed
  // here, before the caller changes the stencil state again.
  quad(Textures::white(), {}, {{}, m_target.viewport.size * (1 / m_target.scale)}, s_identity, {}, {});
  flush();
}

// ---- targets

// A perspective whose plane z = 0 is the design itself, to the last bit: there w is 1. The eye
// stands so far away that the design's height fills 60 degrees.
static Mat4 project(Size design) {
  // For a design 640 high the eye is at about z = 554. Halfway there w is 0.5, and things look
  // twice as large.
  const float distance = design.height * 0.8660254f;
  Mat4 matrix;
  matrix.m[0] = 2 / design.width, matrix.m[12] = -1;
  matrix.m[5] = 2 / design.height, matrix.m[13] = -1;
  matrix.m[10] = -1 / distance, matrix.m[14] = 0.8f;  // depth -1 at nine tenths of the way to the eye, 1 far away
  matrix.m[11] = -1 / distance;
  return matrix;
}

void Renderer::useTarget(unsigned framebuffer, const Rect& viewport, Size design) {
  m_target.framebuffer = framebuffer;
  m_target.viewport = viewport;
  m_target.scale = viewport.size.width / std::max(design.width, 1.0f);
  m_target.projection = project(design);
  // A target begins without clips and stencils; those of the outer one wait in m_outer.
  m_target.clips.clear();
  m_target.stencils = 0;
  applyTarget();
}

void Renderer::applyTarget() {
  const Rect& viewport = m_target.viewport;
  glBindFramebuffer(GL_FRAMEBUFFER, m_target.framebuffer);
  glViewport(int(std::lround(viewport.origin.x)), int(std::lround(viewport.origin.y)),
             int(std::lround(viewport.size.width)), int(std::lround(viewport.size.height)));
  useClip();
  useStencil();
}

void Renderer::pushTarget(unsigned framebuffer, Size size) {
  flush();
  m_outer.push_back(m_target);
  m_target.outerModel = s_model;
  useTarget(framebuffer, {{}, size}, size);
}

void Renderer::popTarget() {
  flush();
  if (m_outer.empty()) return;
  // Read before the next line replaces m_target.
  s_model = m_target.outerModel;
  m_target = std::move(m_outer.back());
  m_outer.pop_back();
  applyTarget();
}

void Renderer::beginFrame(Size design, const Rect& viewport) {
  flush();
  m_draws = 0;
  // This also turns the scissor test off, which would limit glClear(). The viewport does not limit
  // it, so the window around the viewport turns black as well.
  useTarget(0, viewport, design);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Renderer::endFrame() {
  flush();
  // The last node's matrix need not live on until the next frame.
  s_model = &s_identity;
  m_lastDraws = m_draws;
}

}
