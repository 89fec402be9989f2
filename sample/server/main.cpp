/*
 * Starts the sample server with options from the command line, prints its address and sleeps until
 * the process is killed. Options come in pairs; an unknown name or a missing value ends with
 * status 2, a server without an address with status 1.
 */
#include "SampleWorldServer.h"
#include "World.h"
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <unistd.h>

int main(int count, char** arguments) {
  SampleWorldServer::Options options;
  options.port = 8470;
  for (int i = 1; i < count; i += 2) {
    const char *name = arguments[i], *value = i + 1 < count ? arguments[i + 1] : nullptr;
    if (value && !std::strcmp(name, "--port")) options.port = std::atoi(value);
    else if (value && !std::strcmp(name, "--data")) options.data = value;
    else if (value && !std::strcmp(name, "--content")) options.content = value;
    else if (value && !std::strcmp(name, "--unsteady")) options.unsteady = std::atoi(value);
    else if (value && !std::strcmp(name, "--luck")) World::seed(unsigned(std::atoi(value)));
    else return std::fprintf(stderr, "usage: %s [--port N] [--data DIR] [--content DIR] [--unsteady SEED] [--luck SEED]\n", arguments[0]), 2;
  }
  const SampleWorldServer server(options);
  if (server.url().empty()) return std::fprintf(stderr, "%s\n", server.problem().c_str()), 1;
  std::printf("%s\n", server.url().c_str());
  // A reader at the end of a pipe would otherwise wait for the address, as no exit flushes the
  // buffer.
  std::fflush(stdout);
  while (true) pause();
}
