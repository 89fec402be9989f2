#pragma once

// How a step of the new-player guide begins.
enum GuideConditionType {
  kGuideConditionStep = 0,               // at once after the one before
  kGuideConditionNext = 1,               // when a page asks for it
};

// What a step of the new-player guide shows.
enum GuideActionType {
  kGuideActionMask = 0,
  kGuideActionHint = 1,
};

// How the place of the target of a mask is known.
enum MASK_MODAL_TYPE : int {
  kMaskInPage = 0,                       // in a page, which may not stand in the main menu yet
  kMaskOnScreen = 1,                     // in the main menu or in a dialog
};                                       // any other: its own position is the one on the screen
