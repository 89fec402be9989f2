/*
 * Draws the small parts that cards share: stars, experience bars, grades, elements, set marks and
 * label colours. Callers hand in a view or node and the plain values. The star functions come in
 * two kinds: show... switches sprites that the layout already has, while put... empties holders
 * and fills them with new sprites.
 */
#include "ui/CardParts.h"
#include "engine/base/Text.h"
#include "engine/render/Frames.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/GameObjElement.h"
#include "ui/AnimLayer.h"

using engine::Node;
using engine::Sprite;
using engine::TtfLabel;

// ---- stars

static constexpr int kStars = 5;

void showStars(LayoutView& view, int stars, const char* pattern) {
  for (int i = 1; i <= kStars; ++i) view.showNode(engine::format(pattern, i), i <= stars);
}

void showPetStars(LayoutView& view, int stars) {
  showStars(view, stars);
  engine::Frame* blue = engine::Frames::get("com_big_star_blue");
  // With 7 stars i starts at 3, so places 3 to 5 turn blue while 1 and 2 keep their frame. With 5
  // or fewer it starts at 1, and with 10 at 6, so no frame changes.
  for (int i = stars > kStars ? stars - 4 : 1; i <= kStars; ++i) view.setFrame(engine::format("sprite_star%d", i), blue);
}

static void putStar(LayoutView& view, int place, const char* frame) {  // null for none
  Node* holder = view.getNode(engine::format("sprite_star%d", place));
  if (!holder) return;
  // Emptied even when no star follows, so a view used again loses the stars of its last card.
  holder->removeAllChildren();
  Sprite* star = frame ? Sprite::fromFrame(frame) : nullptr;
  if (!star) return;
  star->setAnchor({});
  holder->addChild(star);
}

void putStars(LayoutView& view, int stars, const char* frame) {
  for (int i = 1; i <= kStars; ++i) putStar(view, i, i <= stars ? frame : nullptr);
}

void putPetStars(LayoutView& view, int stars) {
  const auto frame = [stars](int place) {
    // With 7 stars, places 1 and 2 are normal and 3 to 5 blue; with 3, places 1 to 3 are blue and
    // the rest stay empty.
    return place <= stars - kStars ? "com_normal_star" : place <= stars ? "com_normal_star_blue" : nullptr;
  };
  for (int i = 1; i <= kStars; ++i) putStar(view, i, frame(i));
}

// ---- levels

static void showBar(Node* bar, bool atTop, float ratio) {
  constexpr int maxLabelTag = 199;
  if (!bar) return;
  bar->removeChildByTag(maxLabelTag);
  // The label is a child of the bar and would be squeezed by its scale, so at the top the ratio is
  // ignored and the scale is 1.
  bar->setScaleX(atTop ? 1 : ratio);
  if (!atTop) return;
  auto* label = TtfLabel::create("Max", "Arial-BoldMT", 30);
  label->setPosition(bar->contentSize().centre());
  bar->addChild(label, 0, maxLabelTag);
}

void showExperience(Node* bar, const IUpgradeable& card) {
  showBar(bar, card.dravik_GetLevel() >= card.dravik_GetMaxLevel(), card.dravik_GetNextLevelRatio());
}

void previewExperience(Node* bar, const IUpgradeable& card, int extraExp) {
  showBar(bar, card.dravik_GetLevel(extraExp) >= card.dravik_GetMaxLevel(), card.dravik_GetNextLevelRatio(extraExp));
}

void showGrade(LayoutView& view, const char* label, int grade) {
  view.showNode(label, grade > 0);
  if (grade > 0) view.setLabelText(label, engine::format("+%d", grade));
}

// The element number is the index here and in the table of large icons, so both must keep the same
// order.
static constexpr const char* attri_icon[] = {
  "", "com_text_water_icon", "com_text_fire_icon", "com_text_wind_icon", "com_text_soild_icon", "com_text_thunder_icon"};
static constexpr const char* attri_big_icon[] = {
  "", "com_text_water_big_icon", "com_text_fire_big_icon", "com_text_wind_big_icon", "com_text_soild_big_icon", "com_text_thunder_big_icon"};

void showElement(LayoutView& view, const char* sprite, int element, bool large) {
  view.showBadge(sprite, engine::Frames::pick(large ? attri_big_icon : attri_icon, element));
}

// ---- sets

void putSetTitle(Node* icon, int quality) {
  Sprite* title = icon ? Sprite::create(CGameObjElement::setTitle(quality)) : nullptr;
  if (!title) return;
  title->setAnchor({0, 1});
  // The title's top left corner meets that of the icon.
  title->setPosition({0, icon->contentSize().height});
  icon->addChild(title, 1);
}

void putSetLight(Node* icon) {
  constexpr int lightTag = 66;
  CAnimLayer* light = CAnimLayer::show(icon, "animations/suit_light_round", "shine");
  if (!light) return;
  // Above the set title, which lies at 1.
  light->setZ(2);
  light->setTag(lightTag);
}

void setLabelColor(Node* node, engine::Color color, Node* parent, bool outline) {
  auto* label = engine::as<TtfLabel>(node);
  if (!label) return;
  if (!outline || !parent) return label->setColor(color);
  // The label stays as the hidden source of text, size and place. The copy takes its text now and
  // does not follow later changes, and its position only fits if the parent is the one the label
  // stands in.
  label->setVisible(false);
  auto* copy = TtfLabel::outlined(label->text(), "Arial-BoldMT", label->fontSize(), color, {0, 0, 0}, {}, 2);
  copy->setAnchor(label->anchor());
  copy->setPosition(label->position());
  parent->addChild(copy, 100);
}
