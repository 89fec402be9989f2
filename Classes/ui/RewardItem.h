#pragma once
#include <string>

class LayoutView;
struct Struct_FillDropData;

// Shows a thing that the player can win on a sprite of the view: the frame of its quality and its small icon. A tap on
// it opens CGameObjElement::dravik_ShowCommonItemDetail(item).
void showRewardItem(LayoutView&, const std::string& sprite, const Struct_FillDropData& item, float ninjaScale = 0.9f);

// Shows as many of five stars, which lie around the first one: even numbers are moved into the middle.
void showStarsInMiddle(LayoutView&, const std::string& pattern, int count);  // like "sprite_star0%d"
