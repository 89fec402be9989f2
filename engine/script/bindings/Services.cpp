#include "Bindings.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "engine/render/Frames.h"
#include "engine/render/Texture.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/script/Binder.h"

namespace engine {

static std::string readText(const std::string& name) {
  std::string bytes;
  return Files::read(name, bytes) ? bytes : std::string();
}

void bindServices(Binder& b) {
  b.cls<Stage>("Stage").fn("size", &Stage::size).fn("frameSize", &Stage::frameSize).fn("visibleRect", &Stage::visibleRect)
    .fn("replace", &Stage::replace).fn("scene", &Stage::scene).fn("overlay", &Stage::overlay).fn("pause", &Stage::pause)
    .fn("resume", &Stage::resume).fn("end", &Stage::end);
  b.global("stage", &Stage::get);

  b.module("Frames").fn("addSheet", Frames::addSheet).fn("hasSheet", Frames::hasSheet).fn("get", Frames::get).fn("removeSheet", Frames::removeSheet);
  b.module("Textures").fn("load", Textures::load).fn("find", Textures::find).fn("removeUnused", Textures::removeUnused);
  b.module("Sound").fn("playMusic", Sound::playMusic).fn("stopMusic", Sound::stopMusic).fn("pauseMusic", Sound::pauseMusic)
    .fn("resumeMusic", Sound::resumeMusic).fn("rewindMusic", Sound::rewindMusic).fn("musicPlaying", Sound::musicPlaying)
    .fn("musicVolume", Sound::musicVolume).fn("setMusicVolume", Sound::setMusicVolume).fn("playEffect", Sound::playEffect)
    .fn("stopEffects", Sound::stopEffects).fn("setEffectsVolume", Sound::setEffectsVolume);
  b.module("Settings").fn("text", Settings::text, "").fn("integer", Settings::integer, 0).fn("boolean", Settings::boolean, false)
    .fn("setText", Settings::setText).fn("setInteger", Settings::setInteger).fn("setBoolean", Settings::setBoolean).fn("flush", Settings::flush);
  b.module("Files").fn("fullPath", Files::fullPath).fn("exists", Files::exists).fn("read", readText).fn("write", Files::write)
    .fn("writablePath", Files::writablePath).fn("removeTree", Files::removeTree);
}

}
