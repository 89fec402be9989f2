#pragma once
#include <string>

struct Struct_Roundinfo;

// Once the player has passed a chapter, its way can be walked again, and gets harder each time.
namespace HardRun {

int highestLevel();
std::string levelName(int level);        // from 1
std::string chapterNumber(int chapter);
int defenceOf(const Struct_Roundinfo&);  // of all opponents together

}
