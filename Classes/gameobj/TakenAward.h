#pragma once
#include "gameobj/FightReward.h"

class XmlElement;

// What a reply brings outside a fight.
FightReward readAward(const XmlElement& award);

// The same, and gives it to the player; the answer is to be shown.
FightReward takeAward(const XmlElement& award);
