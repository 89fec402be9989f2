/*
 * Keeps a player's friends and shows him his messages. The record holds little: the friends as one
 * text, the time at which an invited person answered, and a state for each message that was read
 * or deleted. The messages themselves are put together anew at each request, from the start file
 * and from the record, and all of them pass through show(), which leaves out what is gone or
 * cannot have happened yet.
 */
#include "Cast.h"
#include "Flows.h"
#include "Moments.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <sstream>

static constexpr int kPage = 8;          // people on a page of a list
enum { kKnownFriend = 120002 };

// ---- friends, kept by their numbers, the newest first: "31002 31007"

static std::vector<std::string> friendsOf(const Role& role) {
  // Looked up with find(), since the record is const here; without the field the list is empty.
  const auto kept = role.record().find("friends");
  std::istringstream text(kept == role.record().end() ? "" : kept->second);
  std::vector<std::string> friends;
  for (std::string uid; text >> uid;) friends.push_back(uid);
  return friends;
}

// Compares whole numbers; a search in the text would find 3100 within 31002.
bool isFriend(const Role& role, const std::string& uid) {
  const std::vector<std::string> friends = friendsOf(role);
  return std::find(friends.begin(), friends.end(), uid) != friends.end();
}

static void dropFriend(Role& role, const std::string& uid) {
  std::string others;
  for (const std::string& each : friendsOf(role))
    if (each != uid) others += (others.empty() ? "" : " ") + each;
  role.set("friends", others);
}

// Dropping first keeps each number single and moves a known one to the front: 31007 added to
// "31002 31007" gives "31007 31002". Accepting the same invitation twice relies on this.
static void addFriend(Role& role, const std::string& uid) {
  dropFriend(role, uid);
  std::string friends = uid;
  for (const std::string& each : friendsOf(role)) friends += " " + each;
  role.set("friends", friends);
}

static int showFriends(Call& call) {
  const std::vector<std::string> friends = friendsOf(*call.role);
  // Pages count from 1, and anything lower means the first. Page 2 starts at index 8; a page
  // beyond the end shows nobody, as the loop's limit is then below its start.
  const size_t first = size_t(std::max(call.number("Page"), 1) - 1) * kPage;
  for (size_t i = first; i < std::min(first + kPage, friends.size()); ++i)
    if (const Record* person = Cast::find("uid", friends[i])) call.values["people"] += Cast::text(*person);
  return 0;
}

static int deleteFriend(Call& call) {
  dropFriend(*call.role, call.sent("ToUid"));
  return 0;
}

// Whoever is invited accepts at once, and says so in a message.
static std::string answerField(const std::string& uid) { return "answered." + uid; }

static int inviteFriend(Call& call) {
  const std::string uid = call.sent("ToUid");
  if (!Cast::find("uid", uid)) return kUnknownThing;
  if (isFriend(*call.role, uid)) return kKnownFriend;
  addFriend(*call.role, uid);
  call.role->set(answerField(uid), now());
  return 0;
}

// ---- messages: those of starts/messages.json; the player's record tells which of them are read or gone

// Of a start's messages: nobody has dealt with a player before he was there, nor in a feature that has not opened for him.
static bool canHaveHappened(const Role& role, const Record& message, int time) {
  return time >= role.number("joined")
      && role.number("level") >= World::number("functionconfig", numberIn(message, "feature"), "m_needlevel");
}

enum Operation { kDelete = 1, kMarkRead = 2, kAccept = 4, kReject = 5 };
// These numbers are stored in players' records, so their order must stay. Unread is 0, and nothing
// here ever stores it.
enum State { kUnread, kRead, kGone };

// All kinds of messages share these fields: an ID in the start file that equals a person's uid or
// the week of the wheel's news would share its state with that message.
static std::string stateField(const std::string& id) { return "message." + id; }

// Takes a copy, because it completes the message before writing out all its fields.
static void show(Call& call, Record message) {
  const int state = call.role->number(stateField(message["ID"]));
  if (state == kGone) return;
  if (state == kRead) message["iStatus"] = "1";
  // For a player who joined two hours ago, a message with hours 5 is left out if it has a sender;
  // without one it is dated to his joining. Messages without hours keep their own iTime.
  if (message.count("hours")) {
    const int time = now() - numberIn(message, "hours") * 60 * 60;
    if (message.count("from") && !canHaveHappened(*call.role, message, time)) return;
    message["iTime"] = std::to_string(std::max(time, call.role->number("joined")));
  }
  // Using [] adds an empty "from" where there was none, so the test for a sender above has to come
  // before it. insert() leaves existing fields alone: a message with its own fromnick keeps it.
  if (const Record* sender = Cast::find("uid", message["from"]))
    message.insert({{"fromuid", sender->at("uid")}, {"fromnick", sender->at("nick")}, {"fromlevel", sender->at("level")},
                    {"fromcountry", sender->at("country")}, {"fromninja", std::to_string(Cast::ninjas(*sender).front())},
                    {"firstninjastar", sender->at("starlevel")}, {"newlife", sender->at("newlife")}});
  std::string text;
  for (const auto& [name, value] : message) text += element(name, engine::escapeXml(value));
  call.values["messages"] += element("msg", text) + "\n";
}

static int showAll(Call& call, const char* kind) {
  for (const Record& message : readStart("messages", kind)) show(call, message);
  return 0;
}

static int showFriendMessages(Call& call) {
  for (const Record& person : Cast::people()) {
    const std::string uid = person.at("uid");
    // The time doubles as the sign that this person was invited. His uid serves as the message's
    // ID, under which it can be marked or deleted like the others.
    if (const int time = call.role->number(answerField(uid)))
      show(call, {{"ID", uid}, {"subtype", "1"}, {"from", uid}, {"iTime", std::to_string(time)}});
  }
  return showAll(call, "friend");
}

static int showSystemMessages(Call& call) {
  // Whoever sets the week must set wheel.news too, as at() throws without it.
  if (const int week = call.role->number("wheel.news_week"))
    show(call, {{"ID", std::to_string(week)}, {"iStatus", "0"}, {"iTime", std::to_string(week * kWeek)}, {"text", call.role->record().at("wheel.news")}});
  return showAll(call, "system");
}

// Deleting is just a mark, since the start file stays as it is. Any operation other than kDelete
// marks the message as read.
static int handleMessage(Call& call) {
  call.role->set(stateField(call.sent("Index")), call.number("Op") == kDelete ? kGone : kRead);
  return 0;
}

static int answerFriend(Call& call) {
  const std::string id = call.sent("Index");
  const int operation = call.number("Op");
  if (operation == kReject) return 0;
  if (operation != kAccept) return call.role->set(stateField(id), kGone), 0;  // what is read, is done with
  // Only the start file's invitations can be accepted, and each needs a "from", the uid that
  // becomes a friend. Any other ID is refused.
  for (const Record& message : readStart("messages", "friend"))
    if (message.at("ID") == id) return addFriend(*call.role, message.at("from")), 0;
  return kUnknownThing;
}

static const GameFlows flows = {
  {"kv_r_friend-1900", showFriends}, {"kv_w_friend-3000", deleteFriend}, {"kv_w_friend-3001", inviteFriend},
  {"kv_r_msg-1800", [](Call& call) { return showAll(call, "fight"); }}, {"kv_r_msg-1801", showFriendMessages},
  {"kv_r_msg-1802", showSystemMessages},
  {"kv_w_msg-2901", handleMessage}, {"kv_w_msg-2902", answerFriend}, {"kv_w_msg-2903", handleMessage},
};
