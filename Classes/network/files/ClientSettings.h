#pragma once
#include <string>

// Addresses and switches of an installation that no server tells, from "clientconfig.json".
struct ClientSettings {
  std::string noticeUrl;                 // for when the server list names none
  std::string chatUrl;
  std::string publisherUrl, publisherSecret;
  bool plainHttp = false;                // http to servers on this very machine, for development

  static ClientSettings load();
};
