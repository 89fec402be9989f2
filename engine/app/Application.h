#pragma once
#include <string>

namespace engine {

struct Config {
  std::string title;
  std::string resources;                 // folders, separated by ":"
  std::string writable;
  int width = 540, height = 960;
  bool offscreen = false;
};

// The program: derive from it, and run() does the rest.
class Application {
public:
  virtual ~Application();

  virtual bool launched() = 0;
  virtual void enteredBackground() {}
  virtual void enteringForeground() {}
  int run(const Config&);

  // The same in pieces, for the test driver.
  bool open(const Config&);              // up to launched()
  void frame(double dt, bool seen = true);  // draws when somebody looks
  void close();

private:
  void readInput();
  bool m_open = false;
};

}
