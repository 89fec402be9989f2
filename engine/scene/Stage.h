#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <memory>
#include <string>

namespace engine {

class Node;
class Scene;
class Stats;

// What the player looks at: the running scene, scaled to the window.
class Stage {
public:
  static Stage& get();

  // Fills the frame's height, centred; what overflows at the sides is cut off. Once the frame has got another
  // shape, the whole design is shown, with bars.
  void setDesign(Size);
  Size size() const;                     // in design units; the frame's until a design is set
  Size pixelSize() const { return size(); }  // pictures have one texel for each unit
  Size frameSize() const { return m_frame; }
  Rect visibleRect() const;              // the part of the design that is not cut off
  Point toDesign(Point framePixel) const;  // y downwards in the frame

  void run(Scene* first);
  void replace(Scene*);                  // at the start of the next frame
  Scene* scene() const { return m_scene.get(); }
  Node* overlay();                       // above every scene, and survives them

  void setFrameInterval(double seconds) { m_interval = seconds; }
  double frameInterval() const { return m_interval; }
  void showStats(bool);
  void pause() { m_paused = true; }      // time stands still, only input is read
  void resume() { m_paused = false; }
  bool isPaused() const { return m_paused; }
  void end() { m_ended = true; }         // leaves the loop after this frame
  bool hasEnded() const { return m_ended; }
  bool savePng(const std::string& file);  // of the picture as it is now

  // For the application.
  void setFrame(Size pixels) { m_frame = pixels; }
  void changeScene();
  void draw();
  void close();                          // lets go of everything; the next run begins afresh

private:
  Stage();
  ~Stage();
  float scale() const;
  Rect viewport() const;                 // of the design, in pixels

  Size m_frame, m_design, m_fitted;      // the last: the frame that the design was made for
  Ref<Scene> m_scene, m_next;
  Ref<Node> m_overlay;
  double m_interval = 1.0 / 60;
  std::unique_ptr<Stats> m_stats;
  bool m_paused = false, m_ended = false;
};

}
