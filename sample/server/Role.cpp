/*
 * Works out what a player has and how strong he is from flat records of text. Currencies, levels
 * and moments are in the role's own record; cards are in one list shared by all players and told
 * apart by owner and seq. A card carries its place in a team, so equipped() searches the list, and
 * the strengths, sets and combinations build on what it finds. They are computed afresh on each
 * call, so a changed card shows at once. followClock() and recover() bring the record up to the
 * present moment, while addExp() and addMerit() turn points into levels.
 */
#include "Role.h"
#include "Moments.h"
#include "World.h"
#include <algorithm>

// A missing field and text that is no number both read as 0, so callers needn't tell "never set"
// from 0.
int numberIn(const Record& record, const std::string& field) {
  const auto found = record.find(field);
  return found == record.end() ? 0 : std::atoi(found->second.c_str());
}

// The presence of the field decides, whatever its value; that is why equip() erases it instead of
// emptying it.
bool isInTeam(const Record& card) { return card.count("team0") || card.count("team1"); }

double lifeFactor(const Record& card, const char* column) {
  const int life = numberIn(card, "newlife");
  if (life <= 0 || numberIn(card, "type") != Role::Ninja) return 1;
  // The table has six rows for each life, one for each quality: life 2 with quality 4 is row 6 + 4
  // = 10.
  const int quality = World::number("ninjainfo", numberIn(card, "id"), "m_quality");
  return 1.0 + float(World::fraction("newlifeprop", 6 * (life - 1) + quality, column));
}

std::string element(const std::string& name, const std::string& content) { return "<" + name + ">" + content + "</" + name + ">"; }

int Role::number(const std::string& field) const { return numberIn(m_record, field); }

// Takes either the whole price or nothing, so a caller can refuse right after a false.
bool Role::pay(const std::string& currency, int price) {
  if (number(currency) < price) return false;
  add(currency, -price);
  return true;
}

// Takes the rows to be numbered from 1 without gaps, so that their count is the last level.
static int highestLevel() { return int(World::ids("playerlevel").size()); }

// Whatever begins, ends or is due at a moment that the record keeps.
static bool isMoment(const std::string& field) {
  static const char* const names[] = {"arena.cooling", "treasury.cooling", "war.cooling", "war.begins", "war.ends", "war.last_end",
                                      "war.chest_opened", "merge.", "bonus.", "merit_bonus", "office.pay", "free_draw", "energy_since",
                                      "attacks_since"};
  // Compares beginnings: "free_draw" also covers free_draw1, and "merge." whatever follows the
  // point.
  return std::any_of(std::begin(names), std::end(names), [&](const char* name) { return field.rfind(name, 0) == 0; });
}

// Shifts all moments by as much as the clock went back, so waits keep their length. Last seen at
// 10000 and now at 9400, a moment of 12000 becomes 11400 and is still 2000 seconds away. A moment
// of 0 was never set and stays 0.
void Role::followClock() {
  const int back = number("last_seen") - now();
  if (back > 0)
    for (const auto& [field, value] : m_record)
      if (isMoment(field) && number(field)) set(field, number(field) - back);
  set("last_seen", now());
}

// The client counts the same way: from one point to the next, also while nothing is missing.
void Role::recover() {
  if (number("level") > highestLevel()) set("level", highestLevel());  // as players of older servers may have reached
  // Being static, the intervals are read from the tables at the first call and kept, so the tables
  // have to be ready by then.
  static const struct { std::string field; int interval; const char* most; } all[] = {
    {"energy", World::number("normalconfig", 9, "m_configval"), "m_own_strengval"},
    {"attacks", World::number("normalconfig", 10, "m_configval"), "m_own_fightcount"}};
  for (const auto& [field, interval, most] : all) {
    // Guards the divisions below against 0.
    if (interval <= 0) continue;
    // Without a noted beginning the count starts now; the maximum keeps a beginning in the future
    // from giving negative time.
    const int since = number(field + "_since") ? number(field + "_since") : now(), passed = std::max(now() - since, 0);
    // Negative when the player has more than his level allows; then nothing is added, and nothing
    // taken away either.
    const int missing = World::number("playerlevel", number("level"), most) - number(field);
    // Whole intervals become points and the rest is carried on: with 300 seconds each, 700 give 2
    // points and leave 100. The beginning moves on also when nothing is missing, so time spent at
    // the full value isn't saved up.
    add(field, std::clamp(passed / interval, 0, std::max(missing, 0)));
    set(field + "_since", now() - passed % interval);
    set(field + "_passed", passed % interval);
  }
}

