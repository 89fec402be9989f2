#pragma once
#include <map>
#include <string>

// From the key that a label or button of a layout file carries to the id of its text; filled by the first look-up.
extern std::map<std::string, int> m_mapval_StringUIConst;
void InitSTRINGUICONST();
