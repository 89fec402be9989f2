/*
 * Fills one row of the team page in one of three forms: a place with its ninja and gear, the sets
 * of the team, or the terms for the next place. InitUI picks the form from the row's index and the
 * size of the team, then shows one layer and hides the other two. The data is looked up anew
 * through GetNinja and team(), so the index and the page have to be set before the row is filled.
 * Rows beyond the places have no team card, and the parts that read one test for that.
 */
#include "scene/sublayer/team/MyGroupCardView.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Sprite.h"
#include "gameobj/CardPictures.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "scene/sublayer/team/MyGroupView.h"
#include "ui/CardParts.h"
#include "ui/GreyShader.h"
#include <algorithm>

using engine::format;

// Held between 0 and maxSlots, because the number of rows, the two closing rows and the next place
// are all derived from it.
static int teamSize() { return std::clamp(player().dravik_GetMaxTeamMembers(), 0, CActiveTeamMgr::maxSlots); }

// With a team of 5, rows 0 to 4 are places, row 5 shows the sets and row 6 the next place, 7 in
// all.
unsigned CMyGroupCardView::rows() { return unsigned(teamSize()) + 2; }
CMyGroupCardView* CMyGroupCardView::create() { return engine::created<CMyGroupCardView>(); }
engine::Scene* CMyGroupCardView::scene() { return engine::Scene::create(create()); }

// Without a page the row falls back to the first team.
int CMyGroupCardView::team() const { return m_page ? m_page->getCurTabType() : 0; }
CTeamCard* CMyGroupCardView::GetNinja() const {
  return player().dravik_GetTeamByIndex(team())->dravik_GetTeamCardByIndex(m_index);
}

bool CMyGroupCardView::init() {
  addLayout("sub_ui/TeamNinjaView", 1);
  InitUI();
  return true;
}

void CMyGroupCardView::InitUI() {
  const CTeamCard* place = GetNinja();
  const auto* ninja = place ? engine::as<const CPlayerNinja>(place->dravik_GetCard(CTeamCard::Ninja)) : nullptr;
  // The two closing rows are told by their index, but a ninja found at that index goes first and
  // the row is then shown as a place.
  const bool isSets = !ninja && m_index == teamSize(), isNext = !ninja && m_index == teamSize() + 1;
  showNode("layer_ninja", !isSets && !isNext);
  showNode("layer_suit", isSets);
  showNode("layer_tip", isNext);
  if (isSets) showSets();
  else if (isNext) showNextPlace();
  else showNinja(ninja);
  // Called for the closing rows too: without a place initEquip does nothing, and initReadyCombin
  // hides its layer.
  initEquip();
  initReadyCombin();
}

// ---- the ninja

void CMyGroupCardView::showNinja(const CPlayerNinja* ninja) {
  for (const char* part : {"node_ninjainfo", "node_positions", "layer_icon", "node_shadow_back", "node_shadow_front"})
    showNode(part, ninja);
  showNode("sprite_noninja", !ninja);
  CGameObjElement::dravik_NinjaCardCommonInit(this, ninja);
  showStars(*this, ninja ? ninja->dravik_GetQuality() : 0, "sprite_star0%d");
  showGrade(*this, "label_tupo_level", ninja ? ninja->GetTupoLevel() : 0);
  // An empty place has its texts cleared, so nothing of an earlier ninja stays, and shows its
  // index as the name. Leaving here also keeps the code below from reading a place without a
  // ninja.
  if (!ninja) {
    for (const char* label : {"label_ninjaattack", "label_ninjadefense", "label_ninjacharkra", "label_ninjagroup"})
      setLabelText(label, "");
    showNode("sprite_dragon_icon", false);
    return setLabelText("label_ninjaname", m_index);
  }

  // Can be dereferenced because the ninja passed in was taken from this same place.
  const CTeamCard& place = *GetNinja();
  setLabelText("label_level", ninja->dravik_GetLevel());
  setLabelText("label_ninjaname", ninja->dravik_GetName());
  setLabelText("label_ninjaattack", format("%d-%d", place.dravik_GetAttackMin(), place.dravik_GetAttackMax()));
  setLabelText("label_ninjadefense", format("%d-%d", place.dravik_GetDefenseMin(), place.dravik_GetDefenseMax()));
  setLabelText("label_ninjacharkra", format("%d-%d", place.dravik_GetChakraMin(), place.dravik_GetChakraMax()));
  setLabelText("label_ninjagroup", format("%d/%d", place.dravik_GetCombinCount(), ninja->dravik_GetQuality()));
  showElement(*this, "sprite_ninjacamp", ninja->dravik_GetCardCamp());

  const int strength = ninja->dravik_GetStrengthLevel();
  for (const char* member : {"sprite_strength_level_frame", "sprite_strength_level_icon"}) showNode(member, strength > 0);
  setFrame("sprite_strength_level_icon", Picture{residentSheet, format("cards_level_small_%d", strength)}.load());
}

