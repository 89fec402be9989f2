/*
 * Works out which sheet and frame hold an icon or a card frame, and loads them. An IconKind
 * supplies folder and prefix, own builds the Picture from them, and picture falls back to a
 * stand-by icon when the wanted one does not exist. Picture::load adds the sheet and registers it
 * with UserPlistCache.
 */
#include "gameobj/CardPictures.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/render/Frames.h"
#include "gameobj/FrameTypes.h"
#include "ui/UserPlistCache.h"

const IconKind ninjaIcons = {{"icon/", "icon_"}, {"npc/", ""}, "npc42_4"};
const IconKind equipIcons = {{"equip/", "small_"}, {"equip/", "big_"}, "weapon_032"};
const IconKind ninjutsuIcons = {{"skill/", "small_"}, {"skill/", "big_"}, "skill_055"};
// Marks have no fallback, so a missing mark icon stays missing and load gives null.
const IconKind markIcons = {{"mark/", "small_"}, {"mark/", ""}, nullptr};
const IconKind consumeIcons = {{"props/", ""}, {"props/", "big_"}, "props_122"};

// A sheet that Frames already has counts without a look at the files.
bool Picture::exists() const { return engine::Frames::hasSheet(sheet) || engine::Files::exists(sheet); }

engine::Frame* Picture::load() const {
  if (!exists() || !engine::Frames::addSheet(sheet)) return nullptr;
  // Reached only once the sheet has been added, so failed sheets are not registered.
  UserPlistCache::get().AddPlist(sheet);
  return engine::Frames::get(frame);
}

// Servers name icons, too.
static bool isPath(const std::string& name) { return name.find_first_of("/\\") != std::string::npos || name.find("..") != std::string::npos; }

Picture IconKind::own(int size, const std::string& name) const {
  // A name with a slash, a backslash or two dots would point outside the kind's folder, so it
  // gives an empty Picture.
  if (isPath(name)) return {};
  // Only the small size has a look of its own; middle and large share the other.
  const Look& look = size == E_FRAMETYPE_SMALL ? small : large;
  // Cut once, before both uses, so that sheet and frame still agree for a long name. A small
  // equipment icon weapon_032 gives equip/small_weapon_032.plist and the frame small_weapon_032.
  const std::string frame = engine::cutUtf8(look.prefix + name, 63);
  return {look.folder + frame + ".plist", frame};
}

Picture IconKind::picture(int size, const std::string& name) const {
  const Picture wanted = own(size, name);
  return fallback && !wanted.exists() ? own(size, fallback) : wanted;
}

Picture framePicture(int size, const std::string& frame) {
  switch (size) {
    case E_FRAMETYPE_LARGE: return {"ccbResources/big_card_frame/" + frame + ".plist", frame};
    case E_FRAMETYPE_MIDDLE: return {"ccbResources/middle_card_frame/" + frame + ".plist", frame};
    default: return {residentSheet, frame};
  }
}
