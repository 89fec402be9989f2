#pragma once

double logbase(double base, double x);

// Kept for callers of old: writes nothing.
void GetTimeToString(int seconds, char* out, int capacity);
