#include "Xml.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include <cctype>
#include <string_view>
#include <tinyxml.h>

namespace engine {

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

// The parser calls itself for every level: a text of nothing but "<a>" would exhaust the stack.
static bool isTooDeep(std::string_view text) {
  constexpr int deepest = 200;
  int depth = 0;
  for (size_t at = text.find('<'); at < text.size() && depth <= deepest; at = text.find('<', at)) {
    const unsigned char next = at + 1 < text.size() ? text[at + 1] : 0;
    if (std::isalpha(next) || next == '_' || next > 126) {
      at = tagEnd(text, at);
      if (text[at - 1] != '/') ++depth;
    } else {
      if (next == '/' && depth > 0) --depth;
      at = specialEnd(text, at);
    }
  }
  return depth > deepest;
}

bool parseXml(const std::string& text, TiXmlDocument& document) {
  if (isTooDeep(text)) return false;
  document.Parse(text.c_str(), nullptr, TIXML_ENCODING_UTF8);
  return !document.Error();
}

bool readXml(const std::string& file, const char* root, TiXmlDocument& document) {
  std::string text;
  return Files::read(file, text) && parseXml(file, text, root, document);
}

bool parseXml(const std::string& file, const std::string& text, const char* root, TiXmlDocument& document) {
  if (!parseXml(text, document)) {
    log("%s:%d: %s", file.c_str(), document.ErrorRow(), document.Error() ? document.ErrorDesc() : "nested too deeply");
    return false;
  }
  const TiXmlElement* element = document.RootElement();
  if (element && element->ValueStr() == root) return true;
  log("%s: no <%s>", file.c_str(), root);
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

TiXmlElement* addElement(TiXmlNode& parent, const char* name) { return parent.LinkEndChild(new TiXmlElement(name))->ToElement(); }

TiXmlElement* findElement(TiXmlNode& parent, const char* name, const char* attribute, const std::string& value) {
  TiXmlElement* element = parent.FirstChildElement(name);
  while (element && (!element->Attribute(attribute) || element->Attribute(attribute) != value)) element = element->NextSiblingElement(name);
  return element;
}

}
