#pragma once
#include "Players.h"
#include "Saturate.h"
#include <array>
#include <vector>

// Attack, defence and chakra, each from and to.
using Strength = std::array<int, 6>;

Strength& operator+=(Strength&, const Strength&);
Strength strengthOf(const Record& ninja);  // without equipment
Strength strengthOfPlayer(int level, int rank = 1);  // what he adds to his team himself

// A player in one game area: numbers in its record, and cards.
class Role {
public:
  enum CardType { Ninja = 1, Weapon, Armour, Accessory, Mark, Ninjutsu };  // as the player's state has them
  enum Position { InWeapon, InArmour, InAccessory, InMark, InNinjutsu, InNinja = 8 };

  Role(Players& players, Record& record) : m_players(players), m_record(record) {}
  const Record& record() const { return m_record; }
  std::string owner() const;             // of its cards
  int number(const std::string& field) const;
  void set(const std::string& field, int value) { set(field, std::to_string(value)); }
  void set(const std::string& field, const std::string& text) { m_record[field] = text; }
  void add(const std::string& field, int amount) { set(field, saturatedSum(number(field), amount)); }
  bool pay(const std::string& currency, int price);  // false when it does not suffice
  void followClock();                    // when it was set back, the player waits no longer for that
  void recover();                        // what time has brought back of energy and fighting spirit
  void addExp(int exp);
  void addMerit(int points);
  int teamSize() const;
  bool hasNinja(int team) const { return !ninjas(team).empty(); }

  Record& addCard(int type, int id);
  Record* card(int seq);
  void removeCard(int seq);
  void equip(int team, int slot, int position, int seq);  // slots count from 1; 0 takes the card out
  const Record* equipped(int team, int slot, int position) const;
  std::vector<const Record*> ninjas(int team) const;
  struct WornSet { int id, parts; };
  std::vector<WornSet> wornSets(int team, int slot) const;
  Strength strength(int team, int slot) const;  // of a ninja with all that it wears and belongs to
  Strength strength(int team) const;     // of the whole team, with the player's own
  Strength ownStrength() const;

  Record state() const;                  // its numbers, cards and teams as they stand in replies

private:
  std::string cardsText() const;
  std::string piecesText() const;
  std::string teamText(int team) const;
  std::vector<int> sets(int team) const;
  std::string setsText(int team) const;
  std::vector<int> combinations(int team, int slot, bool complete) const;  // else those that it could have
  std::string combinationsText(int team, int slot, bool complete) const;
  std::string wornSetsText(int team, int slot) const;

  Players& m_players;
  Record& m_record;
};

// Where a player's record counts what is no card.
inline std::string consumableField(int id) { return "prop." + std::to_string(id); }
inline std::string pieceField(int id) { return "piece." + std::to_string(id); }
inline std::string petField(int id) { return "pet." + std::to_string(id); }
inline std::string fragmentField(int id) { return "fragment." + std::to_string(id); }

int numberIn(const Record&, const std::string& field);
bool isInTeam(const Record& card);       // in either of them
double markEffect(const Record& ninja, const Record* mark, int value);  // on attack, defence, chakra or ninjutsu, from 1
double lifeFactor(const Record& card, const char* column);  // 1, and more for reborn ninjas; as exact as in the game
std::string element(const std::string& name, const std::string& content);
inline std::string element(const std::string& name, int number) { return element(name, std::to_string(number)); }
