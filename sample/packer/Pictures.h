#pragma once

struct TextTables;

// Prints each sprite sheet and frame that the tables name, "sheet<tab>frame"; of effects the layout file.
void printPictures(const TextTables&);
