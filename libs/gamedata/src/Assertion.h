#pragma once

// Logs a failed check with its place; the program goes on.
void assertionFailed(const char* expression, const char* source = __builtin_FILE(), int line = __builtin_LINE(),
                     const char* operation = __builtin_FUNCTION());
