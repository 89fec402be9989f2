#pragma once
#include "engine/base/Callback.h"
#include "update/VersionConfig.h"
#include <deque>
#include <memory>
#include <mutex>

class AssetsManagerDelegateProtocol;
class UpdateWorker;
struct UpdateMessage;

// Brings scripts and resources up to the version that the server offers. It finds out what is due; after
// startDownload() a thread of its own fetches and unpacks the packages.
class AssetsManager {
public:
  enum ErrorCode { kCreateFile, kNetwork, kNoNewVersion, kUncompress };

  // Takes the worker's messages, and hands one to the manager in each frame.
  class Helper : public engine::Object {
  public:
    explicit Helper(AssetsManager&);
    ~Helper() override;
    void sendMessage(const UpdateMessage&);  // from any thread
    void update(float);

  private:
    AssetsManager& m_manager;
    std::mutex m_mutex;
    std::deque<UpdateMessage> m_messages;
  };

  // The two addresses are not used. Resource mode: for updates within the game, which have a version of their own.
  AssetsManager(const char* packageUrl, const char* versionFileUrl, const char* storagePath, bool resourceMode);
  virtual ~AssetsManager();              // cancels a download

  virtual bool checkUpdate();            // true when there are packages to download
  virtual bool update();                 // the same, unless it is busy; tells the delegate
  void setDelegate(AssetsManagerDelegateProtocol* delegate) { m_delegate = delegate; }
  void setVersionFile(const VersionConfig* list) { m_list = list ? *list : VersionConfig(); }
  int getTotalPackageSize(int* force) const;  // in kilobytes; force: 1 when the player can't refuse
  void startDownload();

private:
  struct Keys { const char *applied, *downloaded, *folder; };
  static const Keys kCode, kResources;

  bool isDue(const VersionFile&) const;
  void removeOldFolders() const;
  bool nothingNew(const char* reason);
  void handle(const UpdateMessage&);
  void packageApplied(const UpdateMessage&);

  std::string m_storage;
  const Keys& m_keys;
  VersionConfig m_list;
  std::string m_game, m_nextBuild, m_stored, m_target;  // versions
  bool m_reapply = false;                // the player has a newer version than the target
  engine::Weak<AssetsManagerDelegateProtocol> m_delegate;
  engine::Ref<Helper> m_pump;
  std::unique_ptr<UpdateWorker> m_worker;
};

// Hears of an update, on the main thread.
class AssetsManagerDelegateProtocol {
public:
  virtual void onError(AssetsManager::ErrorCode) {}
  virtual void onProgress(int /*percent*/) {}  // of the package being downloaded
  virtual void onSuccess() {}            // the target version has been reached
  virtual void onInit() {}               // there is an update
  virtual void onInitProgress(int /*sizeKB*/) {}  // of the package whose download begins
  virtual void onFileComplete(int /*sizeKB*/) {}
  virtual void onUpdateAllComplete() {}  // also after an error
};
