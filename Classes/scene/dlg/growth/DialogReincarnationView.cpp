/*
 * Shows one ninja twice in a dialog, as of its previous life and as it is now. Both halves are
 * drawn by the same function, which is given a set of layout names for each. When the dialog
 * closes, the page that was set is drawn again, if it still exists.
 */
#include "scene/dlg/growth/DialogReincarnationView.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/NewLife.h"
#include "gameobj/PlayerNinja.h"
#include "scene/sublayer/growth/ReincarnationView.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"

namespace {

// The members of one half of the dialog.
struct Half {
  CardFaceNodes face;
  // The names are complete layout members except stars, a pattern whose %d stands for the number
  // of a star.
  const char *portrait, *dragon, *stars, *name, *attack, *defense, *chakra, *restraint, *trigger;
};

constexpr Half before = {
  {"sprite_ninjaicon_before", "layer_icon_before", "node_shadow_back_before", "node_shadow_front_before",
   "sprite_frame_corner1_before", "sprite_frame_corner2_before"},
  "layer_icon_before", "sprite_dragon_icon_before", "sprite_star0%d_before", "label_name_before", "label_before_attack",
  "label_before_defense", "label_before_charkra", "label_before_restrain", "label_before_skill_trigger"};
constexpr Half after = {
  {"sprite_ninjaicon_after", "layer_icon_after", "node_shadow_back_after", "node_shadow_front_after",
   "sprite_frame_corner1_after", "sprite_frame_corner2_after"},
  "layer_icon_after", "sprite_dragon_icon_after", "sprite_star0%d_after", "label_name_after", "label_after_attack",
  "label_after_defense", "label_after_charkra", "label_after_restrain", "label_after_skill_trigger"};

// Draws one half from one ninja. All differences between the halves lie in the names and in the
// ninja passed, so a value added here needs a name in both before and after.
void show(LayoutView& view, const Half& half, const CPlayerNinja& ninja) {
  constexpr int triggerOfAll = 15;       // percent, without any new life
  const int life = ninja.dravik_GetReincarnationLevel();
  CardFace{ninja.dravik_GetCardFrame(E_FRAMETYPE_MIDDLE), nullptr, ninja.dravik_GetStrengthLevel(), life, E_FRAMETYPE_MIDDLE}.show(view, half.face);
  view.putIcon(half.portrait, ninja.dravik_GetCardIcon(E_FRAMETYPE_LARGE), 0.5f);
  view.showBadge(half.dragon, CGameObjElement::dravik_GetFrameDragon(E_FRAMETYPE_MIDDLE, life));
  showStars(view, ninja.dravik_GetQuality(), half.stars);
  view.setLabelText(half.name, ninja.dravik_GetName());

  const auto range = [&view](const char* label, int low, int high) { view.setLabelText(label, engine::format("%d-%d", low, high)); };
  range(half.attack, ninja.dravik_GetAttackMin(), ninja.dravik_GetAttackMax());
  range(half.defense, ninja.dravik_GetDefenseMin(), ninja.dravik_GetDefenseMax());
  range(half.chakra, ninja.dravik_GetChakraMin(), ninja.dravik_GetChakraMax());
  // The bonus depends on quality and life, so the two halves can differ here even though the
  // quality is the same.
  const NewLife bonus = NewLife::of(ninja.dravik_GetQuality(), life);
  view.setLabelText(half.restraint, engine::format("%d%%", bonus.restraint));
  // The bonus is added to the base: a bonus of 5 is shown as 20%. The doubled percent sign in the
  // format prints a single one.
  view.setLabelText(half.trigger, engine::format("%d%%", triggerOfAll + bonus.trigger));
}

}

bool CDialogReincarnationView::init() {
  openDialog("dlg_ui/ReincarnationSucceedDialog");
  InitUI();
  return true;
}

void CDialogReincarnationView::InitUI() {
  // Without a ninja the life counts as 0 and is refused below. It must be at least 1, because the
  // left half asks for the life before it, and no more than NewLife::kLast. Otherwise the dialog
  // still opens, but neither half is filled.
  const int life = m_ninja ? m_ninja->dravik_GetReincarnationLevel() : 0;
  if (life < 1 || life > NewLife::kLast) return;
  // For a ninja now in its third life this asks for the second one. The right half takes the ninja
  // as it stands.
  show(*this, before, NewLife::compared(*m_ninja, life - 1));
  show(*this, after, *m_ninja);
}

engine::ControlCallback CDialogReincarnationView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Dialog = CDialogReincarnationView;
  return engine::pick<Dialog>(this, target, name, {{"clickDialogClose", &Dialog::onBtnClose}, {"clickClose", &Dialog::onBtnClose}});
}

void CDialogReincarnationView::remove() {
  // Copied to a local, since the removal may destroy the dialog and m_page with it. The reference
  // is weak, so a page that has gone in the meantime is left alone.
  const engine::Weak<CReincarnationView> page = m_page;
  removeFromParent();
  if (page) page->InitUI();
}
