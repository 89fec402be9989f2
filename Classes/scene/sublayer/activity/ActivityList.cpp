/*
 * Holds the names and icons of the activities in two parallel lists, and an offset that is handed
 * out once. The functions here fill and clear both lists together, so that one index fits both.
 */
#include "scene/sublayer/activity/ActivityList.h"
#include "Features.h"
#include <algorithm>
#include <utility>

std::vector<std::string> activityNameList, activityIconNameList;

static int itemOffset = 0;
static const Offer scrollActivities(features.scrollActivities, SetActivityItemOffset);

void ClearActivityName() {
  activityNameList.clear();
  activityIconNameList.clear();
}

void PushActivityName(const char* name, const char* icon) {
  activityNameList.push_back(name ? name : "");
  activityIconNameList.push_back(icon ? icon : "");
}

std::string GetActivityNameByIndex(int index) {
  if (activityNameList.empty()) return "";
  // An index out of range, such as -1, falls back to the first name.
  return activityNameList[index >= 0 && index < int(activityNameList.size()) ? size_t(index) : 0];
}

int FindActivityIndex(const std::string& name) {
  // When the name is missing the result is the list's size, not -1, so callers compare it with
  // size().
  return int(std::find(activityNameList.begin(), activityNameList.end(), name) - activityNameList.begin());
}

void SetActivityItemOffset(int offset) { itemOffset = offset; }
// Reading resets it: after an offset of 3 was set, the first call gives 3 and the next 0.
int GetActivityItemOffset() { return std::exchange(itemOffset, 0); }
