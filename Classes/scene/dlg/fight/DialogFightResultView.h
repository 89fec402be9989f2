#pragma once
#include "ui/ModalLayer.h"

// What came of an attack, in the words of the page that started it:
//   dialog->IsFightResultWin(true); dialog->SetDescription(text); dialog->openInMenu();
// After a fight it waits below the playback.
class CDialogFightResultView : public CModalLayer {
public:
  void IsFightResultWin(bool won) { m_won = won; }
  void ShowRewardData(bool show) { m_showReward = show; }  // in place of the content
  void ShowTeamCompare(bool show) { m_showTeams = show; }
  void SetDescription(const std::string& text) { m_description = text; }
  void SetContent(const std::string& text) { m_content = text; }
  void SetRightBtnSpriteByName(const std::string& frame) { m_rightButton = frame; }
  template<class T, class M> void SetCallBackFunc_FightAgain(T* target, M member) { m_fightAgain = {target, member}; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void showText(const char* label, const std::string& text);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnFightAgain(engine::Object*, unsigned);
  void onBtnTeamCompare(engine::Object*, unsigned);

  std::string m_description, m_content, m_rightButton;
  bool m_won = false, m_showReward = false, m_showTeams = true;
  engine::Callback<> m_fightAgain;
};
