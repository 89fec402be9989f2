/*
 * Puts an edit box where a layout has a marking picture, which becomes its background.
 */
#include "ui/InputBox.h"
#include "engine/layout/Members.h"
#include "engine/scene/NineSlice.h"

using namespace engine;

Ref<EditBox> addInputBox(const Members& members, const char* mark, const char* holder, int maxLength) {
  NineSlice& background = members.at<NineSlice>(mark);
  const Size size = background.contentSize();
  // Anchor 0.5, 0.5, size 200 x 40 and position 300, 100 give corner 200, 80; half the size leads
  // back to the middle.
  const Point anchor = background.anchor(), corner = background.position() - Point{anchor.x * size.width, anchor.y * size.height};
  const Ref<EditBox> box(EditBox::create(size, &background));
  box->setLayoutNames(background.memberName(), background.layoutName());
  background.setLayoutNames("", "");
  box->setPosition(corner + size.centre());
  box->setMaxLength(maxLength);
  box->setFontColor({120, 72, 60});
  members.at(holder).addChild(box.get(), 1);
  return box;
}
