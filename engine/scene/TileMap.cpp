/*
 * Builds a node from a map file read as XML. Each image layer becomes a child sprite hung from the
 * map's upper left corner, and the objects of named groups are stored by group for lookup. Other
 * elements are passed over, as are layers whose picture can't be loaded.
 */
#include "TileMap.h"
#include "engine/base/Values.h"
#include "engine/platform/Xml.h"
#include "engine/scene/Sprite.h"
#include <algorithm>
#include <tinyxml.h>

namespace engine {

TileMap* TileMap::create(const std::string& file) { return created<TileMap>(file); }

static int number(const TiXmlElement* element, const char* name) {
  const auto numbers = readNumbers(element->Attribute(name));
  // Clamped before the cast, since converting a float beyond int's range is undefined; no number
  // gives 0.
  return numbers.empty() ? 0 : int(std::clamp(numbers[0], -1e6f, 1e6f));
}

static MapObject readObject(const TiXmlElement* element, int mapHeight) {
  MapObject object{number(element, "x"), 0, number(element, "width"), number(element, "height"), {}};
  // The file counts y downwards from the top: in a map 320 high, y 40 and height 32 give 248.
  object.y = mapHeight - number(element, "y") - object.height;
  for (auto* attribute = element->FirstAttribute(); attribute; attribute = attribute->Next())
    object.properties[attribute->Name()] = attribute->Value();
  return object;
}

bool TileMap::init(const std::string& file) {
  XmlDocument document;
  if (!readXml(file, "map", document)) return false;
  const TiXmlElement* map = document.RootElement();
  const float height = float(number(map, "height")) * number(map, "tileheight");
  setContentSize({float(number(map, "width")) * number(map, "tilewidth"), height});
  // Without a slash rfind gives npos, and adding 1 wraps to 0, so the folder is empty.
  const std::string folder = file.substr(0, file.rfind('/') + 1);
  for (auto* child = map->FirstChildElement(); child; child = child->NextSiblingElement()) {
    const auto* image = child->ValueStr() == "imagelayer" ? child->FirstChildElement("image") : nullptr;
    const char* source = image ? image->Attribute("source") : nullptr;
    if (Sprite* picture = source ? Sprite::fromFile(folder + source) : nullptr) {
      picture->setAnchor({0, 1});
      picture->setPosition({0, height});
      addChild(picture);
    }
    const char* name = child->ValueStr() == "objectgroup" ? child->Attribute("name") : nullptr;
    // Groups of the same name end up in one list.
    for (auto* object = name ? child->FirstChildElement("object") : nullptr; object; object = object->NextSiblingElement("object"))
      m_groups[name].push_back(readObject(object, int(std::min(height, 1e6f))));
  }
  return true;
}

const std::vector<MapObject>& TileMap::group(const std::string& name) const {
  static const std::vector<MapObject> none;
  const auto found = m_groups.find(name);
  return found == m_groups.end() ? none : found->second;
}

}
