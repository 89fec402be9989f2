#pragma once
#include <string>

class TiXmlDocument;

namespace engine {

// False, and logged with the line, when the file is missing, broken or has another root.
bool readXml(const std::string& file, const char* root, TiXmlDocument&);
bool parseXml(const std::string& file, const std::string& text, const char* root, TiXmlDocument&);  // read already

// The same for what may come from anywhere, without a word.
bool parseXml(const std::string& text, TiXmlDocument&);

}
