/*
 * Names the levels and chapters of hard runs and adds up the defence of a stage's opponents.
 */
#include "gameobj/HardRun.h"
#include "Saturate.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/TableRow.h"
#include "strings/UiText.h"

// Numbers without a name of their own are shown as they are.
static std::string name(int number, int firstText, int count, int shown) {
  // Chapters 1 to 18 take texts 195 to 212; chapter 19 is shown as the plain number.
  return number >= 1 && number <= count ? menuText(firstText + number - 1) : std::to_string(shown);
}

int HardRun::highestLevel() { return CConfigMgr::dravik_GetValue(59); }
std::string HardRun::levelName(int level) { return name(level, 214, 14, level + 1); }
std::string HardRun::chapterNumber(int chapter) { return name(chapter, 195, 18, chapter); }

int HardRun::defenceOf(const Struct_Roundinfo& row) {
  constexpr int places = 15;
  // A double holds the sum of fifteen large values without overflow until saturate limits it.
  double sum = 0;
  for (int i = 0; i < places; ++i) sum += tableRow<Struct_Ninjainfo>(int(columnOf(row, &Struct_Roundinfo::m_npc1, places, i))).m_npc_defensemin;
  return saturate(sum + 0.5);
}
