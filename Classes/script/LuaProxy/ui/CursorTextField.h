#pragma once
#include "engine/scene/Action.h"
#include "engine/scene/Touch.h"
#include "engine/ui/TextField.h"

// A line to type into, with a blinking cursor. A tap on it takes the keyboard, a tap elsewhere gives it back.
class CursorTextField : public engine::TextField, public engine::TextFieldDelegate, public engine::TouchReceiver {
public:
  static CursorTextField* create(const char* font, float size) { return createWithPlaceHolder("", font, size); }
  static CursorTextField* createWithPlaceHolder(const char* placeholder, const char* font, float size);

  void openIME();
  void closeIME();
  void setString(const char* text) { setText(text ? text : ""); }
  void setColor(engine::Color) override;
  bool isPassword() const { return m_password; }
  void setPassword(bool);                // shows a star for each byte
  std::string readable() const override;
  unsigned getMaxLength() const { return m_maxLength; }
  void setMaxLength(unsigned bytes) { m_maxLength = bytes; }
  engine::Size getDesignedSize() const { return m_designedSize; }
  void setDesignedSize(engine::Size size) { m_designedSize = size; }  // of the area to tap; none: the text's
  engine::Rect getRect() const;          // that area, seen from the anchor
  bool isInTextField(engine::Touch*) const;

  void onEnter() override;
  void onExit() override;
  bool ccTouchBegan(engine::Touch*) override;
  void ccTouchEnded(engine::Touch*) override;
  bool attaching(TextField*) override;
  bool inserting(TextField*, const char* text, int bytes) override;
  bool deleting(TextField*, const char* text, int bytes) override;

private:
  void initCursorSprite(int height);
  void change(const std::string& text);  // with the cursor at its end
  void moveCursorToEnd();

  engine::Point m_touchBegan;
  engine::Ref<engine::Sprite> m_cursor;
  engine::Ref<engine::Action> m_blink;
  bool m_password = false;
  unsigned m_maxLength = 30;
  engine::Size m_designedSize;
};
