#include "utils/XmlReader.h"
#include <cctype>
#include <string_view>
#include <tinyxml.h>

XmlElement::XmlElement(const TiXmlElement* element) : TextValue(element ? element->GetText() : nullptr), m_element(element) {}

std::string XmlElement::name() const { return m_element ? m_element->ValueStr() : ""; }
TextValue XmlElement::attribute(const char* name) const { return m_element ? m_element->Attribute(name) : nullptr; }

XmlElement XmlElement::child(const char* name) const {
  if (!m_element) return nullptr;
  return name ? m_element->FirstChildElement(name) : m_element->FirstChildElement();
}

std::vector<XmlElement> XmlElement::children(const char* name) const {
  std::vector<XmlElement> found;
  for (XmlElement each = child(); each; each = each.next())
    if (!name || each.name() == name) found.push_back(each);
  return found;
}

XmlElement XmlElement::next() const { return m_element ? m_element->NextSiblingElement() : nullptr; }

// A ">" within quotes does not end the tag of an element.
static size_t tagEnd(std::string_view text, size_t at) {
  char quote = 0;
  for (; at < text.size(); ++at) {
    if (quote) quote = text[at] == quote ? 0 : quote;
    else if (text[at] == '"' || text[at] == '\'') quote = text[at];
    else if (text[at] == '>') break;
  }
  return at;
}

static size_t specialEnd(std::string_view text, size_t at) {
  if (text.substr(at, 4) == "<!--") return text.find("-->", at + 4);
  return text.find(text.substr(at, 9) == "<![CDATA[" ? "]]>" : ">", at);
}

// The parser calls itself for every level: a reply of nothing but "<a>" would exhaust the stack.
static bool isTooDeep(std::string_view text) {
  constexpr int deepest = 200;
  int depth = 0;
  for (size_t at = text.find('<'); at < text.size() && depth <= deepest; at = text.find('<', at)) {
    const unsigned char next = at + 1 < text.size() ? text[at + 1] : 0;
    if (std::isalpha(next) || next == '_' || next > 126) {
      at = tagEnd(text, at);
      if (text[at - 1] != '/') ++depth;
    } else {
      if (next == '/') --depth;
      at = specialEnd(text, at);
    }
  }
  return depth > deepest;
}

XmlReply::XmlReply(const std::string& text) : m_document(std::make_unique<TiXmlDocument>()) {
  if (!isTooDeep(text)) m_document->Parse(text.c_str(), nullptr, TIXML_ENCODING_UTF8);
}

XmlReply::~XmlReply() = default;

XmlElement XmlReply::root() const { return m_document->Error() ? nullptr : m_document->RootElement(); }
