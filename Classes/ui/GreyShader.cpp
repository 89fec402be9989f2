/*
 * Builds the shader program for grey pictures and switches nodes to the one registered as
 * "greysprite", or back with null.
 */
#include "ui/GreyShader.h"
#include "engine/base/Log.h"
#include "engine/render/Shader.h"
#include "engine/scene/Node.h"
#include <GLES2/gl2.h>
#include <string>

static void logGlError(int line = __builtin_LINE()) {
  // The default argument gives the caller's line, and glGetError clears the flag it returns.
  if (const unsigned error = glGetError()) engine::log("OpenGL error 0x%04X in %s %s %d\n", error, __FILE__, "makeGreyShader", line);
}

engine::Shader* makeGreyShader(bool opaque) {
  // A weighted sum serves as red, green and blue alike: pure green becomes 0.587 grey.
  const std::string fragment = std::string(R"(
precision mediump float;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
void main() {
  vec4 picture = texture2D(u_texture, v_texCoord);
  gl_FragColor = vec4(vec3(dot(picture.rgb, vec3(0.299, 0.587, 0.114))), )") + (opaque ? "1.0" : "picture.a") + "); }";
  engine::Shader* shader = engine::Shader::create(engine::Shaders::standardVertex(), fragment.c_str());
  logGlError();
  if (!shader) return nullptr;
  int index = 0;
  // Attribute places take effect at linking, so they are bound first: position 0, colour 1,
  // texture 2.
  for (const char* name : {"a_position", "a_color", "a_texCoord"}) shader->bindAttribute(name, index++);
  logGlError();
  shader->link();                        // looks the uniforms up, too
  logGlError();
  return shader;
}

void setGrey(engine::Node* node, bool grey) {
  if (node) node->setShader(grey ? engine::Shaders::get("greysprite") : nullptr);
}
