#pragma once
#include "engine/app/Application.h"
#include "engine/base/Geometry.h"
#include <functional>
#include <string>
#include <vector>

namespace engine {

class Node;
class Touch;

enum class Key { Back, Menu, Enter, Erase };

// Plays the program as a person would: same loop, real pictures, real requests; only time and
// input are its own. Time runs in frames of 1/60 s, so that runs repeat exactly. With a window
// one can watch, and hear it.
class Driver {
public:
  Driver(Application&, const Config&);
  ~Driver();

  void frame(int n = 1);
  void step(double seconds);
  void settle();                         // waits for all replies while time stands still; a frame delivers them
  bool until(const std::function<bool()>&, double seconds = 10);  // false: it did not come true in that time

  Node* node(const std::string& member, const std::string& layout = "") const;  // the topmost visible one, or null
  std::string text(const std::string& member, const std::string& layout = "") const;  // of a label, button or edit box
  bool tap(const std::string& member, const std::string& layout = "");  // false, and reported, when there is none
  void tapAt(Point);
  void drag(Point from, Point to, double seconds = 0.2);
  int press(Point);
  void move(int touch, Point);
  void release(int touch);               // several fingers
  void type(const std::string&);
  void key(Key);
  void shake(float x, float y, float z);
  bool systemButton(const std::string& text);  // presses it in the newest system dialog
  void background();
  void foreground();
  bool png(const std::string& file);

  const std::vector<std::string>& logged() const { return m_logged; }
  const std::vector<std::string>& sounds() const;

  // Hears of what could not be played; tests fail there.
  static std::function<void(const std::string&)> onFailure;

private:
  bool fail(const std::string&) const;

  Application& m_app;
  std::vector<std::string> m_logged;
  std::vector<Point> m_fingers;
  bool m_watched;
};

}
