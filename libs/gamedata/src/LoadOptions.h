#pragma once

// How a table is loaded: 0, or a sum of these.
using LOAD_FLAG = int;
inline constexpr LOAD_FLAG LOAD_AGAIN = 1;        // also when the table already holds rows
inline constexpr LOAD_FLAG LOAD_EMPTY_FIRST = 2;

// The language of the string tables, an index into these lists; the last entry ends them.
using MULTILANG = int;
inline constexpr MULTILANG LANG_CHINESE = 8;
inline constexpr MULTILANG LANG_COUNT = 10;
inline constexpr char s_LangISO6391Str[LANG_COUNT + 1][8] = {"en", "fr", "de", "it", "es", "br", "ja", "ko", "zh", "ru", ""};
inline constexpr char s_LangStr[LANG_COUNT + 1][32] = {
  "English", "French", "German", "Italian", "Spanish", "Brazilian", "Japanese", "Korean", "Chinese", "Russian", ""};
