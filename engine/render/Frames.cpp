/*
 * Loads sheets of named frames, cut out of one image or painted as boxes, and finds a frame by its
 * name across the sheets in memory. Sheets live in a map by file; a second map from name to frame
 * is rebuilt by get() once sheets have been added or removed. Each SheetSet puts one pin on a
 * sheet it holds, and a pinned sheet is not removed.
 */
#include "Frames.h"
#include "engine/base/Log.h"
#include "engine/base/Values.h"
#include "engine/platform/Xml.h"
#include "engine/render/SheetPainter.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <map>
#include <tinyxml.h>
#include <unordered_map>
#include <vector>

namespace engine {

Frame::Frame(Texture* texture, const Rect& texels, Point offset, Size size)
    : m_texture(texture), m_rect(texels), m_offset(offset), m_size(size) {}

Frame::~Frame() = default;

Frame* Frame::create(Texture* texture, Rect texels) {
  return texture ? autoreleased(make<Frame>(texture, texels, Point{}, texels.size)) : nullptr;
}

namespace Frames {

struct Sheet {
  std::vector<std::pair<std::string, Ref<Frame>>> frames;
  int pins = 0;
  // Set by filesChanged(). The old frames still serve get() until addSheet() replaces them.
  bool outdated = false;
};

// Never destroyed: at exit OpenGL may be gone before them.
static auto& sheets = *new std::map<std::string, Sheet>;
// Keys and pointers reach into the frames of the sheets, so whoever changes those must set indexed
// to false before the next get().
static auto& index = *new std::unordered_map<std::string_view, Frame*>;
static bool indexed = true;

// trim="x,y,w,h": the picture stood at x, y from the upper left corner of a w by h one.
static Ref<Frame> cutOut(Texture* texture, const TiXmlElement& element) {
  const Rect rect = readRect(element.Attribute("rect"));
  const Rect trim = readRect(element.Attribute("trim"), {{}, rect.size});
  // Turns the downward y into one from the lower edge: a rect of 10 by 20 with trim="3,5,32,40"
  // gets the offset 3, 40 - 5 - 20 = 15.
  const Point offset{trim.origin.x, trim.size.height - trim.origin.y - rect.size.height};
  return make<Frame>(texture, rect, offset, trim.size);
}

static PaintedBox boxOf(const std::string& name, const TiXmlElement& element) {
  PaintedBox box;
  box.name = name;
  const std::vector<float> size = readNumbers(element.Attribute("size")), round = readNumbers(element.Attribute("round"));
  if (size.size() == 2) box.size = {size[0], size[1]};
  if (!round.empty()) box.round = round[0];
  readColor(element.Attribute("fill"), box.fill);
  readColor(element.Attribute("border"), box.border);
  if (const char* text = element.Attribute("text")) box.text = text;
  return box;
}

bool addSheet(const std::string& file) {
  if (hasSheet(file)) return true;
  XmlDocument document;
  // A failed reading leaves an outdated sheet as it was.
  if (!readXml(file, "sheet", document)) return false;
  const char* image = document.RootElement()->Attribute("image");
  Texture* texture = image ? Textures::load(image) : nullptr;
  Sheet sheet;
  std::vector<PaintedBox> boxes;
  for (auto* element = document.RootElement()->FirstChildElement("frame"); element; element = element->NextSiblingElement("frame")) {
    const char* name = element->Attribute("name");
    // A rect goes before a fill; if the image did not load, a frame with both is painted instead.
    if (!name) warn("%s:%d: a frame without a name", file.c_str(), element->Row());
    else if (texture && element->Attribute("rect")) sheet.frames.emplace_back(name, cutOut(texture, *element));
    else if (element->Attribute("fill")) boxes.push_back(boxOf(name, *element));
    else warn("%s:%d: no picture for %s", file.c_str(), element->Row(), name);
  }
  const std::vector<Ref<Frame>> painted = paintBoxes(boxes);
  for (size_t i = 0; i < boxes.size(); ++i) sheet.frames.emplace_back(boxes[i].name, painted[i]);
  Sheet& place = sheets[file];
  // A reloaded sheet keeps its pins, since the sets that hold it will still take them back in
  // clear().
  sheet.pins = place.pins;
  place = std::move(sheet);
  indexed = false;
  return true;
}

bool hasSheet(const std::string& file) {
  const auto found = sheets.find(file);
  return found != sheets.end() && !found->second.outdated;
}

void filesChanged() {
  for (auto& [file, sheet] : sheets) sheet.outdated = true;
}

Frame* get(std::string_view name) {
  if (!std::exchange(indexed, true)) {
    index.clear();
    // emplace() keeps the first of equal names: files go in the order of their names, and within a
    // sheet cut frames come before painted ones.
    for (auto& [file, sheet] : sheets)
      for (auto& [key, frame] : sheet.frames) index.emplace(key, frame.get());
  }
  const auto found = index.find(name);
  return found == index.end() ? nullptr : found->second;
}

void removeSheet(const std::string& file) {
  const auto found = sheets.find(file);
  if (found == sheets.end() || found->second.pins > 0) return;
  sheets.erase(found);
  indexed = false;
}

static void pin(const std::string& file, int change) {
  const auto found = sheets.find(file);
  if (found != sheets.end()) found->second.pins += change;
}

}

void SheetSet::add(const std::string& file) {
  // insert() tells whether the file is new to this set, so adding it twice pins it once and
  // clear() stays in balance.
  if (Frames::addSheet(file) && m_files.insert(file).second) Frames::pin(file, 1);
}

void SheetSet::add(const SheetSet& other) {
  for (const std::string& file : other) add(file);
}

void SheetSet::clear() {
  for (const std::string& file : m_files) Frames::pin(file, -1);
  m_files.clear();
}

void SheetSet::unload(std::initializer_list<const char*> resident) {
  // The copy is needed because clear() empties m_files, and the pins must go first or
  // removeSheet() would refuse. Sheets pinned by another set stay.
  const std::set<std::string> files = m_files;
  clear();
  for (const std::string& file : files)
    if (std::find(resident.begin(), resident.end(), file) == resident.end()) Frames::removeSheet(file);
}

}
