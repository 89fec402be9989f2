#include "Xml.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include <tinyxml.h>

namespace engine {

bool readXml(const std::string& file, const char* root, TiXmlDocument& document) {
  std::string text;
  return Files::read(file, text) && parseXml(file, text.c_str(), root, document);
}

bool parseXml(const std::string& file, const char* text, const char* root, TiXmlDocument& document) {
  document.Parse(text, nullptr, TIXML_ENCODING_UTF8);
  if (document.Error()) {
    log("%s:%d: %s", file.c_str(), document.ErrorRow(), document.ErrorDesc());
    return false;
  }
  const TiXmlElement* element = document.RootElement();
  if (element && element->ValueStr() == root) return true;
  log("%s: no <%s>", file.c_str(), root);
  return false;
}

}
