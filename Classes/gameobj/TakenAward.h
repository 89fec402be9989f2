#pragma once
#include "FightReward.h"

class XmlElement;

// Gives the player what a reply brings outside a fight, and answers it, to be shown. The last fight's result is forgotten.
FightReward takeAward(const XmlElement& award);
