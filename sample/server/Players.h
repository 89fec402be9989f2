#pragma once
#include <deque>
#include <map>
#include <string>

using Record = std::map<std::string, std::string>;

// Accounts, and the roles they have in the game areas. Kept in one file, which save() replaces.
class Players {
public:
  explicit Players(const std::string& folder);
  void save() const;

  Record& addAccount();                  // with its "uid"
  Record* account(const Record& fields);  // the first that has all of them, or null
  Record& addRole(const Record& fields) { return m_roles.emplace_back(fields); }
  Record* role(const Record& fields);
  const std::deque<Record>& roles() const { return m_roles; }

private:
  std::string m_file;
  std::deque<Record> m_accounts, m_roles;  // their records stay where they are
};
