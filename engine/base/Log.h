#pragma once
#include <functional>
#include <string>

namespace engine {

// Literal formats only; a text from data goes through format().
void log(const char* fmt, ...) __attribute__((format(printf, 1, 2)));
void logTag(const char* tag, const char* fmt, ...) __attribute__((format(printf, 2, 3)));
// Something that is wrong in the program's own files. Logged once for each sink; a played road fails on it.
void mistake(const char* fmt, ...) __attribute__((format(printf, 1, 2)));
inline constexpr char kMistake[] = "mistake: ";  // how its lines begin

// Logs a failed assertion and goes on.
bool check(bool ok, const char* what);

// Takes every line, from any thread; standard error when unset.
void setLogSink(std::function<void(const std::string& line)>);

}
