/*
 * Computes a ninja's ranges and bonuses and builds the card from an id, a network record or a
 * buffer. A getter names a NinjaStat, and valueOf turns its columns into a number by level,
 * reincarnation and potential. Bonuses are worked out separately, and strengthBonus starts from
 * the finished ranges. Loading has a strict order: the reincarnation level first, then the row,
 * whose quality helps to pick the factors, then the level, which the row would otherwise
 * overwrite.
 */
#include "gameobj/PlayerNinja.h"
#include "ByteBuffer.h"
#include "Saturate.h"
#include "gameobj/CardPictures.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/FuncOpenMgr.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/NewLife.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/RandomValue.h"
#include <algorithm>
#include <cmath>

// The columns of one of a ninja's values. Ninjas that do not grow have fixed ones.
struct NinjaStat {
  using Column = std::uint32_t Struct_Ninjainfo::*;
  // When m_calctype is 0 the fixed column is read; otherwise the other two are.
  Column atLevelOne, growth, fixed;
};

using Row = Struct_Ninjainfo;
static constexpr NinjaStat attackMin = {&Row::m_attackmin, &Row::m_attackmin_upgrade, &Row::m_npc_attackmin};
static constexpr NinjaStat attackMax = {&Row::m_attackmax, &Row::m_attackmax_upgrade, &Row::m_npc_attackmax};
static constexpr NinjaStat defenseMin = {&Row::m_defensemin, &Row::m_defensemin_upgrade, &Row::m_npc_defensemin};
static constexpr NinjaStat defenseMax = {&Row::m_defensemax, &Row::m_defensemax_upgrade, &Row::m_npc_defensemax};
static constexpr NinjaStat chakraMin = {&Row::m_chakrasmin, &Row::m_chakrasmin_upgrade, &Row::m_npc_chakrasmin};
static constexpr NinjaStat chakraMax = {&Row::m_chakrasmax, &Row::m_chakrasmax_upgrade, &Row::m_npc_chakrasmax};

static constexpr int trainingDollId = 100016;  // its upgrades cost the same at every level
// The id of a row in Struct_Normalconfig that holds the price, not the price itself.
static constexpr int trainingDollSilver = 238;

int NinjaCard::baseOf(const NinjaStat& stat) const {
  // The columns are unsigned and the result is an int, hence the saturation.
  return saturate(m_row.*(m_row.m_calctype == 0 ? stat.fixed : stat.atLevelOne));
}

int NinjaCard::valueOf(const NinjaStat& stat, int potential) const {
  // A ninja with fixed values ignores level, reincarnation and potential alike.
  if (m_row.m_calctype == 0) return baseOf(stat);
  // With m_newlife_times_basis at 0.2 a level-one column of 100 counts as 120. Growth has a factor
  // of its own, so the two can rise at different rates.
  const double basis = reborn() ? 1.0 + m_newLife.m_newlife_times_basis : 1;
  const double growth = reborn() ? 1.0 + m_newLife.m_newlife_times_grow : 1;
  // Potential is added after the growth, so reincarnation does not multiply it.
  return saturatedSum(grownValue(basis * (m_row.*stat.atLevelOne), growth * (m_row.*stat.growth), level()), potential);
}

int NinjaCard::dravik_GetAttackMin() const { return valueOf(attackMin, m_attackPotential); }
int NinjaCard::dravik_GetAttackMax() const { return valueOf(attackMax, m_attackPotential); }
int NinjaCard::dravik_GetDefenseMin() const { return valueOf(defenseMin, m_defensePotential); }
int NinjaCard::dravik_GetDefenseMax() const { return valueOf(defenseMax, m_defensePotential); }
// Chakra has no potential, so the default of 0 applies.
int NinjaCard::dravik_GetChakraMin() const { return valueOf(chakraMin); }
int NinjaCard::dravik_GetChakraMax() const { return valueOf(chakraMax); }

int NinjaCard::dravik_GetBaseAttackMin() const { return baseOf(attackMin); }
int NinjaCard::dravik_GetBaseAttackMax() const { return baseOf(attackMax); }
int NinjaCard::dravik_GetBaseDefenseMin() const { return baseOf(defenseMin); }
int NinjaCard::dravik_GetBaseDefenseMax() const { return baseOf(defenseMax); }
int NinjaCard::dravik_GetBaseChakraMin() const { return baseOf(chakraMin); }
int NinjaCard::dravik_GetBaseChakraMax() const { return baseOf(chakraMax); }

int NinjaCard::dravik_GetRoundAttack() const { return randomValue(dravik_GetAttackMin(), dravik_GetAttackMax()); }
int NinjaCard::dravik_GetRoundDefense() const { return randomValue(dravik_GetDefenseMin(), dravik_GetDefenseMax()); }
int NinjaCard::dravik_GetRoundChakras() const { return randomValue(dravik_GetChakraMin(), dravik_GetChakraMax()); }

