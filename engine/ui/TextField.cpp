#include "TextField.h"
#include "engine/base/Text.h"
#include <SDL.h>
#include <algorithm>
#include <iterator>

namespace engine {

static Weak<TextField> focus;

TextField* TextField::create(const std::string& placeholder, const std::string& font, float size) {
  TextField* field = created<TextField>();
  field->m_placeholder = placeholder;
  field->initWithFont("", font, size);
  field->updateDisplay();
  return field;
}

// The delegate may close itself in its answer.
template<class... A> bool TextField::refused(bool (TextFieldDelegate::*question)(TextField*, A...), A... what) {
  const Ref<Object> keep(m_delegate.object());
  return m_delegate && (m_delegate.get()->*question)(this, what...);
}

bool TextField::attached() const { return focus.get() == this; }

bool TextField::attach() {
  const Ref<TextField> self(this);
  if (attached()) return true;
  if (const Ref<TextField> other{focus.get()}; other && !other->detach()) return false;
  if (refused(&TextFieldDelegate::attaching)) return false;
  focus = this;
  SDL_StartTextInput();
  return true;
}

bool TextField::detach() {
  const Ref<TextField> self(this);
  if (!attached()) return true;
  if (refused(&TextFieldDelegate::detaching)) return false;
  focus = {};
  SDL_StopTextInput();
  return true;
}

void TextField::onExit() {
  if (attached() && !detach()) focus = {};  // off stage nobody types
  TtfLabel::onExit();
}

void TextField::setText(const std::string& text) {
  m_text = text;
  updateDisplay();
}

void TextField::setPlaceholder(const std::string& text) {
  m_placeholder = text;
  updateDisplay();
}

void TextField::setPassword(bool password) {
  m_password = password;
  updateDisplay();
}

std::string TextField::readable() const { return m_password ? std::string(decodeUtf8(m_text).size(), '*') : m_text; }
void TextField::updateDisplay() { paint(m_text.empty() ? m_placeholder : readable()); }

void TextField::type(const std::string& text) {
  if (const Ref<TextField> field{focus.get()}) field->insert(text);
}

void TextField::paste(const std::string& text) {
  std::string line;
  std::copy_if(text.begin(), text.end(), std::back_inserter(line), [](unsigned char c) { return c >= ' '; });
  if (!line.empty()) type(line);
}

void TextField::erase() {
  if (const Ref<TextField> field{focus.get()}) field->eraseLast();
}

void TextField::insert(const std::string& text) {
  if (refused(&TextFieldDelegate::inserting, text.c_str(), int(text.size()))) return;
  if (text == "\n") {
    detach();
    return;
  }
  std::string longer = m_text;
  int characters = int(decodeUtf8(longer).size());
  for (const uint32_t character : decodeUtf8(text)) {
    if (m_maxLength > 0 && characters++ >= m_maxLength) break;
    if (character >= ' ') appendUtf8(longer, character);
  }
  if (longer != m_text) setText(longer);
}

void TextField::eraseLast() {
  if (m_text.empty()) return;
  const std::string shorter = cutUtf8(m_text, m_text.size() - 1), last = m_text.substr(shorter.size());
  if (refused(&TextFieldDelegate::deleting, last.c_str(), int(last.size()))) return;
  setText(shorter);
}

}
