/*
 * Declares a text node that keeps its finished layout: the text, font, width, alignment and break
 * mode are the input, and m_placed is what place() makes of them for draw().
 */
#pragma once
#include "engine/render/Fonts.h"
#include "engine/scene/Node.h"

namespace engine {

class BitmapFont;
struct BitmapGlyph;

// A text of pictures, one for each character.
class BitmapLabel : public Node {
public:
  BitmapLabel();
  ~BitmapLabel() override;
  static BitmapLabel* create(const std::string& text, const std::string& fontFile);

  const std::string& text() const { return m_text; }
  virtual void setText(const std::string&);
  const std::string& font() const { return m_file; }
  void setFont(const std::string& file);
  void setWidth(float);                  // wraps there; 0: one line
  void setAlign(TextAlign across);
  void setBreakAnywhere(bool);           // also where there is no space
  void draw() override;

private:
  struct Placed { const BitmapGlyph* glyph; Point corner; };
  using Line = std::vector<const BitmapGlyph*>;
  std::vector<Line> lines() const;
  void place();

  std::string m_text, m_file;
  // Null until the first setFont(); lines() uses it unchecked, so place() tests it first.
  const BitmapFont* m_font = nullptr;
  // Points to glyphs of m_font, so it has to be rebuilt whenever the font changes.
  std::vector<Placed> m_placed;
  float m_width = 0;
  TextAlign m_align = TextAlign::Start;
  bool m_breakAnywhere = false;
};

}
