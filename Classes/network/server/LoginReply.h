#pragma once
#include "utils/XmlReader.h"

// The answer to a sign-in, a registration or a new role.
class LoginReply : public XmlReply {
public:
  using XmlReply::XmlReply;
  XmlElement login() const { return root().child("login_info"); }
  std::string session() const { return login().child("session").text(); }
  // Neither a refusal nor a session: it has to be asked for again.
  bool tellsNothing() const { return isDamaged() || (succeeded() && session().empty()); }
  // The same for the login to a game area: it says whether there is a role, and a role has a session.
  bool tellsNoRole() const {
    const XmlElement hasRole = login().child("hasreg");
    return isDamaged() || (succeeded() && (hasRole.text().empty() || (hasRole.number() != 0 && session().empty())));
  }
};
