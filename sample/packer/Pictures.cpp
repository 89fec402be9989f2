/*
 * Lists the pictures that the tables ask for, by putting each name from a picture column into the
 * patterns for its sheets and frames. The lines pass through a set, so they come out sorted and a
 * picture used by many rows appears once.
 */
#include "Pictures.h"
#include "TextTable.h"
#include "engine/base/Text.h"
#include <iostream>
#include <set>

using Pictures = std::vector<std::pair<const char*, const char*>>;  // sheet, frame; %s is the name in the table

struct PictureColumn {
  const char* table;
  const char* column;
  Pictures pictures;
};

// These three must stand before columns, which copies them while it is initialized.
static const Pictures face = {{"icon/icon_%s.plist", "icon_%s"}, {"npc/%s.plist", "%s"}};
static const Pictures skill = {{"skill/small_%s.plist", "small_%s"}, {"skill/big_%s.plist", "big_%s"}};
static const Pictures item = {{"props/%s.plist", "%s"}, {"props/big_%s.plist", "big_%s"}};

// A column may have several entries, and their patterns add up. A sheet without %s is the same for
// each name, and an empty frame leaves nothing behind the tab.
static const PictureColumn columns[] = {
  {"ninjainfo", "m_ninjaicon", face},
  {"ninjainfo", "m_ninjaicon", {{"npc/%s_combat.plist", "%s_combat"}}},
  {"petinfo", "m_pet_icon", face},
  {"petinfo", "m_pet_skillicon", skill},
  {"ninjutsuinfo", "m_icon", skill},
  {"ninjutsuinfo", "m_effectid", {{"animations/%s", ""}}},
  {"equipmentinfo", "m_equipicon", {{"equip/small_%s.plist", "small_%s"}, {"equip/big_%s.plist", "big_%s"}}},
  {"markinfo", "m_markicon", {{"mark/small_%s.plist", "small_%s"}, {"mark/%s.plist", "%s"}}},
  {"consumeinfo", "m_icon", item},
  {"giftinfo", "m_icon", item},
  {"ninjiasoulconfig", "m_ninjiasoul_icon", item},
  {"wheelpackconfig", "m_pack_wheel_icon", item},
  {"rushtower", "m_tower_icon", {{"level_bg/%s.plist", "%s"}}},
  {"playemedal", "m_merit_icon", {{"com_res/Resident_2.plist", "%s"}}},
};

void printPictures(const TextTables& tables) {
  std::set<std::string> lines;
  // The name "fox" in m_pet_icon gives icon/icon_fox.plist with icon_fox, and npc/fox.plist with
  // fox. Empty names are skipped.
  for (const PictureColumn& column : columns)
    for (const auto& [key, row] : tables[column.table].rows)
      if (const std::string& name = tables[column.table].at(row, column.column).text; !name.empty())
        for (auto [sheet, frame] : column.pictures)
          lines.insert(engine::format(sheet, name) + '\t' + engine::format(frame, name));
  for (const std::string& line : lines) std::cout << line << '\n';
}
