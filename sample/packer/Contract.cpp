/*
 * Checks the tables as a whole: which keys exist, which rows point at which, what a row must be
 * for itself and what counts and texts must be. Static lists hold many of the demands, and plain
 * loops walk them; demands that compare rows with one another are written out as code. Tables and
 * columns are looked up by name while the checks run, and an unknown name throws std::out_of_range
 * from TextTables or TextTable::at. The tables stay unchanged. Each broken demand goes to
 * Complaints, whose count decides whether main goes on to pack.
 */
#include "Contract.h"
#include "RowInfo.h"
#include "TextTable.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <functional>
#include <set>

// Tables whose keys run from 1 without a gap.
static const char* const unbroken[] = {
  "ninjabookrank", "ninjutsubookrank", "equipbookrank", "markmerge", "ninjaupgrade", "equipupgrade", "ninjutsuupgrade",
  "markupgrade", "playerlevel", "playemedal", "roundinfo", "storyinfo", "rushtower", "towerfloor", "wealthactivity", "warconfig",
  "countrywarhonor", "ninjiasoulconfig", "fillDropData", "ninjastrength", "ninjastrengthconfig", "newlifeconfig", "newlifeprop",
  "equipnewlifeprop", "petupgrade", "petupgradeequ", "petupgradestar", "suit_info", "exchange_award", "tower_reward",
  "ladderdesc", "vipinfo", "duelinfo",
};

// Keys that the game asks for by number.
struct Needed {
  const char* table;
  // Both ends count: {55, 57} asks for 55, 56 and 57, and a single key is written as {1, 1}.
  std::vector<std::pair<unsigned, unsigned>> keys;  // first, last
};
static const Needed needed[] = {
  {"ninjainfo", {{55, 57}, {100016, 100016}}},
  {"ninjafiveprop", {{1, 1}}},
  {"equipmentinfo", {{1, 30}, {32, 70}}},
  {"markinfo", {{1, 10}}},
  {"consumeinfo", {{1, 8}, {11, 11}, {28, 28}, {30, 30}}},
  {"giftinfo", {{2, 6}, {19, 20}, {22, 22}}},
  {"recruitinfo", {{1, 3}}},
  {"firstpurchase", {{1, 1}}},
  {"normalconfig", {{8, 13}, {22, 22}, {25, 25}, {27, 27}, {37, 37}, {59, 59}, {67, 67}, {82, 86}, {179, 179}, {183, 183},
                    {186, 186}, {206, 206}, {208, 208}, {211, 211}, {238, 238}, {293, 294}}},
  {"packtips", {{1, 6}}},
  {"functionconfig", {{1, 2}, {4, 5}, {7, 7}, {10, 13}, {22, 22}}},
  {"suit_info", {{1, 40}}},
  {"newlifeconfig", {{1, 72}}},
  {"newlifeprop", {{1, 72}}},
  {"Struct_String_Menu_zh", {{1, 235}, {256, 347}}},
};

