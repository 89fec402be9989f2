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
