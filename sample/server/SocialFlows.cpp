#include "Cast.h"
#include "Flows.h"
#include <sstream>

static constexpr int kPage = 8;          // people on a page of a list

// The player's friends are kept by their numbers: "31002 31007".
static int showFriends(Call& call) {
  const auto kept = call.role->record().find("friends");
  std::istringstream friends(kept == call.role->record().end() ? "" : kept->second);
  const int first = (call.number("Page") - 1) * kPage;
  int place = 0;
  for (std::string uid; friends >> uid; ++place)
    for (const Record& person : Cast::people())
      if (person.at("uid") == uid && place >= first && place < first + kPage) call.values["people"] += Cast::text(person);
  return 0;
}

const Flows socialFlows = {{"kv_r_friend-1900", showFriends}};
