/*
 * Applies server replies, payments and gains to the logged-in player's profile, teams and
 * consumables. After login readPlayerState() reads the profile, then the cards, then the teams,
 * and sorts the card lists last. Maximum energy, attack count and needed experience come from the
 * table row of the current level, so they change as soon as m_level does, and merit works likewise
 * with its own table. Sums are saturated, so that large rewards stop at the limit of int instead
 * of wrapping round.
 */
#include "gameobj/PlayerDataMgr.h"
#include "Saturate.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FuncOpenMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/TableRow.h"
#include "utils/XmlFields.h"
#include <algorithm>

CPlayerDataMgr::CPlayerDataMgr() {
  for (int i : {0, 1}) m_teams[i].dravik_SetTeamId(i);
}

CPlayerDataMgr::~CPlayerDataMgr() {
  // The set holds each pointer once, so a card added twice is still deleted once; the card lists
  // themselves own nothing.
  for (IGameCardBase* card : m_owned) delete card;
}

static constexpr XmlField<CProfileData> userFields[] = {
  {"cash", &CProfileData::m_gold}, {"coin", &CProfileData::m_silver}, {"curaction", &CProfileData::m_bodyvalue},
  {"cursp", &CProfileData::m_fightcount}, {"level", &CProfileData::m_level}, {"country", &CProfileData::m_countrytype},
  {"maxteammember", &CProfileData::m_maxmembersize}, {"activeTeamId", &CProfileData::m_activeTeamId},
  {"attactlow", &CProfileData::m_attactlow}, {"attacthigh", &CProfileData::m_attacthigh},
  {"defenselow", &CProfileData::m_defenselow}, {"defensehigh", &CProfileData::m_defensehigh},
  {"chakralow", &CProfileData::m_chakralow}, {"chakrahigh", &CProfileData::m_chakrahigh},
  {"caneat", &CProfileData::m_caneat}, {"meritlevel", &CProfileData::m_meritlevel},
  {"meritscore", &CProfileData::m_meritexp}, {"warpower", &CProfileData::m_warpower},
  {"score", &CProfileData::m_exp}, {"viplevel", &CProfileData::m_viplevel},
  {"soul", &CProfileData::m_soulvalue}, {"totalm", &CProfileData::m_totalm},
};

void CPlayerDataMgr::dravik_UpdatePlayerDataFromXML(const XmlElement& user) {
  if (!user) return;
  // The uid is replaced only when the element is there; a partial update keeps the old one.
  if (const XmlElement uid = user.child("uid")) m_profile.m_uid = uid.text();
  m_profile.m_name = user.child("nick").text(m_profile.m_name);
  readFields(user, userFields, m_profile);
  // Caps what the server sent before fillTeam() uses it as its target, so that no team is asked to
  // grow beyond maxSlots.
  m_profile.m_maxmembersize = std::min(m_profile.m_maxmembersize, CActiveTeamMgr::maxSlots);
  // Makes the id 0 or 1: a 2 from the server selects team 0.
  m_profile.m_activeTeamId = m_profile.m_activeTeamId == 1;

  dravik_InitEnergyPassTime();
  // The fallback is read after the Init call, so a reply without this time restarts the timer with
  // the elapsed time that call left.
  dravik_SetEnergyPassTime(user.child("LastActionUpdatePastTime").number(m_energyTimer.elapsed));
  dravik_InitPkPassTime();
  dravik_SetPkPassTime(user.child("LastSPUpdatePastTime").number(m_attackTimer.elapsed));
  for (CActiveTeamMgr& team : m_teams) fillTeam(team);
}

void CPlayerDataMgr::dravik_InitPlayerDataFromXML(const XmlElement& user) {
  if (!user) return;
  dravik_UpdatePlayerDataFromXML(user);
  // Must follow the update, which settles both the active team and the capped size used here.
  dravik_GetActiveTeam()->dravik_InitSize(m_profile.m_maxmembersize);
}

void CPlayerDataMgr::readPlayerState(const XmlElement& reply) {
  dravik_InitPlayerDataFromXML(reply.child("user"));
  for (const XmlElement& card : reply.children("card")) dravik_AddObjFromXML(card);
  dravik_AddChipbagObjFromXML(reply.child("chipbag"));
  constexpr const char* elements[][2] = {{"suitlist", "ninjalist"}, {"defensesuitlist", "defenseninjalist"}};
  for (int team : {0, 1}) {
    // A team's suits and slots are each read only when their element is present; otherwise the
    // team keeps what it has.
    if (const XmlElement suits = reply.child(elements[team][0])) m_teams[team].dravik_InitSuitInfoFromXML(suits);
    if (const XmlElement slots = reply.child(elements[team][1])) m_teams[team].dravik_InitFromXML(slots);
  }
  for (int kind = 0; kind < e_obj_count; ++kind) dravik_Resort(kind);  // what a team uses comes first
  const XmlElement progress = reply.child("chapinfo");
  CChapterMgr::get().dravik_SetCurrentChapter(progress.attribute("currentchap").number(1));
  CChapterMgr::get().dravik_SetCurrentSection(progress.attribute("currentstage").number(1));
}

