#pragma once
#include "Rows.h"
#include <array>
#include <string>

class CFightResultData;
namespace engine { class Frame; }

// One of the three cards of which the player turns one after a won stage or duel.
struct RandAwardInfo {
  engine::Frame* icon = nullptr;
  int star = 0;
  bool isNinja = false;
  bool shown = false;                    // it has something to show
  int mainType = 0;                      // an ItemMainType
  int subType = 0;
  int itemId = 0;
  int fillId = 0;                        // the row of the fill-drop table that was drawn for it
  std::string name;
};
using AwardCards = std::array<RandAwardInfo, 3>;

// The picked card, from 1, shows what the player has won, the others what there might have been.
AwardCards dealAwardCards(CFightResultData&, const Struct_Roundinfo& stage, int picked);
