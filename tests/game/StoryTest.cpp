/*
 * Checks the story's rules without any screen: the layout of chapters and stages, progress read
 * from answers, and the drawing of decoys and rewards. The chapter manager belongs to the fixture
 * and is filled from the sample tables, so selections made in one test do not reach another.
 * Unknown numbers are tried throughout and must give zero, null or the nearest valid value.
 */
#include "SampleData.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/PlayingRoundMgr.h"
#include "utils/XmlReader.h"
#include <set>

struct Story : SampleData {
  Story() { story.dravik_InitRoundInfo(); }
  CChapterMgr story;
};

TEST_F(Story, ChaptersHoldStagesOfConsecutiveRounds) {
  // The second pass follows a second initialisation, which must replace the rounds instead of
  // appending them.
  for (int i = 0; i < 2; ++i, story.dravik_InitRoundInfo()) {
    EXPECT_EQ(story.dravik_GetChapterNumber(), 7);
    EXPECT_EQ(story.dravik_GetChapterSectionCount(2), 3);
    EXPECT_EQ(story.dravik_GetSectionStart(2, 1), 19);
    EXPECT_EQ(story.dravik_GetSectionContentCount(2, 1), 6);
  }
  EXPECT_EQ(story.dravik_GetChapterSectionCount(9) + story.dravik_GetSectionStart(1, 9) + story.dravik_GetSectionContentCount(0, 0), 0);
  EXPECT_EQ(story.dravik_GetRoundInfoByRow(9999).m_id, 0u);

  story.dravik_SetSelectedChapter(99);
  story.dravik_SetSelectedSection(99);
  // Both 99s are clamped to the last valid values, chapter 7 and stage 3, but a chapter of 0 is
  // kept.
  EXPECT_EQ(story.dravik_GetSelectedChapter() * 10 + story.dravik_GetSelectedSection(), 73);
  story.dravik_SetSelectedChapter(0);
  EXPECT_EQ(story.dravik_GetSelectedChapter(), 0);
}

TEST_F(Story, EveryStageOfAChapterHasItsProgress) {
  story.dravik_SetSelectedChapter(1);
  // Stage 8 does not exist and is dropped, stage 2 is missing and is added at position 1, and the
  // rest is sorted. As stage * 10 + position this gives 16, 21, 34.
  story.setSelectedChapterSections({{3, 4, 1, 5}, {8, 2, 0, 0}, {1, 6, 0, 2}});
  std::vector<int> positions;
  for (const SectionDataInfo& section : story.dravik_GetSelectedChapterSectionList()) positions.push_back(section.stage * 10 + section.position);
  EXPECT_EQ(positions, (std::vector<int>{16, 21, 34}));
  EXPECT_EQ(story.selectedChapterSection(3)->bossFights, 5);
  EXPECT_EQ(story.selectedChapterSection(0), nullptr);
}

TEST_F(Story, AChaptersAnswerSelectsAStage) {
  const auto read = [&](const std::string& preview, int level) {
    story.readChapter(XmlReply("<KOVARIS code='0'>" + preview + "<stagelist><stage stageid='3' pos='2'/><stage stageid='1' pos='0'/></stagelist></KOVARIS>").root(), level);
    return story.dravik_GetSelectedSection();
  };
  story.dravik_SetSelectedChapter(1);
  // Below level 20 currentstage decides, from 20 on laststage. Without a preview the selection
  // from the line before stays, so the order of these calls matters. A missing laststage gives 1,
  // and stage 9 is clamped to 3.
  EXPECT_EQ(read("", 1), 1);
  EXPECT_EQ(read("<preview currentstage='3' laststage='2'/>", 19), 3);
  EXPECT_EQ(read("<preview currentstage='3' laststage='2'/>", 20), 2);
  EXPECT_EQ(read("", 20), 2);
  EXPECT_EQ(read("<preview currentstage='3'/>", 20), 1);
  EXPECT_EQ(read("<preview currentstage='9'/>", 1), 3);
  // The answer's position 0 is raised to 1.
  EXPECT_EQ(story.selectedChapterSection(1)->position, 1);
  EXPECT_EQ(story.selectedChapterSection(3)->position, 2);
}

