#pragma once
#include <string>

// Stored settings that only this installation can read back: passwords, sessions.
namespace SecretSettings {

std::string text(const std::string& key);  // "" when absent or spoilt; what older versions stored plainly is read, too
void setText(const std::string& key, const std::string& value);

}
