/*
 * Puts one RewardEntry into the nodes of the box layout: stars, texts, values, pictures and the
 * line that says where the thing is kept. Parts that an entry lacks are hidden or left to the
 * layout.
 */
#include "scene/dlg/reward/RewardBox.h"
#include "engine/scene/TtfLabel.h"
#include "scene/dlg/reward/RewardEntry.h"
#include "ui/CardParts.h"
#include "ui/LayoutView.h"

// Of each value its sign and its number, in the order in which an entry has them.
static constexpr const char* kValueNodes[][2] = {
  {"sprite_attackicon", "label_attackval"}, {"sprite_defenseicon", "label_defenseval"}, {"sprite_charklaicon", "label_charalaval"},
};

static void showValues(LayoutView& view, const std::vector<RewardEntry::Value>& values) {
  for (size_t i = 0; i < std::size(kValueNodes); ++i) {
    const auto [sign, number] = kValueNodes[i];
    const bool has = i < values.size();
    view.showNode(sign, has);
    view.showNode(number, has);
    if (has) view.setLabelText(number, values[i].text);
    // Values fill the rows from the top, whatever they mean. An armour has just its defence, which
    // lands in the attack row, so its own sign replaces the attack sign there.
    if (has && values[i].sign) view.setFrame(sign, engine::Frames::get(values[i].sign));
  }
}

void showInBox(LayoutView& view, const RewardEntry& entry) {
  entry.blueStars ? showPetStars(view, entry.stars) : showStars(view, entry.stars);
  view.setLabelByID("label_cardtype", entry.kind);
  view.setLabelText("label_cardname", entry.nameAndAmount());
  const engine::Node* content = view.getNode("node_content");
  // The label gets the width of the content node before its text is set.
  if (auto* label = view.members.find<engine::TtfLabel>("label_carddesc"); label && content) label->setDimensions({content->contentSize().width, 0});
  view.setLabelText("label_carddesc", entry.description);
  showValues(view, entry.values);
  view.showNode("label_in_bag", entry.isInBag);
  view.showNode("label_in_fights", !entry.isInBag);
  view.setFrame("sprite_ninjaicon", entry.frame);
  view.putIcon("node_icon", entry.icon);
}
