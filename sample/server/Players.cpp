/*
 * Keeps the records of all players in memory and in one JSON file. The constructor locks the
 * folder and loads the file, callers change the records through the references they get, and
 * save() writes everything when the text differs from m_saved, which was read or written last.
 * When writing fails, the lists are rebuilt from m_saved. That replaces the records, so a pointer
 * or Role from before a failed save() must not be used after it.
 */
#include "Players.h"
#include "Role.h"
#include "engine/base/WholeFile.h"
#include <algorithm>
#include <chrono>
#include <fcntl.h>
#include <filesystem>
#include <json/json.h>
#include <memory>
#include <sys/file.h>
#include <thread>
#include <unistd.h>

static Record recordOf(const Json::Value& item) {
  Record record;
  if (!item.isObject()) return record;
  // Values are kept as text alone: an unquoted number in the JSON is dropped.
  for (const std::string& name : item.getMemberNames())
    if (item[name].isString()) record[name] = item[name].asString();
  return record;
}

static std::deque<Record> recordsOf(const Json::Value& list) {
  std::deque<Record> records;
  for (const Json::Value& item : list)
    if (item.isObject()) records.push_back(recordOf(item));
  return records;
}

static Json::Value listOf(const std::deque<Record>& records) {
  Json::Value list(Json::arrayValue);
  for (const Record& record : records) {
    Json::Value& item = list.append(Json::objectValue);
    for (const auto& [name, value] : record) item[name] = value;
  }
  return list;
}

Record* find(std::deque<Record>& records, const Record& fields) {
  const auto found = std::find_if(records.begin(), records.end(), [&](const Record& record) {
    // Both maps are sorted by name, as std::includes needs. Empty fields fit every record and find
    // the first.
    return std::includes(record.begin(), record.end(), fields.begin(), fields.end());
  });
  return found == records.end() ? nullptr : &*found;
}

// Null when it is damaged.
static Json::Value objectFrom(const std::string& text) {
  Json::Value root;
  const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
  return reader->parse(text.data(), text.data() + text.size(), &root, nullptr) && root.isObject() ? root : Json::Value();
}

static Json::Value readJson(const std::string& file) {
  std::string text;
  engine::readFile(file, text);
  return objectFrom(text);
}

std::deque<Record> readStart(const std::string& file, const std::string& list) {
  return recordsOf(readJson(SAMPLE_STARTS "/" + file + ".json")[list]);
}

// Whether another server has it. One that is just being ended gets the time to do so.
static bool isTaken(int folder) {
  // Up to 100 waits of 20 milliseconds, so about two seconds, before it gives up.
  for (int tries = 0; flock(folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; ++tries) {
    if (tries == 100) return true;
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
  }
  return false;
}

Players::Players(const std::string& folder) : m_file(folder.empty() ? "" : folder + "/players.json") {
  // Without a folder nothing is loaded, and save() reports success without writing.
  if (m_file.empty()) return;
  std::error_code none;
  std::filesystem::create_directories(folder, none);
  // The lock lasts as long as this descriptor is open, and O_CLOEXEC keeps started programs from
  // holding it on. It comes before reading, so that the last save of a server that is ending is
  // not missed.
  m_lock = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  // A missing file is a new start and no problem; one that exists but can't be read is.
  if (isTaken(m_lock)) m_problem = "another server keeps its players in " + folder;
  else if (std::filesystem::status(m_file, none).type() == std::filesystem::file_type::not_found) return;
  else if (!engine::readFile(m_file, m_saved) || !read(m_saved)) m_problem = "cannot read the players in " + m_file;
}

Players::~Players() {
  if (m_lock >= 0) close(m_lock);
}

bool Players::read(const std::string& text) {
  const Json::Value root = objectFrom(text);
  m_accounts = recordsOf(root["accounts"]);
  m_roles = recordsOf(root["roles"]);
  m_cards = recordsOf(root["cards"]);
  m_answers = recordsOf(root["answers"]);
  // The answers may be missing: a file without them still loads.
  return root["accounts"].isArray() && root["roles"].isArray() && root["cards"].isArray();
}

bool Players::save() {
  if (m_file.empty()) return true;
  const std::string text = written();
  if (text == m_saved) return true;
  std::error_code none;
  std::filesystem::create_directories(std::filesystem::path(m_file).parent_path(), none);
  const bool isWritten = engine::replaceFile(m_file, text);
  if (isWritten) m_saved = text;
  else read(m_saved);
  return isWritten;
}

std::string Players::written() const {
  Json::Value root;
  root["accounts"] = listOf(m_accounts);
  root["roles"] = listOf(m_roles);
  root["cards"] = listOf(m_cards);
  root["answers"] = listOf(m_answers);
  return root.toStyledString();
}

Record& Players::addAccount() {
  Record& account = m_accounts.emplace_back();
  // The new account is counted already, so the first uid is 30001.
  account["uid"] = std::to_string(30000 + m_accounts.size());
  return account;
}

Record& Players::addRole(const Record& fields, const std::string& start) {
  const Json::Value begun = readJson(SAMPLE_STARTS "/" + start + ".json");
  Record& record = m_roles.emplace_back(fields);
  const Record numbers = recordOf(begun["role"]);
  // insert() leaves names that exist, so the given fields win over those of the start.
  record.insert(numbers.begin(), numbers.end());
  Role role(*this, record);
  for (const Record& each : recordsOf(begun["cards"])) {
    // A card without an id takes the number in the role's field "card".
    const bool isStarter = !each.count("id");
    Record& card = role.addCard(numberIn(each, "type"), numberIn(isStarter ? record : each, isStarter ? "card" : "id"));
    // What the start says of a card replaces what addCard() has set, such as level 1.
    for (const auto& [name, value] : each) card[name] = value;
  }
  return record;
}
