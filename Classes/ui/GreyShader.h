#pragma once

namespace engine { class Node; class Shader; }

// A new program that draws pictures in shades of grey; autoreleased. Opaque: also where they are transparent.
engine::Shader* makeGreyShader(bool opaque = false);

void setGrey(engine::Node*, bool grey = true);  // or as it was drawn; harmless with null
