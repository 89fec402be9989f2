#pragma once
#include <string>
#include <tinyxml.h>

namespace engine {

// The parser calls itself for every level. Here a text of nothing but "<a>" is an error instead of the stack's end.
class XmlDocument : public TiXmlDocument {
public:
  const char* Parse(const char* text, TiXmlParsingData* = nullptr, TiXmlEncoding = TIXML_ENCODING_UTF8) override;
  using TiXmlDocument::ToDocument;
  const TiXmlDocument* ToDocument() const override;

private:
  char* m_unread = nullptr;              // while it is parsed
  const char* m_stack = nullptr;
};

// False, and logged with the line, when the file is missing, broken or has another root.
bool readXml(const std::string& file, const char* root, XmlDocument&);
bool parseXml(const std::string& file, const std::string& text, const char* root, XmlDocument&);  // read already

// The same for what may come from anywhere, without a word.
bool parseXml(const std::string& text, XmlDocument&);

bool writeXml(const std::string& file, const TiXmlDocument&);
TiXmlElement* startXml(TiXmlDocument&, const char* root);  // in place of all that it holds
TiXmlElement* addElement(TiXmlNode& parent, const char* name);  // a new one, the last
TiXmlElement* findElement(TiXmlNode& parent, const char* name, const char* attribute, const std::string& value);  // null for none

}
