#pragma once
#include "Saturate.h"
#include "engine/base/Callback.h"
#include "ui/ModalLayer.h"
#include "update/AssetsManager.h"

// Offers an update, shows its download and starts the game anew with it. Whoever opens it holds it until the
// running scene has been replaced, for the download goes on without the dialog on screen.
class CDialogUpdateProgressView : public CModalLayer, public AssetsManagerDelegateProtocol {
public:
  CDialogUpdateProgressView();
  ~CDialogUpdateProgressView() override;
  static CDialogUpdateProgressView* create();

  // The list is copied. With cancelAllowed, the player may refuse a forced update too.
  void setConfig(const VersionConfig& list, bool resourceMode, bool cancelAllowed);
  void setCancelled(engine::Callback<> cancelled) { m_cancelled = cancelled; }  // what to do when the player refuses
  bool update();                         // false when there is nothing to download: the dialog is not shown

  void onError(AssetsManager::ErrorCode) override;
  void onProgress(int percent) override { SetProgress(percent); }
  void onSuccess() override;
  void onInit() override;
  void onInitProgress(int sizeKB) override { SetFileSize(sizeKB); }
  void onFileComplete(int sizeKB) override { SetFileComplete(sizeKB); }
  void onUpdateAllComplete() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

  void SetProgress(int percent);
  void SetFileSize(int sizeKB);
  void SetFileComplete(int sizeKB) { m_completedSize = saturatedSum(m_completedSize, sizeKB); }
  int GetShowFileSize(int sizeKB) const { return m_inKilobytes ? sizeKB : sizeKB / 1024; }

private:
  const char* unit() const { return m_inKilobytes ? "KB" : "MB"; }
  void InitUI();
  void InitContent();
  void showQuestion();
  void showProgress();
  void onBtnConfirm(engine::Object*, unsigned);
  void onBtnCancel(engine::Object*, unsigned);

  std::unique_ptr<AssetsManager> m_manager;
  engine::Callback<> m_cancelled;
  bool m_asking = true, m_cancelAllowed = false, m_inKilobytes = true;
  int m_percent = 1, m_packageSize = 0;  // of the package being downloaded
  int m_completedSize = 0, m_totalSize = 0;
  int m_force = 0;
};
