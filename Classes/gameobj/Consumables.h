#pragma once

// How a reward reaches the player's consumables; set by the shop, which keeps them.
inline void (*addConsumables)(int id, int count) = nullptr;
