/*
 * Reads the list of switched features from an XML file into a map by id.
 */
#include "gameobj/FuncOpenMgr.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include "utils/XmlReader.h"
#include <tinyxml.h>

void CFuncOpenMgr::InitDataFromXml() {
  // Emptied before the file is looked for, so a missing or unreadable file leaves no features.
  m_features.clear();
  const std::string file = "home/funcOpenConfig.xml";
  engine::XmlDocument document;
  if (!engine::Files::exists(file) || !engine::readXml(file, "functionConfig", document)) return;
  const XmlElement functions = XmlElement(document.RootElement()).child("functions");
  for (const XmlElement& function : functions.childrenFrom("func")) {
    CFuncOpenMap feature;
    feature.id = function.child("id").number();
    feature.name = function.child("name").text();
    feature.opened = function.child("opend").number(1) == 1;
    // Of entries with the same id the last one stays.
    m_features[feature.id] = feature;
  }
}
