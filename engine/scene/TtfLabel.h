#pragma once
#include "engine/render/Fonts.h"
#include "engine/scene/Sprite.h"

namespace engine {

class TextSlot;

// A text in a font of the system.
class TtfLabel : public Sprite {
public:
  using Align = TextAlign;

  TtfLabel();
  ~TtfLabel() override;
  static TtfLabel* create(const std::string& text, const std::string& font, float size);
  static TtfLabel* outlined(const std::string& text, const std::string& font, float size, Color fill, Color outline, Size dimensions, float width);
  bool initWithFont(const std::string& text, const std::string& font, float size);

  const std::string& text() const { return m_text; }
  virtual void setText(const std::string&);
  const std::string& font() const { return m_style.font; }
  void setFont(const std::string&);
  float fontSize() const { return m_style.size; }
  void setFontSize(float);
  Size dimensions() const { return m_style.box; }
  void setDimensions(Size);              // (w, 0) wraps at w; (0, 0) is one line
  void setAlign(Align across, Align down);
  Align alignAcross() const { return m_style.across; }
  Align alignDown() const { return m_style.down; }
  void setOutline(Color, float width);

  Size textureSize() const;              // of the whole text, whatever setTextureRect shows
  void setTextureRect(Rect) override;    // counted from the text's own corner
  void draw() override;

protected:
  void paint(const std::string& shown);  // for subclasses that show something else than their text
  std::string m_text;

private:
  void change(bool differs) { if (differs) paint(m_shown); }

  std::string m_shown;
  TextStyle m_style;
  std::unique_ptr<TextSlot> m_slot;
};

}
