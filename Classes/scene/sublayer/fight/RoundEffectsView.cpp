/*
 * Sets up and drives what moves on the ground of a fight: both strips of cards, the animation
 * panels and the effect of the current ninjutsu. Strips, panels and effect all get this view as
 * their animator delegate. The round index picks the figures, while the skill side and the pet
 * side tell whose turn is shown. addStrips() and addPanels() have to run before the rest, which
 * uses strips and panels without checking for them.
 */
#include "scene/sublayer/fight/RoundEffectsView.h"
#include "DbStringMgr.h"
#include "engine/base/Saturate.h"
#include "engine/platform/Files.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "utils/StrUtils.h"
#include <algorithm>

using engine::Node;

static constexpr int kEffectTag = 117;

// The signs of who restrains whom, by element.
static constexpr const char* limitFrames[] = {"core_combat_18", "core_combat_18", "core_combat_17", "core_combat_16", "core_combat_14", "core_combat_15"};
// Both lists are indexed by element, and entry 0 repeats entry 1. This one serves when the enemy
// is restrained, the other when the player is.
static constexpr const char* MylimitFrames[] = {"core_combat_31", "core_combat_31", "core_combat_32", "core_combat_33", "core_combat_35", "core_combat_34"};

// ---- what is on the ground

void RoundEffectsView::addStrips() {
  struct { int side; FightStrip strip; const char* holder; const std::vector<FightNinjaData> ninjas; } strips[] = {
    {kEnemy, kEnemyStrip, "node_enemycardlist", m_fight->dravik_GetEnemyNinjas()},
    {kMine, kMyStrip, "node_mycardlist", m_fight->dravik_GetMyNinjas()},
  };
  for (const auto& [side, kind, holder, ninjas] : strips) {
    auto& strip = m_strips[size_t(side)] = engine::make<FightTableView>();
    strip->SetIsElite(side == kEnemy && m_elite);
    // Both strips take their cell size from the player's node, so their cards are equally large
    // and move equally far.
    strip->SetContentNode(&members.at(holder), &members.at("node_mycardsize"));
    strip->dravik_SetData(ninjas);
    strip->SetViewType(kind);
    strip->dravik_SetAttackType(m_fight->dravik_GetMyFightType());
    strip->SetAnimDelegate(this);
    strip->InitUI();
  }
}

void RoundEffectsView::addPanels() {
  static constexpr struct { const char* file; const char* holder; int z; } panels[kPanels] = {
    {"core_combat/RestraintView.ccbi", "node_animcontent", 0},
    {"core_combat/CoreFightSkillView.ccbi", "node_animcontent", 0},
    {"core_combat/CoreFightEnemySkillView.ccbi", "node_animcontent", 0},
    {"core_combat/ShowRayView.ccbi", "node_animcontent", 0},
    {"core_combat/ShowEffectView.ccbi", "node_animcontent", 0},
    {"core_combat/PetSkill_ef.ccbi", "node_enemycardlist", 10},
    {"core_combat/PetSkill_ef.ccbi", "node_mycardlist", 10},
    {"core_combat/PetSkill_ef2.ccbi", "node_animMypet", 0},
    {"core_combat/PetSkill_ef2.ccbi", "node_animEnemypet", 0},
    {"core_combat/PetSkill_ef3.ccbi", "node_animcontent", 0},
    {"animations/hexinzhandou_donghua3.ccbi", "node_animcontent", 0},
  };
  // The rows must keep the order of the Panel values, because m_panels is filled by row number
  // here and read by Panel elsewhere.
  for (int i = 0; i < kPanels; ++i) {
    Node& holder = members.at(panels[i].holder);
    auto& panel = m_panels[size_t(i)] = engine::make<CAnimLayer>();
    panel->SetCCBIFile(panels[i].file);
    panel->SetParentSize(holder.contentSize());
    panel->init(false);
    panel->SetAnimDelegate(this);
    // The intro alone is visible from the start; run() makes a panel visible before it plays.
    panel->setVisible(i == kIntro);
    holder.addChild(panel.get(), panels[i].z);
  }
}

void RoundEffectsView::run(Panel panel, const char* sequence) {
  m_panels[panel]->setVisible(true);
  m_panels[panel]->RunAnim(sequence);
}

// ---- the round

FightRoundData RoundEffectsView::round() const {
  // An index outside the rounds gives a default round, so callers need no check of their own.
  const auto rounds = m_fight->dravik_GetFightRound();
  return m_roundIndex >= 0 && size_t(m_roundIndex) < rounds.size() ? rounds[size_t(m_roundIndex)] : FightRoundData();
}

