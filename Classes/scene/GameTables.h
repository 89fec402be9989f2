#pragma once

// Opens the table package, and loads the tables that are still empty.
void loadGameTables();
