/*
 * Reads the settings of an installation from a JSON file.
 */
#include "network/files/ClientSettings.h"
#include "engine/platform/Files.h"
#include "utils/JsonReader.h"

ClientSettings ClientSettings::load() {
  std::string text;
  if (engine::Files::exists("clientconfig.json")) engine::Files::read("clientconfig.json", text);
  const JsonDocument document(text);
  const JsonValue root = document.root();
  // The values must stand in the order in which the struct declares its fields.
  return {root["noticeUrl"].text(), root["chatUrl"].text(), root["publisherUrl"].text(), root["publisherSecret"].text(),
          root["plainHttp"].boolean()};
}
