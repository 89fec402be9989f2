#include <unistd.h>

// Relative names in tests are counted from the project's folder, wherever the program is started.
static const int started = chdir(START_FOLDER);
