/*
 * Counts UTF-8 characters by skipping continuation bytes (10xxxxxx), and unescapes line breaks in
 * place, as the output is never longer than the input.
 */
#include "StringHelper.h"

int calcCharCount(const char* text) {
  int count = 0;
  for (; *text; ++text) count += (*text & 0xc0) != 0x80;
  return count;
}

void MapSpecialChars(char* text) {
  char* out = text;
  while (*text) {
    if (text[0] == '\\' && text[1] == 'n') *out++ = '\n', text += 2;
    else *out++ = *text++;
  }
  *out = 0;
}
