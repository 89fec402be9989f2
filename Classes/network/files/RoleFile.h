#pragma once
#include <memory>
#include <string>

namespace engine { class XmlDocument; }
class TiXmlElement;

// An XML file in the writable folder that keeps something for each role, or for each account whatever its role: one
// "user" element below its root.
// Elements are valid until close().
class RoleFile {
public:
  RoleFile(const char* name, const char* root);
  ~RoleFile();

  void create() const;                   // without any role, in place of what is there
  bool open();                           // false when there is none
  bool openOrCreate();                   // false when there can be none
  TiXmlElement* root();                  // made when missing; null when not open
  TiXmlElement* role();                  // of the player; null when there is none
  TiXmlElement* addRole();               // the player's; made when missing
  TiXmlElement* account(const std::string& uid);     // the same for files that tell only accounts apart
  TiXmlElement* addAccount(const std::string& uid);
  void save() const;
  void close();

  static bool isPlayer(const TiXmlElement* user);

private:
  std::string path() const;
  TiXmlElement* addUser(const std::string& uid);

  const char* m_name;
  const char* m_rootName;
  std::unique_ptr<engine::XmlDocument> m_document;
};