// Columns that hold keys of another table, 0 for none.
struct Reference {
  const char* table;
  const char* column;
  // Counted in the field order of the row type, not in the column order of the text file:
  // m_weaponid with 3 takes that field and the next two.
  int count;  // neighbouring columns of this kind
  const char* target;
  // Null means no condition, so that a kindValue of 0 can still be one, as with m_se_suit_skype.
  const char* kind = nullptr;  // only in rows whose column of this name
  double kindValue = 0;        // holds this
};
// A column may stand here several times with different kinds: m_piece_targetthingID is a key of
// ninjainfo in rows with m_piece_type 1 and of petinfo in rows with 5.
static const Reference references[] = {
  {"ninjainfo", "m_weaponid", 3, "equipmentinfo"},
  {"ninjainfo", "m_ninjutsu1", 4, "ninjutsuinfo"},
  {"ninjamatch", "m_ninja_id", 1, "ninjainfo"},
  {"ninjamatch", "m_ninja_1", 8, "ninjainfo"},
  {"ninjamatch", "m_equipid", 1, "equipmentinfo"},
  {"ninjamatch", "m_skillid", 1, "ninjutsuinfo"},
  {"ninjabookrank", "m_ninjaid1", 2, "ninjainfo"},
  {"ninjutsubookrank", "m_ninjutsuid", 1, "ninjutsuinfo"},
  {"equipbookrank", "m_equipid", 1, "equipmentinfo"},
  {"equipmentinfo", "m_equip_skill", 1, "skill_suit_info"},
  {"ninjutsuinfo", "m_skill_suit", 1, "skill_suit_info"},
  {"markinfo", "m_mark_suit", 1, "skill_suit_info"},
  {"markmerge", "m_id", 1, "markinfo"},
  {"markmerge", "m_markingtile1", 8, "markinfo"},
  {"roundinfo", "m_storyid", 1, "storyinfo"},
  {"roundinfo", "m_npc1", 15, "ninjainfo"},
  {"roundinfo", "m_dropid", 1, "dropinfo"},
  {"roundinfo", "m_chestid", 1, "chestbox"},
  {"storyinfo", "m_drop_1", 15, "dropinfo"},
  {"rushtower", "m_fill_id1", 4, "fillDropData"},
  {"towerfloor", "m_npc1", 15, "ninjainfo"},
  {"tower_reward", "m_pass_drop1_description", 1, "fillDropData"},
  {"tower_reward", "m_pass_drop2_description", 1, "fillDropData"},
  {"tower_reward", "m_pass_drop3_description", 1, "fillDropData"},
  {"exchange_award", "m_tianti_exchange_show", 1, "fillDropData"},
  {"exchange_award", "m_tianti_exchange_drop", 1, "dropinfo"},
  {"dropinfo", "m_ninja_id", 1, "ninjainfo"},
  {"dropinfo", "m_equip_id", 1, "equipmentinfo"},
  {"dropinfo", "m_skill_id", 1, "ninjutsuinfo"},
  {"dropinfo", "m_mark_id", 1, "markinfo"},
  {"dropinfo", "m_prop_id", 1, "consumeinfo"},
  {"dropinfo", "m_suipians_id", 1, "piece_info"},
  {"dropinfo", "m_pet_id", 1, "petinfo"},
  {"ninjiasoulconfig", "m_ninjiasoul_propsID", 1, "consumeinfo"},
  {"sevendays_info", "m_sevendays_quest_id1", 3, "sevendays_quest"},
  {"piece_info", "m_piece_targetthingID", 1, "ninjainfo", "m_piece_type", 1},
  {"piece_info", "m_piece_targetthingID", 1, "equipmentinfo", "m_piece_type", 2},
  {"piece_info", "m_piece_targetthingID", 1, "ninjutsuinfo", "m_piece_type", 4},
  {"piece_info", "m_piece_targetthingID", 1, "petinfo", "m_piece_type", 5},
  {"skill_suit_info", "m_se_suit_param1", 3, "equipmentinfo", "m_se_suit_skype", 0},
  {"skill_suit_info", "m_se_suit_param4", 1, "markinfo", "m_se_suit_skype", 0},
  {"skill_suit_info", "m_se_suit_param1", 4, "ninjutsuinfo", "m_se_suit_skype", 1},
  {"warconfig", "m_param2", 1, "dropinfo", "m_configtype", 1},
  {"warconfig", "m_param3", 1, "dropinfo", "m_configtype", 2},
};

