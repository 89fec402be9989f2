/*
 * Helpers with which card dialogs fill their layout, and a default button table that closes the
 * dialog for targets that are the dialog itself.
 */
#include "scene/dlg/team/CardDialog.h"
#include "engine/base/Text.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/ScrollView.h"

engine::ControlCallback CardDialog::onResolveCCBCCControlSelector(engine::Object* target, const char*) {
  return target == this ? engine::ControlCallback(this, &CardDialog::close) : engine::ControlCallback();
}

void CardDialog::showPicture(engine::Frame* frame, engine::Frame* icon) {
  setFrame("sprite_frameicon", frame);
  putIcon("layer_icon", icon);
}

void CardDialog::showRange(const char* label, int low, int high) { setLabelText(label, engine::format("%d-%d", low, high)); }

void CardDialog::showDescription(const std::string& text) {
  const engine::Node* room = getNode("layer_textdesc");
  // The width is fixed and a height of 0 leaves it open, so long texts wrap and aren't cut.
  if (auto* label = members.find<engine::TtfLabel>("label_desc"); label && room) label->setDimensions({room->contentSize().width, 0});
  setLabelText("label_desc", text);
}

void CardDialog::scrollToTop(const char* member) {
  auto* scroll = members.find<engine::ScrollView>(member);
  // A view of 300 over 800 of content needs an offset of 300 - 800 = -500 to show the top.
  if (scroll) scroll->setContentOffset({scroll->contentOffset().x, scroll->viewSize().height - scroll->contentSize().height});
}
