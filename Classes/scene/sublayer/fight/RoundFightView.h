#pragma once
#include "ui/ModalLayer.h"

struct FightNinjaData;

// The two leaders before a fight. In the running main menu it gives way to the playback as soon as it is added;
// anywhere else it plays its own sequence and hands over in update().
class CRoundFightView : public CModalLayer {
public:
  CRoundFightView();
  void SetIsEliteBoss(bool elite) { m_elite = elite; }
  bool init() override;
  void Start();
  void update(float) override;
  void onEnterTransitionDidFinish() override;
  void onExit() override;
  void completedAnimationSequenceNamed(const char* name) override;

private:
  enum class State { Idle, Ended, HandedOver };

  void showLeader(const std::vector<FightNinjaData>&, const char* icon, const char* label, const std::string& name);
  void openPlayback();
  void leave();

  State m_state = State::Idle;
  bool m_elite = false;
};

// Covers the screen while a fight is being fetched.
class CFightLoadModalLayer : public CModalLayer {
public:
  bool init() override;
};
