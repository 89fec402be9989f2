/*
 * Asks the selected server for its resource packages and opens the update dialog when the reply
 * names a version and at least one file. checkUpdate() only sends the request and keeps the
 * refusal setting; the work goes on in onHttpRequestCompleted().
 */
#include "update/UpdateManager.h"
#include "network/server/NetUser.h"
#include "update/UpdateProgressDialog.h"
#include "utils/XmlReader.h"

UpdateManager::UpdateManager() = default;
UpdateManager::~UpdateManager() = default;

UpdateManager* UpdateManager::sharedUpdateManager() {
  // Never deleted, so it stays valid for requests that hold it as their delegate.
  static UpdateManager* const manager = new UpdateManager;
  return manager;
}

void UpdateManager::checkUpdate(bool cancelAllowed) {
  m_cancelAllowed = cancelAllowed;
  CNetUser& user = CNetUser::get();
  user.UseSelectedServer();
  user.LoadUpdate(user.GetAreaID(), user.GetPlatformID(), this, this)->busy();
}

void UpdateManager::onHttpRequestCompleted(CKVRequest* request) {
  if (request->GetRequestType() != 10000) return;
  const XmlReply reply(request->GetResponseData());
  if (!reply.succeeded()) return;
  // read() adds to the files already there, so the list of an earlier check has to go first.
  m_list = {};
  m_list.read(reply.root().child("updatechip"), {"filelist"});
  if (m_list.version.empty() || m_list.files.empty()) return;
  m_dialog = CDialogUpdateProgressView::create();
  // Must precede update(), which does nothing until a manager exists.
  m_dialog->setConfig(m_list, true, m_cancelAllowed);
  m_dialog->update();
}
