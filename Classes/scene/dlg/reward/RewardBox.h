#pragma once

class LayoutView;
struct RewardEntry;

// Fills the layout "animations/ShowBoxView", over which things come out of a box.
void showInBox(LayoutView&, const RewardEntry&);
