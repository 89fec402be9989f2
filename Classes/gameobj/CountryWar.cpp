#include "gameobj/CountryWar.h"
#include "utils/XmlReader.h"
#include <algorithm>

static CountryWarUnion readUnion(const XmlElement& list, const char* name) {
  CountryWarUnion side;
  const std::vector<XmlElement> listed = list.children(name);
  for (size_t i = 0; i < std::min(listed.size(), side.countries.size()); ++i) {
    const int country = listed[i].number(-1);
    side.countries[i] = country >= 0 && country <= 4 ? country : -1;
  }
  return side;
}

WarPreview::WarPreview(const XmlElement& preview) {
  restTime = preview.attribute("resttime").number();
  const bool isOpen = preview.attribute("open").number() == 1;
  phase = !isOpen ? kNoWar : restTime > 0 ? kWarDeclared : kWarUnderWay;
  country = preview.attribute("myCountryID").number();
  allies = readUnion(preview.child("allicountry"), "allicountryid");
  enemies = readUnion(preview.child("oppecountry"), "oppecountryid");
}
