#include "SystemDialog.h"
#include "engine/java/Java.h"
#include "engine/render/Frames.h"
#include "engine/render/SheetPainter.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include <algorithm>
#include <climits>

namespace engine {

static constexpr float kMargin = 30, kButtonHeight = 70;
static const char* const kFont = "Arial";
static constexpr Color4 kPaper{251, 243, 224, 255}, kButton{47, 141, 140, 255}, kInk{58, 42, 38, 255};

static NineSlice* addBox(Node* parent, Frame* frame, Size size) {
  NineSlice* box = NineSlice::create(frame);
  box->setAnchor({0, 0});
  box->setContentSize(size);
  parent->addChild(box);
  return box;
}

static TtfLabel* addLabel(Node* parent, const std::string& text, float size, Color color, float width) {
  TtfLabel* label = TtfLabel::create(text, kFont, size);
  label->setColor(color);
  label->setDimensions({width, 0});
  label->setAlign(TtfLabel::Align::Middle, TtfLabel::Align::Middle);
  parent->addChild(label);
  return label;
}

void SystemDialog::show(const std::string& title, const std::string& message, const std::vector<std::string>& buttons,
                        std::function<void(int)> pressed) {
  const auto dialog = make<SystemDialog>();
  dialog->m_title = title;
  dialog->m_message = message;
  dialog->m_pressed = std::move(pressed);
  dialog->build(title, message, buttons);
  dialog->setTouch(TouchMode::Single, INT_MIN);
  Stage::get().overlay()->addChild(dialog.get());
}

void SystemDialog::build(const std::string& title, const std::string& message, const std::vector<std::string>& buttons) {
  addChild(ColorLayer::create({0, 0, 0, 150}, contentSize()));
  const Rect seen = Stage::get().visibleRect();
  const float width = std::min(seen.size.width - 2 * kMargin, 600.0f), textWidth = width - 2 * kMargin;
  const auto frames = paintBoxes({{"panel", {72, 72}, kPaper, kInk, 22, ""}, {"button", {60, 60}, kButton, kInk, 16, ""}});
  NineSlice* panel = addBox(this, frames[0].get(), {width, 0});
  float top = kMargin;                   // built upwards
  const float share = textWidth / float(std::max<size_t>(buttons.size(), 1));
  for (size_t i = 0; i < buttons.size(); ++i) {
    const Size size{share - 20, kButtonHeight};
    NineSlice* button = addBox(panel, frames[1].get(), size);
    button->setPosition({kMargin + share * float(i) + 10, top});
    addLabel(button, buttons[i], 26, {255, 255, 255}, size.width)->setPosition(size.centre());
    m_buttons.push_back({buttons[i], button});
  }
  if (!buttons.empty()) top += kButtonHeight + kMargin;
  const auto addText = [&](const std::string& text, float size, Color color) {
    if (text.empty()) return;
    TtfLabel* label = addLabel(panel, text, size, color, textWidth);
    label->setPosition({width / 2, top + label->contentSize().height / 2});
    top += label->contentSize().height + kMargin;
  };
  addText(message, 26, {90, 61, 43});
  addText(title, 32, {58, 42, 38});
  panel->setContentSize({width, top});
  panel->setPosition(seen.origin + Point{(seen.size.width - width) / 2, (seen.size.height - top) / 2});
}

SystemDialog* SystemDialog::newest() {
  const auto open = Stage::get().overlay()->children();
  for (auto node = open.rbegin(); node != open.rend(); ++node)
    if (auto* dialog = as<SystemDialog>(node->get())) return dialog;
  return nullptr;
}

bool SystemDialog::isOpen(const std::string& title, const std::string& message) {
  const auto open = Stage::get().overlay()->children();
  return std::any_of(open.begin(), open.end(), [&](const auto& node) {
    const auto* dialog = as<SystemDialog>(node.get());
    return dialog && dialog->m_title == title && dialog->m_message == message;
  });
}

Node* SystemDialog::button(const std::string& text) const {
  const auto found = std::find_if(m_buttons.begin(), m_buttons.end(), [&](auto& b) { return b.text == text; });
  return found == m_buttons.end() ? nullptr : found->node;
}

int SystemDialog::buttonAt(Point world) const {
  const auto found = std::find_if(m_buttons.begin(), m_buttons.end(), [&](auto& b) { return b.node->containsWorld(world); });
  return found == m_buttons.end() ? -1 : int(found - m_buttons.begin());
}

bool SystemDialog::ccTouchBegan(Touch* touch) {
  m_began = buttonAt(touch->location());
  return true;
}

void SystemDialog::ccTouchEnded(Touch* touch) {
  const int index = buttonAt(touch->location());
  if (!m_buttons.empty() && (index < 0 || index != m_began)) return;
  if (index >= 0 && m_pressed) java::post([pressed = m_pressed, index] { pressed(index); });
  removeFromParent();
}

}
