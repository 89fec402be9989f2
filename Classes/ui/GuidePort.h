#pragma once

namespace engine { class Members; }

// What views and dialogs ask of the new-player guide. Without a guide nothing happens.
class GuidePort {
public:
  static GuidePort& get() { return s_running ? *s_running : none(); }
  static void setRunning(GuidePort* guide) { s_running = guide; }
  virtual ~GuidePort() { if (s_running == this) s_running = nullptr; }

  virtual bool isLeading() const { return false; }  // from a step to the next, also through a fight
  virtual void prepare() {}              // for a player who has just come in: steps, progress and pictures
  virtual void putOff() {}               // what its mask asks for isn't possible yet: it begins anew at home
  // For the bar, which is part of every page: closes the mask that is shown when its step is one of these.
  virtual void closeMask(bool (*/*completes*/)(int level, int step)) {}

  // For a view that takes part in one step of a level's guide, at its opening and when the player has acted: shows
  // the mask around the view's node, closes the mask that is shown, or gives the guide up when the node is missing.
  // Does nothing at any other step.
  virtual void onStepNext(const engine::Members&, int /*level*/, int /*step*/) {}

private:
  static GuidePort& none() {
    static GuidePort guide;
    return guide;
  }
  inline static GuidePort* s_running = nullptr;
};
