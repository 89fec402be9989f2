#pragma once
#include "gameobj/FightResultData.h"
#include <functional>

class XmlElement;

// Shows the fight that a reply tells of, up to its result screen, and gives the player what it brought. For pages, when
// their request has been answered with success:
//   startFight(FT_ARENA, reply.root(), [=](CFightResultData& fight) { fight.dravik_AddExtData("fromrank", rank); });
// `complete` adds what only the page knows (the stage, ranks, a name), before anything is shown or given.
void startFight(FightType, const XmlElement& reply, const std::function<void(CFightResultData&)>& complete = nullptr);

// Shows a fight of which the player has had the reward.
void reviewFight(const CFightResultData&);
