#include "ui/PageReply.h"
#include "network/server/KVRequest.h"
#include "ui/MainMenuPort.h"
#include <algorithm>

PageReply::PageReply(CKVRequest* request, std::initializer_list<int> ownCodes)
    : XmlReply(request->GetResponseData()) {
  if (!isDamaged() && !succeeded() && !std::count(ownCodes.begin(), ownCodes.end(), codeNumber())) MainMenuPort::get().ShowErrorTip(codeNumber());
}
