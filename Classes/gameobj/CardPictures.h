#pragma once
#include <string>

namespace engine { class Frame; }

// A sprite frame and the sheet that holds it. Sizes are E_FRAMETYPE.
struct Picture {
  std::string sheet;
  std::string frame;
  bool exists() const;
  engine::Frame* load() const;  // null when there is no such picture; its sheet goes when a view closes
};

// Where the icons of a kind are: each has a sheet of its own, named like its frame.
struct IconKind {
  struct Look { const char* folder; const char* prefix; };
  Look small, large;
  const char* fallback;  // shown for a missing icon; null for none

  Picture picture(int size, const std::string& name) const;  // the icon's or the fallback's
  Picture own(int size, const std::string& name) const;  // the icon's
};

extern const IconKind ninjaIcons, equipIcons, ninjutsuIcons, markIcons, consumeIcons;

inline const char* const residentSheet = "com_res/Resident_2.plist";

// The picture of a card's frame.
Picture framePicture(int size, const std::string& frame);
