#pragma once
#include "engine/layout/Layout.h"
#include "engine/layout/LayoutFile.h"
#include "engine/render/Frames.h"

namespace engine {

class Animator;

// Makes the nodes of one layout file for one view.
class LayoutBuilder {
public:
  LayoutBuilder(std::string baseName, SelectorResolver*, MemberAssigner*, Object* owner, SheetSet&);
  Ref<Node> build(const LayoutFile&, Size parent);  // the root, with its animator

  // For the attributes of the node that is being made.
  Size parent() const { return m_parent; }
  const LayoutValue* other(std::string_view attribute) const;  // null when not written
  Frame* frame(const LayoutValue* name) const;                 // null, and logged, when missing
  ControlCallback control(const std::string& selector) const;
  MenuCallback item(const std::string& selector) const;
  std::string key(const std::string& name) const { return name + "_" + m_baseName; }
  void include(Node&, const std::string& file, const std::string& sequence);

private:
  template<class C> C resolve(C (SelectorResolver::*ask)(Object*, const char*), Object* target, const std::string& name) const;
  template<class C> C needed(C handler, const std::string& selector) const;
  void report(const char* problem, const std::string& name) const;
  Object* target() const { return m_element->forRoot ? m_root.get() : m_owner; }
  Ref<Node> create(const LayoutFile::Element&, Size parent);
  void bind(Node&);
  void addTracks(Node&);
  void addSequences(Animator&);

  const std::string m_baseName;
  SelectorResolver* const m_resolver;
  MemberAssigner* const m_assigner;
  Object* const m_owner;
  ScriptOwner* const m_script;
  SheetSet& m_sheets;
  const LayoutFile* m_file = nullptr;
  const LayoutFile::Element* m_element = nullptr;
  Ref<Node> m_root;
  Size m_parent;
  std::vector<Sequence> m_sequences;
};

}
