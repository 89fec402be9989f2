/*
 * Binds the text classes for scripts: labels drawn from a font, labels from a bitmap font and the
 * editable field. Sprite and Node must be bound earlier, as they are the bases here.
 */
#include "Bindings.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/script/Binder.h"
#include "engine/ui/TextField.h"

namespace engine {

void bindLabels(Binder& b) {
  b.cls<TtfLabel, Sprite>("TtfLabel").fn("create", &TtfLabel::create).fn("outlined", &TtfLabel::outlined)
    .fn("text", &TtfLabel::text).fn("setText", &TtfLabel::setText).fn("font", &TtfLabel::font).fn("setFont", &TtfLabel::setFont)
    .fn("fontSize", &TtfLabel::fontSize).fn("setFontSize", &TtfLabel::setFontSize)
    .fn("dimensions", &TtfLabel::dimensions).fn("setDimensions", &TtfLabel::setDimensions)
    .fn("setAlign", &TtfLabel::setAlign).fn("alignAcross", &TtfLabel::alignAcross).fn("alignDown", &TtfLabel::alignDown)
    .fn("setOutline", &TtfLabel::setOutline).fn("textureSize", &TtfLabel::textureSize);
  // Extends Node and not Sprite, so scripts find no Sprite or TtfLabel members on it, and it needs
  // its own text and font functions.
  b.cls<BitmapLabel, Node>("BitmapLabel").fn("create", &BitmapLabel::create)
    .fn("text", &BitmapLabel::text).fn("setText", &BitmapLabel::setText).fn("font", &BitmapLabel::font).fn("setFont", &BitmapLabel::setFont)
    .fn("setWidth", &BitmapLabel::setWidth).fn("setAlign", &BitmapLabel::setAlign).fn("setBreakAnywhere", &BitmapLabel::setBreakAnywhere);
  // Comes after its base TtfLabel, whose text and setText it inherits. Its own create hides the
  // inherited one, which would make a plain label.
  b.cls<TextField, TtfLabel>("TextField").fn("create", &TextField::create).fn("attach", &TextField::attach).fn("detach", &TextField::detach)
    .fn("attached", &TextField::attached).fn("placeholder", &TextField::placeholder).fn("setPlaceholder", &TextField::setPlaceholder)
    .fn("setMaxLength", &TextField::setMaxLength).fn("setPassword", &TextField::setPassword);
  b.module("Align").constant("Start", TextAlign::Start).constant("Middle", TextAlign::Middle).constant("End", TextAlign::End);
}

}
