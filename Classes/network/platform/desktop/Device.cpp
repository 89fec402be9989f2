#include "network/platform/desktop/Desktop.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "network/platform/JavaMethods.h"
#include "utils/RandomKey.h"
#include <map>

namespace Settings = engine::Settings;
using desktop::Arguments;
using desktop::text;
using engine::java::Value;

static const char* const kVersion = "1.0.0";

static const std::map<std::string, std::string> kTexts = {
  {"ExitTitle", "退出游戏"},
  {"ExitMsg", "确定要退出游戏吗？"},
  {"defaultUserName", "用户中心"},
};

std::string desktop::keptKey(const std::string& name) {
  if (Settings::text(name).empty()) Settings::setText(name, randomKey());
  return Settings::text(name);
}

void desktop::provideDevice() {
  JavaMethods::getMachineKey.provide([](const Arguments&) { return keptKey("machine-key"); });
  JavaMethods::getPlatformKey.provide([](const Arguments&) { return keptKey("platform-key"); });
  JavaMethods::getVersionName.provide([](const Arguments&) { return std::string(kVersion); });
  JavaMethods::deleteFolder.provide([](const Arguments& a) { return engine::Files::removeTree(text(a, 0)); });
  JavaMethods::getLocalizedString.provide([](const Arguments& a) {
    const auto found = kTexts.find(text(a, 0));
    return found == kTexts.end() ? std::string() : found->second;
  });
}

void desktop::provide() {
  provideDevice();
  provideDialogs();
  providePublisher();
  provideStore();
}
