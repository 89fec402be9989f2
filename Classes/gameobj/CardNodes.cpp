// The parts of CGameObjElement that build and fill nodes.
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerNinja.h"
#include "ui/AnimLayer.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"
#include <algorithm>

using engine::Node;

// Hangs shadow animations around card frames and fills the ninja part of a card view. The shadow
// setters differ only in the layout pattern that they pass to addShadow, which picks a colour by
// strength and starts the animation. A call adds another child to the parent and leaves earlier
// ones in place. dravik_NinjaCardCommonInit finds its nodes by name, so those names must match the
// layout.
static void addShadow(const char* layout, const engine::Size& size, Node* parent, int strength) {
  // Strength below 3 has no shadow, and it would make the colour index below negative.
  if (!parent || strength < 3) return;
  static constexpr const char* colors[] = {"Green", "Yellow", "Blue", "Purple"};
  // Three levels share a colour: 3 to 5 give index 0, Green, and 7 gives 7 / 3 - 1 = 1, Yellow.
  // From 12 on the index stays at 3, Purple.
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

// The number is passed twice, for patterns that name it in two places. Above 5 it stays at 5, so 7
// stars use the frame of 5.
std::string CGameObjElement::dravik_GetStarFrameName(int star, const std::string& format) {
  const int shown = std::min(star, 5);
  return engine::format(format, shown, shown);
}

void CGameObjElement::dravik_NinjaCardCommonInit(LayoutView* view, const NinjaCard* ninja) {
  if (!view) return;
  // The pointer serves as the flag. Both calls come before the null test, so that a view without a
  // ninja hides these nodes instead of keeping the last card's.
  view->showNode("sprite_ninjaicon", ninja);
  view->showNode("node_inlay_frame", ninja);
  if (!ninja) return;
  // Used twice below: for the face of the card and for the dragon badge.
  const int lives = ninja->dravik_GetReincarnationLevel();
  CardFace{ninja->dravik_GetCardFrame(E_FRAMETYPE_MIDDLE), nullptr, ninja->dravik_GetStrengthLevel(), lives, E_FRAMETYPE_MIDDLE}
      .show(*view, {"sprite_ninjaicon", "layer_icon"});
  view->putIcon("layer_icon", ninja->dravik_GetCardIcon(E_FRAMETYPE_LARGE), 0.5f);
  view->showBadge("sprite_dragon_icon", dravik_GetFrameDragon(E_FRAMETYPE_MIDDLE, lives));
  // The stars stand for quality, not for the strength or reincarnation level used above.
  showStars(*view, ninja->dravik_GetQuality(), "sprite_star0%d");
  view->setLabelText(view->getNode("label_ninja_level"), ninja->dravik_GetLevel());
  showExperience(view->getNode("sprite_ninjaexp"), *ninja);
}
