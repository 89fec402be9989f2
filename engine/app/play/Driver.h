#pragma once
#include "engine/app/Application.h"
#include "engine/app/play/Sight.h"
#include "engine/base/Geometry.h"

namespace engine {

class ScrollView;

enum class Key { Back, Menu, Enter, Erase };

// Plays the program as a person would: same loop, real pictures, real requests; only time and
// input are its own. Time runs in frames of 1/60 s, so that runs repeat exactly. With a window
// one can watch, and hear it.
class Driver {
public:
  Driver(Application&, const Config&);
  ~Driver();
  bool started() const { return m_started; }

  void frame(int n = 1);
  void step(double seconds);
  void settle();                         // waits for all replies while time stands still; a frame delivers them
  void wait(double seconds);             // each reply comes in the frame after its request; settles at the end

  // These answer false, and report it, when what they name does not come within ten seconds.
  bool until(const std::function<bool()>&);
  bool find(const Spot&);                // turns lists over for texts and rows
  bool expect(const Spot&, const std::string& text);
  bool absent(const Spot&);
  bool tap(const Spot&);
  bool hold(const Spot&, double seconds);
  bool reach(const Spot&, Point& at);    // where a finger touches it; what a list cuts off is drawn into sight

  Node* node(const Spot& spot) const { return sight::find(spot); }
  std::string text(const Spot& spot) const { return sight::text(node(spot)); }
  void tapAt(Point);
  void drag(Point from, Point to, double seconds = 0.2);
  int press(Point);
  void move(int touch, Point);
  void release(int touch);               // several fingers
  void type(const std::string&);
  void key(Key);
  void shake();
  bool systemButton(const std::string& text);  // presses it in the newest system dialog
  void background();
  void foreground();
  bool png(const std::string& file);

  void close();                          // ends the program, which may log more
  const std::vector<std::string>& logged() const { return m_logged; }
  std::vector<std::string> mistakes() const;  // of the program's own files, as logged
  const std::vector<std::string>& sounds() const;

  // Hears of what could not be played; tests fail there.
  static std::function<void(const std::string&)> onFailure;

private:
  bool fail(const std::string&) const;
  void tick(bool seen);
  void awaitReplies();
  void settleUnseen();
  bool comes(const std::function<bool()>&, double seconds);
  bool await(const std::function<bool()>&, const Spot* listed = nullptr);
  void searchLists(const Spot&);
  bool pull(ScrollView&, Point way);

  Application& m_app;
  std::vector<std::string> m_logged;
  std::vector<Point> m_fingers;
  bool m_watched, m_started;
};

}