void CPlayerDataMgr::fillTeam(CActiveTeamMgr& team) const {
  while (team.dravik_GetMemberCount() < m_profile.m_maxmembersize) team.dravik_IncTeamCard();
}

void CPlayerDataMgr::dravik_AddSilver(int amount) {
  // A loss larger than the balance ends at 0: 50 silver and -80 leave 0.
  m_profile.m_silver = std::max(saturatedSum(m_profile.m_silver, amount), 0);
}

void CPlayerDataMgr::dravik_SetGold(int amount) { m_profile.m_gold = std::max(amount, 0); }
// The subtraction is done in double so that it cannot overflow int; 30 gold at a price of 50 gives
// -20, which dravik_SetGold() raises to 0.
void CPlayerDataMgr::payGold(int price) { dravik_SetGold(saturate(double(m_profile.m_gold) - price)); }

void CPlayerDataMgr::dravik_AddGold(int amount) {
  const int gold = saturatedSum(m_profile.m_gold, amount);
  // A loss that the gold does not cover is dropped whole: 30 gold and -50 leave 30.
  if (gold >= 0) m_profile.m_gold = gold;
}

const Struct_Playerlevel* CPlayerDataMgr::levelRow() const { return findRow<Struct_Playerlevel>(m_profile.m_level); }
const Struct_Playemedal* CPlayerDataMgr::meritRow() const { return findRow<Struct_Playemedal>(m_profile.m_meritlevel); }

// A column of a row that may be missing.
template<class Row> static int valueOf(const Row* row, std::uint32_t Row::*column, int missing) {
  return row ? int(row->*column) : missing;
}

int CPlayerDataMgr::dravik_GetMaxBodyValue() const { return valueOf(levelRow(), &Struct_Playerlevel::m_own_strengval, -1); }
int CPlayerDataMgr::dravik_GetMaxAttackCount() const { return valueOf(levelRow(), &Struct_Playerlevel::m_own_fightcount, -1); }

void CPlayerDataMgr::dravik_AddBodyValue(int amount) {
  // The limit is checked before adding, not after: 95 of 100 plus 20 gives 115. At or above the
  // limit no amount has an effect, not even a negative one.
  if (m_profile.m_bodyvalue < dravik_GetMaxBodyValue()) m_profile.m_bodyvalue = saturatedSum(m_profile.m_bodyvalue, amount);
}

void CPlayerDataMgr::dravik_AddAttackVal(int amount) {
  // Here the sum itself is capped: 9 of 10 plus 5 gives 10.
  m_profile.m_fightcount = std::min(saturatedSum(m_profile.m_fightcount, amount), dravik_GetMaxAttackCount());
}

void CPlayerDataMgr::dravik_SetAttackVal(int value) {
  // A value above the maximum is ignored, not capped: with a maximum of 10, setting 12 leaves the
  // old count.
  if (value <= dravik_GetMaxAttackCount()) m_profile.m_fightcount = value;
}

void CPlayerDataMgr::dravik_FullRecover() {
  m_profile.m_bodyvalue = dravik_GetMaxBodyValue();
  m_profile.m_fightcount = dravik_GetMaxAttackCount();
}

static bool isConsumable(int kind) { return kind >= 0 && kind < e_con_typecount; }

int CPlayerDataMgr::dravik_GetConsumableCount(ECONSUMABLETYPE kind) const {
  return isConsumable(kind) ? m_consumables.counts[kind] : 0;
}

void CPlayerDataMgr::dravik_AddConsumableCount(ECONSUMABLETYPE kind, int amount) {
  // The kind indexes an array, so one out of range must be turned away first.
  if (isConsumable(kind)) m_consumables.counts[kind] = saturatedSum(m_consumables.counts[kind], amount);
}

