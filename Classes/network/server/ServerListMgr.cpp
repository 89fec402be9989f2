/*
 * Loads the server environments, makes one current and keeps a list of recently used areas.
 * LoadServerConfig reads baseconfig.json and selects an entry, whose values GetRecommendServer
 * then applies to the areas in m_areas. PrecessCacheServer restores the recent list from stored
 * ids and takes the other details from m_areas, so those have to be there first. SaveCacheServer
 * writes back the ids only.
 */
#include "network/server/ServerListMgr.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "network/server/ServerAddress.h"
#include "utils/JsonReader.h"
#include <algorithm>
#include <iterator>

static const char kRecentKey[] = "userlocal";

static auto hasId(int id) {
  return [id](const ServerInfoData& area) { return area.id == id; };
}

// An area that the server list lacks is only an id.
static bool isListed(const ServerInfoData& area) { return !area.domain.empty(); }

static ServerConfig environmentFrom(const JsonValue& entry) {
  const JsonValue server = entry["server"];
  ServerConfig config;
  config.url = server["url"].text();
  config.cgi = server["cgi"].text();
  config.cmd = server["cmd"].number();
  config.Pt = server["Pt"].number();
  config.GroupID = server["GroupID"].number();
  config.localCache = std::max(0, entry["localCache"].number());
  config.Recommend = entry["Recommend"].number();
  config.AreaUrl = entry["AreaUrl"].text();
  config.VersionURL = entry["VersionURL"].text();
  config.AccountURL = entry["AccountURL"].text(config.url);
  config.isShowAds = entry["isShowAds"].boolean();
  for (std::string* address : {&config.url, &config.AreaUrl, &config.VersionURL, &config.AccountURL}) *address = onChosenServer(*address);
  return config;
}

ServerConfig CServerListMgr::LoadServerConfig() {
  const int stored = TextValue(engine::Settings::text("last-server-index").c_str()).number();
  if (stored >= 0 && stored <= 2) m_index = stored;
  std::string text;
  if (!engine::Files::read("baseconfig.json", text)) return m_config;
  const JsonDocument document(text);
  if (!document.root()) return m_config;
  // The old environments go only once the new file has been read and parsed; a failure before that
  // returns the config in force.
  m_environments.clear();
  for (auto& entry : document.root().items()) m_environments.push_back(environmentFrom(entry));
  SetSelectConfigByIndex(m_index);
  return m_config;
}

// An index outside the list changes nothing, so with two environments a stored 2 leaves the config
// as it was.
void CServerListMgr::SetSelectConfigByIndex(int index) {
  if (index < 0 || size_t(index) >= m_environments.size()) return;
  m_index = index;
  m_config = m_environments[index];
  m_groupID = std::to_string(m_config.GroupID);
}

// The latest recent area that is still listed wins, then one whose para1 equals the environment's
// Recommend, then the highest id; with no areas the result is empty.
ServerInfoData CServerListMgr::GetRecommendServer() const {
  const auto last = std::find_if(m_recent.begin(), m_recent.end(), isListed);
  if (last != m_recent.end()) return *last;
  if (m_areas.empty()) return {};
  const auto recommended =
      std::find_if(m_areas.begin(), m_areas.end(), [&](auto& area) { return area.para1 == m_config.Recommend; });
  if (recommended != m_areas.end()) return *recommended;
  return *std::max_element(m_areas.begin(), m_areas.end(), [](auto& a, auto& b) { return a.id < b.id; });
}

// Also makes the area the selected one; an index out of range returns the earlier selection.
ServerInfoData CServerListMgr::getServerData(int index) {
  if (index >= 0 && size_t(index) < m_areas.size()) m_selected = m_areas[index];
  return m_selected;
}

std::vector<ServerInfoData> CServerListMgr::GetChacheList() const {
  std::vector<ServerInfoData> listed;
  std::copy_if(m_recent.begin(), m_recent.end(), std::back_inserter(listed), isListed);
  return listed;
}

// Moves the area to the front without a duplicate. With a limit of 3 and 7, 5, 9 stored, adding 5
// gives 5, 7, 9, while adding 2 gives four entries, of which SaveCacheServer writes the first
// three.
void CServerListMgr::AddCacheData(const ServerInfoData& area) {
  if (recentLimit() && m_recent.size() > recentLimit()) m_recent.resize(recentLimit());
  const auto known = std::find_if(m_recent.begin(), m_recent.end(), hasId(area.id));
  if (known != m_recent.end()) m_recent.erase(known);
  m_recent.insert(m_recent.begin(), area);
}

void CServerListMgr::AddOlderCacheData(const ServerInfoData& area) {
  if (std::none_of(m_recent.begin(), m_recent.end(), hasId(area.id))) m_recent.push_back(area);
}

void CServerListMgr::PrecessCacheServer() {
  m_recent.clear();
  const JsonDocument document(engine::Settings::text(kRecentKey));
  for (auto& id : document.root()["servers"].items()) {
    if (m_recent.size() >= recentLimit()) break;
    m_recent.emplace_back().id = id.number();
  }
  // Ids that the server list lacks keep their place with an empty domain; GetChacheList hides
  // them, yet they can be saved again.
  for (auto& area : m_areas) std::replace_if(m_recent.begin(), m_recent.end(), hasId(area.id), area);
}

void CServerListMgr::SaveCacheServer() const {
  Json::Value root;
  root["servers"] = Json::arrayValue;
  for (auto& area : m_recent)
    if (root["servers"].size() < recentLimit()) root["servers"].append(area.id);
  engine::Settings::setText(kRecentKey, root.toStyledString());
}
