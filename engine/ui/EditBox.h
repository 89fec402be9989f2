#pragma once
#include "engine/ui/Control.h"
#include "engine/ui/TextField.h"

namespace engine {

class NineSlice;

// A line to fill in. A tap opens it; the enter key or a tap elsewhere ends the input, which its
// handlers hear of as a click.
class EditBox : public Control, public TextFieldDelegate {
public:
  EditBox();
  ~EditBox() override;
  static EditBox* create(Size, NineSlice* background);

  const std::string& text() const;
  std::string readable() const;          // of a password only stars
  void setText(const std::string&);
  void setPlaceholder(const std::string&);
  void setMaxLength(int characters);
  void setFont(const std::string& name, float size);
  void setFontColor(Color);
  void setPassword(bool);

  void open();
  void close();
  static void closeAll();                // when a form is sent

  void onExit() override;
  bool detaching(TextField*) override;

protected:
  void clicked() override { open(); }

private:
  struct Line;
  struct Elsewhere;
  void place();

  Ref<Line> m_line;
  Ref<Node> m_cursor;
  Ref<Elsewhere> m_elsewhere;
  Color m_color{60, 40, 30};
};

}
