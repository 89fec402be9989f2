#pragma once

// The number of characters of a UTF-8 text.
int calcCharCount(const char* text);

struct StringHelper {
  static int UTF8Leng(const char* text) { return calcCharCount(text); }
};

// Turns each backslash with an "n" behind it into a line break, in place.
void MapSpecialChars(char* text);
