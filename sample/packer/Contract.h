#pragma once

class Complaints;
struct TextTables;

// What the game relies on in its tables, beyond the format of the cells.
void checkContract(const TextTables&, Complaints&);
