#pragma once
#include "engine/layout/LayoutValue.h"
#include "engine/scene/Timeline.h"
#include <string_view>
#include <vector>

// What a layout file may contain, as tables.

namespace engine {

class LayoutBuilder;

struct Attribute {
  const char* name;
  read::Reader read;
  void (*apply)(Node&, const LayoutValue&, LayoutBuilder&);  // null: another attribute looks it up
};

struct NodeType {
  const char* tag;
  Ref<Node> (*make)();
  std::vector<Attribute> attributes;     // in the order in which they are applied
  std::vector<std::pair<const char*, const char*>> defaults;  // for what a file does not write

  static const NodeType* find(std::string_view tag);  // null when unknown
  const Attribute* attribute(std::string_view name) const;
};

// A value that keys may move.
struct KeyedValue {
  const char* name;
  read::Reader read;
  bool holds;                            // has no values in between
  Curve::Setter set;

  static const KeyedValue* find(std::string_view name);
};

}
