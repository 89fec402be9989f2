#pragma once
#include "ui/ModalLayer.h"

// Congratulates on a chapter passed at a hard level, and tells what that brings. Nothing opens it now.
class CChapterCompleteView : public CModalLayer {
public:
  void SetRoundInfo(int chapter, int round, int subRound, int hardLevel);  // before init
  template<class T, class M> void SetCallBackFunc(T* target, M claimed) { m_claimed = {target, claimed}; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void onBtnGetAward(engine::Object*, unsigned);

  int m_chapter = 0, m_hardLevel = 0;
  engine::Callback<> m_claimed;
};
