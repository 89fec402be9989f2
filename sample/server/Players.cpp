#include "Players.h"
#include "engine/base/WholeFile.h"
#include <algorithm>
#include <filesystem>
#include <json/json.h>
#include <memory>

static std::deque<Record> recordsOf(const Json::Value& list) {
  std::deque<Record> records;
  for (const Json::Value& item : list) {
    if (!item.isObject()) continue;
    Record& record = records.emplace_back();
    for (const std::string& name : item.getMemberNames())
      if (item[name].isString()) record[name] = item[name].asString();
  }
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

static Record* find(std::deque<Record>& records, const Record& fields) {
  const auto found = std::find_if(records.begin(), records.end(), [&](const Record& record) {
    return std::includes(record.begin(), record.end(), fields.begin(), fields.end());
  });
  return found == records.end() ? nullptr : &*found;
}

Players::Players(const std::string& folder) : m_file(folder.empty() ? "" : folder + "/players.json") {
  std::string text;
  Json::Value root;
  const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
  if (m_file.empty() || !engine::readFile(m_file, text)
      || !reader->parse(text.data(), text.data() + text.size(), &root, nullptr) || !root.isObject()) return;
  m_accounts = recordsOf(root["accounts"]);
  m_roles = recordsOf(root["roles"]);
}

void Players::save() const {
  if (m_file.empty()) return;
  std::error_code none;
  std::filesystem::create_directories(std::filesystem::path(m_file).parent_path(), none);
  Json::Value root;
  root["accounts"] = listOf(m_accounts);
  root["roles"] = listOf(m_roles);
  engine::replaceFile(m_file, root.toStyledString());
}

Record& Players::addAccount() {
  Record& account = m_accounts.emplace_back();
  account["uid"] = std::to_string(30000 + m_accounts.size());
  return account;
}

Record* Players::account(const Record& fields) { return find(m_accounts, fields); }
Record* Players::role(const Record& fields) { return find(m_roles, fields); }
