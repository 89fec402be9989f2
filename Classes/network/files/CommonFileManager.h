#pragma once
#include "Singleton.h"
#include "network/files/RoleFile.h"

// Small settings of each role in one file: an element for every feature that keeps something.
// Elements are valid until CloseFile().
class CCommonFileManager : public Singleton<CCommonFileManager> {
public:
  TiXmlElement* ReadConfig(const char* feature);   // null when the role has none
  TiXmlElement* WriteConfig(const char* feature);  // made when missing; null when there can be no file
  void SaveFile() { m_file.save(); }
  void CloseFile() { m_file.close(); }
  void OpenFile() { m_file.openOrCreate(); }
  void CreateFile() { m_file.create(); }

private:
  RoleFile m_file{"CommonUserConfigFile.xml", "config"};
};
