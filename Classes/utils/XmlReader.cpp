/*
 * Walks a parsed TinyXML document through wrappers in which a null pointer stands for a missing
 * element, so lookups can be chained and checked once at the end. XmlReply owns the document; the
 * elements only point into it.
 */
#include "utils/XmlReader.h"
#include "engine/platform/Xml.h"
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

// After the first match the name no longer counts: among a, b, a, c, childrenFrom("b") gives b, a,
// c, while children("a") gives both a.
std::vector<XmlElement> XmlElement::childrenFrom(const char* name) const {
  std::vector<XmlElement> found;
  for (XmlElement each = child(name); each; each = each.next()) found.push_back(each);
  return found;
}

XmlElement XmlElement::next() const { return m_element ? m_element->NextSiblingElement() : nullptr; }

XmlReply::XmlReply(const std::string& text) : m_document(std::make_unique<engine::XmlDocument>()) {
  m_readable = engine::parseXml(text, *m_document);
}

// Stands here because unique_ptr needs the complete XmlDocument to delete it, and the header only
// declares that class.
XmlReply::~XmlReply() = default;

XmlElement XmlReply::root() const { return m_readable ? m_document->RootElement() : nullptr; }
