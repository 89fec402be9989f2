/*
 * Starts the game, pauses it and takes it down again. launched() first gives the libraries their
 * hooks and the back key its receiver, then starts the scripts, and only then sets the search
 * paths, because these also go to the script host. The first scene runs last, when screen, paths
 * and frame rate are set. The destructor takes things down again, with the managers last.
 */
#include "AppDelegate.h"
#include "AndroidKeypadDelegate.h"
#include "Managers.h"
#include "SaveKey.h"
#include "TablePackage.h"
#include "engine/base/Hooks.h"
#include "engine/base/Log.h"
#include "engine/java/Java.h"
#include "engine/platform/Files.h"
#include "engine/platform/Sound.h"
#include "engine/render/Texture.h"
#include "engine/scene/Stage.h"
#include "engine/script/ScriptHost.h"
#include "network/platform/desktop/Desktop.h"
#include "network/server/KVRequestFiller.h"
#include "scene/LoadScene.h"
#include "script/LuaProxy/LuaHelper.h"
#include "script/LuaProxy/LuaProxy.h"
#include "strings/UiText.h"

namespace Files = engine::Files;
using engine::ScriptHost;
using engine::Stage;

AppDelegate::AppDelegate() = default;

AppDelegate::~AppDelegate() {
  // The key list was given a bare pointer, so the delegate leaves it while still alive. It is null
  // if launched() never ran.
  if (m_keypad) engine::Keys::get().remove(m_keypad.get());
  close();                               // before the scripts go that its nodes may still call
  ScriptHost::stop();
  endManagers();
}

// What the libraries ask of the game.
static void connectLibraries() {
  desktop::provide();
  useSaveKey(Files::writablePath() + "save.key");
  findTablePackage = [](const std::string& name) {
    Files::purgePaths();
    return Files::fullPath(name);
  };
  engine::hooks.labelText = GetStringFromMemberName;
  engine::hooks.buttonText = GetBtnStringFromMemberName;
}

static void fitScreen() {
  const engine::Size window = Stage::get().size();
  const float ratio = window.height / window.width;
  // A window of 1080 x 1920 has the ratio 1.78 and gets a design of about 686 x 1220; one of 1536
  // x 2048 has 1.33 and gets the fixed size.
  Stage::get().setDesign(ratio > 1.5f ? engine::Size{686, 686 * ratio} : engine::Size{768, 1024});
}

// Updated files win over the packaged ones.
static void setSearchPaths() {
  const std::string updates = LuaHelper::getDownloadPath(), resources = LuaHelper::getResDownloadPath();
  ScriptHost* scripts = ScriptHost::get();
  std::vector<std::string> paths = Files::searchPaths();
  scripts->addSearchPath(updates + "script/");
  if (!paths.empty()) {
    // paths[0] must be read before the update folders go in front, since it would name one of them
    // afterwards.
    paths.push_back(paths[0] + "script/");
    scripts->addSearchPath(paths.back());
  }
  scripts->addSearchPath(resources + "script/");
  paths.insert(paths.end(), {resources + "script/", resources});
  if (const std::string expansion = engine::java::expansionFile(); !expansion.empty()) {
    const std::string folder = expansion.substr(0, expansion.rfind('/'));
    engine::log("my obb path dir%s", folder.c_str());
    scripts->addSearchPath(folder + "/script/");
  }
  // Put in front last, so that the order is updates, the former paths, then the script folder of
  // the first of these and the resources.
  paths.insert(paths.begin(), {updates + "script/", updates});
  Files::setSearchPaths(paths);
}

bool AppDelegate::launched() {
  connectLibraries();
  m_keypad = engine::make<AndroidKeypadDelegate>();
  engine::Keys::get().add(m_keypad.get());
  engine::Textures::setKey(TEXTURE_KEY);
  fitScreen();
  startScripts();
  setSearchPaths();
  Stage::get().showStats(false);
  Stage::get().setFrameInterval(1.0 / 60);
  engine::Scene* first = firstScene();
  if (first) Stage::get().run(first);
  // The pointer turns into false when there is no scene.
  return first;
}

engine::Scene* AppDelegate::firstScene() { return CLoadScene::scene(); }

void AppDelegate::enteredBackground() {
  Stage::get().pause();
  engine::Sound::pauseMusic();
}

void AppDelegate::enteringForeground() {
  if (CKVTrack* usage = CKVTrack::instance()) usage->ActiveReport();
  Stage::get().resume();
  engine::Sound::resumeMusic();
}
