#pragma once
#include <array>

class IUpgradeable;

// Attack, defence and chakra, each from and to, that a ninja, a piece of equipment or a ninjutsu has at some level.
// What it does not give is 0.
using LevelValues = std::array<int, 6>;
LevelValues valuesAtLevel(const IUpgradeable&, int level);
