#pragma once
#include "engine/layout/Layout.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include <memory>

namespace engine {

class Animator;
class SheetSet;

// Builds the nodes of a layout file. One reader for each read; it is gone afterwards.
class LayoutReader {
public:
  // Without a resolver or assigner of its own the owner is asked, when it is one.
  explicit LayoutReader(SelectorResolver* = nullptr, MemberAssigner* = nullptr);
  ~LayoutReader();

  // The autoreleased root, never null: an empty layer stands in for a missing or broken file.
  Node* read(const char* file, Object* owner = nullptr, Size parent = Stage::get().size());
  Animator* animator() const;            // never null after a read
  const SheetSet& sheets() const;        // with those of included layouts
  std::string GetCCBIFileName() const { return m_name; }
  void SetCCBIFileName(const std::string& path);  // keeps the base name: no folder, no extension

private:
  SelectorResolver* m_resolver;
  MemberAssigner* m_assigner;
  std::string m_name;
  Ref<Animator> m_animator;
  std::unique_ptr<SheetSet> m_sheets;
};

// What an <include> makes; its only child is the root of the other layout.
class LayoutNode : public Layer {};

}
