#pragma once
#include "engine/scene/TtfLabel.h"

namespace engine {

class TextField;

// false: go on; true: refused, or already dealt with.
struct TextFieldDelegate {
  virtual bool attaching(TextField*) { return false; }
  virtual bool detaching(TextField*) { return false; }
  virtual bool inserting(TextField*, const char*, int) { return false; }  // text and its bytes
  virtual bool deleting(TextField*, const char*, int) { return false; }

protected:
  ~TextFieldDelegate() = default;
};

// A label that can be typed into. The keyboard belongs to one field at a time.
class TextField : public TtfLabel {
public:
  static TextField* create(const std::string& placeholder, const std::string& font, float size);

  bool attach();                         // takes the keyboard
  bool detach();
  bool attached() const;
  void setText(const std::string&) override;
  virtual std::string readable() const;  // of a password only stars
  const std::string& placeholder() const { return m_placeholder; }
  void setPlaceholder(const std::string&);
  void setMaxLength(int characters) { m_maxLength = characters; }
  void setPassword(bool);
  void setDelegate(TextFieldDelegate* delegate) { m_delegate = delegate; }
  void onExit() override;

  // From the keyboard, to the field that has it; "\n" is the enter key.
  static void type(const std::string&);
  static void paste(const std::string&);  // as one line
  static void erase();

protected:
  virtual void updateDisplay();          // what the label shows

private:
  template<class... A> bool refused(bool (TextFieldDelegate::*question)(TextField*, A...), A... what);
  void insert(const std::string&);
  void eraseLast();

  std::string m_placeholder;
  Weak<TextFieldDelegate> m_delegate;
  int m_maxLength = 0;                   // 0: any
  bool m_password = false;
};

}
