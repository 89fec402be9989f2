#pragma once
#include <csignal>

// Lets the Java side hear of a crash before the program ends by it. Not installed at present.
void initCrashReport();
void android_sigaction(int signal, siginfo_t* info, void* context);
