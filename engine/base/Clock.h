#pragma once
#include <ctime>

namespace engine {

// Wall time in seconds since 1970. Tests freeze it, so take random seeds from it too.
struct Clock {
  static double now();
  static tm local();
  static void freeze(double now);
  static void advance(double seconds);
};

}
