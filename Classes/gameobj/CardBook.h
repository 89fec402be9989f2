#pragma once
#include <string>
#include <utility>

namespace engine { class Frame; }

// One of the things that there are to collect.
struct BookEntry {
  static int count(int kind);            // of ninjas, weapons (all equipment) or ninjutsu
  static BookEntry at(int kind, int index);  // from 0; an empty one where the book has a gap

  int id = 0;                            // in the table of its kind; 0 for none
  std::string name;
  engine::Frame* icon = nullptr;
  int quality = 1;
  bool owned = false;
};

// The two ninjas of the entry that holds this one, which count as the same; -1 when no entry does.
std::pair<int, int> ninjasOfEntry(int ninja);
