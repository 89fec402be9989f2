#include "update/AssetsManager.h"
#include "engine/base/Log.h"
#include "engine/layout/CCBICache.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/render/Frames.h"
#include "engine/render/Texture.h"
#include "engine/scene/Scheduler.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/KVRequestFiller.h"
#include "script/LuaProxy/LuaHelper.h"
#include "update/UpdateWorker.h"
#include <algorithm>

namespace Files = engine::Files;
namespace Settings = engine::Settings;
using engine::log;

const AssetsManager::Keys AssetsManager::kCode{"current-version-code", "downloaded-version-code", "kovaris"};
const AssetsManager::Keys AssetsManager::kResources{"update-version-code", "downloaded-update-version-code", "kovaris_res"};

// ---- messages

AssetsManager::Helper::Helper(AssetsManager& manager) : m_manager(manager) {
  engine::Scheduler::get().eachFrame({this, &Helper::update});
}

AssetsManager::Helper::~Helper() = default;

void AssetsManager::Helper::sendMessage(const UpdateMessage& message) {
  const std::lock_guard<std::mutex> lock(m_mutex);
  m_messages.push_back(message);
}

void AssetsManager::Helper::update(float) {
  std::unique_lock<std::mutex> lock(m_mutex);
  if (m_messages.empty()) return;
  const UpdateMessage message = std::move(m_messages.front());
  m_messages.pop_front();
  lock.unlock();
  m_manager.handle(message);
}

// ---- what is due

// 1.4.2 is followed by 1.5.2.
static std::string nextBuildAfter(const std::string& version) {
  std::vector<std::string> pieces = splitVersion(version);
  if (pieces.size() < 2) return version;
  pieces[1] = std::to_string(std::atoll(pieces[1].c_str()) + 1);
  std::string next;
  for (const std::string& piece : pieces) next += (next.empty() ? "" : ".") + piece;
  return next;
}

static bool isNewer(const std::string& a, const std::string& b) { return compareVersions(a, b) > 0; }

// The folders of this update come first, and what was read from others is forgotten.
static void useUpdatedFiles(const std::string& storage) {
  const std::string updates = LuaHelper::getDownloadPath();
  log("detail downloadpath %s", updates.c_str());
  std::vector<std::string> paths{storage, updates + "script/", updates};
  for (const std::string& path : Files::searchPaths())
    if (std::find(paths.begin(), paths.end(), path) == paths.end()) paths.push_back(path);
  Files::setSearchPaths(paths);
  engine::CCBICache::Instance()->ClearAllData();
  engine::Frames::filesChanged();
  engine::Textures::filesChanged();
}

AssetsManager::AssetsManager(const char*, const char*, const char* storagePath, bool resourceMode)
    : m_storage(storagePath ? storagePath : ""), m_keys(resourceMode ? kResources : kCode), m_pump(engine::make<Helper>(*this)) {
  if (m_storage.empty() || m_storage.back() != '/') m_storage += '/';
}

AssetsManager::~AssetsManager() { engine::Scheduler::get().stopAll(m_pump.get()); }

bool AssetsManager::update() {
  if (m_worker && m_worker->isRunning()) return false;
  if (m_list.version.empty() || m_list.files.empty()) {
    log("no new version file url");
    return false;
  }
  if (!checkUpdate()) return false;
  if (m_delegate) m_delegate->onInit();
  return true;
}

bool AssetsManager::checkUpdate() {
  m_game = GetGameVersion();
  m_nextBuild = nextBuildAfter(m_game);
  m_stored = Settings::text(m_keys.applied);
  if (m_stored.empty()) m_stored = "1.0.0";
  if (isNewer(m_game, m_stored)) removeOldFolders();
  m_target.clear();
  for (const VersionFile& file : m_list.files) {
    const std::string version = file.version();
    const bool fits = !file.ignor && !isNewer(m_game, version) && !isNewer(version, m_nextBuild);
    if (fits && (m_target.empty() || isNewer(version, m_target))) m_target = version;
  }
  if (m_target.empty()) return nothingNew("No target version.");
  if (m_stored == m_target) {
    useUpdatedFiles(m_storage);
    return nothingNew("there is not new version");
  }
  m_reapply = isNewer(m_stored, m_target);
  log("there is a new version: %s", m_target.c_str());
  return true;
}

