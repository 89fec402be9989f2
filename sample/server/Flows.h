#pragma once
#include "Players.h"

// One request on its way to its reply.
struct Call {
  std::string sent(const std::string& field) const;  // "" when it was not
  void fill(const Record&);              // its fields become placeholders of the reply

  Record fields;
  Players& players;
  Record values;                         // by placeholder, ready to stand in XML
};

// What a request does before its reply is filled in; answers the reply's code, 0 being success.
using Flow = int (*)(Call&);
Flow flowOf(const std::string& request);  // as its reply file is named; null for most
int findPlayer(Call&);                   // for every request that names one

std::string escaped(const std::string& text);
