/*
 * Defines the hooks, which do nothing until the game fills them.
 */
#include "network/GameHooks.h"

GameHooks gameHooks;
