/*
 * Draws the set panel of a card into a dialog's named nodes. show finds the set's row, then
 * showMembers looks up the four members in their tables, draws them lit or grey and returns how
 * many are worn at the place. That count decides which of the bonuses for two, three and four
 * pieces showBonus paints red. Without a place the count is 0, so the bonuses stay grey even
 * though the card itself may be lit.
 */
#include "scene/dlg/team/SetPanel.h"
#include "engine/base/Text.h"
#include "engine/scene/Sprite.h"
#include "gameobj/ActiveTeamMgr.h"
#include "gameobj/CardPictures.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "ui/CardParts.h"
#include "ui/GreyShader.h"
#include "ui/LayoutView.h"

using engine::Frame;
using engine::Sprite;
using engine::format;
using Row = Struct_Skill_Suit_Info;

engine::Color SetPanel::nameColor() const {
  static constexpr engine::Color colors[] = {{220, 160, 0}, {0, 170, 0}, {0, 100, 255}, {170, 0, 255}, {255, 100, 0}};
  // Quality 2 takes the first colour and 6 the last; 4 gives index 2, the blue one.
  return quality >= 2 && quality <= 6 ? colors[quality - 2] : plain;
}

// ---- the members

struct Member {
  int kind = 0, id = 0;
  std::string name;
  bool hasPicture = false;
  // Null when the picture does not exist; putMember then leaves the holder alone.
  Frame* icon = nullptr;
};

using FindIcon = Frame* (*)(int size, const std::string& name);

static Member member(int kind, int id, const std::string& name, const IconKind& icons, const std::string& icon, FindIcon find) {
  const bool hasPicture = icons.own(E_FRAMETYPE_SMALL, icon).exists();
  return {kind, id, name, hasPicture, hasPicture ? find(E_FRAMETYPE_SMALL, icon) : nullptr};
}

// Without a name when there is no such thing.
static Member findMember(int kind, int id) {
  using Element = CGameObjElement;
  if (kind == e_obj_ninjutsu) {
    const auto* row = findRow<Struct_Ninjutsuinfo>(id);
    return row ? member(kind, id, row->m_ninjutsuName, ninjutsuIcons, row->m_icon, Element::dravik_GetNinjutsuIcon) : Member();
  }
  if (kind == e_obj_marks) {
    const auto* row = findRow<Struct_Markinfo>(id);
    return row ? member(kind, id, row->m_markname, markIcons, row->m_markicon, Element::dravik_GetMarkFragmentIcon) : Member();
  }
  // Whatever is neither a ninjutsu nor a mark is looked up as equipment.
  const auto* row = findRow<Struct_Equipmentinfo>(id);
  return row ? member(kind, id, row->m_equipname, equipIcons, row->m_equipicon, Element::dravik_GetEquipIcon) : Member();
}

static void putMember(engine::Node* holder, Frame* box, Frame* icon, bool lit) {
  if (!holder || !icon) return;
  const auto add = [holder](Frame* frame, int z) {
    Sprite* sprite = Sprite::create(frame);
    if (!sprite) return sprite;
    sprite->setPosition(holder->contentSize().centre());
    holder->addChild(sprite, z);
    return sprite;
  };
  // Clears an earlier drawing first, so that sprites do not pile up when the panel is shown again.
  holder->removeAllChildren();
  add(box, 0);
  Sprite* picture = add(icon, 1);
  if (lit) putSetLight(holder);
  else setGrey(picture);
}

