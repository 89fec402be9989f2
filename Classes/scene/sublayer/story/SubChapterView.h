#pragma once
#include "Rows.h"
#include "gameobj/Countdown.h"
#include "ui/ISubMenu.h"

class CSectionBtnListView;
class CSectionListView;
struct StoryAdvance;

// The inside of a chapter: a strip with its stages, and below it the contents of the chosen one.
class CSubChapterView : public ISubMenu {
public:
  CSectionListView* GetSectionListView() const { return m_contents.get(); }
  CSectionBtnListView* GetSectionBtnListView() const { return m_stages.get(); }

  // The content tapped last, from 1.
  void SetCurPos(int content) { m_content = content; }
  int GetCurPos() const { return m_content; }
  void SetCurRoundInfo(const Struct_Roundinfo& row) { m_row = row; }
  const Struct_Roundinfo& GetCurRoundInfo() const { return m_row; }

  int dravik_getRateExp() const { return m_expRate; }
  int dravik_getLeftTime() const { return m_bonus.left(); }  // seconds of more experience

  void MoveOn(const StoryAdvance&, bool behindDoor = true);  // to what playing a content has opened

  bool init() override;
  void onStepNext() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void TimerUpdate(float);
  void onClickBack(engine::Object*, unsigned);

  engine::Weak<CSectionBtnListView> m_stages;
  engine::Weak<CSectionListView> m_contents;
  int m_content = 0;
  Struct_Roundinfo m_row;
  int m_expRate = 1;
  Countdown m_bonus;
};
