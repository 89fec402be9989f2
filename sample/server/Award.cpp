/*
 * Gives things to the role and at the same time collects the text that tells the client about
 * them. Each giving method changes the role at once and returns the award, so calls can be
 * chained; text() then puts the collected parts together and gives nothing itself. drop() and
 * shown() look up a table row and pass it on to the more specific methods. An Award that is built
 * but never written out has still given its things.
 */
#include "Award.h"
#include "World.h"

// Kinds without a number of their own, such as weapons, are all told as 2.
int rewardType(int cardType) {
  switch (cardType) {
    case Role::Ninja: return 1;
    case Role::Mark: return 3;
    case Role::Ninjutsu: return 4;
    default: return 2;
  }
}

static std::string cardText(int id, int type, const std::string& more) {
  return element("card", element("id", id) + element("type", type) + element("num", 1) + more);
}

// Draws the card's attribute from 1 to 5 and stores it in the role's own record, so the reply and
// the stored card agree.
Award& Award::card(Role::CardType type, int id) {
  Record& card = m_role.addCard(type, id);
  card["attri"] = std::to_string(World::random(1, 5));
  m_cards += cardText(id, rewardType(type), element("attri", card["attri"]) + element("bagIndex", card["seq"]));
  return *this;
}

// The table's equipment type is an offset from Role::Weapon, so the kinds of equipment in CardType
// have to keep the table's order.
Award& Award::equipment(int id) { return card(Role::CardType(Role::Weapon + World::number("equipmentinfo", id, "m_equiptype")), id); }

Award& Award::pet(int id) {
  constexpr int petType = 6;
  // Owning a pet is a mark and not a count: getting it again changes nothing in the role, though
  // the reply shows it.
  m_role.set(petField(id), 1);
  m_cards += cardText(id, petType, "");
  return *this;
}

Award& Award::consumable(int id, int count) {
  m_role.add(consumableField(id), count);
  m_consumables += element("prop", element("id", id) + element("num", count));
  return *this;
}

Award& Award::piece(int id, int count) {
  m_role.add(pieceField(id), count);
  m_pieces += "<chipitem id=\"" + std::to_string(id) + "\" num=\"" + std::to_string(count) + "\"/>";
  return *this;
}

// Rows of a type other than 2 give nothing. Otherwise the first column that is not 0 decides, in
// the order ninja, skill, consumable, equipment, and pieces are what remains. The count matters
// for consumables and pieces; of cards there is one.
Award& Award::drop(int id) {
  const auto value = [id](const char* column) { return World::number("dropinfo", id, column); };
  const int count = value("m_drop_num");
  if (value("m_drop_type") != 2) return *this;
  if (const int ninja = value("m_ninja_id")) return card(Role::Ninja, ninja);
  if (const int skill = value("m_skill_id")) return card(Role::Ninjutsu, skill);
  if (const int consumables = value("m_prop_id")) return consumable(consumables, count);
  if (const int gear = value("m_equip_id")) return equipment(gear);
  return piece(value("m_suipians_id"), count);
}

Award& Award::shown(int id) {
  enum { Card = 1, Consumable, Silver, Gold };
  enum { NinjaCard = 1, NinjutsuCard = 4 };
  const auto value = [id](const char* column) { return World::number("fillDropData", id, column); };
  const int what = value("m_drop_value_id"), kind = value("m_drop_value_type2");
  switch (value("m_drop_value_type1")) {
    case Card:
      // Any other kind of card is taken for equipment, whose exact type comes from its own table.
      if (kind == NinjaCard || kind == NinjutsuCard) return card(kind == NinjaCard ? Role::Ninja : Role::Ninjutsu, what);
      return equipment(what);
    case Consumable: return consumable(what, 1);
    case Silver: return amount("coin", what);
    case Gold: return amount("cash", what);
    default: return *this;
  }
}

// From the names used in replies to the fields of the role: "coin" is added to "silver". A name
// missing here makes amount() throw, except "exp" and "merit", which it handles before looking.
static const Record kCurrencies = {{"coin", "silver"}, {"cash", "gold"}, {"action", "energy"}, {"pk_action", "attacks"}};

Award& Award::amount(const std::string& name, int value) {
  if (name == "exp") m_role.addExp(value);
  else if (name == "merit") m_role.addMerit(value);
  else m_role.add(kCurrencies.at(name), value);
  // Repeated amounts add up: 40 and then 10 "exp" are told as 50.
  m_amounts[name] += value;
  return *this;
}

Award& Award::fragment(int mark) {
  m_role.add(fragmentField(mark), 1);
  // Here the reply carries which mark the fragment belongs to, not a number of them; a second
  // fragment would replace the first in the text.
  m_amounts["chip"] = mark;
  return *this;
}

std::string Award::text() const {
  const std::string hasCards = m_cards.empty() ? "0" : "1";
  std::string amounts;
  for (const auto& [name, value] : m_amounts) amounts += element(name, value);
  return "<award type=\"" + std::to_string(m_type) + "\"><cardlist dropid=\"" + hasCards + "\">" + m_cards + "</cardlist>"
       + element("proplist", m_consumables) + element("chipbag", m_pieces) + amounts + "</award>";
}
