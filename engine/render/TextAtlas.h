#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <memory>
#include <vector>

namespace engine {

class Texture;
struct TextPicture;

// A place for one text in the pages that all texts share, so that they are drawn in one go.
class TextSlot {
public:
  static std::unique_ptr<TextSlot> create(const TextPicture&);  // null for an empty picture
  ~TextSlot();
  bool update(const TextPicture&);       // false when it does not fit here
  Texture* texture() const;
  const Rect& texels() const { return m_texels; }

private:
  struct Page;
  struct Shelf;
  static Shelf* shelfFor(int width, int height, int& x);
  static std::vector<std::unique_ptr<Page>>& pages();

  Ref<Texture> m_texture;
  Rect m_texels;
  int m_x = 0, m_room = 0;               // what the shelf gave, to hand back
  Shelf* m_shelf = nullptr;              // null: a texture of its own
};

}
