#pragma once
#include "engine/app/Application.h"

namespace engine {

// Plays the steps of a text file, one to a line:
//   wait SECONDS            tap MEMBER [LAYOUT]     type TEXT        key back|menu|enter|erase
//   answer BUTTON           picture FILE.png        expect MEMBER TEXT      # a remark
//   touch X Y               in hundredths of the window, from the lower left
// tap, expect and answer (to a system dialog) wait up to ten seconds for what they name. Answers 0, or 1 after printing the
// line that could not be done.
int play(Application&, const Config&, const std::string& file);

}
