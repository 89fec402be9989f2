#pragma once

// Features that open with the player's level, by their number in the table of functions. What is not there is open.
struct FeatureGate {
  static bool isOpen(int feature);
  static bool enter(int feature);        // tells the player what is missing
};
