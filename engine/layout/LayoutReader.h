#pragma once
#include "engine/layout/Layout.h"
#include "engine/render/Frames.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"

namespace engine {

// Builds the nodes of a layout file. One reader for each read; it is gone afterwards.
class LayoutReader {
public:
  // Without a resolver or assigner of its own the owner is asked, when it is one.
  explicit LayoutReader(SelectorResolver* = nullptr, MemberAssigner* = nullptr);

  // The autoreleased root, never null: an empty layer stands in for a missing or broken file.
  Node* read(const char* file, Object* owner = nullptr, Size parent = Stage::get().size());
  Animator* animator() const { return m_animator.get(); }  // never null after a read
  const SheetSet& sheets() const { return m_sheets; }  // with those of included layouts
  std::string GetCCBIFileName() const { return m_name; }
  void SetCCBIFileName(const std::string& path);  // keeps the base name: no folder, no extension

private:
  SelectorResolver* m_resolver;
  MemberAssigner* m_assigner;
  std::string m_name;
  Ref<Animator> m_animator;
  SheetSet m_sheets;
};

// What an <include> makes; its only child is the root of the other layout.
class LayoutNode : public Layer {};

}