TEST_F(Story, PlayingOpensWhatFollows) {
  // Restores the same starting point each time: chapter 2, stage 2 reached, and every stage at
  // position 1.
  const auto play = [&](int chapter, const char* progress) {
    story.dravik_SetCurrentChapter(2);
    story.dravik_SetCurrentSection(2);
    story.dravik_SetSelectedChapter(chapter);
    story.dravik_SetSelectedSection(2);
    story.setSelectedChapterSections({});
    return story.readPlayed(XmlReply(progress).root());
  };
  const StoryAdvance step = play(2, "<pve curchapter='2' curstage='2' pos='3'/>");
  // From 1 to 3 packs into 13, so kind of step and both positions are checked at once.
  EXPECT_EQ(step.reached * 100 + step.from * 10 + step.to, StoryAdvance::Content * 100 + 13);
  EXPECT_EQ(play(2, "<pve curchapter='2' curstage='3' pos='6'/>").reached, StoryAdvance::Stage);
  EXPECT_EQ(play(2, "<pve curchapter='3' curstage='1' pos='6'/>").reached, StoryAdvance::Chapter);
  EXPECT_EQ(play(1, "<pve curchapter='2' curstage='3' pos='6'/>").reached, StoryAdvance::Content) << "played again";
  // An answer without numbers must not move the player's progress back.
  EXPECT_EQ(play(2, "<pve/>").reached, StoryAdvance::Content);
  EXPECT_EQ(story.dravik_GetCurrentChapter(), 2);
}

TEST_F(Story, DecoysComeFromTheirGroup) {
  const int count = story.dravik_GetFillDropCount(1);
  std::set<unsigned> drawn;
  // If each row is equally likely, the chance of missing a given one in 100 * count draws is about
  // e^-100.
  for (int i = 0; i < 100 * count; ++i) {
    const Struct_FillDropData row = story.dravik_RandFillDropData(1);
    EXPECT_EQ(row.m_drop_value_type3, 1u);
    drawn.insert(row.m_id);
  }
  EXPECT_EQ(int(drawn.size()), count);
  EXPECT_EQ(story.dravik_RandFillDropData(99).m_id, 0u);
  EXPECT_EQ(story.dravik_FindFillDropData(3, 500, 500).m_id, 3u);
  EXPECT_EQ(story.dravik_FindFillDropData(3, 500, 1).m_drop_value_type1, 0u);
}

TEST_F(Story, RoundsFollowOneAnotherToTheEndOfTheChapter) {
  CPlayingRoundMgr playing;
  std::string name = "kept", description;
  playing.dravik_GetCurrentRoundName(name, description);
  EXPECT_EQ(name, "kept");
  playing.dravik_InitWithData(tableRow<Struct_Roundinfo>(9));
  playing.dravik_GetCurrentRoundName(name, description);
  // Round 9 belongs to the stage starting at round 7, and the name is stored with that first
  // round.
  EXPECT_EQ(name, tableRow<Struct_Roundinfo>(7).m_roundname);
  int steps = 0;
  while (playing.dravik_NextStep()) ++steps;
  // Nine steps lead from round 9 to 18, the chapter's last. The tenth call returns false but still
  // moves on to 19.
  EXPECT_EQ(steps, 9);
  Struct_Roundinfo round;
  playing.dravik_GetCurrentRoundInfo(round);
  EXPECT_EQ(round.m_id, 19u) << "the next chapter's first";
  playing.dravik_InitWithData(tableRow<Struct_Roundinfo>(rowCount<Struct_Roundinfo>()));
  EXPECT_FALSE(playing.dravik_NextStep());
  EXPECT_FALSE(playing.dravik_IsAllEnd());
}

TEST_F(Story, ARoundsRewardFollowsItsWeights) {
  CPlayingRoundMgr playing;
  Struct_Roundinfo round;
  round.m_addexp = 40;
  playing.dravik_InitWithData(round);
  // Without any weights the experience is the result, not nothing.
  EXPECT_EQ(playing.dravik_GetRoundRewardData(), std::make_pair(int(CPlayingRoundMgr::Experience), 40));
  round.m_addgold = 7;
  // The two weights add up to 6000000000, more than 32 bits can hold, so the sum needs a wider
  // type. Experience has no weight now and must not be drawn.
  round.m_addgoldrate = 3000000000;
  round.m_norewardrate = 3000000000;
  playing.dravik_InitWithData(round);
  std::set<std::pair<int, int>> drawn;
  for (int i = 0; i < 200; ++i) drawn.insert(playing.dravik_GetRoundRewardData());
  EXPECT_EQ(drawn, (std::set<std::pair<int, int>>{{CPlayingRoundMgr::Gold, 7}, {CPlayingRoundMgr::Nothing, -1}}));
}
