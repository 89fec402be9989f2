#pragma once

// A random value from `min` to below `max`, the same one within a second.
int randomValue(int min, int max);
