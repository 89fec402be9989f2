#pragma once
#include "engine/base/Geometry.h"
#include "ui/PageNumbers.h"
#include "ui/UIMessger.h"

// What a page with a list of cards sends along to the page on which one of them grows.
engine::Ref<CUIMessger> placeIn(SUBMENUTYPE opener, engine::Point scrolled);

// Back from a page on which a card grows to the one that has opened it. That gets the message that it had sent along,
// if any, and so finds the place where the player was; the backpack shows the tab of that kind of cards.
void goBack(SUBMENUTYPE opener, int tab, SUBMENUTYPE from, const CUIMessger* message);
