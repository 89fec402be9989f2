#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <initializer_list>
#include <set>
#include <string>
#include <string_view>

namespace engine {

class Texture;

// A named part of a texture. Transparent borders may have been trimmed off; size() includes them.
class Frame : public Object {
public:
  Frame(Texture*, const Rect& texels, Point offset, Size size);
  static Frame* create(Texture*, Rect texels);
  ~Frame() override;

  Texture* texture() const { return m_texture.get(); }
  Rect rect() const { return m_rect; }   // in the texture, y downwards
  Size size() const { return m_size; }
  Point offset() const { return m_offset; }  // of the lower left corner of what was kept

private:
  Ref<Texture> m_texture;
  Rect m_rect;
  Point m_offset;
  Size m_size;
};

// The frames of all loaded sheets, by name.
namespace Frames {

bool addSheet(const std::string& file);  // cheap when loaded; missing: false, logged
bool hasSheet(const std::string& file);
Frame* get(std::string_view name);       // null and quiet when missing
template<size_t N> Frame* pick(const char* const (&names)[N], int index) {  // from a table of names; null outside it
  return index >= 0 && size_t(index) < N ? get(names[index]) : nullptr;
}
void removeSheet(const std::string& file);  // not while a SheetSet pins it; the next add loads anew
void filesChanged();                     // every sheet is loaded anew when it is next added

}

// The sheets that a view uses; while it keeps them here, nobody can remove them.
class SheetSet {
public:
  SheetSet() = default;
  SheetSet(const SheetSet& other) { add(other); }
  SheetSet& operator=(SheetSet other) noexcept { m_files.swap(other.m_files); return *this; }
  ~SheetSet() { clear(); }

  void add(const std::string& file);
  void add(const SheetSet&);
  void clear();
  void unload(std::initializer_list<const char*> resident);  // clears, and removes all but the resident ones
  size_t size() const { return m_files.size(); }
  auto begin() const { return m_files.begin(); }
  auto end() const { return m_files.end(); }

private:
  std::set<std::string> m_files;
};

}
