#pragma once
#include "engine/app/Application.h"
#include <functional>
#include <string>
#include <vector>

namespace engine {

class Driver;

// What is wrong with the program's state, a line for each fault.
using StateCheck = std::function<std::vector<std::string>(Driver&)>;

// Plays the steps of a text file, one to a line:
//   tap SPOT                       hold SPOT SECONDS       drag SPOT SPOT       touch X Y
//   expect SPOT TEXT               absent SPOT             wait SECONDS         picture FILE.png
//   type TEXT                      key back|menu|enter|erase                    shake
//   answer BUTTON                  of a system dialog      check                   # a remark
//   roam SEED ACTIONS              at random, see Roam.h           kill            the program, at once
// SPOT is a MEMBER, as its layout names the node, or a "TEXT" that is shown, with its quotes; for drag also X Y, in
// hundredths of the window from the lower left. tap and absent take a LAYOUT after it, where several have such a member.
// "in TEXT" at the end of a line means the row of a list, or the entry of a dialog, that shows this text:
// "tap sprite_move in Tom". Lists are turned over for it.
// What is named is awaited for up to ten seconds. Answers 0, or 1 after printing the line that could not be done and
// what was to be read then; the picture is left in the writable folder as failed.png. Mistakes in the program's own
// files, such as a misspelled name in a layout, fail it too, and so does what the check finds, which is made at each
// "check" and at the end.
int play(Application&, const Config&, const std::string& file, const StateCheck& check = {});

}
