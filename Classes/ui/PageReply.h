#pragma once
#include "utils/XmlReader.h"
#include <initializer_list>

class CKVRequest;

// The answer to a request of a page. A refusal is shown as a tip, except for the codes that the page names because it
// handles them itself.
//
//   const PageReply reply(request, {kNoSpirit});
//   if (reply.codeNumber() == kNoSpirit) return offerSpirit();
//   if (!reply.succeeded()) return;
class PageReply : public XmlReply {
public:
  explicit PageReply(CKVRequest*, std::initializer_list<int> ownCodes = {});
};
