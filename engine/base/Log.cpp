/*
 * Formats lines and hands them to the file, standard error and the sink, all through write(). One
 * mutex guards the sink, the file and the set of known mistakes. It is not recursive and is
 * released before the sink is called.
 */
#include "Log.h"
#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <set>

namespace engine {

static std::mutex mutex;
static std::function<void(const std::string&)> sink;
static std::FILE* file;
static std::set<std::string> mistakes;   // that it has heard of

void setLogSink(std::function<void(const std::string&)> newSink) {
  std::lock_guard<std::mutex> lock(mutex);
  sink = std::move(newSink);
  // A new sink hears of each mistake afresh.
  mistakes.clear();
}

bool logTo(const std::string& path) {
  // The "e" keeps the file from programs started by this one. Opening comes before closing the old
  // file, so after a failure logging goes on as before.
  std::FILE* opened = std::fopen(path.c_str(), "we");
  if (!opened) return false;
  std::setvbuf(opened, nullptr, _IOLBF, BUFSIZ);  // a crash loses nothing
  std::lock_guard<std::mutex> lock(mutex);
  if (file) std::fclose(file);
  file = opened;
  return true;
}

static void write(const std::string& line, bool forPeople = false) {
  // Called as a copy and outside the lock, so the sink may itself log or be replaced meanwhile.
  std::function<void(const std::string&)> hear;
  {
    std::lock_guard<std::mutex> lock(mutex);
    hear = sink;
    if (file) std::fprintf(file, "%s\n", line.c_str());
    if (!file || forPeople) std::fprintf(stderr, "%s\n", line.c_str());
  }
  if (hear) hear(line);
}

static std::string formatted(std::string line, const char* fmt, va_list arguments) {
  va_list again;
  // The first pass measures and uses up the arguments; the second needs its own copy.
  va_copy(again, arguments);
  const int length = std::vsnprintf(nullptr, 0, fmt, arguments);
  if (length > 0) {
    const size_t start = line.size();
    // One more for the zero that vsnprintf writes, which pop_back() takes off: "Tom: " and "ok"
    // need 8, and 7 remain.
    line.resize(start + length + 1);
    std::vsnprintf(&line[start], length + 1, fmt, again);
    line.pop_back();
  }
  va_end(again);
  return line;
}

void log(const char* fmt, ...) {
  va_list arguments;
  va_start(arguments, fmt);
  write(formatted("", fmt, arguments));
  va_end(arguments);
}

void logTag(const char* tag, const char* fmt, ...) {
  va_list arguments;
  va_start(arguments, fmt);
  write(formatted(std::string(tag) + ": ", fmt, arguments));
  va_end(arguments);
}

void warn(const char* fmt, ...) {
  va_list arguments;
  va_start(arguments, fmt);
  write(formatted("", fmt, arguments), true);
  va_end(arguments);
}

void mistake(const char* fmt, ...) {
  va_list arguments;
  va_start(arguments, fmt);
  const std::string line = formatted(kMistake, fmt, arguments);
  va_end(arguments);
  {
    // The lock must end before write(), which takes the same mutex. Whole lines are compared, so
    // other arguments make another mistake.
    std::lock_guard<std::mutex> lock(mutex);
    if (!mistakes.insert(line).second) return;
  }
  write(line, true);
}

// Hands ok back, so that a caller can branch on it.
bool check(bool ok, const char* what) {
  if (!ok) warn("assertion failed: %s", what);
  return ok;
}

}
