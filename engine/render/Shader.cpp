#include "Shader.h"

namespace engine {
Shader::~Shader() = default;
}
