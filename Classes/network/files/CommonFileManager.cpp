/*
 * Finds or adds a feature's element in the current player's entry. What is added stays in memory
 * until SaveFile().
 */
#include "network/files/CommonFileManager.h"
#include "engine/platform/Xml.h"
#include <tinyxml.h>

TiXmlElement* CCommonFileManager::ReadConfig(const char* feature) {
  OpenFile();
  TiXmlElement* role = m_file.role();
  return role ? role->FirstChildElement(feature) : nullptr;
}

TiXmlElement* CCommonFileManager::WriteConfig(const char* feature) {
  if (TiXmlElement* known = ReadConfig(feature)) return known;
  TiXmlElement* role = m_file.addRole();
  return role ? engine::addElement(*role, feature) : nullptr;
}
