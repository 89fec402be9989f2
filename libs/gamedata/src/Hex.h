#pragma once
#include <string>

char intToHexChar(int value);            // upper case
int hexCharToInt(char c);                // any other character is 0; letters go on to Z = 35
std::string bytesToHexString(const unsigned char* bytes, unsigned count);  // "0A FF"
// Answers the number of items; `out` has room for one more than there are spaces.
int hexStringToBytes(const std::string& text, unsigned char* out);
