#pragma once

class IGameCardBase;

// What turns pieces into cards and back. The answers go into the player's data, wherever the player is by then, and the
// backpack shows them if it is open.
struct BackpackRequests {
  static void merge(const IGameCardBase& pieces);
  static void split(int ninja);          // by its GUID; one that may be split
};
