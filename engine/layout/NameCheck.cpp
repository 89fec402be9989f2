/*
 * Gathers, per layout, the names written in it, those asked for and found, and those asked for in
 * vain. At the end of a run report() logs a written name nobody asked for when it is spelled
 * almost like a missing one. The state is global and keyed by base name, so written() cuts the
 * path down to match the layout names the other calls pass.
 */
#include "NameCheck.h"
#include "engine/base/Log.h"
#include "engine/layout/LayoutFile.h"
#include <algorithm>
#include <map>
#include <set>
#include <vector>

namespace engine {

namespace {
struct Layout {
  std::string file;
  std::map<std::string, int> lines;      // by name
  std::set<std::string> asked, missing;  // names
};
std::map<std::string, Layout> layouts;

// How many letters must be put in, left out, replaced or swapped.
size_t distance(const std::string& a, const std::string& b) {
  // Three rows of the table are enough: row is being filled, last is the one above, and before is
  // the one above that, needed for swaps.
  std::vector<size_t> before, last, row(b.size() + 1);
  for (size_t i = 0; i <= b.size(); ++i) row[i] = i;
  for (size_t i = 1; i <= a.size(); ++i) {
    before = std::move(last), last = row;
    row[0] = i;
    for (size_t k = 1; k <= b.size(); ++k) {
      row[k] = std::min({last[k] + 1, row[k - 1] + 1, last[k - 1] + (a[i - 1] != b[k - 1])});
      // By this "lable" against "label" costs 1, not 2.
      if (i > 1 && k > 1 && a[i - 1] == b[k - 2] && a[i - 2] == b[k - 1]) row[k] = std::min(row[k], before[k - 2] + 1);
    }
  }
  return row.back();
}

// Numbered names differ in nothing else.
std::string spelling(std::string name) {
  // "slot1" and "slot2" both become "slot" and so never count as misspelled.
  name.erase(std::remove_if(name.begin(), name.end(), [](char c) { return c >= '0' && c <= '9'; }), name.end());
  return name;
}

bool misspelled(const std::string& written, const std::string& asked) {
  const std::string a = spelling(written), b = spelling(asked);
  // Judged by the shorter name without its digits: one slip below 10 letters, two from there on.
  return a != b && distance(a, b) <= (std::min(a.size(), b.size()) < 10 ? 1 : 2);
}
}

void nameCheck::written(const std::string& file, const std::string& name, int line) {
  Layout& layout = layouts[LayoutFile::baseName(file)];
  layout.file = file;
  layout.lines[name] = line;
}

void nameCheck::asked(const std::string& layout, const std::string& name) { layouts[layout].asked.insert(name); }

void nameCheck::missing(const std::set<std::string>& among, const std::string& name) {
  for (const std::string& layout : among) layouts[layout].missing.insert(name);
}

void nameCheck::missingNeeded(const std::set<std::string>& among, const std::string& name) {
  std::string files;
  for (const std::string& layout : among) files += (files.empty() ? "" : ", ") + layouts[layout].file;
  mistake("%s: no node \"%s\" of the expected kind", files.empty() ? "a view without a layout" : files.c_str(), name.c_str());
}

void nameCheck::report() {
  for (auto& [name, layout] : layouts) {
    for (auto& [written, line] : layout.lines)
      for (auto& missing : layout.missing)
        if (!layout.asked.count(written) && misspelled(written, missing))
          mistake("%s:%d: the game does not know \"%s\", but \"%s\"", layout.file.c_str(), line, written.c_str(), missing.c_str());
    // The written lines stay for the next run.
    layout.asked.clear();
    layout.missing.clear();
  }
}

}
