#pragma once
#include "gameobj/FightReward.h"

class XmlElement;

// What recruits bring. It is given first (a single card with takeAward) and then shown.
std::vector<FightReward> takeDraws(const XmlElement& reply);  // of its "recruit_list"
void takeTenDraws(const XmlElement& reply);  // the same at the price of ten, and shows them
void showDraw(const FightReward&);       // one card, called by hand seals; for more see CPrayTenDialogView
