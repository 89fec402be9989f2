#pragma once
#include "ui/ModalLayer.h"

// Covers the screen while the start video plays, and then leads on to the player's state, or only goes away.
// Nothing opens it now.
class CVideoPlayingScene : public CModalLayer {
public:
  CVideoPlayingScene() : CModalLayer(-133) {}
  bool getNeedReplace() const { return m_needReplace; }
  void setNeedReplace(bool replace) { m_needReplace = replace; }

  bool init() override;
  void update(float) override;

private:
  bool m_needReplace = true;
};
