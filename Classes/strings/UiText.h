#pragma once
#include <string>

std::string menuText(int id);            // what the game says, by its number; empty when there is no such text

// The texts that replace those of layout files. Empty when there is none: the node then keeps its own.
std::string GetStringFromMemberName(const char* key);     // "member_Layout", in any case
std::string GetBtnStringFromMemberName(const char* key);  // "selector_Layoutmember_Layout"
std::string uppercase(const std::string& text);           // a to z only
