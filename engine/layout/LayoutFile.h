#pragma once
#include "engine/base/Containers.h"
#include "engine/layout/NodeTypes.h"
#include <memory>

namespace engine {

// A layout file as read: everything about it that does not depend on who opens it.
class LayoutFile : public Object {
public:
  struct Key { float time; Keyframe::Way way; Ease ease; LayoutValue value; };
  struct Course { const KeyedValue* what; std::vector<Key> keys; };
  struct Motion { size_t sequence; std::vector<Course> courses; };
  struct Element {
    const NodeType* type = nullptr;
    std::vector<std::pair<const Attribute*, LayoutValue>> values;  // in the order of their application
    std::string name;
    bool named = false, forRoot = false;
    int line = 0;
    std::vector<Motion> motions;
    std::vector<Element> children;
  };
  struct Cue { float time; std::string call; int sound; };
  struct Sequence { std::string name, next; float length; std::vector<Cue> cues; };

  static std::string fileName(const std::string& name);  // with its extension
  static std::string baseName(const std::string& path);  // without folder and extension
  static Ref<LayoutFile> load(const std::string& file);  // without a root when the file is missing or broken
  // What is wrong is logged with its line, and left out.
  static Ref<LayoutFile> parse(const std::string& file, const Data&);

  std::string file;
  std::unique_ptr<Element> root;
  std::vector<std::string> sheets;
  std::vector<Sequence> sequences;
  std::string first;                     // the sequence that starts by itself
  bool scripted = false;
};

}
