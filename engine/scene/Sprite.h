#pragma once
#include "engine/scene/Node.h"
#include <string_view>

namespace engine {

class Frame;
class Texture;

// Shows a frame in its own size.
class Sprite : public Node {
public:
  Sprite();
  ~Sprite() override;
  // Null when the picture is missing.
  static Sprite* create(Frame*);
  static Sprite* create(Texture*, Rect texels);
  static Sprite* fromFrame(std::string_view name);
  static Sprite* fromFile(const std::string& file);
  virtual bool initWithTexture(Texture*, Rect texels);

  Frame* frame() const { return m_frame.get(); }
  virtual void setFrame(Frame*);         // takes the frame's size; null changes nothing
  virtual Texture* texture() const;
  virtual void setTextureRect(Rect texels);
  void setFlip(bool x, bool y) { m_flipX = x, m_flipY = y; }
  bool flipX() const { return m_flipX; }
  bool flipY() const { return m_flipY; }

  void draw() override;

private:
  Ref<Frame> m_frame;
  bool m_flipX = false, m_flipY = false;
};

}
