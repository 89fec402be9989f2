#pragma once
#include "gameobj/GameCard.h"

IGameCardBase* newCard(int kind);  // an empty one, the caller's; null for a kind without cards

// Orders the card lists: what a team uses, then by quality, reincarnation, book id and data id.
struct CLess {
  bool operator()(const IGameCardBase* a, const IGameCardBase* b) const;
};
