#pragma once

// What the screens that end a fight do when they close, in this order.
void showPageAfterFight();     // and the main menu's waiting events go on; a reward display does this by itself
void refreshPageAfterFight();  // its music and the player's values on top
void guideAfterFight();        // the new-player guide goes on in the page
