#pragma once
#include "Role.h"

// What the player gets, given at once and told in the reply.
class Award {
public:
  explicit Award(Role& role, int type = 0) : m_role(role), m_type(type) {}
  Award& card(Role::CardType, int id);
  Award& equipment(int id);              // a weapon, armour or accessory
  Award& pet(int id);
  Award& consumable(int id, int count);
  Award& piece(int id, int count);
  Award& drop(int id);                   // a row of the table of drops; none for 0
  Award& shown(int id);                  // what a row of the table of displayed things stands for
  Award& fragment(int mark);             // one
  Award& amount(const std::string& name, int value);  // "coin", "cash", "exp", "merit", "action" or "pk_action"
  std::string text() const;

private:
  Role& m_role;
  const int m_type;
  std::string m_cards, m_consumables, m_pieces;
  std::map<std::string, int> m_amounts;
};

int rewardType(int cardType);            // rewards number the kinds of cards in their own way