void Role::addExp(int exp) {
  add("exp", exp);
  // May climb several levels at once: 250 points, where 100 and then 200 are needed, give one
  // level and leave 150. At the highest level the points just pile up.
  for (int need; number("level") < highestLevel() && number("exp") >= (need = World::number("playerlevel", number("level"), "m_need_exp"));) {
    // Has to come before the level rises, as need belongs to the level being left. Energy above
    // the new level's value is kept, while attacks are set to it.
    add("exp", -need);
    add("level", 1);
    set("energy", std::max(number("energy"), World::number("playerlevel", number("level"), "m_own_strengval")));
    set("attacks", World::number("playerlevel", number("level"), "m_own_fightcount"));
  }
}

void Role::addMerit(int points) {
  set("merit_level", std::max(number("merit_level"), 1));
  add("merit", points);
  // A row without m_needmedal reads as 0 and ends the climb; otherwise the loop would go on for
  // nothing.
  for (int need; (need = World::number("playemedal", number("merit_level"), "m_needmedal")) > 0 && number("merit") >= need;) {
    // A next rank without a need of its own is not entered, and the merit stays with the player.
    if (!World::number("playemedal", number("merit_level") + 1, "m_needmedal")) return;
    add("merit", -need);
    add("merit_level", 1);
  }
}

int Role::teamSize() const { return World::number("playerlevel", number("level"), "m_teammemcount"); }

// ---- Cards

std::string Role::owner() const { return m_record.at("uid") + "-" + m_record.at("area"); }

Record& Role::addCard(int type, int id) {
  // The counter only rises here, and removeCard() leaves it alone, so a removed card's seq isn't
  // given to a new one. It must rise before the record below reads it.
  add("cards", 1);
  return m_players.cards().emplace_back(Record{
    {"owner", owner()}, {"seq", m_record["cards"]}, {"type", std::to_string(type)}, {"id", std::to_string(id)}, {"level", "1"}});
}

// Searches with the owner, so the seq of another player's card finds nothing and gives null.
Record* Role::card(int seq) { return find(m_players.cards(), {{"owner", owner()}, {"seq", std::to_string(seq)}}); }

void Role::removeCard(int seq) {
  auto& cards = m_players.cards();
  const Record* old = card(seq);
  // Compares addresses, so exactly this card goes, and none when old is null. Cards behind it may
  // move up in the list: pointers to cards from before the call must not be used after it.
  cards.erase(std::remove_if(cards.begin(), cards.end(), [=](const Record& each) { return &each == old; }), cards.end());
}

// A card knows its place, as "slot.position".
static Record placeOf(const std::string& owner, int team, int slot, int position) {
  // Slot 2 and position 3 of team 0 become the field team0 with "2.3", which find() can look for
  // as it is.
  return {{"owner", owner}, {"team" + std::to_string(team), std::to_string(slot) + "." + std::to_string(position)}};
}

void Role::equip(int team, int slot, int position, int seq) {
  const Record place = placeOf(owner(), team, slot, position);
  const std::string field = "team" + std::to_string(team);
  // Clears the place first, so that two cards never claim it. A seq that the player doesn't have,
  // such as 0, thus only empties it.
  if (Record* old = find(m_players.cards(), place)) old->erase(field);
  // A card has one field for each team: putting it elsewhere in the same team moves it, while its
  // place in the other team stays.
  if (Record* next = card(seq)) (*next)[field] = place.at(field);
}

