/*
 * Fills the ninja layout from a player ninja: values, badges, the promised bonuses of
 * strengthening and further lives, and the combinations. showNinja runs through them in turn and
 * colours red what the ninja has reached. Dialogs that have just a table row can call showPromises
 * and showCombins on their own. Showing the combinations ends by fitting the scroll area to them,
 * so the dialogs scroll to the top afterwards.
 */
#include "scene/dlg/team/NinjaDialog.h"
#include "engine/base/Text.h"
#include "engine/ui/ScrollView.h"
#include "gameobj/CardPictures.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerNinja.h"
#include "strings/UiText.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"
#include <algorithm>

using engine::format;

static constexpr engine::Color kReached = {255, 0, 0};

void NinjaDialog::showNinja(const CPlayerNinja& ninja, const std::vector<int>& activeCombins) {
  setLabelText("label_name", ninja.dravik_GetName());
  setLabelText("label_barlevel", ninja.dravik_GetLevel());
  showExperience(getNode("sprite_expval"), ninja);
  showValues(ninja);
  showStars(*this, ninja.dravik_GetQuality());
  showDescription(ninja.dravik_GetDesc());
  showBadges(ninja);

  constexpr int stepsToPromise = 3;      // each promise on strengthening takes that many levels
  showPromises(*ninja.dravik_GetData());
  // Lives 1 to 3 have their text in the row, but for 4 to 8 it is made from a computed bonus. The
  // menu text serves as the format, so it must take no more than two integers.
  for (int life = 4; life <= 8; ++life) {
    const int value = ninja.lifeBonus(life);
    const std::string text = menuText(ninja.dravik_GetData()->m_ninjaattacktype == 0 ? 344 : 345);
    setLabelText(getNode(format("label_zhuansheng%d", life)), format(text, value, value));
  }
  // Whole division drops unfinished steps: strength level 7 gives 2, so the first two promises
  // turn red, and level 2 gives none.
  showReached("label_cuilian%d", ninja.dravik_GetStrengthLevel() / stepsToPromise);
  showReached("label_zhuansheng%d", ninja.dravik_GetReincarnationLevel());

  std::vector<Struct_Ninjamatch> combins;
  ninja.dravik_GetAllCombin(combins);
  showCombins(combins, activeCombins);
}

void NinjaDialog::showValues(const CPlayerNinja& ninja) {
  const NinjaBonus bonus = ninja.bonus();
  const auto show = [this](const char* label, int low, int high, const char* plus, int added) {
    showRange(label, low, high);
    setLabelText(plus, format("+%d", added));
  };
  show("label_attack", ninja.dravik_GetAttackMin(), ninja.dravik_GetAttackMax(), "label_current_attack_plus", bonus.attack);
  show("label_defense", ninja.dravik_GetDefenseMin(), ninja.dravik_GetDefenseMax(), "label_current_defense_plus", bonus.defense);
  show("label_charkra", ninja.dravik_GetChakraMin(), ninja.dravik_GetChakraMax(), "label_current_chakra_plus", bonus.chakra);
}

void NinjaDialog::showBadges(const CPlayerNinja& ninja) {
  const int strength = ninja.dravik_GetStrengthLevel(), lives = ninja.dravik_GetReincarnationLevel();
  CardFace{ninja.dravik_GetCardFrame(E_FRAMETYPE_LARGE), ninja.dravik_GetCardIcon(E_FRAMETYPE_LARGE), strength, lives, E_FRAMETYPE_LARGE}
      .show(*this, {"sprite_iconframe", "layer_icon"});
  showBadge("sprite_dragon_icon", CGameObjElement::dravik_GetFrameDragon(E_FRAMETYPE_LARGE, lives));
  showElement(*this, "sprite_ninjacamp", ninja.dravik_GetCardCamp(), true);
  showGrade(*this, "label_tupo_level", ninja.GetTupoLevel());
  for (const char* member : {"sprite_strength_level_frame", "sprite_strength_level_icon"}) showNode(member, strength > 0);
  // Level 0 shows no badge, so the picture is looked up only above it: level 3 loads
  // cards_level_big_3.
  if (strength > 0)
    setFrame("sprite_strength_level_icon", Picture{"ccbResources/strengthLevelIcon.plist", format("cards_level_big_%d", strength)}.load());
}

// ---- the lists

void NinjaDialog::showPromises(const Struct_Ninjainfo& row) {
  const std::string* strength[] = {&row.m_cuilian1, &row.m_cuilian2, &row.m_cuilian3, &row.m_cuilian4};
  const std::string* lives[] = {&row.m_zhuansheng1, &row.m_zhuansheng2, &row.m_zhuansheng3};
  for (int i = 0; i < 4; ++i) setLabelText(getNode(format("label_cuilian%d", i + 1)), *strength[i]);
  for (int i = 0; i < 3; ++i) setLabelText(getNode(format("label_zhuansheng%d", i + 1)), *lives[i]);
}

void NinjaDialog::showReached(const char* pattern, int steps) {
  constexpr int mostSteps = 8;
  for (int i = 1; i <= std::min(steps, mostSteps); ++i) {
    const std::string label = format(pattern, i);
    setLabelColor(getNode(label), kReached);
    setLabelColor(getNode(label + "_0"), kReached);
  }
}

void NinjaDialog::showCombins(const std::vector<Struct_Ninjamatch>& combins, const std::vector<int>& active) {
  showNode("sprite_combins", !combins.empty());
  for (int i = 0; i < 6; ++i) {
    // Rows past the end get an empty record, which overwrites the text that the layout or an
    // earlier call left there. Combinations after the sixth are not shown.
    const Struct_Ninjamatch combin = i < int(combins.size()) ? combins[i] : Struct_Ninjamatch();
    engine::Node* name = getNode(format("label_combatname%d", i + 1));
    engine::Node* text = getNode(format("label_combat%d", i + 1));
    setLabelText(name, combin.m_matchname);
    setLabelText(text, combin.m_matchdesc);
    if (std::find(active.begin(), active.end(), int(combin.m_id)) == active.end()) continue;
    setLabelColor(name, kReached);
    setLabelColor(text, kReached);
  }
  // Clamped so that an empty list still ends at row 1 and a longer one, say of 9, at row 6.
  endListBelow(format("label_combat%d", std::clamp(int(combins.size()), 1, 6)));
}

// So that nobody scrolls down to empty rows.
void NinjaDialog::endListBelow(const std::string& label) {
  constexpr float margin = 24;
  auto* scroll = members.find<engine::ScrollView>("layer_scollview");
  const engine::Node* last = getNode(label);
  if (!scroll || !last || scroll->container()->childCount() == 0) return;
  const auto list = scroll->container()->children().front();
  const engine::Size size = list->contentSize();
  // Heights count from the bottom, so what lies below the label is spare. With a list of 900, a
  // view of 400 and the label at 324, min(300, 500) cuts 300 and leaves 600. The second bound
  // keeps the content at least as high as the view.
  const float unused = std::min(last->position().y - margin, size.height - scroll->viewSize().height);
  // The list moves down by the cut part, so its bottom falls outside the content. Its own size is
  // left alone, so a repeated call gives the same result.
  list->setPosition({0, -unused});
  scroll->setContentSize({size.width, size.height - unused});
}
