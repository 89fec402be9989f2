#pragma once
#include "ui/ISubView.h"
#include <vector>

namespace engine { class ProgressBar; }

// A page of the main menu, with the common header, which follows the player's values. Behind the "door" it takes the
// place of the page before.
// A new one needs a layout, an init with addLayout and InitNormalHeader, handlers for its buttons, and a MenuCreator.
// For lists see CellList.h; requests are sent with RequestForm and answered in a PageReply.
class ISubMenu : public ISubView {
public:
  ISubMenu();
  ~ISubMenu() override;

  virtual void SetInitMessager(CUIMessger*);  // what the page was opened with
  int initData(const std::string& name) const;  // from there; 0 when missing
  void SetActivityMainMenu(ISubMenu* activities) { m_activities = activities; }
  ISubMenu* activityMainMenu() const { return m_activities.get(); }

  // Fills the header anew with the player's values. Pages with a purse of their own fill that.
  virtual void InitNormalHeader();
  void OnShowUserInfo(engine::Object* sender, unsigned event);
  // Makes the bar from the sprite at the first call.
  void SetProgress(engine::Weak<engine::ProgressBar>& bar, float ratio, engine::Node* sprite);

  bool IsOpenAtEnter() const { return m_openAtEnter; }
  void SetRunDoor(bool run) { m_runDoor = run; }
  virtual void RunOpenDoor();
  virtual void RunCloseDoor();

  // What the screens after a fight ask of the page in front.
  virtual void onStepNext() {}           // its part in the new-player guide
  virtual void fightAgain() {}           // against the same opponent
  virtual void backAfterFight() {}       // to the page from which the player came for this fight

  virtual void onNewVipLevel() {}        // while the page is open: the server allows more of what it counts

  void onEnterTransitionDidFinish() override;
  void onExit() override;

protected:
  // A page that shows nothing before its first answer clears this in its constructor and calls openAtFirstAnswer at each.
  bool m_openAtEnter = true;
  bool openAtFirstAnswer();              // whether it was the first
  bool hasAnswer() const { return m_hasAnswer; }
  bool m_runDoor = true;
  engine::Ref<CUIMessger> m_initMessage;

private:
  void followPlayer(float);

  bool m_hasAnswer = false;
  std::vector<int> m_followed;           // the player's values when the header was last filled
  int m_vipLevel = -1;                   // then
  engine::Weak<ISubMenu> m_activities;
  engine::Weak<engine::ProgressBar> m_levelBar, m_energyBar, m_attackBar;
};
