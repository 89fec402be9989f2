#pragma once
#include <deque>
#include <map>
#include <string>

using Record = std::map<std::string, std::string>;

Record* find(std::deque<Record>&, const Record& fields);  // the first that has all of them, or null
std::deque<Record> readStart(const std::string& file, const std::string& list);  // from starts/

// Accounts, the roles they have in the game areas, and the cards of these. Kept in one file, which save() replaces.
class Players {
public:
  explicit Players(const std::string& folder);
  const std::string& damagedFile() const { return m_damagedFile; }  // "" when all is well
  bool save();                           // whether all is in the file; otherwise it is again as it was saved last

  Record& addAccount();                  // with its "uid"
  Record* account(const Record& fields) { return find(m_accounts, fields); }
  Record& addRole(const Record& fields, const std::string& start);  // which stands in starts/
  Record* role(const Record& fields) { return find(m_roles, fields); }
  const std::deque<Record>& roles() const { return m_roles; }
  std::deque<Record>& cards() { return m_cards; }

private:
  bool read(const std::string& text);
  std::string written() const;

  std::string m_file, m_damagedFile, m_saved;
  std::deque<Record> m_accounts, m_roles;  // their records stay where they are
  std::deque<Record> m_cards;
};