// ---- what it wears

void CMyGroupCardView::initEquip() {
  const CTeamCard* place = GetNinja();
  // The test of the place is part of the loop's condition, so a row without one makes no pass at
  // all.
  for (int position = CTeamCard::Weapon; place && position <= CTeamCard::Ninjutsu4; ++position)
    showEquip(position, place->dravik_GetCard(position));
}

void CMyGroupCardView::showEquip(int position, const IGameCardBase* card) {
  // Positions count from 0 and the names in the layout from 1: the weapon, at 0, has label_equip1
  // and node_icon1.
  const auto member = [position](const char* name) { return name + std::to_string(position + 1); };
  showNode(member("label_equip"), card);
  showNode(member("sprite_equipbar"), card);
  // Labels for the grade are filled for the weapon and the armor alone.
  if (position <= CTeamCard::Armor)
    showGrade(*this, member("label_grade").c_str(), card ? card->dravik_GetReincarnationLevel() : 0);
  engine::Node* holder = getNode(member("node_icon"));
  if (!holder) return;
  // Emptied before the card is tested, so that a card taken off disappears and a repeated call
  // does not pile up pictures.
  holder->removeAllChildren();
  if (!card) return;

  setLabelText(getNode(member("label_equip")), format("LV:%d", card->dravik_GetLevel()));
  const auto put = [holder](engine::Frame* frame, float scale) {
    engine::Sprite* sprite = engine::Sprite::create(frame);
    if (!sprite) return false;
    sprite->setPosition(holder->contentSize().centre());
    sprite->setScale(scale);
    holder->addChild(sprite);
    return true;
  };
  // The frame is added first and so lies beneath the icon, which is drawn at 0.9 of its size and
  // leaves the border visible.
  put(card->dravik_GetCardFrame(E_FRAMETYPE_SMALL), 1);
  // The decoration of a set needs an icon to lie on and a card with a set id above 0. The light
  // further asks for a title of that quality and for the place to count this position as part of
  // the set.
  if (!put(card->dravik_GetCardIcon(E_FRAMETYPE_SMALL), 0.9f) || card->dravik_GetSuitID() <= 0) return;
  const int quality = card->dravik_GetQuality();
  putSetTitle(holder, quality);
  if (CGameObjElement::setTitle(quality) && GetNinja()->isPartOfSet(position)) putSetLight(holder);
}

void CMyGroupCardView::initReadyCombin() {
  const CTeamCard* place = GetNinja();
  const std::vector<int> ready = place ? place->dravik_GetReadyCombin() : std::vector<int>();
  // Several combinations may be ready, but the label has room for one, so the first is taken. With
  // none ready, or no row found for it, the layer is hidden.
  const auto* combin = ready.empty() ? nullptr : findRow<Struct_Ninjamatch>(ready.front());
  showNode("layer_morecom", combin);
  if (combin) setLabelText("label_morecom", combin->m_matchdesc);
}

// ---- the sets of the team

