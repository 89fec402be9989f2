#include "Button.h"
#include "engine/base/Hooks.h"
#include "engine/render/Frames.h"
#include "engine/render/Shader.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/TtfLabel.h"

namespace engine {

static Color darker(Color color) { return {uint8_t(color.r / 2), uint8_t(color.g / 2), uint8_t(color.b / 2)}; }

Button::Button() { setAnchor({0.5f, 0.5f}); }
Button::~Button() = default;

Button* Button::create(NineSlice* background) {
  if (!background) return nullptr;
  Button* button = created<Button>();
  button->takeBackground(background);
  return button;
}

Button* Button::create(Frame* frame) { return create(NineSlice::create(frame)); }

// ---- states

int Button::slot(ButtonState state) {
  switch (state) {
    case ButtonState::Highlighted: return 1;
    case ButtonState::Disabled: return 2;
    case ButtonState::Selected: return 3;
    default: return 0;
  }
}

ButtonState Button::state() const {
  if (!enabled()) return ButtonState::Disabled;
  if (pressed()) return ButtonState::Highlighted;
  return m_selected ? ButtonState::Selected : ButtonState::Normal;
}

void Button::setSelected(bool selected) {
  m_selected = selected;
  showState();
}

void Button::setEnabled(bool enabled) {
  Control::setEnabled(enabled);
  showState();
}

void Button::showState() {
  const Look &normal = m_looks[0], &own = look(state());
  const bool disabled = !enabled();
  if (m_background) {
    Frame* frame = own.frame ? own.frame.get() : normal.frame.get();
    if (frame != m_background->frame()) m_background->setFrame(frame);
    m_background->setPreferredSize(contentSize());
    m_background->setPosition(contentSize().centre());
    m_background->setColor(disabled && !own.frame ? darker(color()) : color());
  }
  Node* title = currentTitle();
  for (const Look& other : m_looks)
    if (other.title) other.title->setVisible(other.title.get() == title);
  if (!title) return;
  const bool dark = disabled && !own.title && !own.colored;
  title->setColor(own.colored ? own.color : dark ? darker(normal.color) : normal.color);
  title->setPosition(contentSize().centre() + m_titleShift);
}

// ---- background

void Button::takeBackground(NineSlice* background) {
  m_background = background;
  m_looks[0].frame = background->frame();
  addChild(background, -1);
  setContentSize(background->contentSize());
}

void Button::setBackground(ButtonState state, Frame* frame) {
  if (!frame) return;
  look(state).frame = frame;
  if (m_background) showState();
  else takeBackground(NineSlice::create(frame));
}

void Button::setContentSize(Size size) {
  Control::setContentSize(size);
  showState();
}

void Button::setColor(Color color) {
  Control::setColor(color);
  showState();
}

void Button::setOpacity(uint8_t opacity) {
  Control::setOpacity(opacity);
  if (m_background) m_background->setOpacity(opacity);
}

void Button::setShader(Shader* shader) {
  Control::setShader(shader);
  if (m_background) m_background->setShader(shader);
}

// ---- titles

void Button::makeTitle(Look& own, const std::string& text) {
  const bool pictures = m_titleFont.size() > 4 && m_titleFont.compare(m_titleFont.size() - 4, 4, ".fnt") == 0;
  if (own.title) removeChild(own.title.get());
  if (pictures) own.title = BitmapLabel::create(text, m_titleFont);
  else own.title = TtfLabel::create(text, m_titleFont, m_titleSize);
  addChild(own.title.get());
}

void Button::setTitle(const std::string& text) {
  for (const ButtonState state : {ButtonState::Normal, ButtonState::Highlighted, ButtonState::Disabled, ButtonState::Selected})
    if (state == ButtonState::Normal || titleLabel(state)) setTitle(state, text);
}

void Button::setTitle(ButtonState state, const std::string& text) {
  Look& own = look(state);
  if (auto* label = as<TtfLabel>(own.title.get())) label->setText(text);
  else if (auto* label = as<BitmapLabel>(own.title.get())) label->setText(text);
  else makeTitle(own, text);
  showState();
}

void Button::setTitleFont(const std::string& font, float size) {
  m_titleFont = font, m_titleSize = size;
  for (Look& own : m_looks) {
    if (auto* label = as<TtfLabel>(own.title.get())) makeTitle(own, std::string(label->text()));
    else if (auto* label = as<BitmapLabel>(own.title.get())) makeTitle(own, std::string(label->text()));
  }
  showState();
}

void Button::setTitleColor(ButtonState state, Color color) {
  look(state).color = color;
  look(state).colored = true;
  showState();
}

void Button::setTitlePosition(Point position) {
  m_titleShift = position - contentSize().centre();
  showState();
}

Node* Button::titleLabel(ButtonState state) const { return m_looks[slot(state)].title.get(); }

Node* Button::currentTitle() const {
  Node* own = titleLabel(state());
  return own ? own : m_looks[0].title.get();
}

void Button::ReLoadTitle() {
  for (const Look& look : m_looks) SetLabelText(look.title.get());
}

void Button::SetLabelText(Node* node) {
  TtfLabel* label = as<TtfLabel>(node);
  const std::string text = label && hooks.buttonText ? hooks.buttonText(m_textKey.c_str()) : "";
  if (!text.empty()) label->setText(text);
}

// ---- clicks

void Button::setLongClick(float interval) { m_interval = interval; }

bool Button::ccTouchBegan(Touch* touch) {
  if (!pressed()) m_clickedAgain = false;
  return Control::ccTouchBegan(touch);
}

void Button::pressChanged() {
  showState();
  if (pressed() && m_interval > 0) schedule(&Button::clickAgain, m_interval);
  else unschedule(&Button::clickAgain);
}

void Button::clickAgain(float) {
  if (!keepsPress()) return;
  m_clickedAgain = true;
  send(ControlEvent::UpInside);
}

void Button::clicked() {
  const int sound = m_soundId;           // handlers may destroy the button
  if (!m_clickedAgain) Control::clicked();
  if (sound && hooks.playSound) hooks.playSound(sound);
}

}
