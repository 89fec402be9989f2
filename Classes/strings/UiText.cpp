/*
 * Finds the texts for layout members in two steps: a prefixed key gives an id in a map that is
 * filled on first use, and the id gives the text from the string database. An unknown key gives an
 * empty string.
 */
#include "strings/UiText.h"
#include "DbStringMgr.h"
#include "strings/UiTextKeys.h"

std::string menuText(int id) { return CDbStringMgr<Struct_String_Menu>::GetUtf8String(id); }

static std::string textOf(const std::string& key) {
  const auto id = m_mapval_StringUIConst.find(key);
  if (id == m_mapval_StringUIConst.end()) return "";
  char text[512];
  CDbStringMgr<Struct_String_UI>::GetUtf8String(id->second, text, sizeof text);
  return text;
}

static void fillKeys() {
  if (m_mapval_StringUIConst.empty()) InitSTRINGUICONST();
}

std::string GetStringFromMemberName(const char* key) {
  fillKeys();
  // Uppercased whole, unlike button keys, which must match the map's spelling exactly.
  return textOf(uppercase(std::string("STRING_UI_TEXT_") + key));
}

std::string GetBtnStringFromMemberName(const char* key) {
  fillKeys();
  return textOf(std::string("STRING_UI_BTN_TEXT_") + key);
}

std::string uppercase(const std::string& text) {
  std::string upper = text;
  for (char& c : upper)
    if (c >= 'a' && c <= 'z') c += 'A' - 'a';
  return upper;
}