int RoundEffectsView::restrainedSide() const {
  const int limit = round().m_causelimit;
  if (limit != 1 && limit != -1) return kNobody;
  // 1 means that the defending side is restrained, -1 the attacking one. With 1 and the player
  // attacking (type 0) the enemy is restrained; with 1 and the player defending it is the player.
  // Any other value has already returned kNobody.
  return (limit == 1) == (m_fight->dravik_GetMyFightType() == 0) ? kEnemy : kMine;
}

void RoundEffectsView::initLimitData() {
  const int side = restrainedSide();
  if (side == kNobody) return;
  const FightRoundData now = round();
  const auto& signs = side == kEnemy ? MylimitFrames : limitFrames;
  // The sign shows the element of the side that restrains, while the loss appears on the
  // restrained side: a limit value of 50 is written as -50. The round's attack fields are read as
  // the player's here, whatever the role.
  const int element = side == kEnemy ? now.m_attackattri : now.m_defensattri;
  m_panels[kRestraint]->showBadge("sprite_limiticon", engine::Frames::pick(signs, element));
  m_panels[kEffectText]->setLabelText(side == kEnemy ? "label_limitenemyval" : "label_limitmyval", engine::negated(now.m_limitvalue));
  setEffectLayer(side == kEnemy ? "layer_limitenemy" : "layer_limitmy");
}

// The result is shown on the enemy's target, with its sign turned: 120 becomes -120.
void RoundEffectsView::initDamageData() { strip(kEnemy).ShowHurtAnim(engine::negated(round().m_finalAttack)); }

// One of the four layers shows at a time, so the text of an earlier step can't stay beside the new
// one.
void RoundEffectsView::setEffectLayer(const char* name) {
  for (const char* layer : {"layer_enemyeffect", "layer_limitenemy", "layer_myeffect", "layer_limitmy"})
    m_panels[kEffectText]->showNode(layer, std::strcmp(layer, name) == 0);
}

// ---- ninjutsu

RoundEffectsView::Skill RoundEffectsView::skillOf(int side) const {
  const FightRoundData now = round();
  if (side == kMine) return {now.m_attackninja, now.m_skillDataID, now.m_chakraattack, now.m_chakraval};
  return {now.m_defenseninja, now.m_enemyskillDataID, now.m_enemychakraattack, now.m_enemychakraval};
}

static engine::Color colorOf(const Struct_Ninjutsuinfo& ninjutsu) {
  static constexpr engine::Color colors[] = {{153, 153, 153}, {255, 182, 39}, {26, 153, 59}, {255, 182, 39}, {172, 85, 187}, {232, 85, 61}};
  // Quality 1 to 6 picks entry 0 to 5; a quality of 0 takes the first colour and 9 the last.
  return colors[std::clamp(int(ninjutsu.m_quality), 1, 6) - 1];
}

void RoundEffectsView::fillSkill(int side) {
  const Skill skill = skillOf(side);
  setEffectLayer(side == kMine ? "layer_myeffect" : "layer_enemyeffect");
  // The value is filled in before the ninjutsu is looked up, so it is right even for a skill
  // without a row; only the skill panel then stays as it was.
  m_panels[kEffectText]->setLabelText(side == kMine ? "label_myskillval" : "label_enemyskillval", skill.attack);
  const auto* ninjutsu = findRow<Struct_Ninjutsuinfo>(skill.id);
  if (!ninjutsu) return;

  constexpr int attackText = 80, chakraText = 81;
  const auto withValue = [](int text, int value) { return strUtils::format(CDbStringMgr<Struct_String_Menu>::GetUtf8String(text), value); };
  CAnimLayer& panel = *m_panels[side == kMine ? kMySkill : kEnemySkill];
  panel.setLabelText("label_ninjustuname", ninjutsu->m_ninjutsuName);
  panel.members.at("label_ninjustuname").setColor(colorOf(*ninjutsu));
  panel.setLabelText("label_addattack", withValue(attackText, skill.attack));
  panel.setLabelText("label_addchackra", withValue(chakraText, skill.chakra));

  const auto team = side == kMine ? m_fight->dravik_GetMyNinjas() : m_fight->dravik_GetEnemyNinjas();
  const bool fights = std::any_of(team.begin(), team.end(), [&](const FightNinjaData& one) { return one.m_dataid == skill.ninja; });
  // A ninja who is not in this side's team is replaced by id 0, so words and icon are never taken
  // from someone outside the team.
  const auto ninja = tableRow<Struct_Ninjainfo>(fights ? skill.ninja : 0);
  panel.setLabelText("label_ninjawords", ninja.m_ninjafightwords);
  panel.setFrame("sprite_ninjaicon", CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_LARGE, ninja.m_ninjaicon));
}

