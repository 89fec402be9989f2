#pragma once
#include "engine/scene/Node.h"

namespace engine { class TtfLabel; }

// The message that scrolls over every page, kept from run to run with the server's flag.
class MenuHorn : public engine::Node {
public:
  MenuHorn();                            // with what was saved
  void setText(const std::string& text) { m_text = text; }
  void setFlag(const std::string&);      // saves both
  const std::string& flag() const { return m_flag; }
  void scrollIn(engine::Node* strip);    // begins anew at the right; the strip may be null

private:
  void scroll(float);

  std::string m_text, m_flag;
  engine::Weak<engine::TtfLabel> m_label;
  float m_x = 0;
};
