#pragma once
#include "Rows.h"
#include <array>

class CFightResultData;

// What one of the three cards after a won stage or duel shows; nothing when its m_drop_value_type1 is 0.
using RandAwardInfo = Struct_FillDropData;
using AwardCards = std::array<RandAwardInfo, 3>;

// The picked card, from 1, shows what the player has won, the others what there might have been.
AwardCards dealAwardCards(CFightResultData&, const Struct_Roundinfo& stage, int picked);
