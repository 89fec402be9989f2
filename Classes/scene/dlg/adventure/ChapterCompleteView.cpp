/*
 * Fills the dialog from the chapter's row in the story table and runs the caller's callback when
 * the award is taken. init() shows the chapter and level once, so SetRoundInfo() has to come
 * before it. The row keeps experience, silver and drop in runs of columns, one column for each
 * level.
 */
#include "scene/dlg/adventure/ChapterCompleteView.h"
#include "engine/base/Text.h"
#include "gameobj/HardRun.h"
#include "gameobj/TableRow.h"
#include "strings/UiText.h"

using engine::format;

static constexpr int kTextComplete = 213, kTextNextLevel = 228, kTextHighest = 229;
static constexpr int kRewards = 15;      // columns of each kind, one for each level

void CChapterCompleteView::SetRoundInfo(int chapter, int, int, int hardLevel) {
  m_chapter = chapter;
  m_hardLevel = hardLevel;
}

bool CChapterCompleteView::init() {
  openDialog("sub_ui/ChapterCompleteView");
  InitUI();
  return true;
}

void CChapterCompleteView::InitUI() {
  const auto* story = findRow<Struct_Storyinfo>(m_chapter);
  // An unknown chapter leaves the dialog open with the texts of its layout.
  if (!story) return;
  const std::string& name = story->m_storyname;
  setLabelText("label_complete", format(menuText(kTextComplete), HardRun::chapterNumber(m_chapter), name));
  // From the highest level on there is no next one to announce, so another text is used, which
  // takes the name twice.
  const bool isHighest = m_hardLevel >= HardRun::highestLevel();
  setLabelText("label_hardlevel", isHighest ? format(menuText(kTextHighest), name, name)
                                            : format(menuText(kTextNextLevel), name, HardRun::levelName(m_hardLevel)));
  // The level picks a column, so one outside 1 to 15 must stop here, before columnOf() leaves the
  // run. The two texts above are already set by then.
  if (m_hardLevel < 1 || m_hardLevel > kRewards) return;
  // Takes the first column of a run and steps on from it. Levels count from 1 and steps from 0, so
  // level 3 goes 2 steps on, to the third column.
  const auto reward = [&](auto first) { return int(columnOf(*story, first, kRewards, m_hardLevel - 1)); };
  setLabelText("label_exp", reward(&Struct_Storyinfo::m_reward_exp_1));
  setLabelText("label_silver", reward(&Struct_Storyinfo::m_reward_silver_1));
  // The story row holds only the drop's id; its description is in another table. If that has no
  // such row, the label stays as it is.
  const auto* drop = findRow<Struct_Dropinfo>(reward(&Struct_Storyinfo::m_drop_1));
  if (drop) setLabelText("label_card", drop->m_dropdesc);
}

engine::ControlCallback CChapterCompleteView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return pick(this, target, name, {{"BtnGetAward", &CChapterCompleteView::onBtnGetAward}});
}

void CChapterCompleteView::onBtnGetAward(engine::Object*, unsigned) {
  // Removing the dialog may drop the last reference to it; this one keeps it alive until the
  // callback has returned.
  const engine::Ref<CChapterCompleteView> self(this);
  removeFromParent();
  // Empties m_claimed before the call, so the same callback can't run twice.
  std::exchange(m_claimed, {})();
}
