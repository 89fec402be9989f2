#include "ProfileData.h"
#include "DbStringMgr.h"
#include <iterator>

std::string CProfileData::dravik_GetRealCountryName(int country) {
  constexpr int texts[] = {101, 102, 103, 104, 105}, unknown = 104;
  char name[32];
  CDbStringMgr<Struct_String_Menu>::GetUtf8String(
    country >= 0 && country < int(std::size(texts)) ? texts[country] : unknown, name, sizeof name);
  return name;
}
