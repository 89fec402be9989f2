#pragma once
#include "utils/TextValue.h"
#include <memory>
#include <vector>

namespace engine { class XmlDocument; }
class TiXmlElement;

// An element that may be missing: everything asked of it is then missing too. Its own text is the value.
// Valid while its document lives.
class XmlElement : public TextValue {
public:
  XmlElement(const TiXmlElement* = nullptr);
  explicit operator bool() const { return m_element; }
  std::string name() const;
  TextValue attribute(const char* name) const;
  XmlElement child(const char* name = nullptr) const;  // the first one; of any name for null
  std::vector<XmlElement> children(const char* name = nullptr) const;
  std::vector<XmlElement> childrenFrom(const char* name) const;  // the first of that name and all after it, whatever their names

private:
  XmlElement next() const;
  const TiXmlElement* m_element;
};

// A server's answer. What is cut or no XML has neither root nor code.
class XmlReply {
public:
  explicit XmlReply(const std::string& text);
  ~XmlReply();
  XmlElement root() const;
  std::string code() const { return root().attribute("code").text(); }
  int codeNumber() const { return root().attribute("code").number(-1); }  // -1 when there is none
  bool succeeded() const { return code() == "0"; }
  bool isDamaged() const { return !root().attribute("code"); }  // neither success nor refusal

private:
  std::unique_ptr<engine::XmlDocument> m_document;
  bool m_readable;
};