const Record* Role::equipped(int team, int slot, int position) const {
  return find(m_players.cards(), placeOf(owner(), team, slot, position));
}

// Adds one card's share to the six values. Level 1 has the basis alone, and each further level
// adds the rise: 100 with a rise of 10 comes to 140 at level 5, while both life factors are 1. An
// empty place, given as null, adds nothing.
static void addStrength(const Record* card, const std::string& table, const std::string& rise, Strength& sum) {
  static const char* const columns[] = {"m_attackmin", "m_attackmax", "m_defensemin", "m_defensemax", "m_chakrasmin", "m_chakrasmax"};
  if (!card) return;
  const int id = numberIn(*card, "id"), level = numberIn(*card, "level");
  const double basis = lifeFactor(*card, "m_newlife_times_basis"), growth = lifeFactor(*card, "m_newlife_times_grow");
  for (size_t i = 0; i < sum.size(); ++i)
    sum[i] += int(basis * World::number(table, id, columns[i]) + growth * World::number(table, id, columns[i] + rise) * (level - 1));
}

static double starFactor(const Record& ninja) {
  // Without stars no row is asked for, and the factor is 1.
  const int stars = numberIn(ninja, "starlevel");
  return 1 + (stars ? World::fraction("ninjastrengthconfig", stars, "m_addprop") : 0);
}

Strength& operator+=(Strength& sum, const Strength& other) {
  for (size_t i = 0; i < sum.size(); ++i) sum[i] += other[i];
  return sum;
}

// The ninja alone with its level, lives and stars, without what it wears or the team's bonuses.
Strength strengthOf(const Record& ninja) {
  Strength sum{};
  addStrength(&ninja, "ninjainfo", "_upgrade", sum);
  for (int& value : sum) value = int(value * starFactor(ninja));
  return sum;
}

Strength strengthOfPlayer(int level, int rank) {
  const auto ofLevel = [level](const char* column) { return World::number("playerlevel", level, column); };
  const auto ofRank = [rank](const char* column) { return World::number("playemedal", rank, column); };
  // The level's attack and defence raise the lower and the upper value alike; chakra comes from
  // the rank alone.
  const int attack = ofLevel("m_playerattack"), defence = ofLevel("m_playerdefense");
  return {attack + ofRank("m_attackmin"), attack + ofRank("m_attackmax"), defence + ofRank("m_defensemin"),
          defence + ofRank("m_defensemax"), ofRank("m_chakrasmin"), ofRank("m_chakrasmax")};
}

// What worn parts of a set add to attack, defence or chakra.
static std::string wornColumn(size_t value, const std::string& kind, int parts) {
  static const char* const names[] = {"m_se_suit_attack", "m_se_suit_defence_", "m_se_suit_chackra_"};
  const std::string count = std::to_string(parts);
  // The tables name attack in another order: two parts give m_se_suit_attack2_percent, but
  // m_se_suit_defence_percent2.
  return names[value] + (value == 0 ? count + "_" + kind : kind + count);
}

double markEffect(const Record& ninja, const Record* mark, int value) {
  if (!mark) return 0;
  // The column joins attri, at least 1, with the value, 1 to 3 for attack, defence and chakra:
  // attri 2 and chakra give effectval2_3. Unlike with other cards, the rise counts for the full
  // level and not for one less.
  const std::string effect = std::to_string(std::max(numberIn(ninja, "attri"), 1)) + "_" + std::to_string(value);
  const int id = numberIn(*mark, "id");
  return World::fraction("markinfo", id, "effectval" + effect) + World::fraction("markinfo", id, "effectval_up" + effect) * numberIn(*mark, "level");
}

