#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <string>

namespace engine {

// A picture that OpenGL holds: premultiplied RGBA, its first row on top.
class Texture : public Object {
public:
  Texture(int width, int height, const void* rgba = nullptr);  // transparent without bytes
  ~Texture() override;

  Size size() const { return m_size; }
  void update(const Rect& texels, const void* rgba);           // a part; nothing when it does not fit
  void setParameters(int min, int mag, int wrapS, int wrapT);
  unsigned name() const { return m_name; }                     // for own GL calls

private:
  friend class Renderer;
  Size m_size, m_texel;                  // m_texel: one texel's part of the whole
  unsigned m_name = 0;
  unsigned m_batch = 0;                  // the renderer's last batch that shows it, and the unit there
  float m_unit = 0;
};

namespace Textures {

Texture* load(const std::string& file);                        // cached; null, and logged, on failure
Texture* find(const std::string& file);
Texture* fromRgba(const void* premultiplied, int width, int height);
Texture* white();                                              // for plain colours
// Those that only the cache holds go at the frame's end, when dying nodes have let go of them.
void removeUnused();
void trimUnused();                       // the same, but for a reserve of 64 MB that was used last: a player soon returns
void filesChanged();                     // the next load of every file reads it again
void setKey(uint32_t, uint32_t, uint32_t, uint32_t);           // accepted and ignored: our pictures are plain
void endFrame();                                               // for the frame loop

}

}
