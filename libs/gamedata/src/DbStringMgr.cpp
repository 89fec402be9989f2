/*
 * Looks up a text by its id in the loaded table and copies it out as UTF-8 or wide characters.
 * Every getter goes through findRow, which fills a local row from the table that DatabaseMgr owns,
 * so callers get copies and hold nothing of the table.
 */
#include "DbStringMgr.h"
#include "Assertion.h"
#include "Cast.h"
#include "DatabaseMgr.h"
#include "StringHelper.h"
#include "TableCache.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <cstring>
#include <cwchar>

template<class Row> static bool findRow(int id, Row& row) {
  DatabaseMgr* registry = DatabaseMgr::instance();
  const auto* table = registry ? registry->template GetTable<Row>() : nullptr;
  // False when there is no manager, when the table was deleted or when the id is unknown.
  return table && table->GetEntry(id, &row);
}

template<class Row> bool CDbStringMgr<Row>::GetUtf8String(int id, char* buffer, int capacity, MULTILANG) {
  if (capacity < 1) return assertionFailed("capacity > 0"), false;
  Row row;
  const bool found = findRow(id, row);
  // Leaves one byte for the terminator, which the copy below takes along. The text is copied even
  // when nothing was found.
  const std::string text = engine::cutUtf8(row.m_text, capacity - 1);
  std::memcpy(buffer, text.c_str(), text.size() + 1);
  return found;
}

template<class Row> bool CDbStringMgr<Row>::GetUtf8StringWithLineBreak(int id, char* buffer, int capacity) {
  const bool found = GetUtf8String(id, buffer, capacity);
  if (found) MapSpecialChars(buffer);
  return found;
}

template<class Row> std::string CDbStringMgr<Row>::GetUtf8String(int id, MULTILANG) {
  Row row;
  findRow(id, row);
  return row.m_text;
}

template<class Row> bool CDbStringMgr<Row>::GetString(int id, wchar_t* buffer, int buffLen, MULTILANG) {
  if (buffLen < 1) return assertionFailed("buffLen > 0"), false;
  Row row;
  const bool found = findRow(id, row);
  // The conversion takes no buffer shorter than the UTF-8 text, so the cut comes after it.
  std::wstring wide(row.m_text.size() + 2, L'\0');
  utf82unicode(row.m_text.c_str(), wide.data(), int(wide.size()));
  // With buffLen 4, a text of five letters gives three and the terminator.
  const size_t length = std::min(std::wcslen(wide.c_str()), size_t(buffLen) - 1);
  std::wmemcpy(buffer, wide.c_str(), length);
  buffer[length] = 0;
  return found;
}

// The bodies are visible in this source only, so another string table needs its own line here.
template class CDbStringMgr<Struct_String_Menu>;
template class CDbStringMgr<Struct_String_UI>;
