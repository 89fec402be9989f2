/*
 * Draws a frame as up to nine quads so that its borders keep their size while the middle
 * stretches. slice() cuts each axis into three parts, once across and once upward, and draw()
 * combines them into a grid sent to the renderer in one call. Insets are measured on the untrimmed
 * frame, and the content size decides how far the middle stretches.
 */
#include "NineSlice.h"
#include "engine/render/Frames.h"
#include "engine/render/Renderer.h"
#include <algorithm>

namespace engine {

NineSlice::NineSlice() { setAnchor({0.5f, 0.5f}); }
NineSlice::~NineSlice() = default;

NineSlice* NineSlice::create(Frame* frame) {
  if (!frame) return nullptr;
  NineSlice* slices = created<NineSlice>();
  slices->setFrame(frame);
  return slices;
}

NineSlice* NineSlice::fromFrame(std::string_view name) { return create(Frames::get(name)); }

void NineSlice::setFrame(Frame* frame) {
  if (!frame) return;
  m_frame = frame;
  setContentSize(frame->size());
}

// One third of an axis: where it lies in the texture and in the node.
struct Slice { float texel[2], local[2]; };

// Trimmed borders count as part of the picture, so the cuts don't move with them.
static void slice(Slice out[3], float whole, float kept, float offset, float low, float high, float length) {
  if (low + high <= 0) low = high = whole / 3;
  // Too little room shrinks both borders alike: with borders of 20 and a length of 30 the factor
  // is 0.75, so each gets 15 and the middle nothing.
  const float shrink = length < low + high ? length / (low + high) : 1;
  const float from[] = {0, low, whole - high, whole}, to[] = {0, low * shrink, length - high * shrink, length};
  for (int i = 0; i < 3; ++i) {
    const float span = from[i + 1] - from[i];
    for (int end = 0; end < 2; ++end) {
      // Cuts are limited to the part the texture holds. With whole 90, offset 10, kept 60 and
      // thirds, the first slice runs from 10 to 30, so its texels are 0 to 20, and its local start
      // moves in by the same share.
      const float at = std::clamp(from[i + end], offset, offset + kept);
      out[i].texel[end] = at - offset;
      out[i].local[end] = span > 0 ? to[i] + (to[i + 1] - to[i]) * ((at - from[i]) / span) : to[i];
    }
  }
}

void NineSlice::draw() {
  if (!m_frame) return;
  const Rect rect = m_frame->rect();
  const Size whole = m_frame->size(), size = contentSize();
  const Point offset = m_frame->offset();
  Slice across[3], up[3];
  slice(across, whole.width, rect.size.width, offset.x, m_insets.origin.x, m_insets.size.width, size.width);
  slice(up, whole.height, rect.size.height, offset.y, m_insets.origin.y, m_insets.size.height, size.height);
  static auto& corners = *new std::vector<Corner>;  // kept for its memory
  corners.clear();
  for (const Slice& y : up)
    for (const Slice& x : across) {
      // A slice that was trimmed away entirely, or has an inset of 0, has nothing to draw.
      if (x.texel[0] >= x.texel[1] || y.texel[0] >= y.texel[1]) continue;
      for (int i = 0; i < 4; ++i)
        corners.push_back({{rect.origin.x + x.texel[i & 1], rect.top() - y.texel[i >> 1]}, {x.local[i & 1], y.local[i >> 1]}});
    }
  Renderer::get().quads(m_frame->texture(), corners, drawMatrix(), drawColor(), blend(), shader());
}

}
