#pragma once

// The game's managers: the tables, the player's data, the connection, sounds. The others are reached with get().
void makeManagers();                     // those that are there already stay, as after an update
void endManagers();
void renewPlayer();                      // for whoever logs in next
void reloadTables();                     // an update may have brought others
