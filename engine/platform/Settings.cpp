/*
 * Keeps settings as text by key in memory and saves them to one file in the writable folder. The
 * file is read at the first access through store(), so the writable path must be set before that,
 * or reload() called afterwards. Setters only mark a change, and flush() writes the whole file
 * when there is one. Numbers and booleans are conversions on top of the text functions.
 */
#include "Settings.h"
#include "Files.h"
#include <algorithm>
#include <climits>
#include <cstdlib>
#include <map>
#include <sstream>

namespace engine::Settings {

static std::map<std::string, std::string> values;
static bool loaded = false, changed = false;

static std::string fileName() { return Files::writablePath().empty() ? "" : Files::writablePath() + "settings"; }

// A line is a key, a tab and a value; what would break the line is written as "\n", "\t" or "\\".
static const std::pair<char, char> kEscapes[] = {{'\n', 'n'}, {'\t', 't'}, {'\\', '\\'}};

static std::string escaped(const std::string& text) {
  std::string out;
  for (char c : text) {
    const auto escape = std::find_if(std::begin(kEscapes), std::end(kEscapes), [&](auto& e) { return e.first == c; });
    if (escape == std::end(kEscapes)) out += c;
    else out += '\\', out += escape->second;
  }
  return out;
}

static std::string unescaped(const std::string& text) {
  std::string out;
  for (size_t i = 0; i < text.size(); ++i) {
    // A backslash that starts no known pair, or ends the text, is kept as it is.
    const auto escape = std::find_if(std::begin(kEscapes), std::end(kEscapes),
                                     [&](auto& e) { return text[i] == '\\' && i + 1 < text.size() && e.second == text[i + 1]; });
    if (escape == std::end(kEscapes)) out += text[i];
    else out += escape->first, ++i;
  }
  return out;
}

static std::map<std::string, std::string>& store() {
  if (loaded) return values;
  // Set before reading, so that an absent or unreadable file isn't tried again at each access.
  loaded = true;
  std::string bytes, line;
  if (!Files::exists(fileName()) || !Files::read(fileName(), bytes)) return values;
  for (std::istringstream lines(bytes); std::getline(lines, line);) {
    // Tabs within a key are escaped, so the first raw one is the separator. Lines without any are
    // skipped.
    const size_t tab = line.find('\t');
    if (tab != std::string::npos) values[unescaped(line.substr(0, tab))] = unescaped(line.substr(tab + 1));
  }
  return values;
}

std::string text(const std::string& key, const std::string& fallback) {
  const auto found = store().find(key);
  return found == store().end() ? fallback : found->second;
}

int integer(const std::string& key, int fallback) {
  const std::string value = text(key);
  char* end = nullptr;
  const long number = std::strtol(value.c_str(), &end, 10);
  // Without leading digits, as for a missing key, the fallback counts. "12px" gives 12, and
  // 99999999999 is clamped to 2147483647 instead of wrapping.
  return end == value.c_str() ? fallback : int(std::clamp<long>(number, INT_MIN, INT_MAX));
}

bool boolean(const std::string& key, bool fallback) {
  const std::string value = text(key);
  // Anything but the two exact words gives the fallback, a missing key included.
  return value == "true" || (value != "false" && fallback);
}

void setText(const std::string& key, const std::string& value) {
  // An existing entry is left alone by emplace(), so the old value can be compared. Setting the
  // same value again causes no write.
  const auto [entry, added] = store().emplace(key, value);
  if (!added && entry->second == value) return;
  entry->second = value;
  changed = true;
}

void setInteger(const std::string& key, int value) { setText(key, std::to_string(value)); }
void setBoolean(const std::string& key, bool value) { setText(key, value ? "true" : "false"); }

void flush() {
  // Without a writable folder the change stays marked and is written once there is one.
  if (!changed || fileName().empty()) return;
  changed = false;                       // a full disk is not tried again in every frame
  std::string bytes;
  for (auto& [key, value] : values) bytes += escaped(key) + '\t' + escaped(value) + '\n';
  Files::write(fileName(), bytes);
}

void reload() {
  // Changes not yet flushed are lost; the next access reads the file again.
  values.clear();
  loaded = changed = false;
}

}
