/*
 * Computes a logarithm to a given base: logbase(2, 8) is ln 8 / ln 2, about 3.
 */
#include "Utilities.h"
#include <cmath>

double logbase(double base, double x) { return std::log(x) / std::log(base); }

void GetTimeToString(int, char*, int) {}
