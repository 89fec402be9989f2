#pragma once
#include "engine/scene/Node.h"
#include <map>

namespace engine {

struct MapObject {
  int x, y, width, height;               // lower left corner, y upwards
  std::map<std::string, std::string> properties;
};

// A map drawn as whole pictures, with named groups of places on it.
class TileMap : public Node {
public:
  static TileMap* create(const std::string& file);  // null when missing or broken
  bool init(const std::string& file);
  const std::vector<MapObject>& group(const std::string& name) const;  // in the file's order; empty when unknown

private:
  std::map<std::string, std::vector<MapObject>> m_groups;
};

}
