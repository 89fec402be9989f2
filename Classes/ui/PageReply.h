#pragma once
#include "utils/XmlReader.h"

class CKVRequest;

// The answer to a request of a page, which has shown the busy sign: that closes now, and a refusal is shown as a tip.
// A request without an answer gives a reply without a root.
class PageReply : public XmlReply {
public:
  explicit PageReply(CKVRequest*);
};
