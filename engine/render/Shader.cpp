/*
 * Compiles and links shader programs, sets their uniforms and keeps shared ones by key. The order
 * is create(), bindAttribute(), link(); until linking succeeds, uniform() answers -1 and the
 * methods that set uniforms do nothing. The two programs of the cache are built when it is first
 * asked, so OpenGL must be ready by then.
 */
#include "Shader.h"
#include "engine/base/Log.h"
#include "engine/render/Renderer.h"
#include <GLES2/gl2.h>
#include <unordered_map>

namespace engine {

static unsigned compile(unsigned kind, const char* source) {
  const unsigned shader = glCreateShader(kind);
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (compiled) return shader;
  char text[512] = "";
  glGetShaderInfoLog(shader, sizeof text, nullptr, text);
  warn("shader: %s", text);
  glDeleteShader(shader);
  return 0;
}

Shader* Shader::create(const char* vertex, const char* fragment) {
  if (!vertex || !fragment) return nullptr;
  // Both parts are compiled before either is checked, so one call logs the errors of both.
  const unsigned parts[] = {compile(GL_VERTEX_SHADER, vertex), compile(GL_FRAGMENT_SHADER, fragment)};
  Ref<Shader> shader;
  if (parts[0] && parts[1]) {
    shader = Ref<Shader>::adopt(new Shader);
    shader->m_program = glCreateProgram();
    for (const unsigned part : parts) glAttachShader(shader->m_program, part);
  }
  // The 0 of a part that failed is ignored by glDeleteShader().
  for (const unsigned part : parts) glDeleteShader(part);  // lives on in the program
  return autoreleased(shader);
}

Shader::~Shader() {
  // Quads may still be waiting for this program, so they are drawn before it goes.
  Renderer::get().finishWith(this);
  glDeleteProgram(m_program);
}

void Shader::bindAttribute(const char* name, int index) { glBindAttribLocation(m_program, unsigned(index), name); }

bool Shader::link() {
  glLinkProgram(m_program);
  GLint linked = 0;
  glGetProgramiv(m_program, GL_LINK_STATUS, &linked);
  m_linked = linked;
  if (!m_linked) {
    char text[512] = "";
    glGetProgramInfoLog(m_program, sizeof text, nullptr, text);
    warn("shader: %s", text);
  }
  // Linking can move uniforms, so they are looked up again. m_linked must be set by now, as
  // uniform() asks it.
  updateUniforms();
  return m_linked;
}

void Shader::updateUniforms() {
  if (!m_linked) return;
  // A uniform that the program lacks gives -1, and OpenGL ignores values set there. So useWith()
  // also serves the renderer's programs for several textures, which have u_textures but no
  // u_texture.
  m_matrix = uniform("CC_MVPMatrix");
  m_texture = uniform("u_texture");
}

int Shader::uniform(const char* name) { return m_linked ? glGetUniformLocation(m_program, name) : -1; }

// For corners in the node's own coordinates. The renderer's corners are in world coordinates
// already, so it calls useWith() with the projection alone.
void Shader::use() { useWith(Renderer::get().projection() * Renderer::get().modelView()); }

void Shader::useWith(const Mat4& matrix) {
  if (!m_linked) return;
  glUseProgram(m_program);
  glUniformMatrix4fv(m_matrix, 1, GL_FALSE, matrix.m);
  glUniform1i(m_texture, 0);
}

void Shader::setMatrix(const char* name, const Mat4& matrix) {
  if (!m_linked) return;
  // The glUniform calls act on the program in use, and this one stays in use afterwards.
  glUseProgram(m_program);
  glUniformMatrix4fv(uniform(name), 1, GL_FALSE, matrix.m);
}

namespace Shaders {

static const char* const colouredFragment = R"(
precision mediump float;
varying vec4 v_color;
varying highp vec2 v_texCoord;
uniform sampler2D u_texture;
void main() { gl_FragColor = v_color * texture2D(u_texture, v_texCoord); })";

// This pair does not read a_color, so the colour of a quad has no effect with it.
static const char* const plainVertex = R"(
attribute vec4 a_position;
attribute vec2 a_texCoord;
uniform mat4 CC_MVPMatrix;
varying highp vec2 v_texCoord;
void main() { gl_Position = CC_MVPMatrix * a_position; v_texCoord = a_texCoord; })";

static const char* const plainFragment = R"(
precision mediump float;
varying highp vec2 v_texCoord;
uniform sampler2D u_texture;
void main() { gl_FragColor = texture2D(u_texture, v_texCoord); })";

const char* standardVertex() {
  return R"(
attribute vec4 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform mat4 CC_MVPMatrix;
varying vec4 v_color;
varying vec2 v_texCoord;
void main() { gl_Position = CC_MVPMatrix * a_position; v_color = a_color; v_texCoord = a_texCoord; })";
}

static Ref<Shader> linked(const char* vertex, const char* fragment) {
  Ref<Shader> shader = Shader::create(vertex, fragment);
  if (!shader) return shader;
  // The numbers are those under which the renderer passes its vertices. Binding a name that the
  // program lacks, such as a_color with plainVertex, has no effect.
  shader->bindAttribute("a_position", 0);
  shader->bindAttribute("a_color", 1);
  shader->bindAttribute("a_texCoord", 2);
  shader->link();
  return shader;
}

// Never destroyed: at exit OpenGL may be gone before it.
static std::unordered_map<std::string, Ref<Shader>>& cache() {
  static auto& shaders = *new std::unordered_map<std::string, Ref<Shader>>{
      {"ShaderPositionTextureColor", linked(standardVertex(), colouredFragment)},
      {"ShaderPositionTexture", linked(plainVertex, plainFragment)}};
  return shaders;
}

Shader* get(const std::string& key) {
  const auto found = cache().find(key);
  return found == cache().end() ? nullptr : found->second.get();
}

void add(const std::string& key, Shader* shader) {
  // A key that exists gets the new shader; null leaves the cache as it is.
  if (shader) cache()[key] = shader;
}

Shader* standard() {
  static Shader* const shader = get("ShaderPositionTextureColor");
  return shader;
}

}

}
