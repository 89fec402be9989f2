#pragma once
#include <string>

// The player's stored settings: one file in the writable folder, readable by its owner only.
namespace engine::Settings {

std::string text(const std::string& key, const std::string& fallback = "");
int integer(const std::string& key, int fallback = 0);
bool boolean(const std::string& key, bool fallback = false);

void setText(const std::string& key, const std::string& value);
void setInteger(const std::string& key, int value);
void setBoolean(const std::string& key, bool value);

void flush();                            // writes what has changed
void reload();                           // drops what is in memory; the next use reads the file

}
