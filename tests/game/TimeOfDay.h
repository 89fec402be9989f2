#pragma once
#include <cstdlib>
#include <ctime>
#include <string>

// Half past that hour, here and for the sample server in this program, by a time zone where it is just that late.
struct TimeOfDay {
  explicit TimeOfDay(int hour) {
    const int now = int(std::time(nullptr) / 60 % (24 * 60)), west = (now - hour * 60 - 30 + 36 * 60) % (24 * 60) - 12 * 60;
    const std::string zone = "TST" + std::string(west < 0 ? "-" : "") + std::to_string(std::abs(west) / 60) + ":" + std::to_string(std::abs(west) % 60);
    setenv("TZ", zone.c_str(), 1);
    tzset();
  }
  ~TimeOfDay() { unsetenv("TZ"), tzset(); }
};
