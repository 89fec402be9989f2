#pragma once

// How a fight gives way to the page in front: each screen that ends one takes these steps, in this order.
void uncoverPage();                      // the main menu also shows what has waited for the end of the fight
void refreshPage();                      // its music and its header
void continueGuide(bool won);            // where the fight was part of the new-player guide
