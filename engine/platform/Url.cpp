/*
 * Checks that an address is plain http or https, without blanks or control characters, and hands
 * it to the replacement opener if one is set, else to SDL.
 */
#include "Url.h"
#include "engine/base/Log.h"
#include <SDL.h>
#include <algorithm>
#include <linux/close_range.h>
#include <strings.h>
#include <unistd.h>

namespace engine {

static std::function<bool(const std::string&)> opener;

void setUrlOpener(std::function<bool(const std::string&)> newOpener) { opener = std::move(newOpener); }

static bool isWebAddress(const std::string& url) {
  const auto begins = [&](const char* scheme, size_t length) { return url.size() > length && strncasecmp(url.c_str(), scheme, length) == 0; };
  return (begins("http://", 7) || begins("https://", 8))
      && std::none_of(url.begin(), url.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
}

bool openUrl(const std::string& url) {
  if (!isWebAddress(url)) {
    warn("not a web address to open");
    return false;
  }
  if (opener) return opener(url);
  // The descriptors are only marked to close when another program starts, so the game itself goes
  // on using them; 0 to 2 are left out.
  close_range(3, ~0u, CLOSE_RANGE_CLOEXEC);  // a browser outlives the game, and would hold the lock on its players
  return SDL_OpenURL(url.c_str()) == 0;
}

}
