#pragma once

namespace engine { class Shader; }

// A new program that draws pictures in shades of grey; autoreleased. Opaque: also where they are transparent.
engine::Shader* makeGreyShader(bool opaque = false);
