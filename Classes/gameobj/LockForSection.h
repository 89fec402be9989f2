#pragma once
#include "Singleton.h"

// Set while a story stage is being played: from the tap on it to the last screen that its reply opens.
class CLockForSection : public Singleton<CLockForSection> {
public:
  void Lock() { m_locked = true; }
  void UnLock() { m_locked = false; }
  bool IsLock() const { return m_locked; }

private:
  bool m_locked = false;
};
