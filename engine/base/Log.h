#pragma once
#include <functional>
#include <string>

namespace engine {

// Literal formats only; a text from data goes through format().
void log(const char* fmt, ...) __attribute__((format(printf, 1, 2)));
void logTag(const char* tag, const char* fmt, ...) __attribute__((format(printf, 2, 3)));
// What whoever started the program should see.
void warn(const char* fmt, ...) __attribute__((format(printf, 1, 2)));
// Something that is wrong in the program's own files. Logged once for each sink; a played road fails on it.
void mistake(const char* fmt, ...) __attribute__((format(printf, 1, 2)));
inline constexpr char kMistake[] = "mistake: ";  // how its lines begin

// Logs a failed assertion and goes on.
bool check(bool ok, const char* what);

// Begins the file anew and writes every line there; standard error then gets only warnings and mistakes.
bool logTo(const std::string& path);

// Hears every line as well, from any thread.
void setLogSink(std::function<void(const std::string& line)>);

}