// What each row must be for itself.
struct Rule {
  const char* table;
  const char* what;
  // Gets a function that returns the number in a named column of the row under test. A text column
  // would read as 0.
  std::function<bool(const std::function<double(const char*)>& value)> holds;
};
// Both ends belong to the range. Fractions pass too; whether a cell may hold one is decided by its
// format letter in readCell.
static bool within(double value, double least, double most) { return value >= least && value <= most; }
static const Rule rules[] = {
  {"equipmentinfo", "m_equiptype is 0, 1 or 2", [](auto& v) { return within(v("m_equiptype"), 0, 2); }},
  {"equipmentinfo", "1 to 30 are weapons, 32 to 53 armour, 54 to 70 accessories", [](auto& v) {
     // Rows above 70 are free. Below that the bounds are tried upward, so 31 falls in with type 0,
     // 53 is the last of type 1 and 54 the first of type 2.
     const double id = v("m_id");
     return id > 70 || v("m_equiptype") == (id <= 31 ? 0 : id <= 53 ? 1 : 2);
   }},
  {"newlifeconfig", "no need is 0", [](auto& v) { return v("m_newlife_needdrug") > 0 && v("m_newlife_needcards") > 0; }},
  {"newlifeprop", "every factor is above 0", [](auto& v) {
     // These are only the endings of the column names: "grow" reads m_newlife_times_grow.
     const char* const factors[] = {"basis", "grow", "control", "skill", "exp", "proexp", "needmoney"};
     return std::all_of(std::begin(factors), std::end(factors), [&](const char* each) {
       return v((std::string("m_newlife_times_") + each).c_str()) > 0;
     });
   }},
  {"roundinfo", "m_round_boss is 0 to 3", [](auto& v) { return within(v("m_round_boss"), 0, 3); }},
  {"roundinfo", "a fight has an enemy", [](auto& v) { return (v("m_round_boss") != 0) == (v("m_npc1") != 0); }},
  {"towerfloor", "a floor has an enemy", [](auto& v) { return v("m_npc1") != 0; }},
  {"ninjabookrank", "both ninjas are set", [](auto& v) { return v("m_ninjaid1") != 0 && v("m_ninjaid2") != 0; }},
  {"markmerge", "the fragments stand from the first column on, six of them in row 1", [](auto& v) {
     // filled counts the columns that are set and last keeps the highest of them, so they are
     // equal only without a gap. Columns 1, 2 and 4 give filled 3 and last 4, and the row fails.
     int filled = 0, last = 0;
     for (int i = 1; i <= 8; ++i)
       if (v(("m_markingtile" + std::to_string(i)).c_str()) != 0) ++filled, last = i;
     return filled > 0 && filled == last && (v("m_id") != 1 || filled >= 6);
   }},
  {"piece_info", "m_piece_type is 1, 2, 4 or 5", [](auto& v) {
     // The range alone would let 3 through.
     return within(v("m_piece_type"), 1, 5) && v("m_piece_type") != 3;
   }},
  {"playerlevel", "m_need_exp is above 0", [](auto& v) { return v("m_need_exp") > 0; }},
  {"playemedal", "m_needmedal is above 0", [](auto& v) { return v("m_needmedal") > 0; }},
  {"packtips", "m_topage is 0 to 3", [](auto& v) { return within(v("m_topage"), 0, 3); }},
  {"piece_info", "m_piece_exchangenum is above 0", [](auto& v) { return v("m_piece_exchangenum") > 0; }},
  {"dropinfo", "a drop of type 2 is one thing", [](auto& v) {
     // An amount counts as one thing whatever its size: m_yinzi_num 5000 adds 1. Drops of other
     // types may hold none or several.
     int things = 0;
     for (const char* column : {"m_ninja_id", "m_equip_id", "m_skill_id", "m_mark_id", "m_prop_id", "m_suipians_id",
                                "m_renhuns_num", "m_yuanbao_num", "m_yinzi_num", "m_pet_id"})
       things += v(column) != 0;
     return v("m_drop_type") != 2 || things == 1;
   }},
  {"suit_info", "m_suit_param is 3 to 6 up to row 16, then 6, 9 or 12", [](auto& v) {
     const double grade = v("m_suit_param");
     return v("m_id") <= 16 ? within(grade, 3, 6) : grade == 6 || grade == 9 || grade == 12;
   }},
};

