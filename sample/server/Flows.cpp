#include "Flows.h"
#include "Moments.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <sodium.h>

static constexpr int kNameTaken = 10002, kWrongPassword = 10004, kNickTaken = 10013, kWrongSession = 210002, kNoSuchArea = 210007;
static const char* const kNoRoleYet = "20000";
static const char* const kNewArea = "2";  // where players begin with nothing
static const char* const kWarArea = "3";  // where they are old enough for the country war
static const std::string kAreas[] = {"1", kNewArea, kWarArea};  // as area-2.xml lists them

std::string Call::sent(const std::string& field) const {
  const auto found = fields.find(field);
  return found == fields.end() ? "" : found->second;
}

void Call::fill(const Record& record) {
  for (const auto& [name, value] : record) values.emplace(name, engine::escapeXml(value));
}

static std::string newSession() {
  unsigned char random[16];
  char digits[2 * sizeof random + 1];
  randombytes_buf(random, sizeof random);
  return sodium_bin2hex(digits, sizeof digits, random, sizeof random);
}

static std::string hashOf(const std::string& password) {
  char hash[crypto_pwhash_STRBYTES] = "";
  return crypto_pwhash_str(hash, password.data(), password.size(), crypto_pwhash_OPSLIMIT_INTERACTIVE, crypto_pwhash_MEMLIMIT_INTERACTIVE) == 0
       ? hash : "";
}

static bool matches(const std::string& hash, const std::string& password) {
  return crypto_pwhash_str_verify(hash.c_str(), password.data(), password.size()) == 0;
}

// ---- accounts

static int openSession(Call& call, Record& account) {
  account["session"] = newSession();
  call.fill(account);
  for (const Record& role : call.players.roles())
    if (role.at("uid") == account["uid"]) call.values["areas"] += "<svr><id>" + engine::escapeXml(role.at("area")) + "</id></svr>";
  return 0;
}

// With a name and a password.
static int openNamedSession(Call& call, Record& account) {
  openSession(call, account);
  account["named_session"] = account["session"];
  return 0;
}

static int loginMachine(Call& call) {
  const std::string machine = call.sent("Machine");
  Record* account = call.players.account({{"machine", machine}});
  if (!account) {
    account = &call.players.addAccount();
    (*account)["machine"] = machine;
  }
  return openSession(call, *account);
}

static int loginAccount(Call& call) {
  Record* account = call.players.account({{"username", call.sent("UserName")}});
  return account && matches((*account)["password"], call.sent("Password")) ? openNamedSession(call, *account) : kWrongPassword;
}

// A guest who makes himself an account keeps his roles in it, also when he does so again because the answer was lost.
static Record& accountToName(Call& call) {
  const std::string machine = call.sent("Machine");
  Record* guest = machine.empty() ? nullptr : call.players.account({{"machine", machine}});
  return guest && (!guest->count("username") || (*guest)["session"] != (*guest)["named_session"]) ? *guest : call.players.addAccount();
}

// The next guest on the machine is a new one, but not before the player has come in by his name: whoever never got
// the answer would look for his player in vain.
static void leaveMachine(Record& account) {
  if (account["session"] == account["named_session"]) account.erase("machine");
}

static int registerAccount(Call& call) {
  if (Record* known = call.players.account({{"username", call.sent("UserName")}})) {
    if (matches((*known)["password"], call.sent("Password"))) return openNamedSession(call, *known);  // the answer was lost, and it asks again
    call.values["message"] = "该账号已被使用。";
    return kNameTaken;
  }
  Record& account = accountToName(call);
  account["username"] = call.sent("UserName");
  account["password"] = hashOf(call.sent("Password"));
  return openNamedSession(call, account);
}

// ---- game areas

// The publisher's accounts come with a name in place of a number. There is no publisher to ask, so
// their sessions are taken as they are.
static Record* accountOf(Call& call) {
  const std::string uin = call.sent("Uin"), session = call.sent("Session");
  if (uin.empty() || session.empty()) return nullptr;
  if (uin.find_first_not_of("0123456789") == std::string::npos) {
    Record* account = call.players.account({{"uid", uin}, {"session", session}});
    if (account) leaveMachine(*account);
    return account;
  }
  Record* account = call.players.account({{"publisher", uin}});
  if (!account) account = &call.players.addAccount();
  (*account)["publisher"] = uin;
  (*account)["session"] = session;
  return account;
}

static int loginArea(Call& call) {
  const Record* account = accountOf(call);
  if (!account) return kWrongSession;
  call.fill(*account);
  const Record* role = call.players.role({{"uid", account->at("uid")}, {"area", call.sent("ServerID")}});
  if (role) call.fill(*role);
  call.values["hasreg"] = role ? "1" : "0";
  return 0;
}

