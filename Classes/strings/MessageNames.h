#pragma once
#include <map>
#include <string>

// From the names of messages and server result codes to the ids of their menu texts; empty until filled.
extern std::map<std::string, int> m_mapval_StringConst;
void InitSTRINGCONST();