// Adds up the basis of the ninja and its things, then multiplies it once by the sum of all shares,
// and adds the fixed numbers last. A basis of 200 with a star factor of 1.25, a set's share of
// 0.25 and 30 fixed points gives 200 * 1.5 + 30 = 330. Shares don't multiply each other, and fixed
// points aren't raised by them.
Strength Role::strength(int team, int slot) const {
  Strength sum{};
  const Record* ninja = equipped(team, slot, InNinja);
  if (!ninja) return sum;                // its things wait for somebody to wear them
  addStrength(ninja, "ninjainfo", "_upgrade", sum);
  for (int position : {InWeapon, InArmour, InAccessory}) addStrength(equipped(team, slot, position), "equipmentinfo", "_up", sum);
  const Record* mark = equipped(team, slot, InMark);
  // Must follow the check for a ninja, because combinations() reads the ninja of the slot without
  // asking.
  const std::vector<int> combinations = this->combinations(team, slot, true), sets = this->sets(team);
  const std::vector<WornSet> wornSets = this->wornSets(team, slot);
  static const struct { const char *ratio, *potential, *trained; std::string set; } values[] = {
    {"m_attack_ratio", "attackadd", "attack_add", "m_suit_attack_"}, {"m_defense_ratio", "defenseadd", "defence_add", "m_suit_defense_"},
    {nullptr, nullptr, "cha_add", "m_suit_chacra_"}};
  for (size_t i = 0; i < sum.size(); ++i) {
    // Lower and upper value share a row: 0 and 1 are attack, 2 and 3 defence, 4 and 5 chakra.
    // Chakra has no ratio or potential, hence the null pointers.
    const auto& value = values[i / 2];
    double factor = starFactor(*ninja);
    int more = (value.potential ? numberIn(*ninja, value.potential) : 0) + numberIn(*ninja, value.trained);
    factor += markEffect(*ninja, mark, int(i / 2) + 1);
    for (int id : combinations) factor += value.ratio ? World::fraction("ninjamatch", id, value.ratio) : 0;
    for (int id : sets) {
      factor += World::fraction("suit_info", id, value.set + "percent");
      more += World::number("suit_info", id, value.set + "num");
    }
    for (const WornSet& set : wornSets) {
      factor += World::fraction("skill_suit_info", set.id, wornColumn(i / 2, "percent", set.parts));
      more += World::number("skill_suit_info", set.id, wornColumn(i / 2, "num", set.parts));
    }
    sum[i] = int(sum[i] * factor) + more;
  }
  return sum;
}

// A player without any merit yet counts as rank 1, so that the table has a row for him.
Strength Role::ownStrength() const { return strengthOfPlayer(number("level"), std::max(number("merit_level"), 1)); }

Strength Role::strength(int team) const {
  Strength sum = ownStrength();
  // Slots beyond the team size of the level don't count, even when cards still name them.
  for (int slot = 1; slot <= teamSize(); ++slot) sum += strength(team, slot);
  return sum;
}

// Empty slots are left out, so an index here is not a slot number.
std::vector<const Record*> Role::ninjas(int team) const {
  std::vector<const Record*> all;
  for (int slot = 1; slot <= teamSize(); ++slot)
    if (const Record* ninja = equipped(team, slot, InNinja)) all.push_back(ninja);
  return all;
}

// ---- Texts for replies

std::string Role::cardsText() const {
  std::string text;
  for (const Record& card : m_players.cards()) {
    if (card.at("owner") != owner()) continue;
    std::string fields;
    // Fields that a card doesn't have are left out of the reply rather than sent as 0.
    for (const char* name : {"type", "id", "seq", "level", "exp", "attri", "starlevel", "newlife", "attackadd", "defenseadd", "attack_add",
                             "defence_add", "cha_add"})
      if (card.count(name)) fields += element(name, card.at(name));
    text += element("card", fields) + "\n";
  }
  return text;
}

