#pragma once
#include "engine/ui/Control.h"
#include <string>

namespace engine {

class Frame;
class NineSlice;

enum class ButtonState { Normal = 1, Highlighted = 2, Disabled = 4, Selected = 8 };

// A picture with a title. A state without its own shows the normal ones.
class Button : public Control {
public:
  Button();
  ~Button() override;
  static Button* create(NineSlice* background);
  static Button* create(Frame*);

  ButtonState state() const;
  bool selected() const { return m_selected; }
  void setSelected(bool);
  void setEnabled(bool) override;

  NineSlice* background() const { return m_background.get(); }
  void setBackground(ButtonState, Frame*);
  void setPreferredSize(Size size) { setContentSize(size); }
  void setContentSize(Size) override;
  // These reach the background.
  void setColor(Color) override;
  void setOpacity(uint8_t) override;
  void setShader(Shader*) override;

  void setTitle(const std::string&);     // whatever its state
  void setTitle(ButtonState, const std::string&);  // makes the state's own label when it has none
  void setTitleFont(const std::string& font, float size);  // "*.fnt": bitmap labels
  void setTitleColor(ButtonState, Color);
  void setTitlePosition(Point);          // the middle unless set
  Node* titleLabel(ButtonState) const;   // the own label or null
  Node* currentTitle() const;

  void setLongClick(float interval);     // clicks again and again while held; 0: once, at the release
  void setSoundId(int id) { m_soundId = id; }

  // The key under which the titles of a layout's button are looked up.
  void PushCacheKey(const char* part) { if (part) m_textKey += part; }
  const char* GetCacheKey(int) const { return m_textKey.c_str(); }
  void ReLoadTitle();
  void SetLabelText(Node* label);

  bool ccTouchBegan(Touch*) override;

protected:
  void pressChanged() override;
  void clicked() override;

private:
  struct Look {
    Ref<Frame> frame;
    Ref<Node> title;
    Color color{255, 255, 255};
    bool colored = false;
  };
  static int slot(ButtonState);
  Look& look(ButtonState state) { return m_looks[slot(state)]; }
  void makeTitle(Look&, const std::string&);
  void takeBackground(NineSlice*);
  void showState();
  void clickAgain(float);

  Look m_looks[4];
  Ref<NineSlice> m_background;
  Point m_titleShift;                    // from the middle
  std::string m_titleFont = "Arial-BoldMT", m_textKey;
  float m_titleSize = 30, m_interval = 0;
  int m_soundId = 1;
  bool m_selected = false, m_clickedAgain = false;
};

}