void CMyGroupCardView::showSets() {
  const CActiveTeamMgr& own = *player().dravik_GetTeamByIndex(team());
  const TeamSet quality = TeamSet::of(own, TeamSet::ByQuality), level = TeamSet::of(own, TeamSet::ByLevel);
  engine::log("id_color = %d, id_level = %d", quality.active ? quality.id : -1, level.active ? level.id : -1);
  // InitUI has already shown this layer. It is hidden again when either set has no row, since half
  // of it would stay unfilled.
  showNode("layer_suit", quality.row() && level.row());
  showSet(quality, "color");
  showSet(level, "level");

  static constexpr const char* cards[] = {"card_green", "card_green", "card_blue", "card_purple", "card_purple"};
  // The higher of the two grades picks the card, so grades 1 and 3 give index 3, card_purple. A
  // grade above 4 would read past the table.
  putIcon("node_card", Picture{"ccbResources/suit.plist", cards[std::max(quality.grade(), level.grade())]}.load());
  // The card stays in colour if at least one of the two sets is active.
  if (engine::Node* holder = getNode("node_card"); holder && !quality.active && !level.active)
    for (const auto& card : holder->children()) setGrey(card.get());
}

void CMyGroupCardView::showSet(const TeamSet& set, const char* name) {
  const Struct_Suit_Info* row = set.row();
  if (!row) return;
  const engine::Color color = set.active ? engine::Color{255, 0, 0} : engine::Color{192, 192, 192};
  // The name, "color" or "level", is built into the node names, which lets one method fill both
  // halves: number 3 gives label_color_param3.
  const auto label = [&](const char* pattern, int number) { return getNode(format(pattern, name, number)); };
  // The table holds fractions and the label shows whole percent, so 0.15 becomes "15%".
  const auto share = [](float part) { return format("%.f%%", part * 100); };
  const std::string values[] = {
    std::to_string(row->m_suit_attack_num), std::to_string(row->m_suit_defense_num), std::to_string(row->m_suit_chacra_num),
    share(row->m_suit_attack_percent), share(row->m_suit_defense_percent), share(row->m_suit_chacra_percent)};

  engine::Node* title = getNode(format("label_%s_param", name));
  setLabelText(title, row->m_suit_desc);
  setLabelColor(title, color);
  for (int i = 1; i <= 6; ++i) {
    setLabelText(label("label_%s_param%d", i), values[i - 1]);
    setLabelColor(label("label_%s_param%d", i), color);
    setLabelColor(label("label_%s_desc_%d", i), color);
  }
  for (int steps = 1; steps <= 2; ++steps) {
    // The labels after the six values, numbers 7 and 8, name the next two sets, and each is hidden
    // when there is none.
    const Struct_Suit_Info* next = set.following(steps);
    showNode(format("label_%s_param%d", name, 6 + steps), next);
    if (next) setLabelText(label("label_%s_param%d", 6 + steps), next->m_suit_desc);
  }
}

// ---- the next place

void CMyGroupCardView::showNextPlace() {
  // The table counts places from 1, so a team of 3 looks up row 4. Where no row exists the layer
  // that InitUI showed is hidden again.
  const auto* row = findRow<Struct_Newcardinfo>(teamSize() + 1);
  showNode("layer_tip", row);
  if (!row) return;
  const auto& story = CChapterMgr::get();
  const int chapter = story.dravik_GetCurrentChapter(), stage = story.dravik_GetCurrentSection();
  showNode("node_exp_limit", row->m_exp_limit1 || row->m_exp_limit2);
  setLabelText("label_cur_chapter", std::max(chapter, 1));
  // A stage outside 1 to 1000 is shown as 1.
  setLabelText("label_cur_chapter_sub", stage > 0 && stage <= 1000 ? stage : 1);
  setLabelText("label_param1", format("%s\n%s\n%s\n%s\n%s", row->m_param1, row->m_param2, row->m_param3, row->m_param4,
                                      row->m_param5));
}
