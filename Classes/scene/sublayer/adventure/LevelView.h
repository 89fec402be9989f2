#pragma once
#include "ui/ISubView.h"

// A chapter in the grid of hard runs.
class CLevelView : public ISubView {
public:
  void SetLevelID(int chapter) { m_chapter = chapter; }
  int GetLevelID() const { return m_chapter; }
  bool IsUnLocked() const { return m_isOpen; }

  bool init() override;
  void InitUI();

private:
  int m_chapter = 0;
  bool m_isOpen = false;
};
