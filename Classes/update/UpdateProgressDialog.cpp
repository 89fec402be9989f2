/*
 * Connects an AssetsManager with a dialog on screen. setConfig() creates the manager and update()
 * starts its check; from then on the manager reports through the delegate methods. onInit() shows
 * the question, and confirming it switches to the progress view and starts the download. Sizes
 * stay in kilobytes throughout and are converted only for display.
 */
#include "update/UpdateProgressDialog.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "scene/LoadScene.h"
#include "script/LuaProxy/LuaHelper.h"
#include <algorithm>

CDialogUpdateProgressView::CDialogUpdateProgressView() : CModalLayer(-138) {}
CDialogUpdateProgressView::~CDialogUpdateProgressView() = default;
CDialogUpdateProgressView* CDialogUpdateProgressView::create() { return engine::created<CDialogUpdateProgressView>(); }

void CDialogUpdateProgressView::setConfig(const VersionConfig& list, bool resourceMode, bool cancelAllowed) {
  m_cancelAllowed = cancelAllowed;
  m_manager = std::make_unique<AssetsManager>("", "", LuaHelper::getStoragePath().c_str(), resourceMode);
  m_manager->setDelegate(this);
  m_manager->setVersionFile(&list);
}

bool CDialogUpdateProgressView::update() { return m_manager && m_manager->update(); }

// ---- what is shown

void CDialogUpdateProgressView::InitUI() {
  openDialog("dlg_ui/UpdateProgressDialogView", {"btn_confirm", "btn_cancel"});
  InitContent();
}

void CDialogUpdateProgressView::InitContent() {
  members.at("node_confirm_container").setVisible(m_asking);
  members.at("node_update_container").setVisible(!m_asking);
  // Both buttons are disabled once the question is answered, so the download can't be started
  // twice from here.
  for (const char* button : {"btn_confirm", "btn_cancel"}) members.at<engine::Button>(button).setEnabled(m_asking);
  if (m_asking) showQuestion();
  else showProgress();
}

void CDialogUpdateProgressView::showQuestion() {
  // Also fills m_force, which onBtnCancel() relies on.
  m_totalSize = m_manager->getTotalPackageSize(&m_force);
  // Up to 1024 KB the size is shown in KB. Above that, whole megabytes are shown, rounded down:
  // 2500 KB reads "2MB".
  m_inKilobytes = m_totalSize <= 1024;
  setLabelText("label_pkg_size", std::to_string(GetShowFileSize(m_totalSize)) + unit());
}

void CDialogUpdateProgressView::showProgress() {
  // With 200 KB completed and 50 percent of a 400 KB package, 400 KB are done; of 800 KB in total
  // that makes 50 percent.
  const double done = m_percent / 100.0 * m_packageSize + m_completedSize;
  // An unknown or empty total shows 0 percent and avoids a division by zero.
  const int overall = m_totalSize > 0 ? saturate(done / m_totalSize * 100) : 0;
  setLabelText("label_progress_text", std::to_string(overall) + "%");
  setLabelText("label_file_size", std::to_string(GetShowFileSize(saturate(done))) + "/" + std::to_string(GetShowFileSize(m_totalSize)) + unit());
  members.at("sprite_bar").setScaleX(overall / 100.0f);
}

// ---- the manager's reports

void CDialogUpdateProgressView::onInit() {
  InitUI();
  engine::Stage::get().scene()->addChild(this, 100, 123);
}

void CDialogUpdateProgressView::SetProgress(int percent) {
  // A report of 0 counts as 1, the value that m_percent starts with.
  m_percent = std::clamp(percent, 1, 100);
  InitContent();
}

// Nothing is redrawn here; the next percent brings the new size on screen.
void CDialogUpdateProgressView::SetFileSize(int sizeKB) {
  m_packageSize = sizeKB;
  if (sizeKB > 1024) m_inKilobytes = false;
}

void CDialogUpdateProgressView::onError(AssetsManager::ErrorCode code) {
  // After a network error the dialog stays until onUpdateAllComplete() replaces the scene.
  if (code != AssetsManager::kNetwork) removeFromParent();
}

void CDialogUpdateProgressView::onSuccess() { removeFromParent(); }
void CDialogUpdateProgressView::onUpdateAllComplete() { engine::Stage::get().replace(CLoadScene::scene()); }

// ---- buttons

engine::ControlCallback CDialogUpdateProgressView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name,
                      {{"BtnConfirm", &CDialogUpdateProgressView::onBtnConfirm}, {"ClickCancel", &CDialogUpdateProgressView::onBtnCancel}});
}

void CDialogUpdateProgressView::onBtnConfirm(engine::Object*, unsigned) {
  // Has to change before InitContent(), which picks the view by it.
  m_asking = false;
  InitContent();
  m_manager->startDownload();
}

void CDialogUpdateProgressView::onBtnCancel(engine::Object*, unsigned) {
  // The press is ignored only if the update is forced and the opener did not allow refusing.
  if (m_force == 1 && !m_cancelAllowed) return;
  removeFromParent();
  // Runs after the removal, so the dialog is already off the scene when the callback opens
  // something else.
  m_cancelled();
}