// An effect drawn for the player's side has a variant for the enemy's, or is shown upside down there.
void RoundEffectsView::showSkillEffect() {
  if (m_skillSide == kNobody) return;
  const bool mine = m_skillSide == kMine;
  const char* value = mine ? "showMySkillEffect" : "showEnemySkillEffect";
  const std::string effect = tableRow<Struct_Ninjutsuinfo>(skillOf(m_skillSide).id).m_effectid;
  // A ninjutsu without an effect still shows its value, through the text panel alone.
  if (effect.empty()) return run(kEffectText, value);
  const std::string file = "animations/" + effect;
  const size_t dot = effect.rfind('.');
  // The variant has a 2 before the extension: "fire.ccbi" leads to "animations/fire2.ccbi". A name
  // without a dot has no variant and is mirrored for the enemy.
  const std::string variant = dot == std::string::npos ? "" : "animations/" + effect.substr(0, dot) + "2.ccbi";
  if (!mine && !variant.empty() && engine::Files::exists(variant)) playSkillEffect(variant, value, false);
  else playSkillEffect(file, value, !mine);
}

void RoundEffectsView::playSkillEffect(const std::string& file, const char* showSequence, bool mirrored) {
  // The previous effect goes first, even if the new file turns out to be missing, so two effects
  // never stand here together.
  hideSkillEffect();
  // A missing file falls back to the value sequence. Without a sequence to fall back on, the file
  // is not checked.
  if (showSequence && !engine::Files::exists(file)) return run(kEffectText, showSequence);
  Node& holder = members.at("node_animcontent");
  m_effect = engine::make<FightEffectView>();
  m_effect->SetCCBIFile(file.c_str());
  m_effect->SetParentSize(holder.contentSize());
  holder.addChild(m_effect.get(), 0, kEffectTag);
  // InitUI() has to come before SetAnimDelegate(), which does nothing while there is no timeline.
  // Both delegates are set before the sequence runs, so that a hit or an end early in it is heard.
  m_effect->InitUI(mirrored);
  m_effect->SetDelegate(this);
  m_effect->SetAnimDelegate(this);
  m_effect->RunAnim("SkillEffectComplete");
}

void RoundEffectsView::hideSkillEffect() {
  for (auto& strip : m_strips) strip->StopShakeAnim();  // also when it goes before its hit has ended
  if (!m_effect) return;
  m_effect->removeFromParent();
  // With the pointer cleared, another call only stops the shaking again.
  m_effect = {};
}

void RoundEffectsView::skillEffectHitBegin() {
  // The side that is struck shakes, which is the one opposite the skill's user.
  if (m_skillSide != kNobody) strip(m_skillSide == kMine ? kEnemy : kMine).ShowShakeAnim();
}

void RoundEffectsView::skillEffectHitEnd() {
  if (m_skillSide != kNobody) strip(m_skillSide == kMine ? kEnemy : kMine).StopShakeAnim();
}

// ---- master pets

engine::Frame* RoundEffectsView::petIcon(int side, int size) const {
  const auto* pet = findRow<Struct_Petinfo>(side == kMine ? m_fight->GetMyMasterPetid() : m_fight->GetEnemyMasterPetid());
  // A pet id without a row, as for a side that has no pet, gives a null frame.
  return pet ? CGameObjElement::dravik_GetNinjaIcon(size, pet->m_pet_icon) : nullptr;
}

void RoundEffectsView::showPetSkill(int side) {
  m_hurtWait = false;
  // The side is stored even if it is kNobody, so an earlier pet's side does not linger; only then
  // does the function leave without playing.
  m_petSide = side;
  if (side != kMine && side != kEnemy) return;
  run(side == kMine ? kMyPet : kEnemyPet, "petSkill2");
  // The same large icon goes into all three places of the kPetShow panel, which this call fills
  // but does not start.
  for (const char* place : {"sp_pet1", "sp_pet2", "sp_pet3"}) m_panels[kPetShow]->setFrame(place, petIcon(side, E_FRAMETYPE_LARGE));
}
