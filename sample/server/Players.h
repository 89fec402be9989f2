#pragma once
#include <deque>
#include <map>
#include <string>

using Record = std::map<std::string, std::string>;

Record* find(std::deque<Record>&, const Record& fields);  // the first that has all of them, or null
std::deque<Record> readStart(const std::string& file, const std::string& list);  // from starts/

// Accounts, the roles they have in the game areas, the cards of these, and how they were answered. Kept in one file,
// which save() replaces; nobody else keeps players in its folder meanwhile.
class Players {
public:
  explicit Players(const std::string& folder);
  ~Players();
  Players(const Players&) = delete;
  const std::string& problem() const { return m_problem; }  // "" when all is well
  bool save();                           // whether all is in the file; otherwise it is again as it was saved last

  Record& addAccount();                  // with its "uid"
  Record* account(const Record& fields) { return find(m_accounts, fields); }
  Record& addRole(const Record& fields, const std::string& start);  // which stands in starts/
  Record* role(const Record& fields) { return find(m_roles, fields); }
  const std::deque<Record>& roles() const { return m_roles; }
  std::deque<Record>& cards() { return m_cards; }
  std::deque<Record>& answers() { return m_answers; }  // Answers.h

private:
  bool read(const std::string& text);
  std::string written() const;

  std::string m_file, m_problem, m_saved;
  int m_lock = -1;
  std::deque<Record> m_accounts, m_roles;  // their records stay where they are
  std::deque<Record> m_cards, m_answers;
};
