/*
 * Keeps how far the player has come in the towers, the normal chapters and the hard chapters. The
 * XML readers fill this state from a reply, and the setters move it on during play. Tower n is at
 * index n - 1 of m_towers, so the list has no gaps and its length tells how many towers are open.
 * A hard chapter counts as begun as soon as it has a record in m_hardChapters.
 */
#include "Saturate.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "utils/XmlFields.h"

static constexpr int lastFloors = 7, towerDone = 8;  // progress in a tower

void CPlayerDataMgr::dravik_ReadChapterProcessFromXML(const XmlElement& root) {
  const XmlElement list = root.child("duplist");
  // Without a list the progress known so far is kept.
  if (!list) return;
  m_towers.clear();
  m_currentRound = list.attribute("current_round").number(1);
  m_remainingResets = list.attribute("remain_reset_count").number();
  m_sweeping = list.attribute("status").number();
  const auto most = unsigned(list.attribute("maxchap").number(1));
  for (const XmlElement& tower : list.childrenFrom("dup")) {
    // Towers must come as 1, 2, 3 and so on, since the index stands for the number. From 1, 2, 4
    // the first two are kept.
    if (tower.child("chapid").number() != int(m_towers.size()) + 1) break;
    m_towers.push_back(tower.child("process").number());
    if (m_towers.size() >= most) break;
  }
}

void CPlayerDataMgr::dravik_ChapterProcessForward(int tower, int) {
  if (tower < 1 || tower > int(m_towers.size())) return;
  int& progress = m_towers[tower - 1];
  // Below the last floors it is a plain step. At 7 the tower is closed with 8 and the next one
  // opens at 1: {8, 7} becomes {8, 8, 1}. The last tower of the table stays at 7.
  if (progress != lastFloors) {
    progress = saturatedSum(progress, 1);
  } else if (tower != rowCount<Struct_Rushtower>()) {
    // Must come before push_back, which may move the elements and leave the reference dangling.
    progress = towerDone;
    m_towers.push_back(1);
  }
}

int CPlayerDataMgr::dravik_GetChapterProcess(int tower) const {
  // A tower that is not open yet has progress 0.
  return tower >= 1 && tower <= int(m_towers.size()) ? m_towers[tower - 1] : 0;
}

static constexpr XmlField<CProfileData> normalFields[] = {
  {"chapid", &CProfileData::m_normalchapterid}, {"roundid", &CProfileData::m_normalroundid},
  {"subroundid", &CProfileData::m_normalsubroundid}, {"restback", &CProfileData::m_normalrestback},
  {"maxround", &CProfileData::m_normalmaxround},
};
static constexpr XmlField<CChapterList> hardFields[] = {
  {"id", &CChapterList::chapterId}, {"hardLevel", &CChapterList::hardLevel}, {"roundid", &CChapterList::roundId},
  {"subroundid", &CChapterList::subRoundId}, {"maxround", &CChapterList::maxRound},
};

void CPlayerDataMgr::dravik_InitRoundInfoFromXML(const XmlElement& root) {
  readFields(root.child("normal"), normalFields, m_profile);
  m_hardChapters.clear();
  for (const XmlElement& element : root.child("chaplist").children("chap")) {
    CChapterList chapter;
    readFields(element, hardFields, chapter);
    // If a chapter is listed twice, emplace keeps the first record.
    m_hardChapters.emplace(chapter.chapterId, chapter);
  }
}

void CPlayerDataMgr::dravik_SetNormalCompleteProcess(int chapter, int round, int subRound) {
  m_profile.m_normalchapterid = chapter;
  m_profile.m_normalroundid = round;
  m_profile.m_normalsubroundid = subRound;
}

void CPlayerDataMgr::dravik_GetNormalCompleteProcess(int* chapter, int* round, int* subRound) const {
  if (chapter) *chapter = m_profile.m_normalchapterid;
  if (round) *round = m_profile.m_normalroundid;
  if (subRound) *subRound = m_profile.m_normalsubroundid;
}

CChapterList CPlayerDataMgr::dravik_GetChapterInfo(int chapter) const {
  const auto found = m_hardChapters.find(chapter);
  // Looked up with find, because an inserted record would make dravik_IsNormalHardLevel answer
  // differently.
  return found == m_hardChapters.end() ? CChapterList() : found->second;
}

bool CPlayerDataMgr::dravik_IsNormalHardLevel(int chapter) const { return !m_hardChapters.count(chapter); }

void CPlayerDataMgr::dravik_SetHardCompleteprocess(int chapter, int round, int subRound) {
  // Creates the record on first use, after which dravik_IsNormalHardLevel is false for this
  // chapter. The hard level and the maximum round are left as they were.
  CChapterList& record = m_hardChapters[chapter];
  record.chapterId = chapter;
  record.roundId = round;
  record.subRoundId = subRound;
}
