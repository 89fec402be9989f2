/*
 * Shows one chapter with its picture, name and hard level, and greys and locks it while it is not
 * open.
 */
#include "scene/sublayer/adventure/LevelView.h"
#include "engine/base/Text.h"
#include "gameobj/CardPictures.h"
#include "gameobj/HardRun.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"

using engine::format;

bool CLevelView::init() {
  addLayout("sub_ui/LevelView");
  InitUI();
  return true;
}

void CLevelView::InitUI() {
  constexpr int pictures = 6;            // in a sheet
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  m_isOpen = !player.dravik_IsNormalHardLevel(m_chapter);
  const CChapterList progress = player.dravik_GetChapterInfo(m_chapter);
  // Rounded up: chapters 1 to 6 are on page 1, and chapter 7 gives (7 + 5) / 6 = 2.
  const Picture picture{format("ccbResources/level_background/level_page%d.plist", (m_chapter + pictures - 1) / pictures),
                        format("level_chapter_%d", m_chapter)};
  setFrame("sprite_chapter", picture.load());
  showGrey("sprite_chapter", !m_isOpen);
  showNode("sprite_lock", !m_isOpen);
  setLabelText("label_name", tableRow<Struct_Storyinfo>(m_chapter).m_storyname);
  // Capped, because the progress can stand above the highest level once that is done.
  setLabelText("label_hardlevel", m_isOpen ? HardRun::levelName(std::min(progress.hardLevel, HardRun::highestLevel())) : "");
}
