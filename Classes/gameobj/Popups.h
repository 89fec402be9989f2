#pragma once
#include "ItemKinds.h"
#include "Rows.h"
#include "engine/base/Callback.h"

// How the player's data opens dialogs: each subsystem sets those of its own. Unset ones open nothing.
struct Popups {
  void (*showNinja)(const Struct_Ninjainfo&) = nullptr;
  void (*showEquipment)(const Struct_Equipmentinfo&) = nullptr;
  void (*showNinjutsu)(const Struct_Ninjutsuinfo&) = nullptr;
  void (*showMark)(const Struct_Markinfo&) = nullptr;
  void (*showPet)(const Struct_Petinfo&) = nullptr;
  void (*showMessage)(const std::string& text) = nullptr;  // with one button
  bool (*buyItem)(E_CONSUMABLE_ITEM_TYPE, engine::Callback<> bought, engine::Callback<> cancelled) = nullptr;
};
inline Popups popups;
