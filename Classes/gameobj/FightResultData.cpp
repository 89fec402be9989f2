/*
 * Turns the server's account of a fight into the player's view of it. The reply speaks of attacker
 * and defender, the record of the player and the enemy, so the player's role in the preview
 * decides where each team, round value and skill goes. dravik_InitFromXML() reads the preview
 * first, then teams and rounds, then the reward, and finally derives the enemy's name and the
 * totals. Fights can also be put together through the push methods; their totals need a call of
 * dravik_CalcAttackVal() afterwards.
 */
#include "gameobj/FightResultData.h"
#include "Saturate.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "utils/XmlFields.h"

void CFightResultData::dravik_Clear() {
  m_rounds.clear();
  for (Side* side : {&m_mySide, &m_enemySide}) {
    side->ninjas.clear();
    side->total = 0;
  }
  m_reward = {};
  m_enemy = {};
  m_fightType = kFightUnknown;
  m_myFightType = 0;
  // Neither won nor lost yet; dravik_IsWin() accepts 1 only.
  m_result = -1;
  m_enemyVipLevel = -1;
  m_numbers.clear();
  m_texts.clear();
}

void CFightResultData::dravik_InitFromXML(const XmlElement& reply) {
  if (!reply) return;
  if (const XmlElement user = reply.child("userinfo"))
    CPlayerDataMgr::get().dravik_SetPkPassTime(user.child("LastSPUpdatePastTime").number());
  const XmlElement fight = reply.child("fight");
  if (const XmlElement preview = fight.child("preview")) {
    readPreview(preview);
    // The role comes from readPreview(), which therefore has to run before the teams and rounds
    // are read. "killer" is the attacking team: for a player who defended it is the enemy's.
    const bool defended = m_myFightType == 1;
    readTeam(fight.child(defended ? "killer" : "guard"), m_enemySide);
    readTeam(fight.child(defended ? "guard" : "killer"), m_mySide);
    for (const XmlElement& round : fight.child("roundlist").childrenFrom("round"))
      m_rounds.push_back(readRound(round));
  }
  // Outside the condition above, so a reply without a fight can still bring a reward.
  m_reward.addFromXml(reply.child("award"));
  nameEnemyByNinja();
  dravik_CalcAttackVal();
}

void CFightResultData::readPreview(const XmlElement& preview) {
  m_myFightType = preview.attribute("type").number();
  m_result = preview.attribute("result").number();
  const TextValue vipLevel = preview.attribute("defenseviplevel");
  // A missing level must differ from level 0, hence -1.
  m_enemyVipLevel = vipLevel ? vipLevel.number() : -1;
  m_enemy.name = preview.attribute("defensenick").text();
  m_enemy.userId = preview.attribute("defenseuid").number();
  m_enemy.country = preview.attribute("defensecountry").number();
  m_enemy.level = preview.attribute("defenselevel").number();
}

static constexpr XmlField<FightNinjaData> ninjaFields[] = {
  {"id", &FightNinjaData::m_dataid}, {"bagid", &FightNinjaData::m_bagid}, {"low", &FightNinjaData::m_attackmin},
  {"high", &FightNinjaData::m_attackmax}, {"end", &FightNinjaData::m_attackvalue}, {"level", &FightNinjaData::m_level},
  {"attri", &FightNinjaData::m_attri}, {"starlevel", &FightNinjaData::m_starlevel}, {"newlife", &FightNinjaData::m_newlife},
};

void CFightResultData::readTeam(const XmlElement& team, Side& side) {
  const XmlElement ninjas = team.child("ninjalist");
  // A team without a list of ninjas leaves the side as it is, its pet included.
  if (!ninjas) return;
  for (const XmlElement& ninja : ninjas.childrenFrom("ninja"))
    readFields(ninja, ninjaFields, side.ninjas.emplace_back());
  const XmlElement pet = team.child("master_pet");
  // "id" only tells whether there is a pet; "pet_id" is the one that is kept.
  side.petId = pet.child("id").number() > 0 ? pet.child("pet_id").number() : 0;
}

