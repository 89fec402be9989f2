/*
 * Joins a text field, a blinking cursor and a scroll view that only clips into a one-line input. A
 * click reaches open(), which attaches the line and records the box in openBox. While it is open,
 * m_elsewhere is among the touch receivers and closes it on a touch outside. close() merely
 * detaches the line; the clean-up and the click for the handlers happen in detaching().
 */
#include "EditBox.h"
#include "engine/render/Texture.h"
#include "engine/scene/Actions.h"
#include "engine/scene/NineSlice.h"
#include "engine/ui/ScrollView.h"
#include <algorithm>

namespace engine {

static constexpr float kMargin = 10;
static constexpr int kBeforeAllOthers = -1000000;
static Weak<EditBox> openBox;

struct EditBox::Line : TextField {
  EditBox* box = nullptr;
  // A new text alters the width, and with it the places of the line and the cursor.
  void updateDisplay() override {
    TextField::updateDisplay();
    if (box) box->place();
  }
};

// Hears of touches beside the open box without taking them from anybody.
struct EditBox::Elsewhere : Object, TouchReceiver {
  bool ccTouchBegan(Touch* touch) override {
    if (EditBox* box = openBox.get(); box && !box->containsWorld(touch->location())) box->close();
    return false;
  }
};

EditBox::EditBox() : m_line(make<Line>()), m_cursor(Sprite::create(Textures::white(), {{}, {1, 1}})), m_elsewhere(make<Elsewhere>()) {
  setAnchor({0.5f, 0.5f});
  m_line->box = this;
  m_line->initWithFont("", "Arial", 24);
  m_line->setDelegate(this);
  m_line->setAnchor({0, 0.5f});
  m_cursor->setVisible(false);
}

// The view may hold the line longer than the box lives; without this, a late updateDisplay() would
// call place() on a dead box.
EditBox::~EditBox() { m_line->box = nullptr; }

EditBox* EditBox::create(Size size, NineSlice* background) {
  EditBox* box = created<EditBox>();
  box->setContentSize(size);
  if (background) {
    background->setPreferredSize(size);
    background->setAnchor({0.5f, 0.5f});
    background->setPosition(size.centre());
    box->addChild(background, -1);
  }
  ScrollView* view = ScrollView::create({std::max(size.width - 2 * kMargin, 0.0f), size.height});
  view->setTouchEnabled(false);
  view->setPosition({kMargin, 0});
  view->addChild(box->m_line.get());
  view->addChild(box->m_cursor.get());
  box->addChild(view);
  box->place();
  return box;
}

const std::string& EditBox::text() const { return m_line->text(); }
std::string EditBox::readable() const { return m_line->readable(); }
void EditBox::setText(const std::string& text) { m_line->setText(text); }
void EditBox::setPlaceholder(const std::string& text) { m_line->setPlaceholder(text); }
void EditBox::setMaxLength(int characters) { m_line->setMaxLength(characters); }
void EditBox::setPassword(bool password) { m_line->setPassword(password); }
void EditBox::setFont(const std::string& name, float size) {
  m_line->setFont(name);
  m_line->setFontSize(size);
  place();
}
void EditBox::setFontColor(Color color) {
  m_color = color;
  place();
}

// The end of a long text stays in sight.
void EditBox::place() {
  const float room = std::max(contentSize().width - 2 * kMargin, 0.0f), middle = contentSize().height / 2;
  const bool empty = m_line->text().empty();
  const float width = empty ? 0 : m_line->contentSize().width;
  // A box 200 wide has room for 180. A text of 100 starts at 0, with the cursor at 102; one of 200
  // starts at 180 - 4 - 200 = -24, which puts the cursor at 178, still in sight.
  m_line->setPosition({std::min(room - 4 - width, 0.0f), middle});
  m_line->setColor(empty ? Color{150, 150, 150} : m_color);
  m_cursor->setPosition({m_line->position().x + width + 2, middle});
  m_cursor->setScaleX(2);
  m_cursor->setScaleY(m_line->fontSize());
  m_cursor->setColor(m_color);
}

void EditBox::open() {
  if (m_line->attached() || !m_line->attach()) return;
  // Set only after attach(): a box that closes in its course clears openBox in detaching().
  openBox = this;
  TouchDispatcher::get().add(m_elsewhere.get(), kBeforeAllOthers, false);
  m_cursor->setVisible(true);
  m_cursor->run(act::forever(act::sequence({act::fadeOut(0.4f), act::fadeIn(0.4f)})));
}

void EditBox::close() { m_line->detach(); }

void EditBox::closeAll() {
  if (const Ref<EditBox> box{openBox.get()}) box->close();
}

bool EditBox::detaching(TextField*) {
  // Cleared before the handlers run, since they may open another box, which sets openBox anew.
  openBox = {};
  TouchDispatcher::get().remove(m_elsewhere.get());
  m_cursor->stopAllActions();
  m_cursor->setVisible(false);
  if (isRunning()) send(ControlEvent::UpInside);
  return false;
}

void EditBox::onExit() {
  close();
  Control::onExit();
}

}
