#pragma once
#include <string>

class TiXmlDocument;
class TiXmlElement;
class TiXmlNode;

namespace engine {

// False, and logged with the line, when the file is missing, broken or has another root.
bool readXml(const std::string& file, const char* root, TiXmlDocument&);
bool parseXml(const std::string& file, const std::string& text, const char* root, TiXmlDocument&);  // read already

// The same for what may come from anywhere, without a word.
bool parseXml(const std::string& text, TiXmlDocument&);

bool writeXml(const std::string& file, const TiXmlDocument&);
TiXmlElement* startXml(TiXmlDocument&, const char* root);  // in place of all that it holds
TiXmlElement* addElement(TiXmlNode& parent, const char* name);  // a new one, the last
TiXmlElement* findElement(TiXmlNode& parent, const char* name, const char* attribute, const std::string& value);  // null for none

}
