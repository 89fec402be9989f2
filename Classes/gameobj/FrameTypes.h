#pragma once

// How large an icon or a frame is shown.
enum E_FRAMETYPE {
  E_FRAMETYPE_SMALL = 0,   // lists and slots
  E_FRAMETYPE_MIDDLE = 1,  // cards
  E_FRAMETYPE_LARGE = 2,   // detail dialogs
  E_FRAMETYPE_COUNT = 3,
};
