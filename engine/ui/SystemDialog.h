#pragma once
#include "engine/scene/Layer.h"
#include <functional>
#include <string>
#include <vector>

namespace engine {

// A dialog of the system, above every scene and asked first for touches. Several may be open.
class SystemDialog : public Layer {
public:
  // pressed gets the button's place in the list, in the next frame. Without buttons a tap closes
  // the dialog and reports nothing.
  static void show(const std::string& title, const std::string& message, const std::vector<std::string>& buttons,
                   std::function<void(int)> pressed);
  static SystemDialog* newest();         // null when none is open
  static bool isOpen(const std::string& title, const std::string& message);
  Node* button(const std::string& text) const;  // null when it has none of that text

  bool ccTouchBegan(Touch*) override;
  void ccTouchEnded(Touch*) override;

private:
  struct Button { std::string text; Node* node; };
  void build(const std::string& title, const std::string& message, const std::vector<std::string>& buttons);
  int buttonAt(Point world) const;       // -1: none

  std::string m_title, m_message;
  std::vector<Button> m_buttons;
  std::function<void(int)> m_pressed;
  int m_began = -1;
};

}
