/*
 * Fills a panel with the outcome of one round: the losses of both sides, the restraint with its
 * bonus, and the card of the beaten ninja. init() loads the layout, falls back on the shown fight
 * if SetRoundData() gave none, and calls InitUI(), which reads the round and passes its values to
 * the helpers. SetRoundData() therefore has to come before init().
 */
#include "scene/sublayer/fight/RoundFightAnimView.h"
#include "engine/base/Saturate.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/render/Texture.h"
#include "engine/scene/Stage.h"
#include "gameobj/TableRow.h"

bool CRoundFightAnimView::init() {
  SetParentSize(engine::Stage::get().size());
  addLayout("animations/RoundFightAnimView");
  if (!m_fight) m_fight = &CFightResultData::get();
  InitUI();
  return true;
}

void CRoundFightAnimView::InitUI() {
  const auto rounds = m_fight ? m_fight->dravik_GetFightRound() : std::vector<FightRoundData>();
  // A negative index or one past the last round leaves the panel as the layout has it.
  if (m_round < 0 || size_t(m_round) >= rounds.size()) return;
  const FightRoundData& round = rounds[size_t(m_round)];
  // What a side loses is the other side's final value, so 300 in m_finaldefense shows as -300 for
  // the player.
  setLabelText("label_myhurtval", engine::negated(round.m_finaldefense));
  setLabelText("label_enemyhurtval", engine::negated(round.m_finalAttack));

  constexpr Restraint mine{"label_mylimittext", "label_mylimitval"}, enemys{"label_enemylimittext", "label_enemylimitval"};
  const auto gain = [](int before, int after) { return engine::saturate(double(before) - after); };
  showRestraint(mine, enemys, round.m_attackattri, round.m_defensattri, gain(round.m_attackvalue, round.m_finalAttack));
  showRestraint(enemys, mine, round.m_defensattri, round.m_attackattri, gain(round.m_defensevalue, round.m_finaldefense));

  // Equal values do not count as a defeat here, and the enemy's card is shown.
  const bool iAmBeaten = round.m_finalAttack < round.m_finaldefense;
  if (iAmBeaten) showMyNinja(round.m_attackninja);
  else showNinja("sprite_enemyninjaframe", "sprite_enemyninjaicon", round.m_defenseninja);
  showNode("sprite_myninjaframe", iAmBeaten);
  showNode("sprite_enemyninjaframe", !iAmBeaten);
}

void CRoundFightAnimView::showRestraint(const Restraint& own, const Restraint& others, int element, int against, int bonus) {
  const auto* row = findRow<Struct_Ninjafiveprop>(element);
  if (!row) return;
  const bool restrains = int(row->m_limitedid) == against;
  for (const char* member : {own.text, own.value}) showNode(member, restrains);
  if (!restrains) return;
  // This matters when the other side's element has no row: its own call then returns before it
  // could hide anything.
  for (const char* member : {others.text, others.value}) showNode(member, false);
  setLabelText(own.text, row->m_propname + "*" + row->m_limitedname);
  setLabelText(own.value, "+" + std::to_string(bonus));
}

void CRoundFightAnimView::showMyNinja(int id) {
  FightNinjaData ninja;
  // The first ninja with this id is kept, as a nonzero m_dataid stops later ones from replacing
  // it.
  for (const FightNinjaData& one : m_fight->dravik_GetMyNinjas())
    if (one.m_dataid == id && !ninja.m_dataid) ninja = one;
  const auto* ninjutsu = findRow<Struct_Ninjutsuinfo>(ninja.m_skillid);
  for (const char* member : {"label_myskillname", "label_myskillval"}) showNode(member, ninjutsu);
  if (ninjutsu) {
    setLabelText("label_myskillname", ninjutsu->m_ninjutsuName);
    setLabelText("label_myskillval", ninja.m_chakraattack);
  }
  showNinja("sprite_myninjaframe", "sprite_myninjaicon", ninja.m_dataid);
}

void CRoundFightAnimView::showNinja(const char* frame, const char* icon, int id) {
  const auto* ninja = findRow<Struct_Ninjainfo>(id);
  if (!ninja) return;
  // Frames are numbered against quality: quality 1 takes cardview_frame4, quality 4 takes
  // cardview_frame1.
  setFrame(frame, engine::Frames::get("cardview_frame" + std::to_string(5 - int(ninja->m_quality))));
  const std::string file = "icon/icon_" + ninja->m_ninjaicon + ".png";
  engine::Texture* picture = engine::Files::exists(file) ? engine::Textures::load(file) : nullptr;
  if (picture) setFrame(icon, engine::Frame::create(picture, {{}, picture->size()}));
}
