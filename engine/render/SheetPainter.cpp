/*
 * Turns box descriptions into pictures without reading an image file. The boxes are first laid out
 * in rows on pages; then each page is painted in memory, shape before caption, and sent to its
 * texture once, after its last box. Colours stay premultiplied from the fill to the upload, so
 * blending is a plain sum. Places are kept by the index of the box, which puts the frames back in
 * the caller's order although packing goes by height.
 */
#include "SheetPainter.h"
#include "engine/render/Fonts.h"
#include "engine/render/Frames.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <cmath>
#include <numeric>

namespace engine {

// The gap keeps linear filtering at the edge of one box from mixing in its neighbour.
static constexpr int kPageSide = 2048, kGap = 2;
static constexpr float kBorder = 2;

struct Canvas {
  Canvas(int w, int h) : width(w), height(h), pixels(size_t(w) * size_t(h)) {}
  Color4& at(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
  int width, height;
  std::vector<Color4> pixels;            // premultiplied, first row on top
};

static Color4 scaled(Color4 c, float part) {
  const auto one = [&](int value) { return uint8_t(std::lround(value * part)); };
  return {one(c.r), one(c.g), one(c.b), one(c.a)};
}

// Premultiplied sums stay within a byte: a top alpha of 128 leaves at most 127 of what is below.
static Color4 over(Color4 top, Color4 below) {
  const Color4 rest = scaled(below, 1 - top.a / 255.0f);
  return {uint8_t(top.r + rest.r), uint8_t(top.g + rest.g), uint8_t(top.b + rest.b), uint8_t(top.a + rest.a)};
}

// How deep inside the box a pixel's middle lies; negative outside.
static float depth(float x, float y, int width, int height, float round) {
  // In a corner the distance to the arc counts: with a radius of 10, the point (2.5, 2.5) gives 10
  // - 10.6, just outside.
  const float dx = std::min(x, width - x), dy = std::min(y, height - y);
  if (dx >= round || dy >= round) return std::min(dx, dy);
  return round - std::hypot(round - dx, round - dy);
}

static void paintShape(Canvas& canvas, int left, int top, int width, int height, const PaintedBox& box) {
  const float round = std::clamp(box.round, 0.0f, std::min(width, height) / 2.0f);
  const Color4 fill = box.fill.premultiplied(), border = box.border.premultiplied();
  const float edge = box.border.a ? kBorder : 0;
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      const float inside = depth(x + 0.5f, y + 0.5f, width, height, round);
      // The added half fades an edge over one pixel. Along a straight side with a border of 2,
      // depths 0.5 and 1.5 give pure border, 2.5 gives pure fill.
      const float filled = std::clamp(inside - edge + 0.5f, 0.0f, 1.0f), covered = std::clamp(inside + 0.5f, 0.0f, 1.0f);
      Color4& pixel = canvas.at(left + x, top + y);
      if (filled == 1) pixel = fill;
      else if (covered > 0) pixel = scaled(over(scaled(fill, filled), scaled(border, 1 - filled)), covered);
    }
}

static void paintName(Canvas& canvas, int left, int top, int width, int height, const PaintedBox& box) {
  if (box.text.empty()) return;
  TextStyle style;
  style.size = std::min(height * 0.6f, 40.0f);
  // Width is taken to grow with size: at size 30, a text 180 wide in a box of 100 gets 30 * 0.9 *
  // 100 / 180 = 15.
  style.size = std::floor(std::min(style.size, style.size * 0.9f * width / std::max(textWidth(box.text, style), 1.0f)));
  if (style.size < 6) return;            // nobody could read it
  // Weighted brightness, at most 2550: pure green reaches 1530 and gets black text, pure red 765
  // and gets white.
  const bool light = box.fill.a > 0 && box.fill.r * 3 + box.fill.g * 6 + box.fill.b > 1500;
  style.fill = light ? Color{0, 0, 0} : Color{255, 255, 255};
  const TextPicture text = paintText(box.text, style);
  // Negative when the text is larger than the box: 60 in 50 gives -5, so only columns 5 to 54 are
  // drawn.
  const int right = (width - text.width) / 2, down = (height - text.height) / 2;
  for (int y = std::max(0, -down); y < text.height && y + down < height; ++y)
    for (int x = std::max(0, -right); x < text.width && x + right < width; ++x) {
      const uint8_t* from = &text.rgba[(size_t(y) * size_t(text.width) + size_t(x)) * 4];
      Color4& pixel = canvas.at(left + right + x, top + down + y);
      pixel = over({from[0], from[1], from[2], from[3]}, pixel);
    }
}

struct Place { int page, x, y, width, height; };

// Rows of boxes, the tallest first. Fills in the places, and answers the height of each page.
static std::vector<int> arrange(const std::vector<PaintedBox>& boxes, std::vector<Place>& places) {
  std::vector<size_t> order(boxes.size());
  std::iota(order.begin(), order.end(), 0);
  std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) { return boxes[a].size.height > boxes[b].size.height; });
  places.resize(boxes.size());
  std::vector<int> heights;
  int x = 0, y = 0, row = 0;
  for (const size_t i : order) {
    // Fractions are dropped, and a side longer than a page is cut to it, so an empty page has room
    // for whatever comes.
    const auto side = [](float length) { return int(std::clamp(length, 1.0f, float(kPageSide))); };
    const int width = side(boxes[i].size.width), height = side(boxes[i].size.height);
    if (x + width > kPageSide) x = 0, y += row + kGap, row = 0;
    if (heights.empty() || y + height > kPageSide) heights.push_back(0), x = y = row = 0;
    places[i] = {int(heights.size()) - 1, x, y, width, height};
    x += width + kGap;
    row = std::max(row, height);
    // Leaves out the gap below the last row, so the canvas ends where the boxes end.
    heights.back() = y + row;
  }
  return heights;
}

std::vector<Ref<Frame>> paintBoxes(const std::vector<PaintedBox>& boxes) {
  std::vector<Place> places;
  const std::vector<int> heights = arrange(boxes, places);
  std::vector<Ref<Frame>> frames(boxes.size());
  for (int page = 0; page < int(heights.size()); ++page) {
    int width = 0;
    for (const Place& place : places)
      if (place.page == page) width = std::max(width, place.x + place.width);
    Canvas canvas(width, heights[size_t(page)]);
    const Ref<Texture> texture = make<Texture>(canvas.width, canvas.height);
    for (size_t i = 0; i < boxes.size(); ++i) {
      const Place& place = places[i];
      if (place.page != page) continue;
      paintShape(canvas, place.x, place.y, place.width, place.height, boxes[i]);
      paintName(canvas, place.x, place.y, place.width, place.height, boxes[i]);
      const Size size{float(place.width), float(place.height)};
      frames[i] = make<Frame>(texture.get(), Rect{{float(place.x), float(place.y)}, size}, Point{}, size);
    }
    texture->update({{}, texture->size()}, canvas.pixels.data());
  }
  return frames;
}

}
