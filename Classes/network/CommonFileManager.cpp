/*
 * Keeps one XML document in memory, with a "user" element for each role and the features' elements
 * below it. ReadConfig() and WriteConfig() open the file on demand and hand out elements of that
 * document. What callers change in them reaches the disk only with SaveFile().
 */
#include "network/CommonFileManager.h"
#include "engine/platform/Files.h"
#include "network/NetUser.h"
#include "utils/XmlReader.h"
#include <tinyxml.h>

namespace Files = engine::Files;

static std::string path() { return Files::writablePath() + "CommonUserConfigFile.xml"; }

static void write(const TiXmlDocument& document) {
  TiXmlPrinter printer;
  document.Accept(&printer);
  Files::write(path(), printer.Str());
}

// The parent owns the new element, so callers must not delete it.
static TiXmlElement* append(TiXmlNode* parent, const char* name) {
  return parent->LinkEndChild(new TiXmlElement(name))->ToElement();
}

CCommonFileManager::CCommonFileManager() = default;
CCommonFileManager::~CCommonFileManager() = default;

void CCommonFileManager::CloseFile() { m_document.reset(); }

void CCommonFileManager::SaveFile() {
  if (m_document) write(*m_document);
}

// Writes an empty file over whatever is there and leaves the open document alone.
void CCommonFileManager::CreateFile() {
  TiXmlDocument document;
  document.LinkEndChild(new TiXmlDeclaration("1.0", "UTF-8", "yes"));
  append(&document, "config");
  write(document);
}

void CCommonFileManager::OpenFile() {
  // Reading again would free the elements already handed out and lose unsaved changes.
  if (m_document) return;
  if (!Files::exists(path())) CreateFile();
  // Still missing when the file could not be created; the document then stays null.
  if (!Files::exists(path())) return;
  m_document = std::make_unique<TiXmlDocument>();
  m_document->LoadFile(path().c_str(), TIXML_ENCODING_UTF8);
}

// Needs an open document. A role is known by user, platform and group together, so one user can
// have several entries.
TiXmlElement* CCommonFileManager::findRole() {
  const CNetUser& user = *CNetUser::newInstance();
  TiXmlElement* config = m_document->FirstChildElement("config");
  TiXmlElement* role = config ? config->FirstChildElement("user") : nullptr;
  for (; role; role = role->NextSiblingElement()) {
    const XmlElement entry(role);
    if (entry.attribute("uid").text() == user.GetUserID() && entry.attribute("platformId").number() == user.GetPlatformID()
        && entry.attribute("groupId").number() == user.GetGroupID())
      return role;
  }
  return nullptr;
}

TiXmlElement* CCommonFileManager::ReadConfig(const char* feature) {
  OpenFile();
  TiXmlElement* role = m_document ? findRole() : nullptr;
  return role ? role->FirstChildElement(feature) : nullptr;
}

TiXmlElement* CCommonFileManager::WriteConfig(const char* feature) {
  if (TiXmlElement* known = ReadConfig(feature)) return known;
  // ReadConfig() has already tried to open the file, so null here means that there is none.
  if (!m_document) return nullptr;
  TiXmlElement* role = findRole();
  if (!role) {
    const CNetUser& user = *CNetUser::newInstance();
    TiXmlElement* config = m_document->FirstChildElement("config");
    // A document without "config" gets it here, before the role goes into it.
    role = append(config ? config : append(m_document.get(), "config"), "user");
    role->SetAttribute("uid", user.GetUserID().c_str());
    role->SetAttribute("platformId", user.GetPlatformID());
    role->SetAttribute("groupId", user.GetGroupID());
  }
  return append(role, feature);
}
