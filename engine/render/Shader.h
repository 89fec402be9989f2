#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <string>

namespace engine {

class Shader : public Object {
public:
  static Shader* create(const char* vertex, const char* fragment);  // null when it does not compile
  ~Shader() override;
  void bindAttribute(const char* name, int index);
  bool link();
  void updateUniforms();
  void use();                            // with the built-in matrices
  int uniform(const char* name);
  void setMatrix(const char* name, const Mat4&);
  unsigned program() const { return m_program; }

private:
  unsigned m_program = 0;
};

namespace Shaders {
Shader* get(const std::string& key);
void add(const std::string& key, Shader*);
const char* standardVertex();
}

}
