#pragma once
#include "engine/layout/Layout.h"
#include "engine/render/Frames.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Layer.h"

// What pages, dialogs, cells and effects have in common: a layer that shows a layout and knows its nodes by name.
// A view overrides onResolveCCBCCControlSelector (with engine::pick) for its buttons, and
// completedAnimationSequenceNamed to hear when a sequence has ended.
class LayoutView : public engine::Layer, public engine::SelectorResolver, public engine::MemberAssigner, public engine::AnimatorDelegate {
public:
  engine::Node* getNode(const std::string& member) const { return members.find(member); }  // null when missing
  void AddPlist(const engine::SheetSet&);  // sheets to unload with the view
  engine::Animator* timeline() const { return m_timeline.get(); }  // of the layout read last
  void play(const char* sequence);

  // A layout without such a node is a mistake, and nothing happens; ask getNode first where it may lack.
  void showNode(const std::string& member, bool visible);
  void setFrame(const std::string& member, engine::Frame*);  // of a sprite; null changes nothing
  void showBadge(const std::string& member, engine::Frame*);  // hidden without one
  void showGrey(const std::string& member, bool grey);  // of a sprite: as what is closed or used up
  void putIcon(const std::string& holder, engine::Frame*, float scale = 1);  // alone in the holder's middle

  // For labels of either kind; anything else stays as it is.
  void setLabelText(engine::Node*, const std::string&);
  void setLabelText(engine::Node*, int);
  void setLabelByID(engine::Node*, int menuText);
  template<class Value> void setLabelText(const std::string& member, const Value& value) { setLabelText(members.need(member), value); }
  void setLabelByID(const std::string& member, int menuText) { setLabelByID(members.need(member), menuText); }

  void completedAnimationSequenceNamed(const char*) override {}

protected:
  // Reads a layout and shows it. The root is never null.
  engine::Node* addLayout(const std::string& file, engine::Size parent, int z = 0);
  engine::Node* addCentredLayout(const std::string& file);  // as wide as all screens and dialogs
  void clearLayout();                    // removes all children, to read another layout
  void unloadSheets(std::initializer_list<const char*> resident);
  void breakLabelsAnywhere() { m_breakAnywhere = true; }  // bitmap labels, from their next text on

private:
  engine::SheetSet m_sheets;
  engine::Weak<engine::Animator> m_timeline;
  bool m_breakAnywhere = false;
};
