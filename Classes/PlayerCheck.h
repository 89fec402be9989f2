#pragma once
#include <string>
#include <vector>

namespace engine { class Driver; }

// Reads the player's state from the server once more and tells, a line each, where the game holds something else.
std::vector<std::string> playerDifferences(engine::Driver&);