engine::Frame* NinjaCard::dravik_GetCardIcon(int size) const { return CGameObjElement::dravik_GetNinjaIcon(size, m_row.m_ninjaicon); }
engine::Frame* NinjaCard::dravik_GetCardFrame(int size) const { return CGameObjElement::dravik_GetNinjaFrame(size, dravik_GetQuality()); }

std::string NinjaCard::dravik_GetFrameIcon(int size, int quality) {
  const char* name = size == E_FRAMETYPE_SMALL ? "small_icon_frame_0" : size == E_FRAMETYPE_MIDDLE ? "middle_frame_0" : "frame_big_0";
  // Quality 3 at the small size gives small_icon_frame_03.
  return name + std::to_string(quality);
}

LevelRules NinjaCard::levelRules() const {
  LevelRules rules = LevelRules::of<Struct_Ninjaupgrade>();
  rules.scansOn = true;
  rules.emptyBar = 0.02f;
  if (reborn()) {
    // These are added to the factors that the rules start with, not multiplied by them. They count
    // under the same condition, reborn(), as the factors in valueOf.
    rules.expFactor += m_newLife.m_newlife_times_exp;
    rules.costFactor += m_newLife.m_newlife_times_proexp;
    rules.silverFactor += m_newLife.m_newlife_times_needmoney;
  }
  return rules;
}

void NinjaCard::dravik_SetStrengthLevel(int level) {
  // Compared before the member is overwritten. An unchanged level, or a ninja in no team, causes
  // no reload.
  if (level != m_strengthLevel && dravik_IsUsingInAnyTeam()) reloadActiveTeam();
  m_strengthLevel = level;
}

void NinjaCard::dravik_SetReincarnationLevel(int level) {
  if (level != m_reincarnationLevel && dravik_IsUsingInAnyTeam()) reloadActiveTeam();
  // Changes the level only; m_newLife keeps its row until dravik_InitFromID or
  // dravik_InitReincarnationData replaces it.
  m_reincarnationLevel = level;
}

NinjaBonus NinjaBonus::operator+(const NinjaBonus& other) const {
  // Saturates member by member, so a chain of additions stays within int.
  return {saturatedSum(attack, other.attack), saturatedSum(defense, other.defense), saturatedSum(chakra, other.chakra)};
}

NinjaBonus NinjaCard::strengthBonus(int strengthLevel) const {
  // Level 0 means no strengthening and is answered without a table lookup.
  const float factor = strengthLevel ? tableRow<Struct_Ninjastrengthconfig>(strengthLevel).m_addprop : 0;
  // Takes the factor of the middle of the range, as one number for both ends: 100 to 140 with a
  // factor of 0.25 gives 240 * 0.25 / 2 = 30. The ranges used already hold level, reincarnation
  // and potential.
  const auto half = [factor](int low, int high) { return saturate(float(saturatedSum(low, high)) * factor / 2); };
  return {half(dravik_GetAttackMin(), dravik_GetAttackMax()), half(dravik_GetDefenseMin(), dravik_GetDefenseMax()),
          half(dravik_GetChakraMin(), dravik_GetChakraMax())};
}

// Five per cent of the value, doubled for each life: 100 in life 3 gives 100 * 8 * 0.05 = 40. A
// negative life counts as 0, which still gives the plain five per cent. Working in double lets a
// high life grow past int before saturate cuts it.
int NinjaCard::GetZhuanshengAdd(int value, int life) { return saturate(std::ldexp(double(value), std::max(life, 0)) * 0.05); }

int NinjaCard::lifeBonus(int life) const {
  const bool attacks = m_row.m_ninjaattacktype == 0;
  // Reads the level-one columns whatever m_calctype says, so neither level nor potential changes
  // this bonus.
  const unsigned sum = attacks ? m_row.m_attackmin + m_row.m_attackmax : m_row.m_defensemin + m_row.m_defensemax;
  // The halving drops the remainder: 101 and 120 make 110, which in life 2 gives 22.
  return GetZhuanshengAdd(saturate(sum / 2), life);
}

void NinjaCard::appendCombins(unsigned ninja, size_t most, std::vector<Struct_Ninjamatch>& out) {
  const auto* matches = &gameTable<Struct_Ninjamatch>();
  Struct_Ninjamatch match;
  // The limit counts what is already in out, which is not cleared: with two entries there and a
  // limit of 6, at most four are added. The walk goes by position and ends at the first one the
  // table does not have.
  for (int i = 0; out.size() < most && matches->GetEntryBySN(i, &match); ++i)
    if (match.m_ninja_id == ninja) out.push_back(match);
}

void NinjaCard::dravik_GetAllCombin(std::vector<Struct_Ninjamatch>& out) const { appendCombins(m_row.m_id, 6, out); }

