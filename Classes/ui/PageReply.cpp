#include "ui/PageReply.h"
#include "network/KVRequest.h"
#include "ui/MainMenuPort.h"

PageReply::PageReply(CKVRequest* request) : XmlReply(request->GetState() == CKVRequest::Replied ? request->GetResponseData() : "") {
  MainMenuPort::get().CloseLoadding();
  if (root() && !succeeded()) MainMenuPort::get().ShowErrorTip(codeNumber());
}
