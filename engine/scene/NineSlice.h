#pragma once
#include "engine/scene/Node.h"
#include <string_view>

namespace engine {

class Frame;

// A frame whose corners keep their size while its middle stretches. One picture: colour, opacity
// and shader reach every slice.
class NineSlice : public Node {
public:
  NineSlice();
  ~NineSlice() override;
  static NineSlice* create(Frame*);      // null when missing
  static NineSlice* fromFrame(std::string_view name);

  Frame* frame() const { return m_frame.get(); }
  void setFrame(Frame*);                 // resets the size to the frame's; null changes nothing
  void setPreferredSize(Size size) { setContentSize(size); }
  Size preferredSize() const { return contentSize(); }
  void setInsets(const Rect& margins) { m_insets = margins; }  // left, bottom, right, top; none: thirds
  Rect insets() const { return m_insets; }

  void draw() override;

private:
  Ref<Frame> m_frame;
  Rect m_insets;
};

}