bool NinjaCard::loadRow(int dataId) { return copyRow(dataId, m_row); }

void NinjaCard::dravik_InitFromID(int dataId) {
  // Has to come first, since the quality used on the next line is read from the new row. The new
  // row also brings its own level.
  loadRow(dataId);
  copyRow(NewLife::row(dravik_GetQuality(), m_reincarnationLevel), m_newLife);
}

void NinjaCard::dravik_InitFromNetData(const CardNetData& data) {
  m_strengthLevel = data.m_strengthLevel;
  // Set before dravik_InitFromID, which picks the reincarnation factors by it.
  m_reincarnationLevel = data.m_reincarnationLevel;
  m_attackPotential = data.m_attackPotentialValue;
  m_defensePotential = data.m_defensePotentialValue;
  dravik_InitFromID(data.m_dataid);
  // Follows the load, which has just put the table's level into the row. A record with level 0
  // keeps that one.
  if (data.m_level != 0) storeLevel(data.m_level);
  dravik_SetCardCamp(data.m_camp);
  dravik_SetGUID(data.m_guid);
  dravik_SetInUse(data.m_isused, -1);
  // Left until the row, level and factors that levelRules depends on are in place.
  dravik_AddExp(data.m_exp);
}

void NinjaCard::dravik_OutPutBuffer(ByteBuffer& out) const {
  // Stands ahead of the shared record; dravik_InitFromBuffer has to read it back in the same
  // place.
  out << m_inUse;
  writeRecord(out);
}

void NinjaCard::dravik_InitFromBuffer(ByteBuffer& in) {
  in >> m_inUse;
  readRecord(in);
}

int CPlayerNinja::dravik_GetNeedSilver() const {
  // The doll's price comes from the settings table, so neither its level nor its reincarnation
  // alters it.
  if (rowId() == trainingDollId) return saturate(tableRow<Struct_Normalconfig>(trainingDollSilver).m_configval);
  return NinjaCard::dravik_GetNeedSilver();
}

void CPlayerNinja::dravik_InitFromNetData(const CardNetData& data) {
  m_tupoLevel = data.m_tupoLevel;
  // These and the three additions below are copied as they arrive; they are limited to int only
  // when bonus() sums them.
  setTupoAttrAdd(data.m_nTupoAttactAdd, data.m_nTupoDefenseAdd, data.m_nTupoChakraAdd);
  m_attackAdd = data.m_attackAdd;
  m_defenceAdd = data.m_defenseAdd;
  m_chakraAdd = data.m_chakraAdd;
  NinjaCard::dravik_InitFromNetData(data);
}

// The three are plain ints, so the compiler does not notice swapped arguments; keep to attack,
// defence, chakra as in NinjaBonus.
void CPlayerNinja::setTupoAttrAdd(int attack, int defence, int chakra) {
  m_tupoAttack = attack;
  m_tupoDefence = defence;
  m_tupoChakra = chakra;
}

void CPlayerNinja::GetTupoAttrAdd(int& attack, int& defence, int& chakra) const {
  attack = m_tupoAttack;
  defence = m_tupoDefence;
  chakra = m_tupoChakra;
}

NinjaBonus CPlayerNinja::bonus() const {
  // The attack and defence potentials are not added here, because the ranges behind
  // strengthBonus() already contain them.
  return strengthBonus() + NinjaBonus{m_tupoAttack, m_tupoDefence, m_tupoChakra} + NinjaBonus{m_attackAdd, m_defenceAdd, m_chakraAdd};
}

// Quality 6 is the lowest that can be split.
bool CPlayerNinja::canSplit() const { return dravik_GetQuality() > 5 && !dravik_IsUsingInAnyTeam(); }

bool CPlayerNinja::canTrainSoul() const {
  constexpr int allowed = 81;            // and the quality
  // Above quality 5 canSplit() settles it. Below that a setting decides by quality: quality 3
  // reads entry 84, which has to be 1. Being in a team rules out both ways.
  return canSplit() || (!dravik_IsUsingInAnyTeam() && CConfigMgr::dravik_GetValue(allowed + dravik_GetQuality()) == 1);
}

bool CPlayerNinja::canInherit() const {
  return !dravik_IsUsingInAnyTeam() && dravik_GetReincarnationLevel() <= 3 && CPlayerDataMgr::get().isFuncOpen(kFuncInherit);
}

void CPlayerNinjaPiece::dravik_InitFromNetData(const CardNetData& data) {
  initPieces(data);
  CardNetData ninja = data;
  // The record is const, so a copy carries the change: initPieces has had the real guid, and the
  // ninja shown takes -1 instead.
  ninja.m_guid = -1;
  NinjaCard::dravik_InitFromNetData(ninja);
}
