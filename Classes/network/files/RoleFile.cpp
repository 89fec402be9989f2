/*
 * Holds an XML file with one "user" element per entry and finds or adds entries in it. The
 * document must be opened before anything can be found; additions stay in memory until save().
 * Entries are looked up in two ways: role() goes by user, platform and group, account() by the
 * user's id alone.
 */
#include "network/files/RoleFile.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include "network/server/NetUser.h"
#include "utils/XmlReader.h"
#include <tinyxml.h>

namespace Files = engine::Files;

RoleFile::RoleFile(const char* name, const char* root) : m_name(name), m_rootName(root) {}
RoleFile::~RoleFile() = default;

std::string RoleFile::path() const { return Files::writablePath() + m_name; }

// Writes a document with just the root to disk and does not open it.
void RoleFile::create() const {
  engine::XmlDocument document;
  engine::startXml(document, m_rootName);
  engine::writeXml(path(), document);
}

bool RoleFile::open() {
  // An open document isn't read again, which would lose unsaved changes and free elements in use.
  if (m_document) return true;
  if (!Files::exists(path())) return false;
  m_document = std::make_unique<engine::XmlDocument>();
  m_document->LoadFile(path().c_str(), TIXML_ENCODING_UTF8);
  return true;
}

bool RoleFile::openOrCreate() {
  if (open()) return true;
  create();
  // Fails when create() could not write the file.
  return open();
}

void RoleFile::close() { m_document.reset(); }

void RoleFile::save() const {
  if (m_document) engine::writeXml(path(), *m_document);
}

TiXmlElement* RoleFile::root() {
  if (!m_document) return nullptr;
  TiXmlElement* root = m_document->FirstChildElement(m_rootName);
  // A document without the root gets one, so null means only that nothing is open.
  return root ? root : engine::addElement(*m_document, m_rootName);
}

bool RoleFile::isPlayer(const TiXmlElement* element) {
  const CNetUser& player = CNetUser::get();
  const XmlElement user(element);
  return user.attribute("uid").text() == player.GetUserID() && user.attribute("platformId").number() == player.GetPlatformID()
      && user.attribute("groupId").number() == player.GetGroupID();
}

// Null both when nothing is open and when the player has no entry.
TiXmlElement* RoleFile::role() {
  TiXmlElement* all = root();
  TiXmlElement* user = all ? all->FirstChildElement("user") : nullptr;
  while (user && !isPlayer(user)) user = user->NextSiblingElement();
  return user;
}

// Needs an open document, as root() is used unchecked; both callers see to that.
TiXmlElement* RoleFile::addUser(const std::string& uid) {
  TiXmlElement* user = engine::addElement(*root(), "user");
  user->SetAttribute("uid", uid.c_str());
  return user;
}

TiXmlElement* RoleFile::addRole() {
  if (!m_document) return nullptr;
  // Keeps a player from getting a second entry.
  if (TiXmlElement* known = role()) return known;
  const CNetUser& player = CNetUser::get();
  TiXmlElement* user = addUser(player.GetUserID());
  user->SetAttribute("platformId", player.GetPlatformID());
  user->SetAttribute("groupId", player.GetGroupID());
  return user;
}

TiXmlElement* RoleFile::account(const std::string& uid) {
  TiXmlElement* all = root();
  return all ? engine::findElement(*all, "user", "uid", uid) : nullptr;
}

// A new entry gets only the id, so it carries no platform or group of its own.
TiXmlElement* RoleFile::addAccount(const std::string& uid) {
  if (!m_document) return nullptr;
  TiXmlElement* known = account(uid);
  return known ? known : addUser(uid);
}
