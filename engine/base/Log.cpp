#include "Log.h"
#include <cstdarg>
#include <cstdio>
#include <mutex>

namespace engine {

static std::mutex mutex;
static std::function<void(const std::string&)> sink;

void setLogSink(std::function<void(const std::string&)> newSink) {
  std::lock_guard<std::mutex> lock(mutex);
  sink = std::move(newSink);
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

static void writeFormatted(std::string line, const char* fmt, va_list arguments) {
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
  write(line);
}

void log(const char* fmt, ...) {
  va_list arguments;
  va_start(arguments, fmt);
  writeFormatted("", fmt, arguments);
  va_end(arguments);
}

void logTag(const char* tag, const char* fmt, ...) {
  va_list arguments;
  va_start(arguments, fmt);
  writeFormatted(std::string(tag) + ": ", fmt, arguments);
  va_end(arguments);
}

bool check(bool ok, const char* what) {
  if (!ok) log("assertion failed: %s", what);
  return ok;
}

}