// What the game fills into menu texts: s a text, d a whole number, f any number.
struct Arguments {
  // Keys of the menu table, both ends included. checkTexts keeps the last range that holds a key,
  // so ranges should not overlap.
  unsigned first, last;
  // One letter for each value, in the order in which the values are passed.
  const char* letters;
};
static const Arguments arguments[] = {
  {2, 4, "d"}, {15, 15, "ddd"}, {16, 16, "dd"}, {17, 17, "d"}, {22, 22, "ss"}, {24, 25, "s"}, {28, 29, "sd"}, {30, 32, "ss"},
  {39, 39, "d"}, {49, 50, "ss"}, {73, 73, "d"}, {80, 81, "d"}, {92, 92, "ssssd"}, {93, 95, "s"}, {111, 111, "d"}, {113, 113, "d"},
  {114, 114, "s"}, {115, 116, "ss"}, {121, 121, "ss"}, {139, 139, "d"}, {152, 152, "sd"}, {153, 156, "ss"}, {175, 175, "s"},
  {189, 189, "s"}, {190, 190, "ddd"}, {191, 191, "d"}, {192, 192, "dd"}, {194, 194, "d"}, {213, 213, "ss"}, {228, 229, "ss"},
  {265, 265, "dddd"}, {267, 267, "d"}, {272, 272, "d"}, {279, 281, "d"}, {285, 286, "d"}, {292, 292, "d"}, {296, 296, "d"},
  {298, 298, "d"}, {300, 303, "f"}, {307, 307, "d"}, {312, 314, "s"}, {317, 317, "d"}, {322, 322, "s"}, {323, 323, "sd"},
  {331, 334, "sdd"}, {336, 336, "ss"}, {337, 343, "s"}, {344, 345, "dd"},
};

// The letters of the placeholders in a text.
static std::string placeholders(const std::string& text) {
  std::string letters;
  for (size_t at = text.find('%'); at != std::string::npos; at = text.find('%', at + 1)) {
    // Skips width and precision. In "%5.1f%%" this goes from the first % to f; the search then
    // goes on behind f, meets the pair %% and adds nothing, so the result is "f".
    at = text.find_first_not_of(".0123456789", at + 1);
    // A % with nothing but digits or dots behind it yields a ?, which no entry of arguments
    // contains, so checkTexts reports the text.
    if (at == std::string::npos) return letters + '?';
    // at now stands on the second % of a pair, so the next search starts behind it and does not
    // take it for a new placeholder.
    if (text[at] != '%') letters += text[at];
  }
  return letters;
}

static void checkKeys(const TextTables& tables, Complaints& complaints) {
  for (const char* name : unbroken) {
    // The map hands out its keys in ascending order, so the order of the rows in the text file
    // does not matter here.
    unsigned expected = 0;
    for (const auto& [key, row] : tables[name].rows) {
      // With keys 1, 2 and 4 the third row meets expected 3 and is reported. The break then spares
      // the rows behind it, which would all be off as well. A row 0 is reported at once, and a
      // table without rows passes.
      if (key == ++expected) continue;
      complaints.add(tables[name].path, row.line, "row " + std::to_string(expected) + " must stand before this one");
      break;
    }
  }
  for (const Needed& need : needed) {
    const TextTable& table = tables[need.table];
    // A missing row has no place in the file, so the complaint points to the first line of the
    // table.
    for (auto [first, last] : need.keys)
      for (unsigned key = first; key <= last; ++key)
        if (!table.rows.count(key)) complaints.add(table.path, 1, "row " + std::to_string(key) + " is missing");
  }
}

static void checkReferences(const TextTables& tables, Complaints& complaints) {
  for (const Reference& reference : references) {
    const TextTable& table = tables[reference.table];
    // column gives -1 for an unknown name and the cells are indexed with it unchecked, so a
    // Reference must name a field of its table, and count must not reach past the last one.
    const int first = table.column(reference.column);
    for (const auto& [key, row] : table.rows) {
      if (reference.kind && table.at(row, reference.kind).number != reference.kindValue) continue;
      // A cell of 0 refers to nothing. For m_npc1 with 15 neighbours each unknown key gets its own
      // complaint, under the name of its own column.
      for (int i = first; i < first + reference.count; ++i)
        if (const unsigned id = unsigned(row.cells[i].number); id && !tables[reference.target].rows.count(id))
          complaints.add(table.path, row.line,
                         engine::format("%s: %s has no row %u", table.fields[i]->name, reference.target, id));
    }
  }
}

