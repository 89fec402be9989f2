#pragma once
#include <functional>
#include <string>
#include <vector>

// The game tables of the sample world. Missing rows read as 0 or "".
namespace World {

int number(const std::string& table, int id, const std::string& column);
double fraction(const std::string& table, int id, const std::string& column);
std::string text(const std::string& table, int id, const std::string& column);  // also of a number
std::vector<int> ids(const std::string& table, const std::function<bool(int id)>& wanted = [](int) { return true; });
int random(int least, int most);         // the same ones in every run, unless seeded
void seed(unsigned seed);                // before the server starts

}