static int proposeName(Call& call) {
  static const char* const manners[] = {"听雨的", "追风的", "爱笑的", "晒太阳的", "提灯的", "路过的", "迟到的", "撑伞的"};
  static const char* const names[] = {"小竹", "阿舟", "石榴", "团子", "白鹭", "青蛙", "砚台", "云雀", "豆包", "山猫"};
  static unsigned asked;                 // a draw of its own, so that fights go the same whatever was asked before
  const unsigned turn = asked++;
  std::string name = manners[turn * 3 % std::size(manners)] + std::string(names[turn * 7 % std::size(names)]);
  if (call.players.role({{"area", call.sent("ServerID")}, {"nick", name}})) name += std::to_string(call.players.roles().size());
  call.values["name"] = name;
  return 0;
}

static bool isArea(const std::string& area) { return std::find(std::begin(kAreas), std::end(kAreas), area) != std::end(kAreas); }

static int createRole(Call& call) {
  const Record* account = accountOf(call);
  if (!account) return kWrongSession;
  const std::string area = call.sent("ServerID"), nick = call.sent("Nick");
  if (!isArea(area)) return kNoSuchArea;
  if (!call.players.role({{"uid", account->at("uid")}, {"area", area}})) {  // else the answer was lost, and it asks again
    if (call.players.role({{"area", area}, {"nick", nick}})) return kNickTaken;
    Record role{{"uid", account->at("uid")}, {"area", area}, {"nick", nick}, {"country", call.sent("Country")}, {"card", call.sent("Card")}};
    if (area == kWarArea) role["level"] = "20";
    if (area == kNewArea) role["joined"] = std::to_string(now());
    call.players.addRole(role, area == kNewArea ? "new" : "grown");
  }
  call.fill(*account);
  return 0;
}

// Without a login the request comes from a player of the sample world's own, one for each area and one beside them.
static Record* roleOf(Call& call, const std::string& uid) {
  const std::string area = call.sent("ServerID");
  Record* role = call.players.role({{"uid", uid}, {"area", area}});
  if (!role && uid.empty() && !isArea(area)) role = call.players.role({{"uid", uid}});
  if (role || !uid.empty()) return role;
  return &call.players.addRole({{"uid", ""}, {"area", area}, {"nick", "阿霁"}, {"country", "3"}, {"card", "55"}}, "grown");
}

static int findPlayer(Call& call) {
  const std::string uid = call.sent("Uid");
  if (uid == kNoRoleYet) return 0;
  if (!uid.empty()) {
    const Record* account = call.players.account({{"uid", uid}, {"session", call.sent("Session")}});
    if (!account) return kWrongSession;
    call.fill(*account);
  }
  Record* role = roleOf(call, uid);
  if (!role) return 0;
  call.role.emplace(call.players, *role).followClock();
  call.role->recover();
  endWheelWeek(*call.role);
  raiseVipLevel(*call.role);
  return 0;
}

static const Flows accountFlows = {
  {"session-3", loginMachine},
  {"session-4", loginAccount},
  {"session-5", loginMachine},
  {"zt_w_reg-1", registerAccount},
  {"zt_w_login-4", loginAccount},
  {"kv_w_login2-2200", loginArea},
  {"kv_r_randname-1", proposeName},
  {"kv_w_reg2-2100", createRole},
  {"kv_w_notify_gp_newkel2-100001", redeemReceipt},
};

GameFlows::GameFlows(const Flows& flows) {
  for (const auto& flow : flows)
    if (!all().insert(flow).second) std::fprintf(stderr, "two flows for %s\n", flow.first.c_str()), std::exit(1);
}

Flows& GameFlows::all() {
  static Flows all;
  return all;
}

static Flow flowIn(const Flows& flows, const std::string& request) {
  const auto found = flows.find(request);
  return found == flows.end() ? nullptr : found->second;
}

// Reads change only what time has brought, and what was refused may be asked again, and then be granted.
static int performInGame(Call& call) {
  if (const int code = findPlayer(call)) return code;
  const std::string request = call.reply;  // flows may name another one
  const bool isRead = request.rfind("kv_r_", 0) == 0;
  const Record before = call.role && !isRead ? call.role->record() : Record();
  const std::deque<Record> cards = isRead ? std::deque<Record>() : call.players.cards();
  int code = 0;
  if (const Flow flow = flowIn(GameFlows::all(), call.reply)) code = call.role ? flow(call) : kWrongSession;
  if (!call.role) return code;
  if (!code && !isRead && (before != call.role->record() || cards != call.players.cards())) call.deed = call.role->owner() + " " + request;
  call.fill(call.role->record());
  return code;
}

int perform(Call& call) {
  const Flow flow = flowIn(accountFlows, call.reply);
  return flow ? flow(call) : performInGame(call);
}
