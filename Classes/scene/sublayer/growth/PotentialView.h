#pragma once
#include "gameobj/PotentialTraining.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/growth/PotentialBall.h"
#include "ui/ISubMenu.h"
#include "ui/PageNumbers.h"

class PageReply;

// The page where the potential of a ninja is trained: each training may raise or lower it, and the player saves what
// he likes.
class CPotentialView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  void SetSelectCard(CPlayerNinja* ninja) { m_ninja = ninja; }  // before init
  void SetBackMenu(SUBMENUTYPE page) { m_back = page; }

  bool init() override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void completedAnimationSequenceNamed(const char* name) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onStepNext() override;

private:
  enum Command { Load = 1, Train, Save };

  // What it shows.
  void InitMessage();
  void InitUI();
  void InitCardContent();
  void InitProgressUI();
  void InitCardValue();
  void InitModeValue();
  void showPotions();
  void showPending();
  void PlaySucceedAnim();

  void send(Command);
  void LoadCardPotential() { send(Load); }
  void StartPotential();
  void SavePotential();
  void SelectCard();
  void trained(const PageReply&);
  void saved();
  void closeMask();                      // of the guide, when the player has done what it shows
  void askFirst(void (CPotentialView::*otherwise)());  // whether to save before this

  bool canTrain() const { return m_ninja && !m_celebrating; }
  void choose(bool gold);
  void onClickNormalTrain(engine::Object*, unsigned) { choose(false); }
  void onClickGoldenTrain(engine::Object*, unsigned) { choose(true); }
  void onClickMode(engine::Object*, unsigned);
  void onClickStart(engine::Object*, unsigned);
  void onClickSave(engine::Object*, unsigned);
  void onClickSelectCard(engine::Object*, unsigned);
  void onClickBack(engine::Object*, unsigned);

  CPlayerNinja* m_ninja = nullptr;
  PotentialTraining m_training;
  PotentialBall m_balls[PotentialTraining::Count];
  bool m_celebrating = false;            // while the effect of a saved training runs
  SUBMENUTYPE m_back = E_DEFAULTMENU;
};
