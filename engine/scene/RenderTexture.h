#pragma once
#include "engine/scene/Node.h"

namespace engine {

class Texture;

// A picture drawn by nodes. In the tree it shows itself centred on its position.
class RenderTexture : public Node {
public:
  ~RenderTexture() override;
  static RenderTexture* create(int width, int height);  // transparent; null when that size is impossible
  bool init(int width, int height);
  using Node::init;

  void begin();                          // what is drawn up to end() goes into the picture
  void end();
  void paint(Node*);                     // at its own position and scale; its ancestors don't count
  Texture* texture() const { return m_texture.get(); }  // upside down: flip the sprite that shows it

  void draw() override;

private:
  Ref<Texture> m_texture;
  unsigned m_framebuffer = 0, m_depthAndStencil = 0;
};

}
