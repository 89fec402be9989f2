#pragma once
#include "scene/sublayer/fight/RoundEffectsView.h"

// Plays a fight that the server has decided, then opens its result screen. In each round the cards light up, a master
// pet may strike, an element restrain the other, ninjutsu follow from either side, and the blow decides who falls.
// Each step begins when the sequence of the one before has ended.
class CRoundTeamFightView : public RoundEffectsView {
public:
  bool init() override;
  void onEnterTransitionDidFinish() override;
  void update(float dt) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void completedAnimationSequenceNamed(const char* name) override;

private:
  enum class State { Idle, Waiting, Starting, RoundBegins, Action, Ending, HandOver };  // Waiting: for the end of a sequence

  void InitUI();
  void showSide(int side);
  void showCounts();
  void setMemberText(const char* member, int a, int b);
  void OnClickPass(engine::Object*, unsigned);

  void enter(State);
  void waitFor(Panel, const char* sequence);

  void NextRoundStep();
  void beginRound();
  void act();
  void showSkillOrRay(int side);         // of this side, else of the enemy's
  void showRay();
  void endRound();
  void fall(int side);
  void handOver();

  // What follows the end of a sequence.
  void introEnded();
  void restraintShown();
  void restraintEnded();
  void skillAnnounced();
  void skillPanelClosed();
  void skillEffectEnded();
  void mySkillEnded();
  void enemySkillEnded();
  void rayEnded();
  void hurtEnded();
  void petAppeared();
  void petStruck();
  void petSkillEnded();

  State m_state = State::Idle;
  float m_timer = 0;                     // seconds in this state
  int m_alive[2] = {}, m_total[2] = {};  // by side
};
