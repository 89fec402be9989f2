/*
 * Wraps TinyXML with a limit on nesting, with loading and saving through Files, and with helpers
 * to build and search a tree. Reading goes from readXml() to the parseXml() that checks the root
 * and logs, and from there to the silent one, which runs XmlDocument::Parse().
 */
#include "Xml.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <cstring>

namespace engine {

static const char* stackNow() { return static_cast<const char*>(__builtin_frame_address(0)); }

const char* XmlDocument::Parse(const char* text, TiXmlParsingData* before, TiXmlEncoding encoding) {
  std::string unread(text);
  unread.append(4, '\0');                // a cut character at the end is read whole
  m_unread = unread.data();
  m_stack = stackNow();
  const char* end = TiXmlDocument::Parse(unread.c_str(), before, encoding);
  m_unread = nullptr;
  // The parser's end lies in the copy, which is about to vanish, so success is told by the end of
  // the caller's text.
  return end ? text + std::strlen(text) : nullptr;
}

// Every element asks for its document before it is read. Only the parser itself knows how deep it is,
// and only what it cannot read makes it turn back.
const TiXmlDocument* XmlDocument::ToDocument() const {
  constexpr ptrdiff_t most = 64 * 1024;  // some 300 levels
  // Assumes a stack that grows towards lower addresses. With the text turned into x's no further
  // tag opens, and the missing end tags become an ordinary parse error that unwinds the recursion.
  if (m_unread && m_stack - stackNow() > most) std::fill_n(m_unread, std::strlen(m_unread), 'x');
  return this;
}

bool parseXml(const std::string& text, XmlDocument& document) {
  document.Parse(text.c_str());
  return !document.Error();
}

bool readXml(const std::string& file, const char* root, XmlDocument& document) {
  std::string text;
  return Files::read(file, text) && parseXml(file, text, root, document);
}

bool parseXml(const std::string& file, const std::string& text, const char* root, XmlDocument& document) {
  if (!parseXml(text, document)) {
    warn("%s:%d: %s", file.c_str(), document.ErrorRow(), document.ErrorDesc());
    return false;
  }
  const TiXmlElement* element = document.RootElement();
  if (element && element->ValueStr() == root) return true;
  warn("%s: no <%s>", file.c_str(), root);
  return false;
}

bool writeXml(const std::string& file, const TiXmlDocument& document) {
  TiXmlPrinter printer;
  document.Accept(&printer);
  return Files::write(file, printer.Str());
}

TiXmlElement* startXml(TiXmlDocument& document, const char* root) {
  document.Clear();
  document.LinkEndChild(new TiXmlDeclaration("1.0", "UTF-8", "yes"));
  return addElement(document, root);
}

// The parent owns the new element, so callers must not delete it.
TiXmlElement* addElement(TiXmlNode& parent, const char* name) { return parent.LinkEndChild(new TiXmlElement(name))->ToElement(); }

// Elements without the attribute are passed over before the comparison, which cannot take null;
// the first match wins.
TiXmlElement* findElement(TiXmlNode& parent, const char* name, const char* attribute, const std::string& value) {
  TiXmlElement* element = parent.FirstChildElement(name);
  while (element && (!element->Attribute(attribute) || element->Attribute(attribute) != value)) element = element->NextSiblingElement(name);
  return element;
}

}
