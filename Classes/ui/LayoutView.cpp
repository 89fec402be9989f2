/*
 * Reads layouts into a layer and changes their nodes by member name. addLayout passes the view to
 * the reader as resolver and assigner, then collects the sheets and keeps the timeline. The
 * setters look nodes up in members, so they work only after a layout has been read.
 */
#include "ui/LayoutView.h"
#include "engine/layout/LayoutReader.h"
#include "engine/render/Texture.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/Sprite.h"
#include "strings/UiText.h"
#include "ui/GreyShader.h"
#include "utils/LabelHelper.h"

using engine::Node;
using engine::Stage;

void LayoutView::AddPlist(const engine::SheetSet& sheets) { m_sheets.add(sheets); }

void LayoutView::play(const char* sequence) {
  if (m_timeline) m_timeline->runSequence(sequence);
}

void LayoutView::showNode(const std::string& member, bool visible) {
  if (Node* node = members.need(member)) node->setVisible(visible);
}

void LayoutView::setFrame(const std::string& member, engine::Frame* frame) {
  if (auto* sprite = members.need<engine::Sprite>(member)) sprite->setFrame(frame);
}

void LayoutView::showBadge(const std::string& member, engine::Frame* frame) {
  setFrame(member, frame);
  // The pointer serves as the flag: null leaves the old frame in place but hides the sprite.
  showNode(member, frame);
}

void LayoutView::showGrey(const std::string& member, bool grey) {
  setGrey(getNode(member), grey);
}

void LayoutView::putIcon(const std::string& holder, engine::Frame* frame, float scale) {
  Node* node = members.need(holder);
  if (!node) return;
  // The old icon goes even if no new one can be made, which leaves the holder empty.
  node->removeAllChildren();
  engine::Sprite* icon = engine::Sprite::create(frame);
  if (!icon) return;
  icon->setPosition(node->contentSize().centre());
  icon->setScale(scale);
  node->addChild(icon);
}

void LayoutView::setLabelText(Node* label, const std::string& text) {
  // Set ahead of the text, so that it already applies to this one.
  if (auto* bitmap = engine::as<engine::BitmapLabel>(label); bitmap && m_breakAnywhere) bitmap->setBreakAnywhere(true);
  LabelHelper::setLabelText(label, text.c_str());
}

void LayoutView::setLabelText(Node* label, int value) { setLabelText(label, std::to_string(value)); }
void LayoutView::setLabelByID(Node* label, int id) { setLabelText(label, menuText(id)); }

Node* LayoutView::addLayout(const std::string& file, engine::Size parent, int z) {
  engine::LayoutReader reader(this, this);
  Node* root = reader.read(file.c_str(), this, parent);
  // Sheets add up over several layouts, while the timeline is replaced by the latest.
  AddPlist(reader.sheets());
  m_timeline = reader.animator();
  m_timeline->setDelegate(this);
  addChild(root, z);
  return root;
}

Node* LayoutView::addCentredLayout(const std::string& file) {
  const engine::Size window = Stage::get().size();
  Node* root = addLayout(file, {768, window.height});
  root->setPosition(window.centre());
  return root;
}

void LayoutView::clearLayout() {
  removeAllChildren();
  // Names must go together with the children, or lookups could lead to nodes that are no longer
  // shown.
  members.clear();
}

void LayoutView::unloadSheets(std::initializer_list<const char*> resident) {
  // Sheets are released before the trim, so that textures only they used can count as unused.
  m_sheets.unload(resident);
  engine::Textures::trimUnused();
}
