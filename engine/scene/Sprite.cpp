/*
 * Draws one frame as a textured quad. The ways of creating a sprite all end in setFrame, which
 * keeps the frame and takes over its size as content size. draw then works out texels and corner
 * from that frame each time, so flipping needs no more than two flags.
 */
#include "Sprite.h"
#include "engine/render/Frames.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"

namespace engine {

Sprite::Sprite() { setAnchor({0.5f, 0.5f}); }
Sprite::~Sprite() = default;

Sprite* Sprite::create(Frame* frame) {
  if (!frame) return nullptr;
  Sprite* sprite = created<Sprite>();
  sprite->setFrame(frame);
  return sprite;
}

Sprite* Sprite::create(Texture* texture, Rect texels) { return create(Frame::create(texture, texels)); }
Sprite* Sprite::fromFrame(std::string_view name) { return create(Frames::get(name)); }

Sprite* Sprite::fromFile(const std::string& file) {
  Texture* texture = Textures::load(file);
  return texture ? create(texture, {{}, texture->size()}) : nullptr;
}

bool Sprite::initWithTexture(Texture* texture, Rect texels) {
  setFrame(Frame::create(texture, texels));
  return texture && init();
}

void Sprite::setFrame(Frame* frame) {
  if (!frame) return;
  m_frame = frame;
  setContentSize(frame->size());
}

Texture* Sprite::texture() const { return m_frame ? m_frame->texture() : nullptr; }
void Sprite::setTextureRect(Rect texels) { setFrame(Frame::create(texture(), texels)); }

void Sprite::draw() {
  if (!m_frame) return;
  const Frame& frame = *m_frame;
  const Size size = frame.rect().size, border = frame.size() - size;
  Rect texels = frame.rect();
  Point corner = frame.offset();
  // A negative width mirrors the texels, and the empty margin changes sides: in a frame 100 wide
  // with 60 drawn at offset 10, the border is 40 and the flipped corner lies at 30.
  if (m_flipX) texels.origin.x += size.width, texels.size.width = -size.width, corner.x = border.width - corner.x;
  if (m_flipY) texels.origin.y += size.height, texels.size.height = -size.height, corner.y = border.height - corner.y;
  Renderer::get().quad(frame.texture(), texels, {corner, size}, drawMatrix(), drawColor(), blend(), shader());
}

}
