/*
 * Tells Java of a fatal signal and then lets the handler that was there before deal with it.
 */
#include "CrashReport.h"
#include "engine/base/Log.h"
#include "network/platform/JavaMethods.h"

static struct sigaction before[NSIG];

void initCrashReport() {
  engine::log("InitCrashReport");
  struct sigaction action = {};
  action.sa_sigaction = android_sigaction;
  action.sa_flags = SA_SIGINFO | SA_RESETHAND;
  for (int signal : {SIGILL, SIGABRT, SIGBUS, SIGFPE, SIGSEGV, SIGSTKFLT, SIGPIPE}) sigaction(signal, &action, &before[signal]);
}

void android_sigaction(int signal, siginfo_t*, void*) {
  JavaMethods::onNativeCrashed.call();
  // The signal stays blocked while its handler runs, so the one raised below arrives on return.
  sigaction(signal, &before[signal], nullptr);
  raise(signal);                         // once more, for the handler before this one
}