// What both sides have. The reply names it by who attacked, the record by who the player is.
static constexpr struct {
  // Each row joins the two members for one value with its two element names. readRound() crosses
  // the names over when the player defended: m_attackvalue then comes from "Defense" and
  // m_defensevalue from "Attack".
  int FightRoundData::*mine;
  int FightRoundData::*enemys;
  const char* attackers;
  const char* defenders;
} roundFields[] = {
  {&FightRoundData::m_attackninja, &FightRoundData::m_defenseninja, "AttackNinja", "DefenseNinja"},
  {&FightRoundData::m_attackvalue, &FightRoundData::m_defensevalue, "Attack", "Defense"},
  {&FightRoundData::m_attackattri, &FightRoundData::m_defensattri, "AttackAttri", "DefenseAttri"},
  {&FightRoundData::m_finalAttack, &FightRoundData::m_finaldefense, "FinalAttack", "FinalDefense"},
  {&FightRoundData::m_attpetattack, &FightRoundData::m_defpetattack, "AttPetAttack", "DefPetAttack"},
  {&FightRoundData::m_attpetdefense, &FightRoundData::m_defpetdefense, "AttPetDefense", "DefPetDefense"},
  {&FightRoundData::m_attpetskillhurt, &FightRoundData::m_defpetskillhurt, "AttPetSkillHurt", "DefpetSkillHurt"},
  {&FightRoundData::m_attgateattack, &FightRoundData::m_defgateattack, "AttGateAttack", "DefGateAttack"},
  {&FightRoundData::m_attgatedefense, &FightRoundData::m_defgatedefense, "AttGateDefense", "DefGateDefense"},
};

// The last skill of a list counts.
static void readSkills(const XmlElement& skills, const char* attackName, bool mine, FightRoundData& round) {
  for (const XmlElement& skill : skills.childrenFrom("skill")) {
    (mine ? round.m_skillDataID : round.m_enemyskillDataID) = skill.child("cardid").number();
    (mine ? round.m_chakraattack : round.m_enemychakraattack) = skill.child(attackName).number();
    (mine ? round.m_chakraval : round.m_enemychakraval) = skill.child("chakra").number();
  }
}

FightRoundData CFightResultData::readRound(const XmlElement& element) const {
  const bool attacked = m_myFightType == 0;
  FightRoundData round;
  for (const auto& field : roundFields) {
    round.*field.mine = element.child(attacked ? field.attackers : field.defenders).number();
    round.*field.enemys = element.child(attacked ? field.defenders : field.attackers).number();
  }
  round.m_causelimit = element.child("CauseLimit").number();
  round.m_limitvalue = saturate(element.child("LimitVal").number<double>());
  // "skills" are the attacker's and "defense_skills" the defender's, and each list has its own
  // name for the damage. The flag sends them to the player's or the enemy's members.
  readSkills(element.child("skills"), "chakraattack", attacked, round);
  readSkills(element.child("defense_skills"), "chakraeffval", !attacked, round);
  return round;
}

// Enemies of the story come without a name.
void CFightResultData::nameEnemyByNinja() {
  // Name and level are filled in separately from the first ninja's table row, so one that the
  // server did send is kept.
  if (m_enemySide.ninjas.empty() || (!m_enemy.name.empty() && m_enemy.level)) return;
  const auto ninja = tableRow<Struct_Ninjainfo>(m_enemySide.ninjas.front().m_dataid);
  if (m_enemy.name.empty()) m_enemy.name = ninja.m_ninjaname;
  if (!m_enemy.level) m_enemy.level = int(ninja.m_level);
}

void CFightResultData::dravik_CalcAttackVal() {
  const auto add = [](int& total, int value) { total = saturatedSum(total, value); };
  for (Side* side : {&m_mySide, &m_enemySide}) {
    // Starting from 0 lets the totals be worked out again after ninjas or rounds have changed.
    side->total = side->restrained = 0;
    for (const FightNinjaData& ninja : side->ninjas) add(side->total, ninja.m_attackvalue);
  }
  for (const FightRoundData& round : m_rounds) {
    // The flag is told from the attacker's side, the sums from the player's. Flag 1 with role 0
    // means that the player restrains, so the value goes to the enemy's sum; flag 1 with role 1
    // puts it in the player's. Flag -1 swaps both cases, and other flags add nothing.
    const int flag = round.m_causelimit;
    if (flag == 1 || flag == -1)
      add((flag == 1) == (m_myFightType == 0) ? m_enemySide.restrained : m_mySide.restrained, round.m_limitvalue);
    // No look at the role is needed here, since readRound() has already sorted these values by
    // player and enemy.
    add(m_mySide.total, round.m_chakraattack);
    add(m_mySide.total, round.m_attpetskillhurt);
    add(m_enemySide.total, round.m_enemychakraattack);
    add(m_enemySide.total, round.m_defpetskillhurt);
  }
}