bool AssetsManager::nothingNew(const char* reason) {
  m_pump->sendMessage({UpdateMessage::Error, kNoNewVersion});
  log("%s", reason);
  return false;
}

// They hold what the installed game already has, or has newer.
void AssetsManager::removeOldFolders() const {
  std::vector<std::string> folders{m_storage + m_keys.folder};
  const std::string major = majorVersion(m_stored);
  if (&m_keys == &kCode && !major.empty()) folders.push_back(folders[0] + major);
  for (const std::string& folder : folders)
    if (!KVPlatForm::removePathName(folder.c_str())) log("can not remove path %s", folder.c_str());
}

bool AssetsManager::isDue(const VersionFile& file) const {
  const std::string version = file.version();
  return !file.ignor && !isNewer(m_game, version) && (m_reapply || isNewer(version, m_stored)) && !isNewer(version, m_target)
      && !isNewer(version, m_nextBuild);
}

int AssetsManager::getTotalPackageSize(int* force) const {
  int64_t size = 0;
  *force = 0;
  for (const VersionFile& file : m_list.files) {
    if (!isDue(file)) continue;
    size += std::max(file.size, 0);
    if (file.force) *force = file.force;
  }
  return int(std::min<int64_t>(size, INT32_MAX));
}

// ---- download

static void store(const char* key, const std::string& version) {
  Settings::setText(key, version);
  Settings::flush();
}

void AssetsManager::startDownload() {
  if (m_worker && m_worker->isRunning()) return;
  std::vector<UpdateWorker::Step> steps;
  for (const VersionFile& file : m_list.files)
    if (isDue(file) || (file.ignor && file.version() == m_target)) steps.push_back({file, true});
  for (size_t i = 0; i < steps.size(); ++i)
    for (size_t later = i + 1; later < steps.size(); ++later)
      if (steps[i].file.version() == steps[later].file.version()) steps[i].lastOfVersion = false;
  m_worker.reset();
  m_worker = std::make_unique<UpdateWorker>(m_storage, m_list.cdn, std::move(steps), *m_pump);
}

void AssetsManager::handle(const UpdateMessage& message) {
  static AssetsManagerDelegateProtocol nobody;
  const engine::Ref<engine::Object> alive(m_delegate.object());
  AssetsManagerDelegateProtocol& delegate = m_delegate ? *m_delegate.get() : nobody;
  switch (message.kind) {
    case UpdateMessage::Progress: return delegate.onProgress(message.number);
    case UpdateMessage::Error: return delegate.onError(ErrorCode(message.number));
    case UpdateMessage::FileBegins: return delegate.onInitProgress(message.number);
    case UpdateMessage::FileComplete: return delegate.onFileComplete(message.number);
    case UpdateMessage::AllComplete: return delegate.onUpdateAllComplete();
    case UpdateMessage::Downloaded: return store(m_keys.downloaded, message.version);
    case UpdateMessage::Applied:
      packageApplied(message);
      if (message.lastOfVersion && message.version == m_target) delegate.onSuccess();
  }
}

// The version counts once all its packages are there: whoever stops before gets the rest later.
void AssetsManager::packageApplied(const UpdateMessage& message) {
  if (message.lastOfVersion) store(m_keys.applied, message.version);
  store(m_keys.downloaded, "");
  useUpdatedFiles(m_storage);
  const std::string package = m_storage + message.package;
  if (!message.package.empty() && std::remove(package.c_str()) != 0) log("can not remove downloaded zip file %s", package.c_str());
}
