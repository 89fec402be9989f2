#pragma once
#include "Rows.h"
#include "Singleton.h"
#include "gameobj/Countdown.h"
#include <map>
#include <vector>

class XmlElement;

struct ChapterSectionInfo {
  int chapter = 0;
  int stage = 0;
  bool operator<(const ChapterSectionInfo& other) const {
    return chapter != other.chapter ? chapter < other.chapter : stage < other.stage;
  }
};

// A stage's contents are rows of the round table with consecutive ids.
struct ChapterSectionData {
  int firstRow = 0;
  int count = 0;
};

// How far the player is in one stage.
struct SectionDataInfo {
  int stage = 0;
  int position = 1;      // of the content reached, from 1
  int positionTime = 0;  // how often that content has been done
  int bossFights = 0;    // free ones left
};

// How far playing a content has brought the player.
struct StoryAdvance {
  enum { Content, Stage, Chapter } reached = Content;
  int from = 1, to = 1;  // contents of the stage played
};

// The shape of the story and the player's place in it. Chapters, their stages ("sections") and the contents
// of a stage count from 1.
class CChapterMgr : public Singleton<CChapterMgr> {
public:
  void dravik_InitRoundInfo();  // from the tables
  void dravik_Clear();
  int dravik_GetChapterNumber() const { return m_chapterCount; }
  int dravik_GetChapterSectionCount(int chapter) const;  // 0 for an unknown one, as below
  int dravik_GetSectionStart(int chapter, int stage) const { return section(chapter, stage).firstRow; }
  int dravik_GetSectionContentCount(int chapter, int stage) const { return section(chapter, stage).count; }
  Struct_Roundinfo dravik_GetRoundInfoByRow(int id) const;

  // The furthest the player has come.
  int dravik_GetCurrentChapter() const { return m_current.chapter; }
  void dravik_SetCurrentChapter(int chapter) { m_current.chapter = chapter; }
  int dravik_GetCurrentSection() const { return m_current.stage; }
  void dravik_SetCurrentSection(int stage) { m_current.stage = stage; }

  // What the player is looking at; nothing beyond the last. The chapter comes first.
  int dravik_GetSelectedChapter() const { return m_selected.chapter; }
  void dravik_SetSelectedChapter(int chapter);
  int dravik_GetSelectedSection() const { return m_selected.stage; }
  void dravik_SetSelectedSection(int stage);

  // The progress in the selected chapter, one element for each stage in order.
  std::vector<SectionDataInfo>& dravik_GetSelectedChapterSectionList() { return m_sections; }
  void setSelectedChapterSections(const std::vector<SectionDataInfo>& reported);  // stages not reported are new to the player
  SectionDataInfo* selectedChapterSection(int stage);                             // null for an unknown one

  SectionDataInfo selectedSectionProgress();  // of a stage that is new to the player when it is unknown
  bool isSelectedStageOpen(int stage) const;
  bool isSelectedStagePassed() const;

  // Answers of the server: the state of the selected chapter, and what playing a content of the selected stage has
  // changed.
  void readChapter(const XmlElement& reply, int playerLevel);
  StoryAdvance readPlayed(const XmlElement& progress);

  // How rewards are shown; a row with m_drop_value_type1 0 when there is none.
  Struct_FillDropData dravik_FindFillDropData(int type1, int type2, int id) const;
  int dravik_GetFillDropCount(int type) const;  // of the decoys of one group
  Struct_FillDropData dravik_RandFillDropData(int type) const;

  void dravik_setRateExpAndTime(int rate, int seconds) { m_expRate = rate, m_bonus.set(seconds); }
  int dravik_getRateExp() const { return m_expRate; }
  int dravik_getLeftTime() const { return m_bonus.left(); }  // as set
  const Countdown& bonus() const { return m_bonus; }  // pages count down their own copy, which knows when it was set

private:
  ChapterSectionData section(int chapter, int stage) const;

  std::map<ChapterSectionInfo, ChapterSectionData> m_index;
  std::map<int, int> m_sectionCounts;  // by chapter
  ChapterSectionInfo m_selected, m_current;
  int m_chapterCount = 0;
  int m_expRate = 1;
  Countdown m_bonus;                     // of more experience
  std::vector<SectionDataInfo> m_sections;
};

inline CChapterMgr& story() { return CChapterMgr::get(); }
