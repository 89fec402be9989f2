/*
 * Shows the two teams of a fight as rows of paired ninjas. The view loads its layout and hands the
 * fight to the list, which sorts the teams into attackers and defenders and gives each row the two
 * ninjas of its place. A row fills both halves with the same function, led by a set of node names
 * for each half. The view needs its fight before init(), which dereferences it.
 */
#include "scene/sublayer/fight/NewTeamCompareView.h"
#include "gameobj/FightResultData.h"
#include "gameobj/TableRow.h"
#include "ui/CardFace.h"
#include "ui/MainMenuPort.h"
#include <algorithm>

using engine::Node;

// ---- a row

bool CNewTeamCompareItem::init() {
  addLayout("dlg_ui/TeamCompareItemView");
  InitUI();
  return true;
}

struct CNewTeamCompareItem::Half {
  const char *team, *name, *level, *chakra, *camp;
  const char *strength, *other;          // the figure that counted in the fight, and the one that did not
  CardFaceNodes face;
};

void CNewTeamCompareItem::InitUI() {
  // The attacker's figure goes to the attack label and the defender's to the defense label, so the
  // first of the two names differs between the halves.
  static constexpr Half left{"node_myteam", "label_myname", "label_mylevel", "label_mychakra", "sprite_mycamp", "label_myattack", "label_mydefense",
    {"sprite_my", "node_myicon", "node_my_shadow_back", "node_my_shadow_front", "sprite_frame_corner1_my", "sprite_frame_corner2_my"}};
  static constexpr Half right{"node_enemy", "label_enemyname", "label_enemylevel", "label_enemychakra", "sprite_enemycamp", "label_enemydefense", "label_enemyattack",
    {"sprite_enemy", "node_enemyicon", "node_enemy_shadow_back", "node_enemy_shadow_front", "sprite_frame_corner1_enemy", "sprite_frame_corner2_enemy"}};
  show(left, m_attacker);
  show(right, m_defender);
}

static engine::Frame* campIcon(int camp) {
  static constexpr const char* icons[] = {"", "Contrast lineup_watar", "Contrast lineup_fire", "Contrast lineup_wind",
                                          "Contrast lineup_soil", "Contrast lineup_thunder"};
  // Camps 1 to 5 have an icon; entry 0 only fills the place, and 0 or 6 gives null.
  return camp > 0 && camp < int(std::size(icons)) ? engine::Frames::get(icons[camp]) : nullptr;
}

void CNewTeamCompareItem::show(const Half& half, const Ninja& ninja) {
  showNode(half.team, bool(ninja));
  // The shorter team leaves halves without a ninja; these are hidden and keep whatever their
  // labels held.
  if (!ninja) return;
  CardFace::ofNinja(ninja->m_dataid, ninja->m_starlevel, ninja->m_newlife).show(*this, half.face);
  setLabelText(half.name, tableRow<Struct_Ninjainfo>(ninja->m_dataid).m_ninjaname);
  setLabelText(half.level, ninja->m_level);
  setLabelText(half.strength, ninja->m_attackvalue);
  setLabelText(half.other, 0);
  setLabelText(half.chakra, ninja->m_chakraattack);
  showBadge(half.camp, campIcon(ninja->m_attri));
}

// ---- the list

void TeamCompareList::show(LayoutView* view, const CFightResultData& fight) {
  Node* holder = view->getNode("node_content");
  const Node* sample = view->getNode("node_cardview");
  if (!holder || !sample) return;
  auto attackers = fight.dravik_GetMyNinjas(), defenders = fight.dravik_GetEnemyNinjas();
  // Type 0 means that the player attacks. Otherwise the teams change places, so that the left
  // column still holds the attackers.
  if (fight.dravik_GetMyFightType() != 0) std::swap(attackers, defenders);
  const auto at = [](const std::vector<FightNinjaData>& team, int place) {
    return place < int(team.size()) ? CNewTeamCompareItem::Ninja(team[place]) : std::nullopt;
  };
  // The longer team sets the number of rows: five against three makes five, the last two with one
  // half empty.
  const unsigned count = unsigned(std::max(attackers.size(), defenders.size()));
  // The row callbacks hold copies of both teams, as they can be called after this function has
  // returned.
  m_rows.show(view, {*holder, sample->contentSize()}, [=] { return count; },
              [=](CNewTeamCompareItem& row, int place) { row.SetNinjaData(at(attackers, place), at(defenders, place)); });
}

bool CNewTeamCompareView::init() {
  addLayout("core_combat/NewTeamCompare");
  m_rows.show(this, *m_fight);
  return true;
}

engine::ControlCallback CNewTeamCompareView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CNewTeamCompareView;
  return pick(this, target, name, {{"BtnClose", &V::onBtnClose}, {"BtnBack", &V::onBtnClose}, {"BtnChangeTeam", &V::onBtnChangeTeam}});
}

void CNewTeamCompareView::onBtnChangeTeam(engine::Object*, unsigned) {
  MainMenuPort::get().ChangeToSub(E_GAMEGROUPVIEW);
  onRemove();
  m_changesTeam();
}
