#pragma once
#include "Singleton.h"
#include "ui/ModalLayer.h"

enum E_ANIMATION_TYPE : int { E_ANIMATION_OPEN = 0, E_ANIMATION_CLOSE = 1 };

// The door that covers the screen while one page takes the place of another.
class CAnimationView : public CModalLayer, public Singleton<CAnimationView> {
public:
  static CAnimationView* create();
  static engine::Scene* scene();
  void PlayAnimation(E_ANIMATION_TYPE);
  void UpdateChangeData(float);

private:
  void LoadCCBI();
  void InitUI();
};

// It may still stand in a main menu, which holds it too.
template<> void Singleton<CAnimationView>::deleteInstance();
