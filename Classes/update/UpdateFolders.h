#pragma once
#include <string>

// Where updates keep their files, within the writable folder.
std::string codeUpdateFolder();          // one for each major version of the game
std::string resourceUpdateFolder();
