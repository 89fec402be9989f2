// The parts of CGameObjElement that build and fill nodes.
#include "GameObjElement.h"
#include "PlayerNinja.h"
#include "engine/base/Text.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/TtfLabel.h"
#include "ui/AnimLayer.h"
#include "utils/LabelHelper.h"
#include <algorithm>

using engine::Node;
using engine::Sprite;

static void addShadow(const char* layout, const engine::Size& size, Node* parent, int strength) {
  if (!parent || strength < 3) return;
  static constexpr const char* colors[] = {"Green", "Yellow", "Blue", "Purple"};
  const char* color = colors[std::min(strength / 3 - 1, 3)];
  const auto shadow = engine::make<CAnimLayer>();
  shadow->SetParentSize(size);
  shadow->SetCCBIFile(engine::format(layout, color).c_str());
  shadow->init(false);
  shadow->setAnchor({0.5f, 0.5f});
  shadow->setPosition({0, 0});
  shadow->RunAnim("action");
  parent->addChild(shadow.get());
}

void CGameObjElement::dravik_SetFrameShadowBack(const engine::Size& size, Node* parent, int strength, int) {
  addShadow("animations/shadow/%sFrameShadowBack.ccbi", size, parent, strength);
}

void CGameObjElement::dravik_SetFrameShadowFront(const engine::Size& size, Node* parent, int strength, int) {
  addShadow("animations/shadow/%sFrameShadowFront.ccbi", size, parent, strength);
}

void CGameObjElement::dravik_SetCombatFrameShadowBack(const engine::Size& size, Node* parent, int strength, int) {
  addShadow("animations/shadow/%sFrameLongShadowBack.ccbi", size, parent, strength);
}

void CGameObjElement::dravik_SetCombatFrameShadowFront(const engine::Size& size, Node* parent, int strength, int) {
  addShadow("animations/shadow/%sFrameLongShadowFront.ccbi", size, parent, strength);
}

std::string CGameObjElement::dravik_GetStarFrameName(int star, const std::string& format) {
  const int shown = std::min(star, 5);
  return engine::format(format, shown, shown);
}

static void showIf(Node* node, bool visible) {
  if (node) node->setVisible(visible);
}

// A badge that not every card has.
static void setBadge(Sprite* sprite, engine::Frame* frame) {
  if (sprite) sprite->setFrame(frame);
  showIf(sprite, frame);
}

static void fillExpBar(Node* bar, const NinjaCard& ninja) {
  constexpr int maxLabelTag = 199;
  if (!bar) return;
  Node* shown = bar->childByTag(maxLabelTag);
  const bool atTop = ninja.dravik_GetLevel() == ninja.dravik_GetMaxLevel();
  bar->setScaleX(atTop ? 1 : ninja.dravik_GetNextLevelRatio());
  if (atTop && !shown) {
    auto* label = engine::TtfLabel::create("Max", "Arial-BoldMT", 30);
    label->setPosition(bar->contentSize().centre());
    bar->addChild(label, 0, maxLabelTag);
  } else if (!atTop && engine::as<engine::TtfLabel>(shown)) {
    bar->removeChildByTag(maxLabelTag);
  }
}

static void fillIcon(Node* layer, const NinjaCard& ninja) {
  if (!layer) return;
  layer->removeAllChildren();
  Sprite* icon = Sprite::create(ninja.dravik_GetCardIcon(E_FRAMETYPE_LARGE));
  if (!icon) return;
  icon->setAnchor({0, 0});
  icon->setScale(0.5f);
  layer->addChild(icon);
}

using AddShadow = void (*)(const engine::Size&, Node*, int strength, int level);

static void fillShadow(Node* shadow, const NinjaCard& ninja, AddShadow add) {
  if (!shadow) return;
  shadow->removeAllChildren();
  add(shadow->contentSize(), shadow, ninja.dravik_GetStrengthLevel(), ninja.dravik_GetLevel());
}

void CGameObjElement::dravik_NinjaCardCommonInit(engine::MemberAssigner* view, const NinjaCard* ninja) {
  if (!view) return;
  const engine::Members& nodes = view->members;
  auto* card = nodes.find<Sprite>("sprite_ninjaicon");
  showIf(card, ninja);
  showIf(nodes.find("node_inlay_frame"), ninja);
  if (!ninja) return;

  for (int star = 1; star <= 5; ++star) showIf(nodes.find(dravik_GetStarFrameName(star)), star <= ninja->dravik_GetQuality());
  if (card) card->setFrame(ninja->dravik_GetCardFrame(E_FRAMETYPE_MIDDLE));
  fillIcon(nodes.find("layer_icon"), *ninja);
  fillShadow(nodes.find("node_shadow_back"), *ninja, dravik_SetFrameShadowBack);
  fillShadow(nodes.find("node_shadow_front"), *ninja, dravik_SetFrameShadowFront);
  LabelHelper::setLabelText(nodes.find("label_ninja_level"), ninja->dravik_GetLevel());
  fillExpBar(nodes.find("sprite_ninjaexp"), *ninja);

  const int lives = ninja->dravik_GetReincarnationLevel();
  setBadge(nodes.find<Sprite>("sprite_frame_corner1"), dravik_GetTopInlayFrame(E_FRAMETYPE_MIDDLE, lives));
  setBadge(nodes.find<Sprite>("sprite_frame_corner2"), dravik_GetDownInlayFrame(E_FRAMETYPE_MIDDLE, lives));
  setBadge(nodes.find<Sprite>("sprite_dragon_icon"), dravik_GetFrameDragon(E_FRAMETYPE_MIDDLE, lives));
}
