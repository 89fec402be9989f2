/*
 * Shares large texture pages among small texts. Each page is a stack of shelves, and each shelf
 * hands out stretches of its width; a slot remembers its stretch and returns it when it dies. A
 * text too large for this gets a texture of its own and has no shelf. Pages are not given up
 * again, but empty shelves at the end of a page make way for other heights.
 */
#include "TextAtlas.h"
#include "engine/render/Fonts.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <map>

namespace engine {

static constexpr int kSide = 1024, kStep = 8;

// A strip of a page for texts of about one height. Gaps: x -> width.
struct TextSlot::Shelf {
  Ref<Texture> texture;
  int y, height;
  // Gaps do not touch each other; giveBack merges neighbours, and empty() relies on that.
  std::map<int, int> gaps{{0, kSide}};

  // Takes the leftmost gap that is wide enough, or answers -1. On a fresh shelf, 104 gives x = 0
  // and leaves 104 -> 920.
  int take(int width) {
    for (auto gap = gaps.begin(); gap != gaps.end(); ++gap) {
      if (gap->second < width) continue;
      const int x = gap->first, rest = gap->second - width;
      gaps.erase(gap);
      if (rest) gaps[x + width] = rest;
      return x;
    }
    return -1;
  }
  // Joins the right neighbour first, then the left: with gaps 0 -> 104 and 208 -> 816, giving back
  // 104 at x = 104 leaves 0 -> 1024.
  void giveBack(int x, int width) {
    auto gap = gaps.emplace(x, width).first;
    const auto next = std::next(gap);
    if (next != gaps.end() && next->first == x + width) gap->second += next->second, gaps.erase(next);
    if (gap == gaps.begin()) return;
    const auto before = std::prev(gap);
    if (before->first + before->second == x) before->second += gap->second, gaps.erase(gap);
  }
  bool empty() const { return gaps.size() == 1 && gaps.begin()->second == kSide; }
};

struct TextSlot::Page {
  Ref<Texture> texture = make<Texture>(kSide, kSide);
  std::vector<std::unique_ptr<Shelf>> shelves;
  int used() const { return shelves.empty() ? 0 : shelves.back()->y + shelves.back()->height; }
};

std::vector<std::unique_ptr<TextSlot::Page>>& TextSlot::pages() {
  static auto& all = *new std::vector<std::unique_ptr<Page>>;
  return all;
}

TextSlot::Shelf* TextSlot::shelfFor(int width, int height, int& x) {
  for (auto& page : pages())
    for (auto& shelf : page->shelves)
      if (shelf->height == height && (x = shelf->take(width)) >= 0) return shelf.get();
  // The second try finds the page just added, which has room because create limits the height to
  // half a page.
  for (int tries = 0; tries < 2; ++tries) {
    for (auto& page : pages()) {
      while (!page->shelves.empty() && page->shelves.back()->empty()) page->shelves.pop_back();
      if (page->used() + height > kSide) continue;
      page->shelves.push_back(std::unique_ptr<Shelf>(new Shelf{page->texture, page->used(), height}));
      x = page->shelves.back()->take(width);
      return page->shelves.back().get();
    }
    pages().push_back(std::make_unique<Page>());
  }
  return nullptr;
}

// With an empty texel on each side: a scaled text would show a line of what is or was beside it.
static int roomFor(int size) { return (size + 2 + kStep - 1) / kStep * kStep; }

std::unique_ptr<TextSlot> TextSlot::create(const TextPicture& picture) {
  if (picture.width <= 0 || picture.height <= 0) return nullptr;
  std::unique_ptr<TextSlot> slot(new TextSlot);
  const int width = roomFor(picture.width), height = roomFor(picture.height);
  if (width <= kSide && height <= kSide / 2) {
    // update reads the shelf, the room and the texture, so all three are set before it.
    slot->m_shelf = shelfFor(width, height, slot->m_x);
    slot->m_room = width;
    slot->m_texture = slot->m_shelf->texture;
    slot->update(picture);
  } else {
    slot->m_texture = make<Texture>(picture.width, picture.height, picture.rgba.data());
    slot->m_texels.size = {float(picture.width), float(picture.height)};
  }
  return slot;
}

TextSlot::~TextSlot() {
  if (m_shelf) m_shelf->giveBack(m_x, m_room);
}

Texture* TextSlot::texture() const { return m_texture.get(); }

bool TextSlot::update(const TextPicture& picture) {
  if (!m_shelf || picture.width < 1 || roomFor(picture.width) > m_room || roomFor(picture.height) > m_shelf->height) return false;
  // The whole room is sent, zeros included, so nothing of a longer earlier text remains.
  const int width = m_room, height = m_shelf->height;
  std::vector<uint8_t> pixels(size_t(width) * height * 4);
  for (int row = 0; row < picture.height; ++row)
    std::copy_n(&picture.rgba[size_t(row) * picture.width * 4], picture.width * 4, &pixels[(size_t(row + 1) * width + 1) * 4]);
  m_texture->update({{float(m_x), float(m_shelf->y)}, {float(width), float(height)}}, pixels.data());
  m_texels = {{float(m_x + 1), float(m_shelf->y + 1)}, {float(picture.width), float(picture.height)}};
  return true;
}

}
