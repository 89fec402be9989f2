#pragma once

// The kinds of cards and pieces; also the number of the player's card list that holds them.
enum E_OBJ_TYPE : int {
  e_obj_none = -1,
  e_obj_ninja = 0,
  e_obj_weapon = 1,
  e_obj_armors = 2,
  e_obj_accessori = 3,
  e_obj_ninjutsu = 4,
  e_obj_marks = 5,
  e_obj_ninjapiece = 6,
  e_obj_equippiece = 7,
  e_obj_ninjutsupiece = 8,
  e_obj_petpiece = 9,
  e_obj_count = 12,
};

// Equipment of all kinds has one table.
constexpr bool shareTable(int kind, int other) {
  const auto isEquipment = [](int each) { return each >= e_obj_weapon && each <= e_obj_accessori; };
  return kind == other || (isEquipment(kind) && isEquipment(other));
}

using E_TAB_TYPE = E_OBJ_TYPE;  // the tabs of the card pages
