/*
 * Turns a parsed LayoutFile into live nodes with an Animator. build() adds the sheets, prepares a
 * Sequence for each one in the file, lets create() make the tree from the root down, and hands the
 * sequences to the animator at the end. Attributes call back into the builder for frames, handlers
 * and includes, which rely on m_element and m_parent to describe the node being made. A builder
 * serves one build(), since its root and sequences stay behind.
 */
#include "LayoutBuilder.h"
#include "engine/base/Hooks.h"
#include "engine/base/Log.h"
#include "engine/layout/LayoutReader.h"
#include "engine/scene/Animator.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"

namespace engine {

LayoutBuilder::LayoutBuilder(std::string baseName, SelectorResolver* resolver, MemberAssigner* assigner, Object* owner, SheetSet& sheets)
    : m_baseName(std::move(baseName)), m_resolver(resolver), m_assigner(assigner), m_owner(owner), m_script(as<ScriptOwner>(owner)), m_sheets(sheets) {}

Ref<Node> LayoutBuilder::build(const LayoutFile& file, Size parent) {
  m_file = &file;
  for (const std::string& sheet : file.sheets) m_sheets.add(sheet);
  // Keeps the order of the file, because motions refer to their sequence by index.
  for (const auto& sequence : file.sequences) m_sequences.push_back({sequence.name, sequence.next, sequence.length, {}, {}});
  if (file.root) create(*file.root, parent);
  else {
    // A file without a root still yields a node of the parent's size, so the caller gets something
    // to add and animate.
    m_root = make<Layer>();
    m_root->setContentSize(parent);
  }
  m_root->setLayoutNames(m_root->memberName(), m_baseName);
  const Ref<Animator> animator = make<Animator>(m_root.get());
  addSequences(*animator);
  m_root->setAnimator(animator.get());
  if (!file.first.empty()) animator->runSequence(file.first.c_str());
  return m_root;
}

Ref<Node> LayoutBuilder::create(const LayoutFile::Element& element, Size parent) {
  const Ref<Node> node = element.type->make();
  if (!m_root) m_root = node;
  // The children overwrite m_element and m_parent, so whatever needs them has to run before the
  // recursion below.
  m_element = &element;
  m_parent = parent;
  for (auto& [attribute, value] : element.values)
    if (attribute->apply) attribute->apply(*node, value, *this);
  if (element.named) bind(*node);
  if (!element.motions.empty()) addTracks(*node);
  // Taken after the attributes, which may have set the size that the children are placed by.
  const Size inside = node->contentSize();
  for (const auto& child : element.children) {
    const Ref<Node> made = create(child, inside);
    node->addChild(made.get(), made->z());
  }
  if (m_script) m_script->nodeLoaded(node.get());
  if (Button* button = as<Button>(node.get())) button->ReLoadTitle();
  return node;
}

// ---- what the view is asked

void LayoutBuilder::bind(Node& node) {
  const std::string& name = m_element->name;
  node.setLayoutNames(name, m_baseName);
  Object* target = this->target();
  if (!target || m_file->scripted) return;
  MemberAssigner* own = as<MemberAssigner>(target);
  const bool taken = own && own->onAssignCCBMemberVariable(target, name.c_str(), &node);
  // The second assigner gets the node only when the target has not taken it, and is not asked
  // twice when both are the same object.
  if (!taken && m_assigner && m_assigner != own) m_assigner->onAssignCCBMemberVariable(target, name.c_str(), &node);
  Button* button = as<Button>(&node);
  if (button && !name.empty()) button->PushCacheKey(key(name).c_str());
  TtfLabel* label = as<TtfLabel>(&node);
  const std::string text = label && hooks.labelText ? hooks.labelText(key(name).c_str()) : "";
  if (!text.empty()) label->setText(text);
}

// Asks the target first and the builder's resolver second; the first handler that is not empty
// wins. Without a target nobody is asked.
template<class C> C LayoutBuilder::resolve(C (SelectorResolver::*ask)(Object*, const char*), Object* target, const std::string& name) const {
  SelectorResolver* own = as<SelectorResolver>(target);
  for (SelectorResolver* resolver : {own, m_resolver == own ? nullptr : m_resolver}) {
    C found;
    if (target && resolver) found = (resolver->*ask)(target, name.c_str());
    if (found) return found;
  }
  return {};
}

template<class C> C LayoutBuilder::needed(C handler, const std::string& selector) const {
  // Without a target nobody could have answered, so a missing handler is then no mistake of the
  // layout.
  if (!handler && target()) report("no handler for", selector);
  return handler;
}

void LayoutBuilder::report(const char* problem, const std::string& name) const {
  mistake("%s:%d: %s \"%s\"", m_file->file.c_str(), m_element->line, problem, name.c_str());
}

ControlCallback LayoutBuilder::control(const std::string& selector) const {
  return needed(resolve(&SelectorResolver::onResolveCCBCCControlSelector, target(), selector), selector);
}
MenuCallback LayoutBuilder::item(const std::string& selector) const {
  return needed(resolve(&SelectorResolver::onResolveCCBCCMenuItemSelector, target(), selector), selector);
}

// ---- attributes

const LayoutValue* LayoutBuilder::other(std::string_view name) const {
  // Searches the element's whole list, so an attribute also finds values that are applied after
  // it.
  for (auto& [attribute, value] : m_element->values)
    if (attribute->name == name) return &value;
  return nullptr;
}

Frame* LayoutBuilder::frame(const LayoutValue* name) const {
  if (!name || name->text.empty()) return nullptr;
  Frame* frame = Frames::get(name->text);
  if (!frame) {
    warn("ERROR: SpriteFrame NULL");
    warn("when loading [%s]", m_baseName.c_str());
    report("no frame", name->text);
  }
  return frame;
}

void LayoutBuilder::include(Node& node, const std::string& file, const std::string& sequence) {
  static constexpr int kDeepest = 16;
  // Shared by all builders, as each include makes a new one. A file that includes itself stops at
  // the seventeenth nested include.
  static int depth;
  if (depth == kDeepest) return report("includes too deep in", file);
  ++depth;
  const Ref<LayoutFile> layout = LayoutFile::load(LayoutFile::fileName(file));
  LayoutBuilder builder(LayoutFile::baseName(file), m_resolver, m_assigner, m_owner, m_sheets);
  const Ref<Node> root = builder.build(*layout, node.contentSize());
  --depth;
  node.addChild(root.get(), root->z());
  // Comes after build(), which may already have started the automatic sequence of the included
  // file.
  if (!sequence.empty()) root->animator()->runSequence(sequence.c_str());
}

// ---- sequences

void LayoutBuilder::addTracks(Node& node) {
  for (const auto& motion : m_element->motions) {
    std::vector<Curve> curves;
    for (const auto& course : motion.courses) {
      std::vector<Keyframe> keys;
      for (const auto& from : course.keys) {
        // The first two numbers are settled against the parent's size now; the other two are
        // passed on as written.
        const Point start = from.value.within(m_parent);
        keys.push_back({from.time, from.way, from.ease, {start.x, start.y, from.value.number[2], from.value.number[3]}, frame(&from.value)});
      }
      curves.emplace_back(course.what->set, std::move(keys));
    }
    m_sequences[motion.sequence].tracks.push_back(make<Track>(&node, std::move(curves)));
  }
}

void LayoutBuilder::addSequences(Animator& animator) {
  for (size_t i = 0; i < m_sequences.size(); ++i) {
    for (const auto& cue : m_file->sequences[i].cues) {
      NodeCallback call;
      // Cues ask the owner, even when the root is the target of its nodes. A name without a
      // handler is not reported and leaves the call empty.
      if (!cue.call.empty()) call = resolve(&SelectorResolver::onResolveCCBCCCallFuncSelector, m_owner, cue.call);
      m_sequences[i].cues.push_back({cue.time, std::move(call), cue.sound});
    }
    animator.add(std::move(m_sequences[i]));
  }
}

}
