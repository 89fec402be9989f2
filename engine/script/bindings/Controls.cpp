/*
 * Binds touches, the controls and the menu classes for scripts, with the constants that go with
 * them. Members bound on a base are found through it, so a Button gets enabled and addHandler from
 * Control without naming them again. Node, Layer and Sprite must be bound by earlier groups, as
 * they are bases here.
 */
#include "Bindings.h"
#include "engine/render/Frames.h"
#include "engine/scene/NineSlice.h"
#include "engine/script/Binder.h"
#include "engine/ui/Button.h"
#include "engine/ui/EditBox.h"
#include "engine/ui/Menu.h"

namespace engine {

void bindControls(Binder& b) {
  b.cls<Touch, Object>("Touch").fn("touchId", &Touch::touchId).fn("location", &Touch::location).fn("start", &Touch::start)
    .fn("previous", &Touch::previous);

  // Has to precede Button and EditBox. Were Button bound first, its bases would be 0 + 1 = 1, and
  // countsAs would stop at Control and never reach Node.
  b.cls<Control, Node>("Control").fn("addHandler", &Control::addHandler).fn("enabled", &Control::enabled).fn("setEnabled", &Control::setEnabled)
    .fn("touchPriority", &Control::touchPriority).fn("setTouchPriority", &Control::setTouchPriority);
  b.cls<Button, Control>("Button").fn("create", over<NineSlice*>(&Button::create)).fn("create", over<Frame*>(&Button::create))
    .fn("state", &Button::state).fn("selected", &Button::selected).fn("setSelected", &Button::setSelected)
    .fn("setTitle", over<ButtonState, const std::string&>(&Button::setTitle))
    .fn("setTitleFont", &Button::setTitleFont).fn("setTitleColor", &Button::setTitleColor)
    .fn("setTitlePosition", &Button::setTitlePosition).fn("titleLabel", &Button::titleLabel).fn("currentTitle", &Button::currentTitle)
    .fn("background", &Button::background).fn("setBackground", &Button::setBackground).fn("setPreferredSize", &Button::setPreferredSize)
    .fn("setLongClick", &Button::setLongClick).fn("setSoundId", &Button::setSoundId);
  b.cls<EditBox, Control>("EditBox").fn("create", &EditBox::create).fn("text", &EditBox::text).fn("setText", &EditBox::setText)
    .fn("setPlaceholder", &EditBox::setPlaceholder).fn("setMaxLength", &EditBox::setMaxLength).fn("setFont", &EditBox::setFont)
    .fn("setFontColor", &EditBox::setFontColor).fn("setPassword", &EditBox::setPassword)
    .fn("open", &EditBox::open).fn("close", &EditBox::close).fn("closeAll", &EditBox::closeAll);

  // To scripts, menus are no controls: Menu extends Layer and MenuItem extends Sprite. That is why
  // MenuItem binds enabled and setEnabled itself.
  b.cls<Menu, Layer>("Menu").fn("create", &Menu::create);
  b.cls<MenuItem, Sprite>("MenuItem").fn("create", &MenuItem::create, nullptr, nullptr).fn("setFrames", &MenuItem::setFrames)
    .fn("setHandler", &MenuItem::setHandler).fn("enabled", &MenuItem::enabled).fn("setEnabled", &MenuItem::setEnabled);

  // The numbers come from the C++ enumerators, so reordering those needs no change here, while the
  // quoted names are what scripts depend on.
  b.module("ControlEvent").constant("Down", ControlEvent::Down).constant("DragInside", ControlEvent::DragInside)
    .constant("DragOutside", ControlEvent::DragOutside).constant("DragEnter", ControlEvent::DragEnter)
    .constant("DragExit", ControlEvent::DragExit).constant("UpInside", ControlEvent::UpInside)
    .constant("UpOutside", ControlEvent::UpOutside).constant("Cancelled", ControlEvent::Cancelled);
  // The bound setTitle takes one of these first, as in button:setTitle(ButtonState.Normal, "OK").
  b.module("ButtonState").constant("Normal", ButtonState::Normal).constant("Highlighted", ButtonState::Highlighted)
    .constant("Disabled", ButtonState::Disabled).constant("Selected", ButtonState::Selected);
}

}
