/*
 * Writes text to a node that may be either kind of label. The variants for numbers and text ids
 * end in the first setLabelText(), which leaves other nodes unchanged.
 */
#include "utils/LabelHelper.h"
#include "engine/base/Text.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/TtfLabel.h"
#include "strings/UiText.h"

void LabelHelper::setLabelText(engine::Node* node, const char* text) {
  if (auto* bitmap = engine::as<engine::BitmapLabel>(node)) bitmap->setText(text);
  else if (auto* ttf = engine::as<engine::TtfLabel>(node)) ttf->setText(text);
}

void LabelHelper::setLabelText(engine::Node* node, int value) { setLabelText(node, std::to_string(value).c_str()); }

void LabelHelper::setLabelByID(engine::Node* node, int id) { setLabelText(node, menuText(id).c_str()); }

// Shows a change with its sign: 5 becomes "+5", -3 stays "-3" and 0 has none.
void LabelHelper::setIntegerVal(engine::Node* node, int value) {
  setLabelText(node, engine::format(value > 0 ? "%+d" : "%d", value).c_str());
}