// Experience counts from the start of the current level, and one call can pass several levels. If
// levels 1 and 2 need 100 and 200, a level 1 player with 350 goes to 250 at level 2, then to 50 at
// level 3, with one event for each step.
bool CPlayerDataMgr::dravik_AddExp(int exp) {
  m_profile.m_exp = saturatedSum(m_profile.m_exp, exp);
  const int highest = rowCount<Struct_Playerlevel>();
  // At the last level the experience has already been added, but nothing is spent.
  if (m_profile.m_level == highest) return false;
  const int before = m_profile.m_level;
  // The 64-bit cast keeps the comparison signed; against the unsigned column a negative experience
  // would count as huge.
  for (const auto* row = levelRow(); row && m_profile.m_level != highest && m_profile.m_exp >= std::int64_t(row->m_need_exp);) {
    m_profile.m_exp -= int(row->m_need_exp);
    ++m_profile.m_level;
    auto* event = new CLevelUpMsg(E_ROUNDMSG_LEVELUP);
    event->SetData(m_profile.m_level - 1, m_profile.m_level);
    CRoundEventMgr::get().AddMsg(event);

    const auto* next = levelRow();
    // If the new level has no row, the row just completed supplies the values, and the null next
    // then ends the loop.
    const auto& reached = next ? *next : *row;
    // Energy above the new maximum is kept, while the attack count is set to exactly the new one.
    m_profile.m_bodyvalue = std::max(m_profile.m_bodyvalue, int(reached.m_own_strengval));
    m_profile.m_fightcount = int(reached.m_own_fightcount);
    row = next;
  }
  fillTeam(*dravik_GetActiveTeam());
  return m_profile.m_level > before;
}

int CPlayerDataMgr::dravik_GetNextLevelExp() const { return valueOf(levelRow(), &Struct_Playerlevel::m_need_exp, -1); }

float CPlayerDataMgr::dravik_GetLevelRatio() const {
  const auto* row = levelRow();
  // The zero test avoids a division by zero. At the last level experience is not spent, so the
  // ratio can exceed 1.
  return row && row->m_need_exp ? float(m_profile.m_exp) / float(row->m_need_exp) : 0;
}

Struct_Playerlevel CPlayerDataMgr::dravik_GetPlayerLevelInfo(int level) const { return tableRow<Struct_Playerlevel>(level); }

void CPlayerDataMgr::dravik_AddMerit(int points) {
  m_profile.m_meritexp = saturatedSum(m_profile.m_meritexp, points);
  for (const auto* row = meritRow(); row && m_profile.m_meritexp >= std::int64_t(row->m_needmedal);) {
    // The next rank is looked up before paying, so that points are not taken for a rank that does
    // not exist.
    const auto* next = findRow<Struct_Playemedal>(m_profile.m_meritlevel + 1);
    if (!next) return;                   // the last rank keeps its medal, and its points
    m_profile.m_meritexp -= int(row->m_needmedal);
    ++m_profile.m_meritlevel;
    row = next;
  }
}

int CPlayerDataMgr::dravik_GetCurrentMerit(int meritLevel, int extra) const {
  const auto* row = findRow<Struct_Playemedal>(meritLevel);
  // Gives the points that the rank needs plus extra, not the points the player has; -1 for an
  // unknown rank.
  return row ? saturatedSum(int(row->m_needmedal), extra) : -1;
}

std::string CPlayerDataMgr::dravik_GetMeritIcon() const {
  const int level = m_profile.m_meritlevel;
  const bool known = level >= 1 && level <= rowCount<Struct_Playemedal>();
  return known ? tableRow<Struct_Playemedal>(level).m_merit_icon : "";
}

int CPlayerDataMgr::dravik_GetPlayerAttack() const {
  // Adds the shares of level and merit rank; a missing row counts as 0, so the other share still
  // stands.
  return saturatedSum(valueOf(levelRow(), &Struct_Playerlevel::m_playerattack, 0),
                      valueOf(meritRow(), &Struct_Playemedal::m_attackmin, 0));
}

int CPlayerDataMgr::dravik_GetPlayerDefense() const {
  return saturatedSum(valueOf(levelRow(), &Struct_Playerlevel::m_playerdefense, 0),
                      valueOf(meritRow(), &Struct_Playemedal::m_defensemin, 0));
}

bool CPlayerDataMgr::isFuncOpen(E_FuncopenType feature) const {
  const auto& features = CFuncOpenMgr::get().getFuncOpenData();
  const auto found = features.find(feature);
  // A feature without an entry counts as open; only an entry can close it.
  return found == features.end() || found->second.opened;
}

// A null key is replaced because std::string must not be built from null. Reading an unknown key
// also stores it, with 0, which is why this method is not const.
int CPlayerDataMgr::dravik_GetActivityNews(const char* key) { return m_activityNews[key ? key : ""]; }
void CPlayerDataMgr::dravik_SetActivityNews(const char* key, int value) { m_activityNews[key ? key : ""] = value; }
