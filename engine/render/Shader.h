#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <string>

namespace engine {

// A program of its own for pictures. The renderer's uniforms are "u_texture" and "CC_MVPMatrix".
class Shader : public Object {
public:
  static Shader* create(const char* vertex, const char* fragment);  // null, and logged, when it does not compile
  ~Shader() override;
  void bindAttribute(const char* name, int index);                  // before link
  bool link();
  void updateUniforms();                                            // looks them up
  void use();                                                       // with the built-in matrices
  int uniform(const char* name);
  void setMatrix(const char* name, const Mat4&);
  unsigned program() const { return m_program; }

private:
  Shader() = default;
  friend class Renderer;
  void useWith(const Mat4&);
  unsigned m_program = 0;
  int m_matrix = -1, m_texture = -1;
  bool m_linked = false;
};

namespace Shaders {

Shader* get(const std::string& key);                                // null when missing
void add(const std::string& key, Shader*);
const char* standardVertex();                                       // hands on v_color and v_texCoord
Shader* standard();                                                 // "ShaderPositionTextureColor", the same as none

}

}
