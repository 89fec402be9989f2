#pragma once
#include "LoadOptions.h"
#include "Rows.h"

// The texts of one string table by their ids; an id without a text gives an empty one and false. A text
// comes in the language that is loaded, whichever is asked for, and is cut at a whole character.
// Fill in its placeholders with engine::format, never with printf.
template<class Row> class CDbStringMgr {
public:
  static void SetCurLang(MULTILANG language) { m_curLang = language; }
  static MULTILANG GetCurLang() { return m_curLang; }

  static bool GetUtf8String(int id, char* buffer, int capacity, MULTILANG language);
  static bool GetUtf8String(int id, char* buffer, int capacity) { return GetUtf8String(id, buffer, capacity, m_curLang); }
  static bool GetUtf8StringWithLineBreak(int id, char* buffer, int capacity);
  static std::string GetUtf8String(int id, MULTILANG language);
  static std::string GetUtf8String(int id) { return GetUtf8String(id, m_curLang); }
  static bool GetString(int id, wchar_t* buffer, int buffLen, MULTILANG language);
  static bool GetString(int id, wchar_t* buffer, int buffLen) { return GetString(id, buffer, buffLen, m_curLang); }

private:
  inline static MULTILANG m_curLang = LANG_CHINESE;
};
