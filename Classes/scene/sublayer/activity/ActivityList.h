#pragma once
#include <string>
#include <vector>

// The activities that the activities page offers, in their order. Scripts decide which there are.
extern std::vector<std::string> activityNameList;
extern std::vector<std::string> activityIconNameList;  // frames, one for each name

void ClearActivityName();
void PushActivityName(const char* name, const char* icon);
std::string GetActivityNameByIndex(int index);  // the first one for an index outside; "" when there is none
int FindActivityIndex(const std::string& name);  // the number of activities when it is not among them

// Where the list of the activity that opens next is to begin. Reading it sets it back to 0.
void SetActivityItemOffset(int offset);
int GetActivityItemOffset();
