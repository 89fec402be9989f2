/*
 * Keeps the index of chapters and stages, the player's place in the story and the progress within
 * the selected chapter. dravik_InitRoundInfo has to run first, because its counts cap the
 * selection and size the list of sections. After a chapter is selected, readChapter fills that
 * list from the server's answer, and readPlayed later updates one section and the current place.
 * The fill-drop lookups at the end use none of this state and scan their table on each call.
 */
#include "gameobj/ChapterMgr.h"
#include "gameobj/FillDropData.h"
#include "gameobj/TableRow.h"
#include "utils/XmlReader.h"
#include <algorithm>
#include <cstdlib>

// Looks up without inserting, which operator[] would do. A missing key gives a zero value, so an
// unknown chapter has 0 sections.
template<class Map> static typename Map::mapped_type valueIn(const Map& map, const typename Map::key_type& key) {
  const auto found = map.find(key);
  return found == map.end() ? typename Map::mapped_type() : found->second;
}

void CChapterMgr::dravik_InitRoundInfo() {
  dravik_Clear();
  m_chapterCount = rowCount<Struct_Storyinfo>();
  for (int id = 1; id <= rowCount<Struct_Roundinfo>(); ++id) {
    const auto* row = findRow<Struct_Roundinfo>(id);
    if (!row) continue;
    const ChapterSectionInfo key{int(row->m_storyid), int(row->m_stage_id)};
    // emplace leaves an existing entry alone, so a stage keeps the id of its first row while count
    // grows with each row. Rows 7, 8 and 9 of one stage give id 7 and count 3.
    const auto [stage, isNew] = m_index.emplace(key, ChapterSectionData{id, 0});
    ++stage->second.count;
    // Raised only by a stage's first row, so this counts stages, not rows.
    if (isNew) ++m_sectionCounts[key.chapter];
  }
}

// The selection and the current place are left as they are.
void CChapterMgr::dravik_Clear() {
  m_index.clear();
  m_sectionCounts.clear();
  m_sections.clear();
}

int CChapterMgr::dravik_GetChapterSectionCount(int chapter) const { return valueIn(m_sectionCounts, chapter); }
ChapterSectionData CChapterMgr::section(int chapter, int stage) const { return valueIn(m_index, {chapter, stage}); }
Struct_Roundinfo CChapterMgr::dravik_GetRoundInfoByRow(int id) const { return tableRow<Struct_Roundinfo>(id); }

void CChapterMgr::dravik_SetSelectedChapter(int chapter) { m_selected.chapter = std::min(chapter, m_chapterCount); }

// The limit is the stage count of the selected chapter, so the chapter must be selected before the
// stage.
void CChapterMgr::dravik_SetSelectedSection(int stage) {
  m_selected.stage = std::min(stage, dravik_GetChapterSectionCount(m_selected.chapter));
}

void CChapterMgr::setSelectedChapterSections(const std::vector<SectionDataInfo>& reported) {
  // One blank section for each stage, numbered from 1, so that stages the server does not report
  // have an entry, too.
  m_sections.assign(dravik_GetChapterSectionCount(m_selected.chapter), {});
  for (size_t i = 0; i < m_sections.size(); ++i) m_sections[i].stage = int(i) + 1;
  // A reported stage that the chapter does not have finds no entry and is dropped.
  for (const SectionDataInfo& section : reported)
    if (SectionDataInfo* known = selectedChapterSection(section.stage)) *known = section;
}

// The pointer leads into m_sections and is valid only until the list is filled again or cleared.
SectionDataInfo* CChapterMgr::selectedChapterSection(int stage) {
  const auto found = std::find_if(m_sections.begin(), m_sections.end(), [stage](const auto& each) { return each.stage == stage; });
  return found == m_sections.end() ? nullptr : &*found;
}

SectionDataInfo CChapterMgr::selectedSectionProgress() {
  const SectionDataInfo* known = selectedChapterSection(m_selected.stage);
  return known ? *known : SectionDataInfo();
}

// In a chapter before the current one every stage is open. With chapter 3 both current and
// selected and current stage 5, stage 5 is open and 6 is not.
bool CChapterMgr::isSelectedStageOpen(int stage) const {
  return m_current.chapter > m_selected.chapter || stage <= m_current.stage;
}

