#pragma once
#include <functional>
#include <string>

namespace engine {

// In the player's browser; http and https only. Never for an address with a session: it would
// show on a command line.
bool openUrl(const std::string&);

// For tests, which must not start a browser.
void setUrlOpener(std::function<bool(const std::string&)>);

}
