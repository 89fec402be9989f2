#include "Log.h"
#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <set>

namespace engine {

static std::mutex mutex;
static std::function<void(const std::string&)> sink;
static std::set<std::string> mistakes;   // that it has heard of

void setLogSink(std::function<void(const std::string&)> newSink) {
  std::lock_guard<std::mutex> lock(mutex);
  sink = std::move(newSink);
  mistakes.clear();
}

static void write(const std::string& line) {
  std::function<void(const std::string&)> out;
  {
    std::lock_guard<std::mutex> lock(mutex);
    out = sink;
  }
  if (out) out(line);
  else std::fprintf(stderr, "%s\n", line.c_str());
}

static std::string formatted(std::string line, const char* fmt, va_list arguments) {
  va_list again;
  va_copy(again, arguments);
  const int length = std::vsnprintf(nullptr, 0, fmt, arguments);
  if (length > 0) {
    const size_t start = line.size();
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

void mistake(const char* fmt, ...) {
  va_list arguments;
  va_start(arguments, fmt);
  const std::string line = formatted(kMistake, fmt, arguments);
  va_end(arguments);
  {
    std::lock_guard<std::mutex> lock(mutex);
    if (!mistakes.insert(line).second) return;
  }
  write(line);
}

bool check(bool ok, const char* what) {
  if (!ok) log("assertion failed: %s", what);
  return ok;
}

}