// A stage is passed once the next number is open. This works for the last stage as well, although
// no next one exists, because a later current chapter opens any number.
bool CChapterMgr::isSelectedStagePassed() const { return isSelectedStageOpen(m_selected.stage + 1); }

// ---- answers of the server

static void readProgress(const XmlElement& element, SectionDataInfo& section) {
  // Positions start at 1, so a lower number in the answer is raised to it.
  section.position = std::max(element.attribute("pos").number(), 1);
  section.positionTime = element.attribute("pos_time").number();
  section.bossFights = element.attribute("pk_boss_times").number();
}

void CChapterMgr::readChapter(const XmlElement& reply, int playerLevel) {
  constexpr int lastBeginnerLevel = 19;  // until then the player is led on
  if (const XmlElement preview = reply.child("preview")) {
    m_current.stage = preview.attribute("currentstage").number();
    const int last = preview.attribute("laststage").number();
    // Up to level 19 the selection jumps to the current stage; from level 20 on it returns to the
    // last stage that the answer names.
    dravik_SetSelectedSection(playerLevel <= lastBeginnerLevel ? m_current.stage : last);
  }
  // Also runs without a preview. It lifts a selection below 1 to the first stage and applies the
  // limit of the selected chapter again.
  dravik_SetSelectedSection(std::max(m_selected.stage, 1));

  std::vector<SectionDataInfo> sections;
  for (const XmlElement& stage : reply.child("stagelist").children("stage")) {
    sections.push_back({stage.attribute("stageid").number()});
    readProgress(stage, sections.back());
  }
  setSelectedChapterSections(sections);
  // Without this element the earlier rate and time stay in force.
  if (const XmlElement bonus = reply.child("expbuf"))
    dravik_setRateExpAndTime(bonus.attribute("addrate").number(), bonus.attribute("exp_time").number());
}

StoryAdvance CChapterMgr::readPlayed(const XmlElement& progress) {
  // Copied because m_current is overwritten below, and the advance is found by comparing the two.
  const ChapterSectionInfo before = m_current;
  StoryAdvance advance;
  if (SectionDataInfo* section = selectedChapterSection(m_selected.stage)) {
    // Must be read before readProgress replaces the position.
    advance.from = section->position;
    readProgress(progress, *section);
    advance.to = section->position;
  }
  // A missing attribute keeps the old value, so an answer without both reports no advance.
  m_current = {progress.attribute("curchapter").number(before.chapter), progress.attribute("curstage").number(before.stage)};
  // The chapter is compared first, since stage numbers start again in a new one: going from
  // chapter 2, stage 8 to chapter 3, stage 1 is an advance although the stage number falls. A new
  // stage counts only in the selected chapter.
  if (m_current.chapter > before.chapter) advance.reached = StoryAdvance::Chapter;
  else if (m_current.chapter == m_selected.chapter && m_current.stage > before.stage) advance.reached = StoryAdvance::Stage;
  return advance;
}

// ---- how rewards are shown

Struct_FillDropData CChapterMgr::dravik_FindFillDropData(int type1, int type2, int id) const {
  return findFillDropData(type1, type2, id);
}

// Collects pointers to the table's rows of this type, not copies; gaps in the ids are skipped.
static std::vector<const Struct_FillDropData*> fillDrops(int type) {
  std::vector<const Struct_FillDropData*> rows;
  for (int id = 1; id <= rowCount<Struct_FillDropData>(); ++id) {
    const auto* row = findRow<Struct_FillDropData>(id);
    if (row && int(row->m_drop_value_type3) == type) rows.push_back(row);
  }
  return rows;
}

int CChapterMgr::dravik_GetFillDropCount(int type) const { return int(fillDrops(type).size()); }

Struct_FillDropData CChapterMgr::dravik_RandFillDropData(int type) const {
  const auto rows = fillDrops(type);
  // The empty list is caught first, because a remainder by 0 is undefined. Otherwise each row of
  // the type has about the same chance.
  return rows.empty() ? Struct_FillDropData() : *rows[lrand48() % rows.size()];
}
