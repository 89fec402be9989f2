#pragma once
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

// Congratulates on a new level and tells what it brings. A tap closes it, once the server has told the player's new state.
class CPlayerLevelUp : public CModalClickOnceLayer, public CKVNetDelegate {
public:
  void dravik_SetData(int from, int to) { m_from = from, m_to = to; }  // before init

  bool init() override;
  void onEnterTransitionDidFinish() override;
  bool CanClick() const { return m_isAnswered && m_isShown; }
  void OnClicked() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void completedAnimationSequenceNamed(const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void showOpened();
  void showOffer(const char* text, const char* button, bool);
  void requestActivity();
  void readActivity(CKVRequest*);
  void onStepNext();
  void onBtnNewNinja(engine::Object*, unsigned);
  void onBtnLevelAward(engine::Object*, unsigned);

  int m_from = 0, m_to = 0;
  bool m_hasGift = false;                // of the level
  bool m_isAnswered = false, m_isShown = false;
};
