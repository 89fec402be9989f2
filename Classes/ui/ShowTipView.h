#pragma once
#include "ui/LayoutView.h"

// A line of text that floats over the screen and takes itself off.
class CShowTipView : public LayoutView {
public:
  bool init() override;
  void SetText(int menuText);            // "code:" and the number when there is no such text
  void SetText(const char* text);
  void InitUI();                         // shows the text that was set last
  void RunAnim();
  void completedAnimationSequenceNamed(const char* name) override;

  // For a host that keeps one tip: shows it at that height, in place of what it still shows. -1 means 0.
  template<class Text> void show(engine::Node* host, int z, const Text& text, float y = -1) {
    SetText(text);
    showAgain(host, z, y);
  }

private:
  void showAgain(engine::Node* host, int z, float y);
  std::string m_text;
};
