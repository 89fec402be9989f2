#pragma once
#include "gameobj/FightReward.h"

class XmlElement;

// What recruits bring: first the player gets it, then it is shown.
FightReward takeDraw(const XmlElement& reply);   // its "award"
std::vector<FightReward> takeDraws(const XmlElement& reply);  // those of its "recruit_list"
void showDraw(const FightReward&);       // called by hand seals; for more see CPrayTenDialogView