std::string Role::piecesText() const {
  const std::string prefix = "piece.";
  std::string text;
  for (const auto& [name, count] : m_record)
    if (name.rfind(prefix, 0) == 0 && count != "0") text += "<chipitem id=\"" + name.substr(prefix.size()) + "\" num=\"" + count + "\"/>";
  return text;
}

static std::string strengthText(const Strength& strength) {
  static const char* const names[] = {"attacklow", "attackhigh", "defenselow", "defensehigh", "chakralow", "chakrahigh"};
  std::string text;
  for (size_t i = 0; i < strength.size(); ++i) text += element(names[i], strength[i]);
  return text;
}

std::string Role::teamText(int team) const {
  static const struct { const char* name; int position; } places[] = {
    {"ninjaid", InNinja}, {"weaponid", InWeapon}, {"armorid", InArmour}, {"decoratorid", InAccessory}, {"markid", InMark},
    {"ninjintsu1seq", InNinjutsu}, {"ninjintsu2seq", InNinjutsu + 1}, {"ninjintsu3seq", InNinjutsu + 2}, {"ninjintsu4seq", InNinjutsu + 3}};
  std::string text;
  for (int slot = 1; slot <= teamSize(); ++slot) {
    std::string fields = element("seq", slot);
    for (const auto& place : places) {
      const Record* card = equipped(team, slot, place.position);
      // The client gets the seq of the card, and 0 for an empty place.
      fields += element(place.name, card ? card->at("seq") : "0");
    }
    const Record* ninja = equipped(team, slot, InNinja);
    fields += strengthText(strength(team, slot));
    fields += element("skillsuit", wornSetsText(team, slot));
    // Asked for with a ninja alone, as combinations() needs one in the slot.
    if (ninja) fields += element("combinlist", combinationsText(team, slot, true)) + element("readycombinlist", combinationsText(team, slot, false));
    text += element("ninja", fields) + "\n";
  }
  return text;
}

// A combination is complete when its ninjas are in the team and its weapon is worn. The player could have it when he
// owns them all.
std::vector<int> Role::combinations(int team, int slot, bool complete) const {
  // The slot must have a ninja, since the result of equipped() is used without a check.
  const int ninja = numberIn(*equipped(team, slot, InNinja), "id");
  const auto all = ninjas(team);
  const auto isId = [](const Record* card, int id) { return card && numberIn(*card, "id") == id; };
  // Partners may stand in any slot of the team, while the weapon has to be worn in this one.
  const auto fights = [&](int id) { return std::any_of(all.begin(), all.end(), [&](const Record* each) { return isId(each, id); }); };
  const auto wears = [&](int id) { return isId(equipped(team, slot, InWeapon), id); };
  const auto owns = [this](int type) {
    return [this, type](int id) {
      return find(m_players.cards(), {{"owner", owner()}, {"type", std::to_string(type)}, {"id", std::to_string(id)}}) != nullptr;
    };
  };
  return World::ids("ninjamatch", [&](int id) {
    if (World::number("ninjamatch", id, "m_ninja_id") != ninja) return false;
    const auto has = [id](const char* column, auto test) {
      const int part = World::number("ninjamatch", id, column);
      // A part of 0 asks for nothing and counts as there.
      return part == 0 || test(part);
    };
    const bool isComplete = has("m_ninja_1", fights) && has("m_ninja_2", fights) && has("m_equipid", wears);
    const bool isOwned = has("m_ninja_1", owns(Ninja)) && has("m_ninja_2", owns(Ninja)) && has("m_equipid", owns(Weapon));
    // Without complete, only those are listed that the player has the cards for but hasn't put
    // together.
    return complete ? isComplete : isOwned && !isComplete;
  });
}

std::string Role::combinationsText(int team, int slot, bool complete) const {
  std::string text;
  for (int id : combinations(team, slot, complete)) text += element("combin", element("combinid", id));
  return text;
}