int SetPanel::showMembers(LayoutView& view, const Row& row) const {
  const unsigned ids[] = {row.m_se_suit_param1, row.m_se_suit_param2, row.m_se_suit_param3, row.m_se_suit_param4};
  Frame* box = CGameObjElement::dravik_GetEquipFrame(E_FRAMETYPE_SMALL, quality);
  int worn = 0;
  for (int i = 1; i <= 4; ++i) {
    // For a ninjutsu all four places hold ninjutsu; otherwise places 1 to 3 are looked up as
    // weapons and place 4 as a mark.
    const int memberKind = kind == e_obj_ninjutsu ? kind : i == 4 ? e_obj_marks : e_obj_weapon;
    const Member found = findMember(memberKind, int(ids[i - 1]));
    if (found.id == 0) continue;
    // A worn member without a picture does not count towards the bonuses.
    const bool isWorn = found.hasPicture && place && place->wears(memberKind, found.id);
    worn += isWorn;
    // An id says nothing across tables, so a mark and a weapon with the same number must not be
    // confused. The card's own member is lit by this match without raising the count.
    putMember(view.getNode(format("suit_node_%d", i)), box, found.icon, isWorn || (found.id == id && shareTable(memberKind, kind)));
    engine::Node* label = view.getNode(format("suit_node_label_%d", i));
    view.setLabelText(label, found.name);
    setLabelColor(label, nameColor());
  }
  return worn;
}

// ---- what they give

struct SetValue {
  const char* name;
  // Each entry fills either amounts or shares; the empty one holds null member pointers, and
  // showBonus tests amounts to choose the format.
  std::uint32_t Row::*amounts[3];        // of two, three and four pieces
  float Row::*shares[3];                 // or these
};

static constexpr SetValue setValues[] = {
  {"attack", {&Row::m_se_suit_attack2_num, &Row::m_se_suit_attack3_num, &Row::m_se_suit_attack4_num}, {}},
  {"def", {&Row::m_se_suit_defence_num2, &Row::m_se_suit_defence_num3, &Row::m_se_suit_defence_num4}, {}},
  {"chakra", {&Row::m_se_suit_chackra_num2, &Row::m_se_suit_chackra_num3, &Row::m_se_suit_chackra_num4}, {}},
  {"attack_per", {}, {&Row::m_se_suit_attack2_percent, &Row::m_se_suit_attack3_percent, &Row::m_se_suit_attack4_percent}},
  {"def_per", {}, {&Row::m_se_suit_defence_percent2, &Row::m_se_suit_defence_percent3, &Row::m_se_suit_defence_percent4}},
  {"chakra_per", {}, {&Row::m_se_suit_chackra_percent2, &Row::m_se_suit_chackra_percent3, &Row::m_se_suit_chackra_percent4}},
  {"skill", {}, {&Row::m_se_suit_skill_percent2, &Row::m_se_suit_skill_percent3, &Row::m_se_suit_skill_percent4}},
};

static void showBonus(LayoutView& view, const Row& row, int pieces, bool active) {
  const engine::Color color = active ? engine::Color{255, 0, 0} : engine::Color{192, 192, 192};
  setLabelColor(view.getNode(format("suit_%d_label_desc", pieces)), color);
  for (const SetValue& value : setValues) {
    // Two pieces are column 0, so pieces must lie from 2 to 4.
    const int column = pieces - 2;
    setLabelColor(view.getNode(format("suit_%d_%s_desc", pieces, value.name)), color);
    engine::Node* label = view.getNode(format("suit_%d_%s_label", pieces, value.name));
    setLabelColor(label, color);
    // A share of 0.15 is written as 15%, while an amount appears as it stands.
    view.setLabelText(label, value.amounts[column] ? format("%d", row.*value.amounts[column]) : format("%.f%%", row.*value.shares[column] * 100));
  }
}

void SetPanel::show(LayoutView& view) const {
  const Row* row = findRow<Row>(set);
  if (!row) return;
  const bool ninjutsu = kind == e_obj_ninjutsu;
  const int worn = showMembers(view, *row);
  view.showNode("suit_ninja_attack_desc", !ninjutsu);
  view.showNode("suit_skill_attack_desc", ninjutsu);
  view.showNode("suit_skill_special_desc", ninjutsu);
  view.setLabelText("suit_name_label", row->m_se_suit_name);
  setLabelColor(view.getNode("suit_name_label"), nameColor());
  // Smaller bonuses stay active beside larger ones: with three worn, those for two and three are
  // red and that for four is grey.
  for (int pieces = 2; pieces <= 4; ++pieces) showBonus(view, *row, pieces, worn >= pieces);
}
