#pragma once
#include "Singleton.h"

// Set while a story stage is being played: from the tap on it to the last screen that its reply opens.
class CLockForSection : public Singleton<CLockForSection> {
public:
  void Lock() { m_locked = true; }
  void UnLock() { m_locked = false; }
  bool IsLock() const { return m_locked; }

  // Gives what a content brings besides what was found there, and unlocks. After a new level, the dialog that tells of it
  // unlocks.
  void finishContent(int exp, int silver);

private:
  bool m_locked = false;
};