// Of the things in one slot, from two parts of a set on.
std::vector<Role::WornSet> Role::wornSets(int team, int slot) const {
  std::vector<WornSet> sets;
  for (int set : World::ids("skill_suit_info")) {
    const bool ninjutsu = World::number("skill_suit_info", set, "m_se_suit_skype") == 1;
    int worn = 0;
    for (int part = 0; part < 4; ++part) {
      const int id = World::number("skill_suit_info", set, "m_se_suit_param" + std::to_string(part + 1));
      // A part of a ninjutsu set may be in any of the ninjutsu places; in other sets part and
      // position must agree.
      const int first = ninjutsu ? int(InNinjutsu) : part, last = ninjutsu ? InNinja - 1 : part;
      for (int position = first; position <= last; ++position)
        if (const Record* card = equipped(team, slot, position); card && numberIn(*card, "id") == id) {
          ++worn;
          // Counts a part once, even when the same ninjutsu is worn twice.
          break;
        }
    }
    if (worn >= 2) sets.push_back({set, worn});
  }
  return sets;
}

std::string Role::wornSetsText(int team, int slot) const {
  std::string text;
  for (const WornSet& set : wornSets(team, slot))
    text += "<item num=\"" + std::to_string(set.parts) + "\" id=\"" + std::to_string(set.id) + "\"/>";
  return text;
}

// The strongest set of each type that is complete: 1 asks for ninjas of a quality, 2 for six ninjas of a level.
std::vector<int> Role::sets(int team) const {
  constexpr int ninjasOfLevel = 6;
  const auto all = ninjas(team);
  std::vector<int> best;
  for (int type : {1, 2}) {
    const auto isComplete = [&](int id) {
      // m_suit_num has two meanings: how many ninjas type 1 needs, and which level type 2 asks of
      // its six.
      const int quality = World::number("suit_info", id, "m_suit_param"), number = World::number("suit_info", id, "m_suit_num");
      const auto fits = [&](const Record* ninja) {
        return type == 1 ? World::number("ninjainfo", numberIn(*ninja, "id"), "m_quality") >= quality
                         : numberIn(*ninja, "level") >= number;
      };
      return World::number("suit_info", id, "m_suit_type") == type
          && std::count_if(all.begin(), all.end(), fits) >= (type == 1 ? number : ninjasOfLevel);
    };
    const auto complete = World::ids("suit_info", isComplete);
    const auto isWeaker = [](int one, int other) {
      return World::number("suit_info", one, "m_suit_attack_num") < World::number("suit_info", other, "m_suit_attack_num");
    };
    // Weaker complete sets of the same type are dropped, so their bonuses don't add up. Strength
    // is judged by m_suit_attack_num alone.
    if (!complete.empty()) best.push_back(*std::max_element(complete.begin(), complete.end(), isWeaker));
  }
  return best;
}

std::string Role::setsText(int team) const {
  std::string text;
  for (int id : sets(team))
    text += "<item type=\"" + World::text("suit_info", id, "m_suit_type") + "\" id=\"" + std::to_string(id) + "\"/>";
  return text;
}

// Both teams are described, but the strength is that of the active one; active_team reads as 0
// when it was never set. The names must keep the order of the values in Strength.
Record Role::state() const {
  static const char* const names[] = {"attack_low", "attack_high", "defense_low", "defense_high", "chakra_low", "chakra_high"};
  Record values{{"members", std::to_string(teamSize())}, {"card_list", cardsText()}, {"piece_list", piecesText()}};
  for (int team : {0, 1}) {
    values["team" + std::to_string(team)] = teamText(team);
    values["sets" + std::to_string(team)] = setsText(team);
  }
  const Strength sum = strength(number("active_team"));
  for (size_t i = 0; i < std::size(names); ++i) values[names[i]] = std::to_string(sum[i]);
  return values;
}
