#pragma once
#include "ui/GuideKinds.h"
#include <memory>
#include <string>
#include <vector>

class GuideLevelStep;

// When a step of the new-player guide is shown.
struct GuideCondition {
  int type = kGuideConditionStep;        // a GuideConditionType; any other is never shown
  int stepNo = 0;                        // by which pages know the step
  int menu = 0;                          // the page on which it is done
};

// What it shows.
struct GuideAction {
  int actionType = kGuideActionMask;     // for pages
  std::string hintText;
  std::string borderNodeName;            // the layout member that the mask leaves open
  std::string maskButtonName;            // the one that gets the touches
  MASK_MODAL_TYPE modalType = kMaskInPage;
  bool closeMask = false;                // while the mask is shown
};

struct GuideStep {
  GuideCondition condition;
  GuideAction action;
  GuideLevelStep* levelStep = nullptr;
  bool done = false;

  int level() const;
  bool is(int level, int stepNo) const { return this->level() == level && condition.stepNo == stepNo; }
};

// The guide for players of one level.
class GuideLevelStep {
public:
  explicit GuideLevelStep(int level) : m_level(level) {}
  int dravik_GetLevel() const { return m_level; }

  std::vector<std::unique_ptr<GuideStep>> steps;
  bool begun = false, finished = false;

private:
  int m_level;
};

inline int GuideStep::level() const { return levelStep ? levelStep->dravik_GetLevel() : 0; }