static void checkRows(const TextTables& tables, Complaints& complaints) {
  // A row is held against each rule of its table even after one has failed, so it can be reported
  // several times.
  for (const Rule& rule : rules) {
    const TextTable& table = tables[rule.table];
    for (const auto& entry : table.rows)
      if (!rule.holds([&](const char* column) { return table.at(entry.second, column).number; }))
        complaints.add(table.path, entry.second.line, std::string("must hold: ") + rule.what);
  }
  for (const char* name : {"ninjaupgrade", "equipupgrade", "ninjutsuupgrade", "markupgrade"}) {
    // Starting at 1 makes a need of 0 fail in the first row too.
    double last = 1;
    for (const auto& [key, row] : tables[name].rows) {
      const double need = tables[name].at(row, "m_needexp").number;
      if (need < last) complaints.add(tables[name].path, row.line, "m_needexp must be above 0 and not fall");
      // After a fall the highest need stays the measure: 100, 50, 80 reports both 50 and 80. Equal
      // neighbours pass.
      last = std::max(last, need);
    }
  }
}

// A ninja that can be reincarnated is looked up in the book.
static void checkBook(const TextTables& tables, Complaints& complaints) {
  // Holds double because cells do. A double represents each 32-bit key exactly, so the lookup by
  // key below compares reliably.
  std::set<double> known;
  const TextTable& book = tables["ninjabookrank"];
  for (const auto& [key, row] : book.rows) known.insert({book.at(row, "m_ninjaid1").number, book.at(row, "m_ninjaid2").number});
  const TextTable& ninjas = tables["ninjainfo"];
  for (const auto& [key, row] : ninjas.rows)
    if (ninjas.at(row, "m_calctype").number != 0 && !known.count(key))
      complaints.add(ninjas.path, row.line, "this ninja is missing in ninjabookrank");
}

// Rows of a stage follow one another, and stages are numbered from 1 in each chapter.
static void checkStages(const TextTables& tables, Complaints& complaints) {
  const TextTable& steps = tables["roundinfo"];
  // The last stage seen in each chapter. A chapter that is new to the map starts at 0, so its
  // first stage must be 1.
  std::map<double, double> stageOfChapter;
  double chapter = 0;
  for (const auto& [key, row] : steps.rows) {
    // A reference into the map: assigning to it below is what records the stage for this chapter.
    double& stage = stageOfChapter[steps.at(row, "m_storyid").number];
    const double next = steps.at(row, "m_stage_id").number;
    // The chapter must match the row before as well. If a row of chapter 2 stands between two rows
    // of stage 2 in chapter 1, the later one neither stays in its stage nor starts stage 3, and is
    // reported.
    const bool stays = next == stage && chapter == steps.at(row, "m_storyid").number;
    if (!stays && next != stage + 1)
      complaints.add(steps.path, row.line, "the steps of a stage must stand together, the stages in order");
    // Taken over even after a complaint, so in 1, 3, 4 only the 3 is reported.
    stage = next;
    chapter = steps.at(row, "m_storyid").number;
  }
}

// Titles are found by the merit they need, a number held as text.
static void checkTitles(const TextTables& tables, Complaints& complaints) {
  const TextTable& titles = tables["countrywarhonor"];
  // Below any need that can be written, so the first title may need 0.
  double last = -1;
  for (const auto& [key, row] : titles.rows) {
    const std::string& need = titles.at(row, "m_needfeats").text;
    // One to nine digits and nothing else: no sign, point or space.
    const bool number = !need.empty() && need.size() < 10 && need.find_first_not_of("0123456789") == std::string::npos;
    // number must be tested first, because stod throws on a text that does not begin with a
    // number. A rejected title leaves last as it was, so the next one is measured against the last
    // good one.
    if (!number || std::stod(need) <= last) complaints.add(titles.path, row.line, "m_needfeats must be a number, higher from title to title");
    else last = std::stod(need);
  }
}

