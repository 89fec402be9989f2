#pragma once
#include "Singleton.h"
#include <memory>

class TiXmlDocument;
class TiXmlElement;

// Small settings of each role in one file: an element for every feature that keeps something.
// Elements are valid until CloseFile().
class CCommonFileManager : public Singleton<CCommonFileManager> {
public:
  CCommonFileManager();
  ~CCommonFileManager() override;

  TiXmlElement* ReadConfig(const char* feature);   // null when the role has none
  TiXmlElement* WriteConfig(const char* feature);  // made when missing; null when there can be no file
  void SaveFile();
  void CloseFile();
  void OpenFile();
  void CreateFile();

private:
  TiXmlElement* findRole();

  std::unique_ptr<TiXmlDocument> m_document;
};
