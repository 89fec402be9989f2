#pragma once
#include "Singleton.h"
#include <map>
#include <string>

// Features that the unlock list can close.
enum E_FuncopenType : int {
  kFuncChangeAttribute = 1,  // of a ninja in the backpack
  kFuncInherit = 2,
};

struct CFuncOpenMap {
  int id = 0;
  std::string name;
  int opened = 1;
};

// The list of features that are switched on or off.
class CFuncOpenMgr : public Singleton<CFuncOpenMgr> {
public:
  void InitDataFromXml();
  const std::map<int, CFuncOpenMap>& getFuncOpenData() const { return m_features; }

private:
  std::map<int, CFuncOpenMap> m_features;
};
