/*
 * Turns each "user" element into a record by means of two lists that pair an element's name with a
 * member, one for texts and one for numbers. Another value of either kind needs just its member
 * and a line in the list.
 */
#include "gameobj/FightData.h"
#include "utils/XmlFields.h"

std::vector<CFightData> readPlayers(const XmlElement& parent) {
  using Data = CFightData;
  static constexpr XmlField<Data, std::string> texts[] = {{"id", &Data::userId}, {"nick", &Data::nick}};
  static constexpr XmlField<Data> numbers[] = {
    {"country", &Data::country}, {"level", &Data::level}, {"coin", &Data::coin},
    {"attacklow", &Data::attackLow}, {"attackhigh", &Data::attackHigh},
    {"defenselow", &Data::defenseLow}, {"defenseHigh", &Data::defenseHigh},
    {"chakralow", &Data::chakraLow}, {"chakrahigh", &Data::chakraHigh},
    {"firstninja", &Data::firstNinja}, {"firstninjastar", &Data::firstNinjaStar}, {"newlife", &Data::newLife}};
  std::vector<Data> players;
  for (const XmlElement& user : parent.children("user")) {
    // Creates the record that the next line goes on filling through back().
    readFields(user, texts, players.emplace_back());
    readFields(user, numbers, players.back());
  }
  return players;
}
