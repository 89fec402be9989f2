#pragma once
#include "Players.h"
#include "Role.h"
#include <optional>

// One request on its way to its reply.
struct Call {
  std::string sent(const std::string& field) const;  // "" when it was not
  int number(const std::string& field) const { return numberIn(fields, field); }
  void fill(const Record&);              // its fields become placeholders, but for those that are set
  void tell(const std::string& name, int value) { values[name] = std::to_string(value); }
  void tell(const std::map<std::string, int>& numbers) { for (const auto& [name, value] : numbers) tell(name, value); }

  Record fields;
  Players& players;
  Record values;                         // by placeholder, ready to stand in XML
  std::string reply;                     // the name of its file
  std::optional<Role> role;              // whoever asks; set for the flows of the game
  std::string deed = "";                 // whose and which, when the player changed something by it
};

// What a request does before its reply is filled in; answers the reply's code, 0 being success.
using Flow = int (*)(Call&);
using Flows = std::map<std::string, Flow>;  // by the name of the reply file

// Those of a feature, which stand in its own file, ready before the server starts.
struct GameFlows {
  GameFlows(const Flows& flows);         // ends the program when another file answers the same request
  GameFlows(std::initializer_list<Flows::value_type> flows) : GameFlows(Flows(flows)) {}
  static Flows& all();
};

bool isFriend(const Role&, const std::string& uid);
void endWheelWeek(Role&);               // gives what the last week's ranks have earned
void raiseVipLevel(Role&);               // by the gold bought in all
int redeemReceipt(Call&);                // comes from the store, without a login
int perform(Call&);

// Codes are the ids of the game's own texts.
enum { kNoGold = 10006, kNoSilver = 10008, kUnknownThing = 10009, kNoEnergy = 40004, kNoSpirit = 10007, kStrengthAtTop = 190008, kNoStones = 190009 };
