/*
 * Runs script files and script text through the shared ScriptHost, and builds the download
 * folders, which lie below the writable path. Without a host, running a file fails and running
 * text does nothing.
 */
#include "script/LuaProxy/LuaHelper.h"
#include "Features.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "network/server/KVRequestFiller.h"

namespace Files = engine::Files;

static const Offer runScript(features.runScript, LuaHelper::execLuaScript);

bool LuaHelper::execLuaScript(const std::string& file) {
  auto* scripts = engine::ScriptHost::get();
  return scripts && (scripts->runFile(file) || Files::exists(file));
}

bool LuaHelper::execLuaText(const char* text) {
  auto* scripts = engine::ScriptHost::get();
  if (scripts && text) scripts->runText(text);
  return true;
}

std::string LuaHelper::getDownloadPath() {
  const std::string version = GetGameVersion();
  const size_t dot = version.find('.');
  // Version "3.10.2" gives "kovaris3/" and a version without a dot gives plain "kovaris/", so a
  // new major version starts in another folder.
  return getStoragePath() + "kovaris" + (dot == std::string::npos ? "" : version.substr(0, dot)) + "/";
}

std::string LuaHelper::getResDownloadPath() {
  const std::string folder = getStoragePath() + "kovaris_res/";
  engine::log("-----downloadPath = %s", folder.c_str());
  return folder;
}

std::string LuaHelper::getStoragePath() { return Files::writablePath(); }