// What is asked for by the level of the player, of an opponent or by the difference of both.
static void checkLevels(const TextTables& tables, Complaints& complaints) {
  const auto expect = [&](const char* name, size_t key) {
    if (!tables[name].rows.count(unsigned(key))) complaints.add(tables[name].path, 1, "row " + std::to_string(key) + " is missing");
  };
  const TextTable& levels = tables["playerlevel"];
  // Starting values for a minimum and a maximum. Without any level they stay 8 and 0, and the loop
  // over the slots does not run.
  double fewest = 8, most = 0;
  for (const auto& [level, row] : levels.rows) {
    const double team = levels.at(row, "m_teammemcount").number;
    fewest = std::min(fewest, team), most = std::max(most, team);
    expect("duelinfo", level);
    // checkKeys demands levels without a gap, so the number of rows is also the highest level,
    // which is left out here. Three levels ask plunderinfo for rows 1, 2, 301 and 302.
    if (level < levels.rows.size()) expect("plunderinfo", level), expect("plunderinfo", 300 + level);
  }
  // Only the slots beyond the smallest team need a row: teams of 3 up to 6 ask for 4, 5 and 6.
  for (double slot = fewest + 1; slot <= most; ++slot) expect("newcardinfo", size_t(slot));
}

static void checkCounts(const TextTables& tables, Complaints& complaints) {
  const auto count = [&](const char* name) { return tables[name].rows.size(); };
  const auto expect = [&](bool ok, const char* name, const char* what) { if (!ok) complaints.add(tables[name].path, 1, what); };
  // The number must match exactly: three towers need 21 floors, and a 22nd is reported too.
  expect(count("towerfloor") == 7 * count("rushtower"), "towerfloor", "each tower has seven floors");
  expect(count("ninjastrength") == 2 * count("ninjastrengthconfig"), "ninjastrength", "each strengthening level has two rows");
  // How many different things a table holds in the rows of one kind.
  const auto kinds = [&](const char* name, const char* thing, const char* kind, double value) {
    // Rows that repeat a thing count once: 5, 5 and 9 are two things.
    std::set<double> things;
    for (const auto& [key, row] : tables[name].rows)
      if (tables[name].at(row, kind).number == value) things.insert(tables[name].at(row, thing).number);
    return things.size();
  };
  expect(kinds("warconfig", "m_id", "m_configtype", 2) >= 9, "warconfig", "the score shop needs nine packs (m_configtype 2)");
  for (double group : {1, 6})
    expect(kinds("fillDropData", "m_drop_value_id", "m_drop_value_type3", group) >= 3, "fillDropData",
           "decoy groups 1 and 6 need three different things");
}

static void checkTexts(const TextTables& tables, Complaints& complaints) {
  const TextTable& menu = tables["Struct_String_Menu_zh"];
  for (const auto& [key, row] : menu.rows) {
    // Stays empty for a key outside the list, so such a text may hold no placeholder except %%.
    std::string letters;
    for (const Arguments& known : arguments)
      if (key >= known.first && key <= known.last) letters = known.letters;
    const std::string& text = row.cells[1].text;
    const std::string asked = placeholders(text);
    // Compares only as many letters as the text asks for. With "sdd" a text may ask for "s" or
    // "sd" and leave the rest unused, but "d" has the wrong order and "sddd" asks for one value
    // too many.
    if (letters.compare(0, asked.size(), asked) != 0)
      complaints.add(menu.path, row.line, engine::format("the game fills in \"%s\", the text asks for \"%s\"", letters, asked));
    // size counts bytes, so a character that is encoded in several of them uses up more of the
    // limit.
    if ((within(key, 157, 161) || within(key, 279, 281)) && text.size() > 31)
      complaints.add(menu.path, row.line, "at most 31 bytes");
  }
  const TextTable& layouts = tables["Struct_String_UI_zh"];
  for (const auto& [key, row] : layouts.rows) {
    if (row.cells[1].text.size() > 511) complaints.add(layouts.path, row.line, "at most 511 bytes");
    // Every label without a key would show the text 0, every button without a name the text 1795.
    if (key == 0 || key == 1795) complaints.add(layouts.path, row.line, "this text must stay empty");
  }
}

// main calls this only when reading brought no complaint, so each cell here has passed readCell.
// The checks do not stop at a complaint, so one run shows what all of them find.
void checkContract(const TextTables& tables, Complaints& complaints) {
  // The list needs one type for all its elements, so a new check must take the same two
  // parameters. The order affects only the order of the messages.
  for (auto check : {checkKeys, checkReferences, checkRows, checkBook, checkStages, checkTitles, checkLevels, checkCounts, checkTexts})
    check(tables, complaints);
}
